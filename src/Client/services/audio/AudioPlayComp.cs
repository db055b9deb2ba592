using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Loads and caches sounds, and plays them once they are loaded.</summary>
internal sealed class AudioPlayComp
{
    private const int MaxCachedClips = 100;
    private const int MaxPurgedClips = 50;

    private readonly SceneObject rootObject;
    private readonly AudioSourceCompPool sourcePool;

    /// <summary>
    /// Cached sounds by path. The name wouldn't do as a key, because a voice has the same name in every language.
    /// </summary>
    private readonly Dictionary<string, AudioClipComp> clipsByPath = [];

    /// <summary>Requested sounds that haven't started yet, because they are still loading.</summary>
    private readonly List<AudioClipComp> loadingClips = [];

    private readonly List<string> pathsToRemove = [];

    /// <summary>
    /// The last requested music; null after it was stopped. Other music that finishes loading isn't played.
    /// </summary>
    private AudioClipComp? requestedMusic;

    public AudioPlayComp(Transform parent, AudioMixerComp mixer)
    {
        rootObject = RootObject.Create("AudioPlay", parent);
        sourcePool = new AudioSourceCompPool(rootObject.Transform);
        Player = new AudioPlay2DComp(rootObject.Transform, sourcePool, mixer);
    }

    public AudioPlay2DComp Player { get; }

    /// <summary>Number of cached sounds.</summary>
    public int CachedCount => clipsByPath.Count;

    /// <summary>Plays a sound as soon as it is loaded.</summary>
    /// <param name="audioId">Id of the table row.</param>
    /// <param name="soundRow">File name and playback settings.</param>
    /// <param name="isLoop">True to loop the sound.</param>
    /// <param name="target">Object that the sound is attached to. Null for 2D sounds.</param>
    public void Play(long audioId, AudioTypeEnum audioType, ISoundRow soundRow, bool isLoop, Transform? target)
    {
        var audioName = soundRow.audioRN!;
        if (target is not null && Player.IsFollowing(target, audioName))
        {
            return;
        }

        if (soundRow is { isQueue: 1, isClearQueue: 1 })
        {
            ClearPlayQueue();
        }

        var path = AudioClipComp.GetClipPath(audioType, audioName);
        if (!clipsByPath.TryGetValue(path, out var clip))
        {
            clip = new AudioClipComp(audioId, audioType, audioName, path);
            clip.SetPlaybackOptions(soundRow, isLoop, target);
            clipsByPath.Add(path, clip);
            loadingClips.Add(clip);
        }
        else if (!loadingClips.Contains(clip))
        {
            clip.SetPlaybackOptions(soundRow, isLoop, target);
            Player.Play(clip);
        }

        if (audioType == AudioTypeEnum.Bgm)
        {
            requestedMusic = clip;
        }
        else
        {
            PurgeUnusedClips();
        }
    }

    /// <summary>Stops the music, or cancels it if it is still loading.</summary>
    public void StopBgm()
    {
        requestedMusic = null;
        Player.StopBgm();
    }

    public void Update()
    {
        // In request order, because queued voices must play in that order.
        for (var i = 0; i < loadingClips.Count; i++)
        {
            var clip = loadingClips[i];
            if (!clip.IsLoaded)
            {
                continue;
            }

            loadingClips.RemoveAt(i--);
            if (clip.AudioType != AudioTypeEnum.Bgm || clip == requestedMusic)
            {
                Player.Play(clip);
            }
        }

        Player.Update();
    }

    public void RemoveByAudioRN(string? audioName)
    {
        RemoveLoading(clip => clip.m_audioRN == audioName);
        Player.Remove(source => source.m_audioRN == audioName);
    }

    public void RemoveByTargetTran(Transform? target)
    {
        RemoveLoading(clip => clip.m_targetTran is not null && clip.m_targetTran == target);
        Player.Remove(source => !source.m_is2D
            && (target is null ? !EngineObject.Exists(source.m_targetTran) : source.m_targetTran == target));
    }

    /// <summary>Stops the current queued sound and removes all waiting and loading ones.</summary>
    public void ClearPlayQueue()
    {
        RemoveLoading(static clip => clip.m_isQueue);
        Player.ClearPlayQueue();
    }

    public void Destroy()
    {
        foreach (var clip in clipsByPath.Values)
        {
            clip.Destroy();
        }

        clipsByPath.Clear();
        loadingClips.Clear();
        Player.Destroy();
        sourcePool.Destroy();
        EngineObject.Destroy(rootObject);
    }

    /// <summary>
    /// Cancels sounds that are still loading, so that they don't start later. Never cancels music: a newer track replaces
    /// it.
    /// </summary>
    private void RemoveLoading(Predicate<AudioClipComp> matches) =>
        loadingClips.RemoveAll(clip => clip.AudioType != AudioTypeEnum.Bgm && matches(clip));

    /// <summary>Releases unused sounds when the cache is full. Keeps music.</summary>
    private void PurgeUnusedClips()
    {
        if (clipsByPath.Count < MaxCachedClips)
        {
            return;
        }

        foreach (var (path, clip) in clipsByPath)
        {
            if (clip.AudioType != AudioTypeEnum.Bgm && !loadingClips.Contains(clip)
                && !Player.IsInUse(clip.m_audioRN))
            {
                pathsToRemove.Add(path);
                if (pathsToRemove.Count > MaxPurgedClips)
                {
                    break;
                }
            }
        }

        foreach (var path in pathsToRemove)
        {
            clipsByPath.Remove(path, out var clip);
            clip!.Destroy();
        }

        pathsToRemove.Clear();
    }
}
