using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Cached sound: its audio clip and the settings for the next playback.</summary>
internal sealed class AudioClipComp
{
    private readonly vorpack.Asset? assetRequest;

    public AudioClipComp(long configId, AudioTypeEnum audioType, string audioName, string path)
    {
        (m_configId, AudioType, m_audioRN) = (configId, audioType, audioName);
        if (path.Length == 0)
        {
            Logger.LogErrorUnlimited($"AudioClip : can not find type : configId({configId}) : audioType({audioType})");
            return;
        }

        // Music takes long to decode, so it loads asynchronously. Short sounds load at once, to play in time with their
        // cause.
        assetRequest = audioType == AudioTypeEnum.Bgm
            ? ResManager.Instance.LoadAssetAsync(path, ResDefine.RT_AudioClip, null)
            : ResManager.Instance.LoadAsset(path, ResDefine.RT_AudioClip);
    }

    public long m_configId { get; }

    public AudioTypeEnum AudioType { get; }

    public string m_audioRN { get; }

    public bool m_isOnlyPlayOne { get; private set; }

    public bool m_isQueue { get; private set; }

    public bool m_isLoop { get; private set; }

    /// <summary>Scene object that the sound is attached to. Null for 2D sounds.</summary>
    public Transform? m_targetTran { get; private set; }

    /// <summary>True when loading has ended. The clip is null if it failed.</summary>
    public bool IsLoaded => assetRequest is not { isDone: false };

    public AudioClip? m_audioClip => assetRequest?.asset as AudioClip;

    /// <summary>Returns the project path of a sound, or "" for an unknown type.</summary>
    public static string GetClipPath(AudioTypeEnum audioType, string audioName) => ResHelper.GetResPath(
        audioType switch
        {
            AudioTypeEnum.Bgm => ResPathTypeEnum.Bgm,
            AudioTypeEnum.Sound2D => ResPathTypeEnum.Sound2DS,
            AudioTypeEnum.Sound3D => ResPathTypeEnum.Sound3DS,
            AudioTypeEnum.Voice => ResPathTypeEnum.Voice,
            _ => ResPathTypeEnum.None,
        },
        audioName);

    public void SetPlaybackOptions(ISoundRow soundRow, bool isLoop, Transform? target)
    {
        (m_isOnlyPlayOne, m_isQueue) = (soundRow.isOnlyPlayOne == 1, soundRow.isQueue == 1);
        (m_isLoop, m_targetTran) = (isLoop, target);
    }

    public void Destroy() => assetRequest?.Release();
}
