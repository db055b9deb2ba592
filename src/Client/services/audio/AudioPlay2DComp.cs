using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays loaded 2D and 3D sounds. Music cross-fades between two sources. Queued sounds play one after another with a
/// pause in between; the pause only counts down while a sound is waiting.
/// </summary>
internal sealed class AudioPlay2DComp
{
    /// <summary>Pause between two queued sounds, in seconds.</summary>
    private const float nextPlayQueueTimeTV = 1f;

    private readonly SceneObject rootGO;
    private readonly AudioSourceCompPool audioSourceCompPool;
    private readonly MixerGroup? soundGroup;

    /// <summary>Music sources that aren't playing the current track, least recently used first.</summary>
    private readonly Queue<AudioSourceComp> bgmASCs = new();

    /// <summary>All sources in use, except those for music.</summary>
    private readonly List<AudioSourceComp> allSound2DASCs = [];

    /// <summary>Sources with queued sounds, next one first.</summary>
    private readonly List<AudioSourceComp> audioSourceCompQueue = [];

    private AudioSourceComp? bgmASC;
    private AudioSourceComp? curQueueAudioSourceComp;
    private float nextPlayQueueRemainTime;

    public AudioPlay2DComp(Transform parentTran, AudioSourceCompPool pool, AudioMixerComp mixer)
    {
        rootGO = RootObject.Create("AudioPlay2D", parentTran);
        audioSourceCompPool = pool;
        soundGroup = mixer.GetGroup(AudioMixerTypeEnum.Sound);
        while (bgmASCs.Count < 2 && pool.Get(rootGO.Transform, is2D: true) is { } source)
        {
            source.SetGroup(mixer.GetGroup(AudioMixerTypeEnum.Bgm));
            bgmASCs.Enqueue(source);
        }
    }

    public bool IsInUse(string audioRN) => allSound2DASCs.Exists(source => source.m_audioRN == audioRN);

    public bool IsFollowing(Transform target, string audioRN) =>
        allSound2DASCs.Exists(source => source.m_targetTran == target && source.m_audioRN == audioRN);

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
        for (var i = allSound2DASCs.Count - 1; i >= 0; i--)
        {
            var source = allSound2DASCs[i];
            if (!source.Follow() || (!source.m_isQueue && !source.IsPlaying && !source.IsEndless))
            {
                Release(source);
            }
        }

        AdvanceQueue();
    }

    public void PauseAttachedLoops(bool isPause) =>
        allSound2DASCs.FindAll(static source => source is { m_is2D: false, IsEndless: true })
            .ForEach(source => source.Pause(isPause));

    public void StopBgm() => bgmASC?.Stop();

    public void Remove(Predicate<AudioSourceComp> matches) => allSound2DASCs.FindAll(matches).ForEach(Release);

    public void ClearPlayQueue() => Remove(source =>
        source == curQueueAudioSourceComp || audioSourceCompQueue.Contains(source));

    public void Destroy()
    {
        Remove(static _ => true);
        if (bgmASC is not null)
        {
            bgmASCs.Enqueue(bgmASC);
            bgmASC = null;
        }

        while (bgmASCs.TryDequeue(out var source))
        {
            audioSourceCompPool.Release(source);
        }

        EngineObject.Destroy(rootGO);
    }

    private void PlayMusic(AudioClipComp clip)
    {
        if (bgmASC is not null)
        {
            bgmASC.FadeOut();
            bgmASCs.Enqueue(bgmASC);
        }

        if (bgmASCs.TryDequeue(out bgmASC))
        {
            bgmASC.FadeIn(clip);
        }
    }

    private void PlaySound(AudioClipComp clip)
    {
        var is2D = clip.m_targetTran is null;
        if (clip.m_isOnlyPlayOne)
        {
            Remove(source => source.m_audioRN == clip.m_audioRN);
        }

        // The pool returns the most recently released source, so a restarted sound gets the same source again.
        if (audioSourceCompPool.Get(rootGO.Transform, is2D) is not { } source)
        {
            return;
        }

        allSound2DASCs.Add(source);
        source.SetGroup(soundGroup);
        source.Prepare(clip);
        if (clip.m_isQueue)
        {
            audioSourceCompQueue.Add(source);
        }
        else
        {
            source.Play();
        }
    }

    private void AdvanceQueue()
    {
        if (curQueueAudioSourceComp is { IsPlaying: true })
        {
            return;
        }

        if (curQueueAudioSourceComp is { } ended)
        {
            Release(ended);
        }

        if (audioSourceCompQueue.Count == 0)
        {
            return;
        }

        if (nextPlayQueueRemainTime > 0f)
        {
            nextPlayQueueRemainTime -= Clock.Delta;
        }

        if (nextPlayQueueRemainTime <= 0f)
        {
            nextPlayQueueRemainTime = nextPlayQueueTimeTV;
            curQueueAudioSourceComp = audioSourceCompQueue[0];
            audioSourceCompQueue.RemoveAt(0);
            curQueueAudioSourceComp.Play();
        }
    }

    private void Release(AudioSourceComp source)
    {
        LeaveQueue(source);
        allSound2DASCs.Remove(source);
        audioSourceCompPool.Release(source);
    }

    private void LeaveQueue(AudioSourceComp source)
    {
        audioSourceCompQueue.Remove(source);
        if (curQueueAudioSourceComp == source)
        {
            curQueueAudioSourceComp = null;
        }
    }
}
