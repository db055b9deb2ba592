using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays the click sound of buttons during startup, until the client's main audio system is ready. Does nothing before
/// <see cref="Init"/>.
/// </summary>
public sealed class AudioManagerML
{
    private const string ClickSoundPath = "Audio/ui_Select001_Aud_2DS";

    private bool isInit;
    private SceneObject? rootObject;
    private Transform? rootTransform;
    private AudioSource? audioSource;

    private AudioManagerML()
    {
    }

    public static AudioManagerML Instance { get; } = new();

    /// <summary>Creates the audio source below a parent object, replacing the previous one.</summary>
    public void Init(Transform parent)
    {
        Destroy();
        rootObject = new SceneObject(nameof(AudioManagerML), parent);
        rootTransform = rootObject.Transform;
        audioSource = rootTransform.Owner.AddComponent<AudioSource>();
        audioSource.PlayOnWake = false;
        audioSource.Volume = PlayerPrefsUtil.GetSoundValue();
        audioSource.Clip = ApplicationAssets.Load<AudioClip>(ClickSoundPath);
        isInit = true;
    }

    public void PlayAudio()
    {
        if (isInit)
        {
            audioSource!.Play();
        }
    }

    /// <summary>Sets the volume of the click sound, from 0 to 1.</summary>
    public void SetVolume(float volume)
    {
        if (isInit)
        {
            audioSource!.Volume = volume;
        }
    }

    public void Destroy()
    {
        if (isInit)
        {
            EngineObject.Destroy(rootObject);
            (rootObject, rootTransform, audioSource, isInit) = (null, null, null, false);
        }
    }
}
