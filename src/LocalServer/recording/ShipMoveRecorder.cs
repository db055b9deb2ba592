using System.Numerics;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Records movements and departures of ships. Ships that haven't moved are left out.</summary>
internal sealed class ShipMoveRecorder(ReplayLogWriter log)
{
    private readonly Dictionary<int, (Vector3 Position, Vector3 Forward)> lastTransforms = [];
    private readonly HashSet<int> departedShips = [];

    public void Update()
    {
        var battleData = BattleRDataManager.Instance;
        Update(SPManager.Instance.GetSPs(battleData.m_ownSideCampId));
        Update(SPManager.Instance.GetSPs(battleData.m_enemyCampId));
    }

    private void Update(List<Spaceship>? ships)
    {
        foreach (var ship in ships ?? [])
        {
            var currentTransform = (ship.Position, ship.RootTran?.Forward ?? default);
            if (ship.IsExist()
                && (!lastTransforms.TryGetValue(ship.EntityId, out var lastTransform) || lastTransform != currentTransform))
            {
                lastTransforms[ship.EntityId] = currentTransform;
                log.Add(LogActionType.AT_Move, new MoveData
                {
                    entityId = ship.EntityId,
                    from = PositionHelper.ToXYZPos(currentTransform.Position),
                    dir = ReplayLogWriter.ToDirection(currentTransform.Item2),
                });
            }

            // Ships slow down before they leave, which replays can't show. So record the retreat when the ship flies off.
            if (ship.IsFlyingOut && departedShips.Add(ship.EntityId))
            {
                log.Add(LogActionType.AT_Retreat, new RetreatData { shipId = ship.EntityId });
            }
        }
    }
}
