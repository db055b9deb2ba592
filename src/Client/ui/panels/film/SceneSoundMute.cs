using FleetEngine;

namespace FleetClient;

/// <summary>Mutes the sound of the scene while a film is playing.</summary>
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
