namespace FleetEngine;

/// <summary>Updates all playing sources once a frame and connects them to the sound device.</summary>
internal static class AudioPlayback
{
    private static readonly List<AudioSource> playingSources = [];
    private static SoundRenderer renderer = new();

    public static SoundRenderer Renderer => renderer;

    public static void Reset(IAudioOutput output)
    {
        playingSources.Clear();
        AudioListener.Reset();
        renderer = new SoundRenderer();
        output.Start(renderer);
    }

    public static void StartVoice(AudioSource source, Voice voice)
    {
        if (!playingSources.Contains(source))
        {
            playingSources.Add(source);
        }

        source.UpdateVoice();
        renderer.Add(voice);
    }

    /// <summary>Called once a frame, after all objects have moved.</summary>
    public static void Update()
    {
        playingSources.RemoveAll(static source => !source.UpdateVoice());
        renderer.RemoveFinishedVoices();
    }
}
