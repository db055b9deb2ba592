using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>A sound that was asked for once and is kept, with how it is to be played next.</summary>
internal sealed class AudioClipComp
{
    private readonly vorpack.Asset? assetRequset;

    public AudioClipComp(long configId, AudioTypeEnum audioType, string audioRN, string path)
    {
        (m_configId, AudioType, m_audioRN) = (configId, audioType, audioRN);
        if (path.Length == 0)
        {
            Logger.LogErrorUnlimited($"AudioClip : can not find type : configId({configId}) : audioType({audioType})");
            return;
        }

        // Decoding music takes long; all else is short, and should be heard with what makes it.
        assetRequset = audioType == AudioTypeEnum.Bgm
            ? ResManager.Instance.LoadAssetAsync(path, ResDefine.RT_AudioClip, null)
            : ResManager.Instance.LoadAsset(path, ResDefine.RT_AudioClip);
    }

    public long m_configId { get; }

    public AudioTypeEnum AudioType { get; }

    public string m_audioRN { get; }

    public bool m_isOnlyPlayOne { get; private set; }

    public bool m_isQueue { get; private set; }

    public bool m_isLoop { get; private set; }

    /// <summary>Where the sound comes from; none for flat sounds.</summary>
    public Transform? m_targetTran { get; private set; }

    /// <summary>Also when the load failed; there is no clip then.</summary>
    public bool IsLoaded => assetRequset is not { isDone: false };

    public AudioClip? m_audioClip => assetRequset?.asset as AudioClip;

    /// <summary>Where a sound lies; "" for a type that there is not.</summary>
    public static string PathOf(AudioTypeEnum audioType, string audioRN) => ResHelper.GetResPath(
        audioType switch
        {
            AudioTypeEnum.Bgm => ResPathTypeEnum.Bgm,
            AudioTypeEnum.Sound2D => ResPathTypeEnum.Sound2DS,
            AudioTypeEnum.Sound3D => ResPathTypeEnum.Sound3DS,
            AudioTypeEnum.Voice => ResPathTypeEnum.Voice,
            _ => ResPathTypeEnum.None,
        },
        audioRN);

    public void SetWish(ISoundRow row, bool isLoop, Transform? targetTran)
    {
        (m_isOnlyPlayOne, m_isQueue) = (row.isOnlyPlayOne == 1, row.isQueue == 1);
        (m_isLoop, m_targetTran) = (isLoop, targetTran);
    }

    public void Destroy() => assetRequset?.Release();
}
