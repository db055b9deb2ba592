/*
 * Assigns pooled audio sources to loaded clips and keeps them up to date. Play sends music to one
 * of up to two reserved sources and gives other clips a source of their own, which stays in
 * activeSources until Release returns it to the pool. Queued clips are only prepared at first, and
 * Update starts them in turn. Update must run regularly, since it also moves 3D sources and frees
 * finished ones.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays loaded 2D and 3D sounds. Music cross-fades between two sources. Queued sounds play one after another with a
/// pause in between; the pause only counts down while a sound is waiting.
/// </summary>
internal sealed class AudioPlay2DComp
{
    /// <summary>Pause between two queued sounds, in seconds.</summary>
    private const float QueuePauseSeconds = 1f;

    private readonly SceneObject rootObject;
    private readonly AudioSourceCompPool sourcePool;
    private readonly MixerGroup? soundGroup;

    /// <summary>Music sources that aren't playing the current track, least recently used first.</summary>
    private readonly Queue<AudioSourceComp> idleMusicSources = new();

    /// <summary>All sources in use, except those for music.</summary>
    private readonly List<AudioSourceComp> activeSources = [];

    /// <summary>Sources with queued sounds, next one first.</summary>
    private readonly List<AudioSourceComp> queuedSources = [];

    private AudioSourceComp? musicSource;
    private AudioSourceComp? currentQueuedSource;
    private float remainingQueuePause;

    public AudioPlay2DComp(Transform parent, AudioSourceCompPool pool, AudioMixerComp mixer)
    {
        rootObject = RootObject.Create("AudioPlay2D", parent);
        sourcePool = pool;
        soundGroup = mixer.GetGroup(AudioMixerTypeEnum.Sound);
        // Ends early if the pool has no 2D source, and music then stays silent. The sources are
        // reserved for music until Destroy, so their group is set only once.
        while (idleMusicSources.Count < 2 && pool.Get(rootObject.Transform, is2D: true) is { } source)
        {
            source.SetGroup(mixer.GetGroup(AudioMixerTypeEnum.Bgm));
            idleMusicSources.Enqueue(source);
        }
    }

    /// <summary>
    /// Also true for queued sounds that haven't started, so that the cache keeps their clips.
    /// Doesn't cover music.
    /// </summary>
    public bool IsInUse(string audioName) => activeSources.Exists(source => source.m_audioRN == audioName);

    public bool IsFollowing(Transform target, string audioName) =>
        activeSources.Exists(source => source.m_targetTran == target && source.m_audioRN == audioName);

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
        // Runs backwards because Release removes the entry at the current index.
        for (var i = activeSources.Count - 1; i >= 0; i--)
        {
            var source = activeSources[i];
            // Paused loops and waiting queued sounds are silent without being finished, so they
            // stay; UpdateQueue releases queued sounds that ended. A destroyed target frees a 3D
            // source in any case.
            if (!source.UpdatePosition() || (!source.m_isQueue && !source.IsPlaying && !source.IsEndless))
            {
                Release(source);
            }
        }

        UpdateQueue();
    }

    public void PauseAttachedLoops(bool isPaused) =>
        activeSources.FindAll(static source => source is { m_is2D: false, IsEndless: true })
            .ForEach(source => source.Pause(isPaused));

    public void StopBgm() => musicSource?.Stop();

    /// <summary>
    /// FindAll copies the matches, so Release can change activeSources meanwhile.
    /// </summary>
    public void Remove(Predicate<AudioSourceComp> matches) => activeSources.FindAll(matches).ForEach(Release);

    /// <summary>
    /// Keeps the remaining pause, so a sound queued right afterwards may still have to wait for it.
    /// </summary>
    public void ClearPlayQueue() => Remove(source =>
        source == currentQueuedSource || queuedSources.Contains(source));

    public void Destroy()
    {
        // Sources go back before rootObject is destroyed, because they are its children until the
        // pool moves them away.
        Remove(static _ => true);
        if (musicSource is not null)
        {
            idleMusicSources.Enqueue(musicSource);
            musicSource = null;
        }

        while (idleMusicSources.TryDequeue(out var source))
        {
            sourcePool.Release(source);
        }

        EngineObject.Destroy(rootObject);
    }

    private void PlayMusic(AudioClipComp clip)
    {
        if (musicSource is not null)
        {
            musicSource.FadeOut();
            idleMusicSources.Enqueue(musicSource);
        }

        // The old source was put at the back: with A playing and B idle, the queue is now B, A,
        // and B fades in. If there is only one source, it is reused at once, which cancels its
        // fade-out.
        if (idleMusicSources.TryDequeue(out musicSource))
        {
            musicSource.FadeIn(clip);
        }
    }

    private void PlaySound(AudioClipComp clip)
    {
        // The target decides, not the audio type: a Sound3D clip without a target plays on a 2D
        // source.
        var is2D = clip.m_targetTran is null;
        if (clip.m_isOnlyPlayOne)
        {
            Remove(source => source.m_audioRN == clip.m_audioRN);
        }

        // The pool returns the most recently released source, so a restarted sound gets the same source again.
        if (sourcePool.Get(rootObject.Transform, is2D) is not { } source)
        {
            return;
        }

        activeSources.Add(source);
        source.SetGroup(soundGroup);
        source.Prepare(clip);
        if (clip.m_isQueue)
        {
            queuedSources.Add(source);
        }
        else
        {
            source.Play();
        }
    }

    private void UpdateQueue()
    {
        if (currentQueuedSource is { IsPlaying: true })
        {
            return;
        }

        if (currentQueuedSource is { } endedSource)
        {
            Release(endedSource);
        }

        if (queuedSources.Count == 0)
        {
            return;
        }

        // The first queued sound starts at once, because the pause is initially 0. Later, at 0.25
        // s per update, the pause runs 1, 0.75, 0.5, 0.25, 0, and the next sound starts in the
        // fourth update with none playing and one waiting.
        if (remainingQueuePause > 0f)
        {
            remainingQueuePause -= Clock.Delta;
        }

        if (remainingQueuePause <= 0f)
        {
            remainingQueuePause = QueuePauseSeconds;
            currentQueuedSource = queuedSources[0];
            queuedSources.RemoveAt(0);
            currentQueuedSource.Play();
        }
    }

    private void Release(AudioSourceComp source)
    {
        // Comes before the return to the pool; otherwise UpdateQueue could start a source that
        // already plays another sound.
        RemoveFromQueue(source);
        activeSources.Remove(source);
        sourcePool.Release(source);
    }

    private void RemoveFromQueue(AudioSourceComp source)
    {
        queuedSources.Remove(source);
        if (currentQueuedSource == source)
        {
            currentQueuedSource = null;
        }
    }
}
