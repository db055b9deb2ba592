namespace FleetEngine;

/// <summary>
/// Mixes all voices. Each has a place that the main thread fills and empties and the device's thread only looks at, so
/// neither waits for the other, and sound goes on while a frame takes long.
/// </summary>
public sealed class SoundRenderer
{
    /// <summary>Samples louder than this are rounded off, so that many sounds at once do not crackle.</summary>
    private const float Knee = 0.7f;

    private const int UsualCount = 64;

    private readonly Stack<Voice> idle = [];
    private volatile Voice?[] voices = new Voice?[UsualCount];
    private volatile bool hasDevice;

    internal int VoiceCount => voices.Count(static voice => voice is not null);

    /// <summary>
    /// Fills a block with the next samples, those of left and right in turns. Called by the device, on any thread.
    /// </summary>
    public void Render(Span<float> block, int rate)
    {
        hasDevice = true;
        block.Clear();
        foreach (var voice in voices)
        {
            voice?.Mix(block, rate);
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

    /// <summary>One that plays nothing.</summary>
    internal Voice TakeVoice() => idle.TryPop(out var voice) ? voice : new Voice();

    internal void Add(Voice voice)
    {
        var place = Array.IndexOf(voices, null);
        if (place < 0)
        {
            place = voices.Length;
            var more = new Voice?[place * 2];
            voices.CopyTo(more, 0);
            voices = more;
        }

        Volatile.Write(ref voices[place], voice);
    }

    /// <summary>Lets go of voices that are over. Those that a device may still be playing are not used again.</summary>
    internal void Prune()
    {
        for (var i = 0; i < voices.Length; i++)
        {
            if (voices[i] is { IsOver: true } voice)
            {
                voices[i] = null;
                if (voice.IsFinished || !hasDevice)
                {
                    idle.Push(voice);
                }
            }
        }
    }
}
