namespace FleetClient.ContentBuilder;

/// <summary>The space that a recipe sounds in.</summary>
internal sealed record RoomSettings
{
    /// <summary>Seconds until it is silent again.</summary>
    public float Seconds { get; init; } = 1.5f;

    /// <summary>0 to 1: how soon high tones are swallowed.</summary>
    public float Softness { get; init; } = 0.4f;

    /// <summary>Beats between echoes, which change sides.</summary>
    public float EchoBeats { get; init; } = 0.75f;

    /// <summary>How much is left of each echo in the next one.</summary>
    public float EchoFeedback { get; init; } = 0.45f;
}
