using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays loaded sounds, flat ones and those that follow something. Music cross-fades between two sources. Queued sounds
/// play one after another, with a pause that only passes while one of them waits.
/// </summary>
internal sealed class AudioPlay2DComp
{
    /// <summary>Seconds between two queued sounds.</summary>
    private const float m_nextPlayQueueTimeTV = 1f;

    private readonly SceneObject m_rootGO;
    private readonly AudioSourceCompPool m_audioSourceCompPool;
    private readonly MixerGroup? soundGroup;

    /// <summary>The music sources that are not current, the one that waits longest first.</summary>
    private readonly Queue<AudioSourceComp> m_bgmASCs = new();

    /// <summary>Every source in use but those of the music.</summary>
    private readonly List<AudioSourceComp> m_allSound2DASCs = [];

    /// <summary>Sources that wait for their turn, the next one first.</summary>
    private readonly List<AudioSourceComp> m_audioSourceCompQueue = [];

    private AudioSourceComp? m_bgmASC;
    private AudioSourceComp? m_curQueueAudioSourceComp;
    private float m_nextPlayQueueRemainTime;

    public AudioPlay2DComp(Transform parentTran, AudioSourceCompPool pool, AudioMixerComp mixer)
    {
        m_rootGO = RootObject.Create("AudioPlay2D", parentTran);
        m_audioSourceCompPool = pool;
        soundGroup = mixer.GetGroup(AudioMixerTypeEnum.Sound);
        while (m_bgmASCs.Count < 2 && pool.Get(m_rootGO.Transform, is2D: true) is { } source)
        {
            source.SetGroup(mixer.GetGroup(AudioMixerTypeEnum.Bgm));
            m_bgmASCs.Enqueue(source);
        }
    }

    public bool IsInUse(string audioRN) => m_allSound2DASCs.Exists(source => source.m_audioRN == audioRN);

    public bool IsFollowing(Transform target, string audioRN) =>
        m_allSound2DASCs.Exists(source => source.m_targetTran == target && source.m_audioRN == audioRN);

    public void Play(AudioClipComp clip)
    {
        switch (clip.AudioType)
        {
            case AudioTypeEnum.Bgm:
                PlayMusic(clip);
                break;
            case AudioTypeEnum.Sound2D or AudioTypeEnum.Sound3D or AudioTypeEnum.Voice:
                PlaySound(clip);
                break;
            default:
                Logger.LogErrorUnlimited(
                    $"AudioPlay : not match AudioType : ConfigId({clip.m_configId}) : AudioType({clip.AudioType})");
                break;
        }
    }

    public void Update()
    {
        for (var i = m_allSound2DASCs.Count - 1; i >= 0; i--)
        {
            var source = m_allSound2DASCs[i];
            if (!source.Follow() || (!source.m_isQueue && !source.IsPlaying && !source.IsEndless))
            {
                Release(source);
            }
        }

        AdvanceQueue();
    }

    public void StopBgm() => m_bgmASC?.Stop();

    public void Remove(Predicate<AudioSourceComp> matches) => m_allSound2DASCs.FindAll(matches).ForEach(Release);

    public void ClearPlayQueue() => Remove(source =>
        source == m_curQueueAudioSourceComp || m_audioSourceCompQueue.Contains(source));

    public void Destroy()
    {
        Remove(static _ => true);
        if (m_bgmASC is not null)
        {
            m_bgmASCs.Enqueue(m_bgmASC);
            m_bgmASC = null;
        }

        while (m_bgmASCs.TryDequeue(out var source))
        {
            m_audioSourceCompPool.Release(source);
        }

        EngineObject.Destroy(m_rootGO);
    }

    private void PlayMusic(AudioClipComp clip)
    {
        if (m_bgmASC is not null)
        {
            m_bgmASC.FadeOut();
            m_bgmASCs.Enqueue(m_bgmASC);
        }

        if (m_bgmASCs.TryDequeue(out m_bgmASC))
        {
            m_bgmASC.FadeIn(clip);
        }
    }

    private void PlaySound(AudioClipComp clip)
    {
        var is2D = clip.m_targetTran is null;
        if (clip.m_isOnlyPlayOne)
        {
            Remove(source => source.m_audioRN == clip.m_audioRN);
        }

        // The source given back last comes first, so a sound that begins again keeps its source.
        if (m_audioSourceCompPool.Get(m_rootGO.Transform, is2D) is not { } source)
        {
            return;
        }

        m_allSound2DASCs.Add(source);
        source.SetGroup(soundGroup);
        source.Prepare(clip);
        if (clip.m_isQueue)
        {
            m_audioSourceCompQueue.Add(source);
        }
        else
        {
            source.Play();
        }
    }

    private void AdvanceQueue()
    {
        if (m_curQueueAudioSourceComp is { IsPlaying: true })
        {
            return;
        }

        if (m_curQueueAudioSourceComp is { } ended)
        {
            Release(ended);
        }

        if (m_audioSourceCompQueue.Count == 0)
        {
            return;
        }

        if (m_nextPlayQueueRemainTime > 0f)
        {
            m_nextPlayQueueRemainTime -= Clock.Delta;
        }

        if (m_nextPlayQueueRemainTime <= 0f)
        {
            m_nextPlayQueueRemainTime = m_nextPlayQueueTimeTV;
            m_curQueueAudioSourceComp = m_audioSourceCompQueue[0];
            m_audioSourceCompQueue.RemoveAt(0);
            m_curQueueAudioSourceComp.Play();
        }
    }

    private void Release(AudioSourceComp source)
    {
        LeaveQueue(source);
        m_allSound2DASCs.Remove(source);
        m_audioSourceCompPool.Release(source);
    }

    private void LeaveQueue(AudioSourceComp source)
    {
        m_audioSourceCompQueue.Remove(source);
        if (m_curQueueAudioSourceComp == source)
        {
            m_curQueueAudioSourceComp = null;
        }
    }
}
