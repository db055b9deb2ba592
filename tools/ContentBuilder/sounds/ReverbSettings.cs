namespace FleetClient.ContentBuilder;

/// <summary>Reverb and echo settings of a sound recipe.</summary>
internal sealed record ReverbSettings
{
    /// <summary>Reverb time in seconds.</summary>
    public float Seconds { get; init; } = 1.5f;

    /// <summary>Damping of high frequencies in the reverb, 0 to 1.</summary>
    public float Softness { get; init; } = 0.4f;

    /// <summary>Delay between echoes, in beats.</summary>
    public float EchoBeats { get; init; } = 0.75f;

    /// <summary>Volume of each echo, as a fraction of the previous one.</summary>
    public float EchoFeedback { get; init; } = 0.45f;
}
