namespace FleetEngine;

/// <summary>
/// Mixes all voices for the sound device. Works without locks: only the main thread adds and removes voices, the device's
/// thread just reads them. Sound therefore continues during long frames.
/// </summary>
public sealed class SoundRenderer
{
    /// <summary>
    /// Level from 0 to 1 above which samples are softly clipped, so that many simultaneous sounds don't crackle.
    /// </summary>
    private const float Knee = 0.7f;

    private const int UsualCount = 64;

    private readonly Stack<Voice> idle = [];
    private volatile Voice?[] voices = new Voice?[UsualCount];
    private volatile bool hasDevice;

    internal int VoiceCount => voices.Count(static voice => voice is not null);

    /// <summary>
    /// Fills a buffer with the next samples, interleaved for left and right. Called by the device, on any thread.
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

    /// <summary>Returns an unused voice.</summary>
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

    /// <summary>Removes finished voices. Those that the device may still be playing aren't reused.</summary>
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
