using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Arrow to the target area of a mission, with the distance of the player's nearest ship. A click on it sends the selected
/// ships there.
/// </summary>
public sealed class GoalIndicator
{
    private readonly SceneObject? rootGO;
    private readonly EdgeArrow? arrow;
    private readonly TextCus? txtDistance;

    public GoalIndicator(SceneObject? rootGO)
    {
        this.rootGO = rootGO;
        arrow = rootGO is null ? null : new EdgeArrow(rootGO);
        txtDistance = rootGO?.Transform.Find("TxtDistance")?.GetComponent<TextCus>();
        rootGO?.GetComponent<ButtonCus>()?.Clicked += SendShips;
    }

    public void Update()
    {
        var goal = BattleMissionManager.Instance.FindAreaMission()?.m_targetPos;
        var distance = goal is null ? null : FindNearestShipDistance(goal.Value);
        var isShown = distance is not null && arrow?.PointTo(goal!.Value, canBeBehindButtons: true) == true;
        rootGO?.Active = isShown;
        if (isShown)
        {
            // Cancel the arrow's rotation, so that the text stays upright.
            txtDistance?.Transform.LocalEuler = -rootGO!.Transform.LocalEuler;
            txtDistance?.Write($"{distance:0}");
        }
    }

    private static void SendShips()
    {
        if (BattleMissionManager.Instance.FindAreaMission() is { } mission)
        {
            SPSelectManager.Instance.SetMovePos(mission.m_targetPos);
        }
    }

    /// <summary>Distance of the nearest ship, or null if there are no ships.</summary>
    private static float? FindNearestShipDistance(Vector3 goal)
    {
        float? minDistance = null;
        foreach (var ship in SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? [])
        {
            if (ship.IsExist() && Vector3.Distance(ship.Position, goal) is var distance && !(distance >= minDistance))
            {
                minDistance = distance;
            }
        }

        return minDistance;
    }
}
