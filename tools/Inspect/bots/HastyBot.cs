using System.Numerics;

namespace FleetClient.Inspect.Bots;

/// <summary>
/// Simulates a player with a single recipe: all ships attack the closest enemy and fire everything as soon as it is ready.
/// </summary>
internal sealed class HastyBot : IBot
{
    /// <summary>Seconds between two decisions.</summary>
    private const float DecisionInterval = 3f;

    private float nextDecisionTime;

    public bool HasCaptains => true;

    public void GiveOrders()
    {
        var now = BattleTimeManager.Instance.CurrentTimeF;
        var battleData = BattleRDataManager.Instance;
        var ships = (SPManager.Instance.GetSPs(battleData.m_ownSideCampId) ?? []).FindAll(static ship => ship.IsInNormalState());
        if (now < nextDecisionTime || ships.Count == 0)
        {
            return;
        }

        nextDecisionTime = now + DecisionInterval;
        var centre = ships.Aggregate(Vector3.Zero, static (sum, ship) => sum + ship.Position) / ships.Count;
        if ((SPManager.Instance.GetSPs(battleData.m_enemyCampId) ?? [])
            .FindAll(static ship => ship.IsInNormalState() && !ship.IsInvisibility())
            .MinBy(enemy => Vector3.Distance(enemy.Position, centre)) is not { } target)
        {
            return;
        }

        var selectManager = SPSelectManager.Instance;
        selectManager.SetSelectedSPs(ships.ConvertAll(static ship => ship.EntityId));
        selectManager.SetSPTarget(target);
        selectManager.UnSelectedAllSP();
        foreach (var ship in ships)
        {
            foreach (var deviceType in AttentiveBot.HeavyDevices)
            {
                ship.TriggerTacticalDevice(deviceType, hasTargetPos: false, Vector3.Zero);
            }

            ship.TriggerTacticalMainArtilleryByAI();
        }
    }
}
