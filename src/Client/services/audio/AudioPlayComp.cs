using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Loads sounds once, keeps them, and hands them to the player as they become ready.</summary>
internal sealed class AudioPlayComp
{
    private const int CacheLimit = 100;
    private const int PurgeLimit = 50;

    private readonly SceneObject rootGO;
    private readonly AudioSourceCompPool audioSourceCompPool;

    /// <summary>By path, which differs for the same voice in another language.</summary>
    private readonly Dictionary<string, AudioClipComp> audioClipCompDicByRN = [];

    /// <summary>Sounds that have not been played since they were first asked for.</summary>
    private readonly List<AudioClipComp> loadingAudioClipComps = [];

    private readonly List<string> removePaths = [];

    /// <summary>The music that was asked for last, unless it was stopped. Only that one begins when it is read.</summary>
    private AudioClipComp? nextBgm;

    public AudioPlayComp(Transform parentTran, AudioMixerComp mixer)
    {
        rootGO = RootObject.Create("AudioPlay", parentTran);
        audioSourceCompPool = new AudioSourceCompPool(rootGO.Transform);
        Player = new AudioPlay2DComp(rootGO.Transform, audioSourceCompPool, mixer);
    }

    public AudioPlay2DComp Player { get; }

    /// <summary>How many sounds are kept.</summary>
    public int CachedCount => audioClipCompDicByRN.Count;

    /// <param name="configId">The number of the row.</param>
    /// <param name="audioType">What it is.</param>
    /// <param name="row">Its name and how it is played.</param>
    /// <param name="isLoop">Whether it begins again at its end.</param>
    /// <param name="targetTran">What it comes from, if it comes from somewhere.</param>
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

    /// <summary>Ends the music at once, also before it has begun.</summary>
    public void StopBgm()
    {
        nextBgm = null;
        Player.StopBgm();
    }

    public void Update()
    {
        // In the order of the requests, which is that of queued voices.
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

    /// <summary>
    /// Drops every queued sound: the one that plays, those that wait and those that are still being loaded.
    /// </summary>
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

    /// <summary>Sounds that end before they began are not to begin later. Music is replaced, never removed.</summary>
    private void RemoveLoading(Predicate<AudioClipComp> matches) =>
        loadingAudioClipComps.RemoveAll(clip => clip.AudioType != AudioTypeEnum.Bgm && matches(clip));

    /// <summary>Lets go of sounds that nothing plays, once there are many. Music stays.</summary>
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
