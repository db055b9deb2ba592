namespace FleetEngine;

/// <summary>Decoded sound: 16-bit samples, interleaved for stereo.</summary>
public sealed record SoundData(short[] Samples, int Channels, int Rate) : ISound
{
    private readonly VoiceSamples samples = new(Samples);

    public int FrameCount => Samples.Length / Channels;

    public double Seconds => (double)FrameCount / Rate;

    /// <summary>Decodes a .wav or .mp3 file. Detects the format by its content. Thread-safe.</summary>
    /// <exception cref="InvalidDataException">The file is damaged or has an unsupported format.</exception>
    public static SoundData Decode(Stream file)
    {
        var sound = WavReader.IsWav(file) ? new WavReader(file).ReadAll() : Mp3Reader.ReadSound(file);
        return sound.FrameCount > 0 ? sound : throw new InvalidDataException("it contains no samples");
    }

    VoiceSamples ISound.CreateVoiceSamples(int frame) => samples;

    internal static short ToSample(float value) => (short)(Math.Clamp(value, -1f, 1f) * short.MaxValue);
}
