/*
 * Sets the first audio source found under the object "Scene" to volume 0 on construction and
 * remembers its previous volume, which Restore writes back if the source still exists.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Mutes the sound of the scene while a film is playing.</summary>
internal sealed class SceneSoundMute
{
    private readonly AudioSource? audioSource;
    private readonly float volume;

    public SceneSoundMute()
    {
        audioSource = SceneObject.Find("Scene")?.GetComponentInChildren<AudioSource>();
        if (audioSource is not null)
        {
            volume = audioSource.Volume;
            audioSource.Volume = 0f;
        }
    }

    public void Restore()
    {
        if (EngineObject.Exists(audioSource))
        {
            audioSource.Volume = volume;
        }
    }
}
