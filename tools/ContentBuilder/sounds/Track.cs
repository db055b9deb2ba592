namespace FleetClient.ContentBuilder;

/// <summary>
/// An instrument and its notes: either written out, or derived from the recipe's chords as held notes or as an arpeggio.
/// </summary>
internal sealed record Track
{
    public Instrument Instrument { get; init; } = new();

    /// <summary>Written notes and rests with their length in beats: "A4:2 -:1 C5+E5:0.5".</summary>
    public string Notes { get; init; } = "";

    /// <summary>Indices of the chord notes to hold for the whole chord, from 0.</summary>
    public int[] Hold { get; init; } = [];

    /// <summary>
    /// Arpeggio: indices of the chord notes to play one after another, repeatedly. Indices beyond the last note continue an
    /// octave higher.
    /// </summary>
    public int[] Steps { get; init; } = [];

    public float StepBeats { get; init; } = 0.5f;

    /// <summary>Percentage of arpeggio steps that are played, chosen at random by <see cref="Seed"/>.</summary>
    public int Density { get; init; } = 100;

    public int Seed { get; init; }

    public int Octave { get; init; }

    /// <summary>First beat on which the track plays, and the beat before which it stops.</summary>
    public float From { get; init; }

    public float To { get; init; } = float.MaxValue;

    public float Volume { get; init; } = 0.5f;

    /// <summary>-1 is left, 1 is right.</summary>
    public float Pan { get; init; }

    /// <summary>Reverb level, 0 to 1.</summary>
    public float Room { get; init; } = 0.3f;

    /// <summary>Echo level, 0 to 1.</summary>
    public float Echo { get; init; }
}
