namespace FleetEngine;

/// <summary>Sound that is streamed from its file during playback. Thread-safe.</summary>
internal sealed class LongSound(WavReader file) : ISound
{
    /// <summary>
    /// Minimum duration for streaming, in seconds. Shorter sounds are decoded into memory, because they then start
    /// faster.
    /// </summary>
    public const double LeastSeconds = 10;

    public int Channels => file.Channels;

    public int Rate => file.Rate;

    public int Frames => file.Frames;

    public VoiceSamples Begin(int frame) => new ReadAhead(file, frame);
}
