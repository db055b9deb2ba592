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

/// <summary>How a note sounds. Times are seconds, pitches semitones, filters hertz.</summary>
internal sealed record Instrument
{
    public Wave Wave { get; init; }

    /// <summary>Slightly detuned voices that spread over both sides.</summary>
    public int Voices { get; init; } = 1;

    public float Detune { get; init; } = 0.08f;

    public float Attack { get; init; } = 0.005f;

    public float Decay { get; init; } = 0.3f;

    /// <summary>What is left of the loudness after the decay, until the note ends.</summary>
    public float Sustain { get; init; } = 1f;

    public float Release { get; init; } = 0.2f;

    /// <summary>A second sine, so many times as fast, bends the first one: bells and glass.</summary>
    public float BellRatio { get; init; }

    public float BellDepth { get; init; }

    public float BellDecay { get; init; } = 0.3f;

    /// <summary>Where the pitch starts, relative to the note, and how fast it gets there.</summary>
    public float Slide { get; init; }

    public float SlideTime { get; init; } = 0.1f;

    public float Vibrato { get; init; }

    public float VibratoRate { get; init; } = 5f;

    public FilterKind Filter { get; init; }

    /// <summary>None when 0.</summary>
    public float Cutoff { get; init; }

    /// <summary>Where the filter stands after its time; the same as the beginning when 0.</summary>
    public float CutoffEnd { get; init; }

    public float CutoffTime { get; init; } = 1f;

    /// <summary>0 to 1.</summary>
    public float Resonance { get; init; } = 0.2f;

    /// <summary>How far the filter wanders up and down by itself, in octaves.</summary>
    public float Drift { get; init; }

    public float DriftRate { get; init; } = 0.07f;
}
