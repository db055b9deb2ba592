using FleetEngine;

namespace FleetClient;

/// <summary>Pooled audio source that plays one sound at a time.</summary>
internal sealed class AudioSourceComp
{
    private const float FadeSeconds = 5f;
    private const float FadeInterval = 0.1f;
    private const float VolumePerFadeStep = FadeInterval / FadeSeconds;

    private readonly SceneObject rootObject;
    private readonly AudioSource audioSource;

    /// <summary>Shared by fade-in and fade-out, so that starting one cancels the other.</summary>
    private readonly TimerWraper fadeTimer = TimerWraperPool.Instance.Get(null);

    public AudioSourceComp(SceneObject rootObject, bool is2D)
    {
        (this.rootObject, m_is2D) = (rootObject, is2D);
        this.rootObject.Active = true;
        audioSource = this.rootObject.GetOrAddComponent<AudioSource>();
        audioSource.PlayOnWake = false;
    }

    public bool m_is2D { get; }

    /// <summary>Name of the last assigned sound.</summary>
    public string m_audioRN { get; private set; } = "";

    public bool m_isQueue { get; private set; }

    /// <summary>Object that a 3D source follows. Null for 2D sources.</summary>
    public Transform? m_targetTran { get; private set; }

    public bool IsPlaying => audioSource.IsPlaying;

    /// <summary>True if the sound loops and therefore never ends by itself. False if its clip failed to load.</summary>
    public bool IsEndless => audioSource.Loop && EngineObject.Exists(audioSource.Clip);

    public void SetParent(Transform parent)
    {
        // When returning to the login, the scene objects are destroyed before the sounds are released.
        if (EngineObject.Exists(rootObject))
        {
            rootObject.Transform.SetParentAndReset(parent);
        }
    }

    public void SetGroup(MixerGroup? group) => audioSource.Group = group;

    /// <summary>Assigns a sound and its playback settings.</summary>
    public void Prepare(AudioClipComp clip)
    {
        SetClip(clip);
        (audioSource.Volume, audioSource.Loop) = (1f, clip.m_isLoop);
        (m_isQueue, m_targetTran) = (clip.m_isQueue, clip.m_targetTran);
        UpdatePosition();
    }

    /// <summary>
    /// Positional loops start at a random place. Otherwise drones that launch together would be in phase, and much too loud.
    /// </summary>
    public void Play()
    {
        audioSource.Play();
        if (!m_is2D && IsEndless)
        {
            audioSource.Time = Random.Shared.NextSingle() * audioSource.Clip!.Length;
        }
    }

    public void Stop() => audioSource.Stop();

    public void Pause(bool isPaused)
    {
        if (isPaused)
        {
            audioSource.Pause();
        }
        else
        {
            audioSource.Resume();
        }
    }

    /// <summary>Moves the source to the followed object. Returns false if that object was destroyed.</summary>
    public bool UpdatePosition()
    {
        if (m_is2D)
        {
            return true;
        }

        if (!EngineObject.Exists(m_targetTran))
        {
            return false;
        }

        rootObject.Transform.Position = m_targetTran.Position;
        return true;
    }

    /// <summary>Starts music at volume 0 and fades it in.</summary>
    public void FadeIn(AudioClipComp clip)
    {
        SetClip(clip);
        (audioSource.Volume, audioSource.Loop) = (0f, true);
        audioSource.Play();
        StartFade(isLast => audioSource.Volume =
            isLast || audioSource.Volume > 0.95f ? 1f : audioSource.Volume + VolumePerFadeStep);
    }

    /// <summary>Fades the music out, then stops it.</summary>
    public void FadeOut()
    {
        audioSource.Loop = false;
        StartFade(isLast =>
        {
            audioSource.Volume = isLast || audioSource.Volume <= 0.01f ? 0f : audioSource.Volume - VolumePerFadeStep;
            if (isLast)
            {
                audioSource.Stop();
            }
        });
    }

    /// <summary>Resets the source before it returns to the pool.</summary>
    public void Clear()
    {
        fadeTimer.Stop();
        audioSource.Stop();
        audioSource.Clip = null;
        m_targetTran = null;
    }

    public void Destroy()
    {
        TimerWraperPool.Instance.Release(fadeTimer);
        EngineObject.Destroy(rootObject);
    }

    private void SetClip(AudioClipComp clip)
    {
        m_audioRN = clip.m_audioRN;
        audioSource.Stop();
        audioSource.Clip = clip.m_audioClip;
    }

    private void StartFade(Action<bool> onStep)
    {
        fadeTimer.Stop();
        fadeTimer.Start(false, "", FadeSeconds, FadeInterval, onStep);
    }
}
