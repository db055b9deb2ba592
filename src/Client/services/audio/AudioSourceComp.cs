using FleetEngine;

namespace FleetClient;

/// <summary>One source of sound from the pools.</summary>
internal sealed class AudioSourceComp
{
    private const float FadeSeconds = 5f;
    private const float FadeInterval = 0.1f;
    private const float FadeStep = FadeInterval / FadeSeconds;

    private readonly SceneObject m_rootGO;
    private readonly AudioSource m_audioSource;

    /// <summary>For both fades, so that one ends the other.</summary>
    private readonly TimerWraper m_fadeTimer = TimerWraperPool.Instance.Get(null);

    public AudioSourceComp(SceneObject rootGO, bool is2D)
    {
        (m_rootGO, m_is2D) = (rootGO, is2D);
        m_rootGO.Active = true;
        m_audioSource = m_rootGO.GetOrAddComponent<AudioSource>();
        m_audioSource.PlayOnWake = false;
    }

    public bool m_is2D { get; }

    /// <summary>The name of the sound it was given last.</summary>
    public string m_audioRN { get; private set; } = "";

    public bool m_isQueue { get; private set; }

    /// <summary>What it moves along with, if it is no flat source.</summary>
    public Transform? m_targetTran { get; private set; }

    public bool IsPlaying => m_audioSource.IsPlaying;

    /// <summary>A looping source plays on by itself, unless its sound could not be loaded.</summary>
    public bool IsEndless => m_audioSource.Loop && EngineObject.Exists(m_audioSource.Clip);

    public void SetParent(Transform parent)
    {
        // On a return to the login the tree of both goes before the sounds are put away.
        if (EngineObject.Exists(m_rootGO))
        {
            m_rootGO.Transform.SetParentAndReset(parent);
        }
    }

    public void SetGroup(MixerGroup? group) => m_audioSource.Group = group;

    /// <summary>Makes the source ready for a sound.</summary>
    public void Prepare(AudioClipComp clip)
    {
        SetClip(clip);
        (m_audioSource.Volume, m_audioSource.Loop) = (1f, clip.m_isLoop);
        (m_isQueue, m_targetTran) = (clip.m_isQueue, clip.m_targetTran);
        Follow();
    }

    public void Play() => m_audioSource.Play();

    public void Stop() => m_audioSource.Stop();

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

        m_rootGO.Transform.Position = m_targetTran.Position;
        return true;
    }

    /// <summary>Begins music in silence and brings it up.</summary>
    public void FadeIn(AudioClipComp clip)
    {
        SetClip(clip);
        (m_audioSource.Volume, m_audioSource.Loop) = (0f, true);
        m_audioSource.Play();
        Fade(isLast => m_audioSource.Volume =
            isLast || m_audioSource.Volume > 0.95f ? 1f : m_audioSource.Volume + FadeStep);
    }

    /// <summary>Brings music down, then stops it.</summary>
    public void FadeOut()
    {
        m_audioSource.Loop = false;
        Fade(isLast =>
        {
            m_audioSource.Volume = isLast || m_audioSource.Volume <= 0.01f ? 0f : m_audioSource.Volume - FadeStep;
            if (isLast)
            {
                m_audioSource.Stop();
            }
        });
    }

    /// <summary>Makes the source forget all, on its way back to the pool.</summary>
    public void Clear()
    {
        m_fadeTimer.Stop();
        m_audioSource.Stop();
        m_audioSource.Clip = null;
        m_targetTran = null;
    }

    public void Destroy()
    {
        TimerWraperPool.Instance.Release(m_fadeTimer);
        EngineObject.Destroy(m_rootGO);
    }

    private void SetClip(AudioClipComp clip)
    {
        m_audioRN = clip.m_audioRN;
        m_audioSource.Stop();
        m_audioSource.Clip = clip.m_audioClip;
    }

    private void Fade(Action<bool> step)
    {
        m_fadeTimer.Stop();
        m_fadeTimer.Start(false, "", FadeSeconds, FadeInterval, step);
    }
}
