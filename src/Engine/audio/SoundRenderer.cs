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
    private const float SoftClipLevel = 0.7f;

    private const int DefaultVoiceCount = 64;

    private readonly Stack<Voice> unusedVoices = [];
    private volatile Voice?[] voices = new Voice?[DefaultVoiceCount];
    private volatile bool hasDevice;

    internal int VoiceCount => voices.Count(static voice => voice is not null);

    /// <summary>
    /// Fills a buffer with the next samples, interleaved for left and right. Called by the device, on any thread.
    /// </summary>
    public void Render(Span<float> buffer, int sampleRate)
    {
        hasDevice = true;
        buffer.Clear();
        foreach (var voice in voices)
        {
            voice?.Mix(buffer, sampleRate);
        }

        for (var i = 0; i < buffer.Length; i++)
        {
            var level = MathF.Abs(buffer[i]);
            if (level > SoftClipLevel)
            {
                buffer[i] = MathF.CopySign(
                    SoftClipLevel + (1f - SoftClipLevel) * MathF.Tanh((level - SoftClipLevel) / (1f - SoftClipLevel)), buffer[i]);
            }
        }
    }

    /// <summary>Returns an unused voice.</summary>
    internal Voice GetUnusedVoice() => unusedVoices.TryPop(out var voice) ? voice : new Voice();

    internal void Add(Voice voice)
    {
        var index = Array.IndexOf(voices, null);
        if (index < 0)
        {
            index = voices.Length;
            var larger = new Voice?[index * 2];
            voices.CopyTo(larger, 0);
            voices = larger;
        }

        Volatile.Write(ref voices[index], voice);
    }

    /// <summary>
    /// Removes finished voices. Those that the device may still be playing, or that a source still controls, aren't reused.
    /// </summary>
    internal void RemoveFinishedVoices()
    {
        for (var i = 0; i < voices.Length; i++)
        {
            if (voices[i] is { IsOver: true } voice)
            {
                voices[i] = null;
                if (voice.IsReleased && (voice.IsFinished || !hasDevice))
                {
                    unusedVoices.Push(voice);
                }
            }
        }
    }
}
