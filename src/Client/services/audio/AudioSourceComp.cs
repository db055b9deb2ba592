using FleetEngine;

namespace FleetClient;

/// <summary>One source of sound from the pools.</summary>
internal sealed class AudioSourceComp
{
    private const float FadeSeconds = 5f;
    private const float FadeInterval = 0.1f;
    private const float FadeStep = FadeInterval / FadeSeconds;

    private readonly SceneObject rootGO;
    private readonly AudioSource audioSource;

    /// <summary>For both fades, so that one ends the other.</summary>
    private readonly TimerWraper fadeTimer = TimerWraperPool.Instance.Get(null);

    public AudioSourceComp(SceneObject rootGO, bool is2D)
    {
        (this.rootGO, m_is2D) = (rootGO, is2D);
        this.rootGO.Active = true;
        audioSource = this.rootGO.GetOrAddComponent<AudioSource>();
        audioSource.PlayOnWake = false;
    }

    public bool m_is2D { get; }

    /// <summary>The name of the sound it was given last.</summary>
    public string m_audioRN { get; private set; } = "";

    public bool m_isQueue { get; private set; }

    /// <summary>What it moves along with, if it is no flat source.</summary>
    public Transform? m_targetTran { get; private set; }

    public bool IsPlaying => audioSource.IsPlaying;

    /// <summary>A looping source plays on by itself, unless its sound could not be loaded.</summary>
    public bool IsEndless => audioSource.Loop && EngineObject.Exists(audioSource.Clip);

    public void SetParent(Transform parent)
    {
        // On a return to the login the tree of both goes before the sounds are put away.
        if (EngineObject.Exists(rootGO))
        {
            rootGO.Transform.SetParentAndReset(parent);
        }
    }

    public void SetGroup(MixerGroup? group) => audioSource.Group = group;

    /// <summary>Makes the source ready for a sound.</summary>
    public void Prepare(AudioClipComp clip)
    {
        SetClip(clip);
        (audioSource.Volume, audioSource.Loop) = (1f, clip.m_isLoop);
        (m_isQueue, m_targetTran) = (clip.m_isQueue, clip.m_targetTran);
        Follow();
    }

    public void Play() => audioSource.Play();

    public void Stop() => audioSource.Stop();

    /// <summary>Moves to what it follows; false when that is gone.</summary>
    public bool Follow()
    {
        if (m_is2D)
        {
            return true;
        }

        if (!EngineObject.Exists(m_targetTran))
        {
            return false;
        }

        rootGO.Transform.Position = m_targetTran.Position;
        return true;
    }

    /// <summary>Begins music in silence and brings it up.</summary>
    public void FadeIn(AudioClipComp clip)
    {
        SetClip(clip);
        (audioSource.Volume, audioSource.Loop) = (0f, true);
        audioSource.Play();
        Fade(isLast => audioSource.Volume =
            isLast || audioSource.Volume > 0.95f ? 1f : audioSource.Volume + FadeStep);
    }

    /// <summary>Brings music down, then stops it.</summary>
    public void FadeOut()
    {
        audioSource.Loop = false;
        Fade(isLast =>
        {
            audioSource.Volume = isLast || audioSource.Volume <= 0.01f ? 0f : audioSource.Volume - FadeStep;
            if (isLast)
            {
                audioSource.Stop();
            }
        });
    }

    /// <summary>Makes the source forget all, on its way back to the pool.</summary>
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
        EngineObject.Destroy(rootGO);
    }

    private void SetClip(AudioClipComp clip)
    {
        m_audioRN = clip.m_audioRN;
        audioSource.Stop();
        audioSource.Clip = clip.m_audioClip;
    }

    private void Fade(Action<bool> step)
    {
        fadeTimer.Stop();
        fadeTimer.Start(false, "", FadeSeconds, FadeInterval, step);
    }
}
