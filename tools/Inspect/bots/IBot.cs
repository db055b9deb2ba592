namespace FleetClient.Inspect.Bots;

/// <summary>A simulated player.</summary>
internal interface IBot
{
    /// <summary>True if captains use the tactical devices automatically.</summary>
    bool HasCaptains { get; }

    /// <summary>Called after each frame of the battle to give orders.</summary>
    void GiveOrders();
}
