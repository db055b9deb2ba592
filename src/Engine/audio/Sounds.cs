namespace FleetEngine;

/// <summary>Updates all playing sources once a frame and connects them to the sound device.</summary>
internal static class Sounds
{
    private static readonly List<AudioSource> playing = [];
    private static SoundRenderer renderer = new();

    public static SoundRenderer Renderer => renderer;

    public static void Reset(IAudioOutput output)
    {
        playing.Clear();
        AudioListener.Reset();
        renderer = new SoundRenderer();
        output.Start(renderer);
    }

    public static void Begin(AudioSource source, Voice voice)
    {
        if (!playing.Contains(source))
        {
            playing.Add(source);
        }

        source.Follow();
        renderer.Add(voice);
    }

    /// <summary>Called once a frame, after all objects have moved.</summary>
    public static void Step()
    {
        playing.RemoveAll(static source => !source.Follow());
        renderer.Prune();
    }
}
