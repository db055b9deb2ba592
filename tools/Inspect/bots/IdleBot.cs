namespace FleetClient.Inspect.Bots;

/// <summary>A player who gives no orders.</summary>
internal sealed class IdleBot(bool hasCaptains) : IBot
{
    public bool HasCaptains => hasCaptains;

    public void GiveOrders()
    {
    }
}
