namespace FleetClient.ContentBuilder;

/// <summary>
/// Source file of a sound or a piece of music (.sound): instruments and their notes. Times are in beats, by default one per
/// second.
/// </summary>
internal sealed record SoundRecipe
{
    /// <summary>Samples per second.</summary>
    public int Rate { get; init; } = 44100;

    /// <summary>Beats per minute.</summary>
    public float Tempo { get; init; } = 60f;

    /// <summary>True for a seamless loop: reverb at the end continues at the beginning.</summary>
    public bool IsLoop { get; init; }

    public bool IsMono { get; init; }

    /// <summary>Peak volume, 0 to 1.</summary>
    public float Level { get; init; } = 0.7f;

    /// <summary>Soft compression, which makes quiet passages louder. 0 turns it off.</summary>
    public float Warmth { get; init; }

    /// <summary>Chord progression that tracks can play. Defines the length of a loop.</summary>
    public Chord[] Chords { get; init; } = [];

    public Track[] Tracks { get; init; } = [];

    public ReverbSettings Room { get; init; } = new();

    public float SecondsPerBeat => 60f / Tempo;
}

/// <param name="Notes">Note names from lowest to highest: "D2 A3 C4 F4".</param>
internal sealed record Chord(string Notes, float Beats);
