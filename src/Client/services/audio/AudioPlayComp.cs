using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Loads and caches sounds, and plays them once they are loaded.</summary>
internal sealed class AudioPlayComp
{
    private const int CacheLimit = 100;
    private const int PurgeLimit = 50;

    private readonly SceneObject rootGO;
    private readonly AudioSourceCompPool audioSourceCompPool;

    /// <summary>
    /// Cached sounds by path. The name wouldn't do as a key, because a voice has the same name in every language.
    /// </summary>
    private readonly Dictionary<string, AudioClipComp> audioClipCompDicByRN = [];

    /// <summary>Requested sounds that haven't started yet, because they are still loading.</summary>
    private readonly List<AudioClipComp> loadingAudioClipComps = [];

    private readonly List<string> removePaths = [];

    /// <summary>
    /// The last requested music; null after it was stopped. Other music that finishes loading isn't played.
    /// </summary>
    private AudioClipComp? nextBgm;

    public AudioPlayComp(Transform parentTran, AudioMixerComp mixer)
    {
        rootGO = RootObject.Create("AudioPlay", parentTran);
        audioSourceCompPool = new AudioSourceCompPool(rootGO.Transform);
        Player = new AudioPlay2DComp(rootGO.Transform, audioSourceCompPool, mixer);
    }

    public AudioPlay2DComp Player { get; }

    /// <summary>Number of cached sounds.</summary>
    public int CachedCount => audioClipCompDicByRN.Count;

    /// <summary>Plays a sound as soon as it is loaded.</summary>
    /// <param name="configId">Id of the table row.</param>
    /// <param name="row">File name and playback settings.</param>
    /// <param name="isLoop">True to loop the sound.</param>
    /// <param name="targetTran">Object that the sound is attached to. Null for 2D sounds.</param>
    public void Play(long configId, AudioTypeEnum audioType, ISoundRow row, bool isLoop, Transform? targetTran)
    {
        var audioRN = row.audioRN!;
        if (targetTran is not null && Player.IsFollowing(targetTran, audioRN))
        {
            return;
        }

        if (row is { isQueue: 1, isClearQueue: 1 })
        {
            ClearPlayQueue();
        }

        var path = AudioClipComp.PathOf(audioType, audioRN);
        if (!audioClipCompDicByRN.TryGetValue(path, out var clip))
        {
            clip = new AudioClipComp(configId, audioType, audioRN, path);
            clip.SetWish(row, isLoop, targetTran);
            audioClipCompDicByRN.Add(path, clip);
            loadingAudioClipComps.Add(clip);
        }
        else if (!loadingAudioClipComps.Contains(clip))
        {
            clip.SetWish(row, isLoop, targetTran);
            Player.Play(clip);
        }

        if (audioType == AudioTypeEnum.Bgm)
        {
            nextBgm = clip;
        }
        else
        {
            Purge();
        }
    }

    /// <summary>Stops the music, or cancels it if it is still loading.</summary>
    public void StopBgm()
    {
        nextBgm = null;
        Player.StopBgm();
    }

    public void Update()
    {
        // In request order, because queued voices must play in that order.
        for (var i = 0; i < loadingAudioClipComps.Count; i++)
        {
            var clip = loadingAudioClipComps[i];
            if (!clip.IsLoaded)
            {
                continue;
            }

            loadingAudioClipComps.RemoveAt(i--);
            if (clip.AudioType != AudioTypeEnum.Bgm || clip == nextBgm)
            {
                Player.Play(clip);
            }
        }

        Player.Update();
    }

    public void RemoveByAudioRN(string? audioRN)
    {
        RemoveLoading(clip => clip.m_audioRN == audioRN);
        Player.Remove(source => source.m_audioRN == audioRN);
    }

    public void RemoveByTargetTran(Transform? targetTran)
    {
        RemoveLoading(clip => clip.m_targetTran is not null && clip.m_targetTran == targetTran);
        Player.Remove(source => !source.m_is2D
            && (targetTran is null ? !EngineObject.Exists(source.m_targetTran) : source.m_targetTran == targetTran));
    }

    /// <summary>Stops the current queued sound and removes all waiting and loading ones.</summary>
    public void ClearPlayQueue()
    {
        RemoveLoading(static clip => clip.m_isQueue);
        Player.ClearPlayQueue();
    }

    public void Destroy()
    {
        foreach (var clip in audioClipCompDicByRN.Values)
        {
            clip.Destroy();
        }

        audioClipCompDicByRN.Clear();
        loadingAudioClipComps.Clear();
        Player.Destroy();
        audioSourceCompPool.Destroy();
        EngineObject.Destroy(rootGO);
    }

    /// <summary>
    /// Cancels sounds that are still loading, so that they don't start later. Never cancels music: a newer track replaces
    /// it.
    /// </summary>
    private void RemoveLoading(Predicate<AudioClipComp> matches) =>
        loadingAudioClipComps.RemoveAll(clip => clip.AudioType != AudioTypeEnum.Bgm && matches(clip));

    /// <summary>Releases unused sounds when the cache is full. Keeps music.</summary>
    private void Purge()
    {
        if (audioClipCompDicByRN.Count < CacheLimit)
        {
            return;
        }

        foreach (var (path, clip) in audioClipCompDicByRN)
        {
            if (clip.AudioType != AudioTypeEnum.Bgm && !loadingAudioClipComps.Contains(clip)
                && !Player.IsInUse(clip.m_audioRN))
            {
                removePaths.Add(path);
                if (removePaths.Count > PurgeLimit)
                {
                    break;
                }
            }
        }

        foreach (var path in removePaths)
        {
            audioClipCompDicByRN.Remove(path, out var clip);
            clip!.Destroy();
        }

        removePaths.Clear();
    }
}
