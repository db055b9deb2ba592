namespace FleetEngine;

/// <summary>
/// Mixes all voices. The device's thread reads a list that the main thread only ever replaces, so neither waits for the
/// other, and sound goes on while a frame takes long.
/// </summary>
public sealed class SoundRenderer
{
    /// <summary>Samples louder than this are rounded off, so that many sounds at once do not crackle.</summary>
    private const float Knee = 0.7f;

    private volatile Voice[] voices = [];

    internal int VoiceCount => voices.Length;

    /// <summary>
    /// Fills a block with the next samples, those of left and right in turns. Called by the device, on any thread.
    /// </summary>
    public void Render(Span<float> block, int rate)
    {
        block.Clear();
        foreach (var voice in voices)
        {
            voice.Mix(block, rate);
        }

        for (var i = 0; i < block.Length; i++)
        {
            var loudness = MathF.Abs(block[i]);
            if (loudness > Knee)
            {
                block[i] = MathF.CopySign(
                    Knee + (1f - Knee) * MathF.Tanh((loudness - Knee) / (1f - Knee)), block[i]);
            }
        }
    }

    internal void Add(Voice voice) => voices = [.. voices, voice];

    /// <summary>Lets go of voices that are over.</summary>
    internal void Prune()
    {
        if (Array.Exists(voices, static voice => voice.IsOver))
        {
            voices = Array.FindAll(voices, static voice => !voice.IsOver);
        }
    }
}
