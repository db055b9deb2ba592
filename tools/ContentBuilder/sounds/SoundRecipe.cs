namespace FleetClient.ContentBuilder;

/// <summary>
/// A sound or a piece of music as it is written down: instruments, and what they play. Times are in beats, which last a
/// second unless the tempo says otherwise.
/// </summary>
internal sealed record SoundRecipe
{
    /// <summary>Samples a second.</summary>
    public int Rate { get; init; } = 44100;

    /// <summary>Beats a minute.</summary>
    public float Tempo { get; init; } = 60f;

    /// <summary>The end flows into the beginning: what still sounds at the end is heard there.</summary>
    public bool IsLoop { get; init; }

    public bool IsMono { get; init; }

    /// <summary>The loudest place, 0 to 1.</summary>
    public float Level { get; init; } = 0.7f;

    /// <summary>Rounds off the loudest places, which makes all others louder; 0 leaves the sound as it is.</summary>
    public float Warmth { get; init; }

    /// <summary>
    /// The harmonies that tracks take their notes from, one after another; they make up the length of a loop.
    /// </summary>
    public Chord[] Chords { get; init; } = [];

    public Track[] Tracks { get; init; } = [];

    public RoomSettings Room { get; init; } = new();

    public float SecondsPerBeat => 60f / Tempo;
}

/// <param name="Notes">From the lowest one up: "D2 A3 C4 F4".</param>
internal sealed record Chord(string Notes, float Beats);
