namespace FleetEngine;

/// <summary>A sound that stays in its file and is read while it plays. Any thread.</summary>
internal sealed class LongSound(WavReader file) : ISound
{
    /// <summary>Shorter ones are quicker at hand in memory.</summary>
    public const double LeastSeconds = 10;

    public int Channels => file.Channels;

    public int Rate => file.Rate;

    public int Frames => file.Frames;

    public VoiceSamples Begin(int frame) => new ReadAhead(file, frame);
}
