namespace FleetEngine;

/// <summary>Sound that is streamed from its file during playback. Thread-safe.</summary>
internal sealed class StreamedSound(WavReader file) : ISound
{
    /// <summary>
    /// Minimum duration for streaming, in seconds. Shorter sounds are decoded into memory, because they then start
    /// faster.
    /// </summary>
    public const double MinStreamingSeconds = 10;

    public int Channels => file.Channels;

    public int Rate => file.Rate;

    public int FrameCount => file.FrameCount;

    public VoiceSamples CreateVoiceSamples(int frame) => new StreamingBuffer(file, frame);
}
