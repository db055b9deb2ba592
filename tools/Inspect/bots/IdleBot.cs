namespace FleetClient.Inspect.Bots;

/// <summary>Touches nothing.</summary>
internal sealed class IdleBot(bool hasCaptains) : IBot
{
    public bool HasCaptains => hasCaptains;

    public void Play()
    {
    }
}
