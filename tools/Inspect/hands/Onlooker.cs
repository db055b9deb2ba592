namespace FleetClient.Inspect.Hands;

/// <summary>Touches nothing.</summary>
internal sealed class Onlooker(bool hasCaptains) : IHand
{
    public bool HasCaptains => hasCaptains;

    public void Play()
    {
    }
}
