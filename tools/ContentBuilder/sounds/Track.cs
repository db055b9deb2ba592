namespace FleetClient.ContentBuilder;

/// <summary>One instrument and what it plays: notes of its own, or the recipe's chords in one of two ways.</summary>
internal sealed record Track
{
    public Instrument Instrument { get; init; } = new();

    /// <summary>Notes and pauses with their beats: "A4:2 -:1 C5+E5:0.5".</summary>
    public string Notes { get; init; } = "";

    /// <summary>Which notes of each chord are held, counted from 0.</summary>
    public int[] Hold { get; init; } = [];

    /// <summary>
    /// Notes of each chord one after another, over and over; beyond the highest one they go on an octave above.
    /// </summary>
    public int[] Steps { get; init; } = [];

    public float StepBeats { get; init; } = 0.5f;

    /// <summary>How many steps of a hundred are played; which ones is settled by the seed.</summary>
    public int Density { get; init; } = 100;

    public int Seed { get; init; }

    public int Octave { get; init; }

    /// <summary>The first beat on which it plays, and the one from which on it does not any more.</summary>
    public float From { get; init; }

    public float To { get; init; } = float.MaxValue;

    public float Volume { get; init; } = 0.5f;

    /// <summary>-1 left, 1 right.</summary>
    public float Pan { get; init; }

    /// <summary>How much of it the room throws back.</summary>
    public float Room { get; init; } = 0.3f;

    /// <summary>How much of it comes again as an echo.</summary>
    public float Echo { get; init; }
}
