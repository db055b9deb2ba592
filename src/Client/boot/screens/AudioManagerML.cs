using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays the click sound of buttons during startup, until the client's main audio system is ready. Does nothing before
/// <see cref="Init"/>.
/// </summary>
public sealed class AudioManagerML
{
    private const string ClickSound = "Audio/ui_Select001_Aud_2DS";

    private bool isInit;
    private SceneObject? rootGO;
    private Transform? rootTran;
    private AudioSource? audioSource;

    private AudioManagerML()
    {
    }

    public static AudioManagerML Instance { get; } = new();

    /// <summary>Creates the audio source below a parent object, replacing the previous one.</summary>
    public void Init(Transform parentTran)
    {
        Destroy();
        rootGO = new SceneObject(nameof(AudioManagerML), parentTran);
        rootTran = rootGO.Transform;
        audioSource = rootTran.Owner.AddComponent<AudioSource>();
        audioSource.PlayOnWake = false;
        audioSource.Volume = PlayerPrefsUtil.GetSoundValue();
        audioSource.Clip = ApplicationAssets.Load<AudioClip>(ClickSound);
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
    public void SetVolume(float value)
    {
        if (isInit)
        {
            audioSource!.Volume = value;
        }
    }

    public void Destroy()
    {
        if (isInit)
        {
            EngineObject.Destroy(rootGO);
            (rootGO, rootTran, audioSource, isInit) = (null, null, null, false);
        }
    }
}
