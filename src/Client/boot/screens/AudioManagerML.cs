using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays the click of the start's buttons until the client's own sounds take over. Silent while it is not set up.
/// </summary>
public sealed class AudioManagerML
{
    private const string ClickSound = "Audio/ui_Select001_Aud_2DS";

    private bool m_isInit;
    private SceneObject? m_rootGO;
    private Transform? m_rootTran;
    private AudioSource? m_audioSource;

    private AudioManagerML()
    {
    }

    public static AudioManagerML Instance { get; } = new();

    /// <summary>Sets the player up below an object; a second time, anew.</summary>
    public void Init(Transform parentTran)
    {
        Destroy();
        m_rootGO = new SceneObject(nameof(AudioManagerML), parentTran);
        m_rootTran = m_rootGO.Transform;
        m_audioSource = m_rootTran.Owner.AddComponent<AudioSource>();
        m_audioSource.PlayOnWake = false;
        m_audioSource.Volume = PlayerPrefsUtil.GetSoundValue();
        m_audioSource.Clip = CarriedAssets.Load<AudioClip>(ClickSound);
        m_isInit = true;
    }

    public void PlayAudio()
    {
        if (m_isInit)
        {
            m_audioSource!.Play();
        }
    }

    /// <param name="value">0 to 1.</param>
    public void SetVolume(float value)
    {
        if (m_isInit)
        {
            m_audioSource!.Volume = value;
        }
    }

    public void Destroy()
    {
        if (m_isInit)
        {
            EngineObject.Destroy(m_rootGO);
            (m_rootGO, m_rootTran, m_audioSource, m_isInit) = (null, null, null, false);
        }
    }
}
