using FleetEngine;

namespace FleetClient;

/// <summary>Keeps the scene's own sound quiet while something else is to be heard.</summary>
internal sealed class SceneSoundMute
{
    private readonly AudioSource? source;
    private readonly float volume;

    public SceneSoundMute()
    {
        source = SceneObject.Find("Scene")?.GetComponentInChildren<AudioSource>();
        if (source is not null)
        {
            volume = source.Volume;
            source.Volume = 0f;
        }
    }

    public void GiveBack()
    {
        if (EngineObject.Exists(source))
        {
            source.Volume = volume;
        }
    }
}
