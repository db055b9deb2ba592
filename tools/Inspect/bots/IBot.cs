namespace FleetClient.Inspect.Bots;

/// <summary>A way of playing.</summary>
internal interface IBot
{
    /// <summary>Whether captains use the tactical devices by themselves.</summary>
    bool HasCaptains { get; }

    /// <summary>Gives its orders, after each frame of the fight.</summary>
    void Play();
}
