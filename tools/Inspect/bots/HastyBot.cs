namespace FleetClient.Inspect.Bots;

/// <summary>
/// Simulates a player with a single recipe: fires all heavy weapons as soon as they are ready. Captains use the other devices,
/// and the ships choose their targets and courses.
/// </summary>
internal sealed class HastyBot : IBot
{
    /// <summary>Seconds between two decisions.</summary>
    private const float DecisionInterval = 1f;

    private float nextDecisionTime;

    public bool HasCaptains => true;

    public void GiveOrders()
    {
        var now = BattleTimeManager.Instance.CurrentTimeF;
        if (now < nextDecisionTime)
        {
            return;
        }

        nextDecisionTime = now + DecisionInterval;
        foreach (var ship in (SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? []).ToArray())
        {
            foreach (var deviceType in AttentiveBot.HeavyDevices)
            {
                ship.TriggerTacticalDevice(deviceType, hasTargetPos: false, System.Numerics.Vector3.Zero);
            }

            ship.TriggerTacticalMainArtilleryByAI();
        }
    }
}
