namespace FleetClient.ContentBuilder;

internal enum Wave
{
    Sine,
    Triangle,
    Saw,
    Square,
    Noise,
}

internal enum FilterKind
{
    Low,
    Band,
    High,
}

/// <summary>
/// Synthesiser settings of an instrument. Times are in seconds, pitches in semitones, filter frequencies in hertz.
/// </summary>
internal sealed record Instrument
{
    public Wave Wave { get; init; }

    /// <summary>Number of slightly detuned voices, spread from left to right.</summary>
    public int Voices { get; init; } = 1;

    public float Detune { get; init; } = 0.08f;

    public float Attack { get; init; } = 0.005f;

    public float Decay { get; init; } = 0.3f;

    /// <summary>Volume after the decay, until the note ends, as a fraction of the peak.</summary>
    public float Sustain { get; init; } = 1f;

    public float Release { get; init; } = 0.2f;

    /// <summary>
    /// Frequency ratio of a sine wave that modulates the first one (FM synthesis), for bells and glass. 0 turns it off.
    /// </summary>
    public float BellRatio { get; init; }

    public float BellDepth { get; init; }

    public float BellDecay { get; init; } = 0.3f;

    /// <summary>Start pitch relative to the note, and the time in which it glides to the note.</summary>
    public float Slide { get; init; }

    public float SlideTime { get; init; } = 0.1f;

    public float Vibrato { get; init; }

    public float VibratoRate { get; init; } = 5f;

    public FilterKind Filter { get; init; }

    /// <summary>Cutoff frequency at the start of the note. 0 turns the filter off.</summary>
    public float Cutoff { get; init; }

    /// <summary>Cutoff frequency after <see cref="CutoffTime"/>. 0 keeps the start value.</summary>
    public float CutoffEnd { get; init; }

    public float CutoffTime { get; init; } = 1f;

    /// <summary>0 to 1.</summary>
    public float Resonance { get; init; } = 0.2f;

    /// <summary>Amplitude of a slow cutoff modulation, in octaves.</summary>
    public float Drift { get; init; }

    public float DriftRate { get; init; } = 0.07f;
}
