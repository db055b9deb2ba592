using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Plays music, sounds and voices by their number in the tables. What has no row, or no sound in its row, is silent.
/// Main thread.
/// </summary>
public sealed class AudioManager : BaseManager<AudioManager>
{
    private Transform? mainTransform;
    private AudioListener? audioListener;
    private AudioMixerComp? audioMixerComp;

    /// <summary>None while the manager is not initialised.</summary>
    internal AudioPlayComp? m_audioPlayComp { get; private set; }

    /// <param name="parentTran">The object above all that the manager makes; the ear is below it, too.</param>
    public void Init(Transform parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        mainTransform = parentTran;
        audioListener = parentTran.Owner.GetComponentInChildren<AudioListener>();
        CreateRootGO(nameof(AudioManager), parentTran);
        audioMixerComp = new AudioMixerComp();
        m_audioPlayComp = new AudioPlayComp(m_rootTran!, audioMixerComp);
        m_isInit = true;
    }

    /// <summary>Takes the volumes from the player's settings.</summary>
    public void InitPlayerSetting()
    {
        SetVolume(AudioMixerTypeEnum.Bgm, PlayerPrefsUtil.GetBgmValue());
        SetVolume(AudioMixerTypeEnum.Sound, PlayerPrefsUtil.GetSoundValue());
    }

    /// <param name="audioMixerType">What to make louder or softer.</param>
    /// <param name="value">0 to 1, as on a slider.</param>
    public void SetVolume(AudioMixerTypeEnum audioMixerType, float value)
    {
        audioMixerComp?.SetVolume(audioMixerType, value);
        if (audioMixerType == AudioMixerTypeEnum.Sound)
        {
            AudioManagerML.Instance.SetVolume(value);
        }
    }

    public MixerGroup? GetAudioMixerGroup(AudioMixerTypeEnum audioMixerType) =>
        audioMixerComp?.GetGroup(audioMixerType);

    /// <summary>Plays a row of the audio table.</summary>
    /// <param name="configId">The row's number.</param>
    /// <param name="isLoop">Whether it begins again at its end; music always does.</param>
    /// <param name="targetTran">What the sound comes from and moves along with.</param>
    public void PlayAudio(long configId, bool isLoop = false, Transform? targetTran = null)
    {
        if (FindAudio(configId) is { } row)
        {
            Play(configId, (AudioTypeEnum)row.audioType, row, isLoop, targetTran);
        }
    }

    /// <summary>Plays a voice in the player's language.</summary>
    /// <inheritdoc cref="PlayAudio"/>
    public void PlayVoice(long configId, bool isLoop = false, Transform? targetTran = null)
    {
        if (FindVoice(configId) is { } row)
        {
            Play(configId, AudioTypeEnum.Voice, row, isLoop, targetTran);
        }
    }

    /// <summary>Sounds are played by number; asking by name is a mistake, which goes to the log.</summary>
    public void Play(string audioRN, bool isLoop = false, Transform? targetTran = null) =>
        Logger.LogErrorUnlimited($"Audio Play : audioRN({audioRN})");

    public void RemoveByAudioId(long configId) => RemoveByAudioRN(FindAudio(configId)?.audioRN);

    public void RemoveByVoiceId(long configId) => RemoveByAudioRN(FindVoice(configId)?.audioRN);

    /// <summary>Ends the sounds of this name, those that wait in the queue included.</summary>
    public void RemoveByAudioRN(string? audioRN) => m_audioPlayComp?.RemoveByAudioRN(audioRN);

    /// <summary>Ends the sounds that follow an object or, without one, those that have lost theirs.</summary>
    public void RemoveByTargetTran(Transform? targetTran) => m_audioPlayComp?.RemoveByTargetTran(targetTran);

    /// <summary>Ends the music at once.</summary>
    public void StopBgm() => m_audioPlayComp?.StopBgm();

    public void ClearPlayQueue() => m_audioPlayComp?.ClearPlayQueue();

    /// <summary>Has everything heard from another place, such as a battle's camera.</summary>
    public void SetAudioListenerCompParentTran(Transform? parentTran)
    {
        if (EngineObject.Exists(audioListener) && EngineObject.Exists(parentTran))
        {
            audioListener.Transform.SetParentAndReset(parentTran);
        }
    }

    /// <summary>Takes the ear back to where it was at the start.</summary>
    public void ResetAudioListenerCompParentTran()
    {
        if (!App.IsQuitting)
        {
            SetAudioListenerCompParentTran(mainTransform);
        }
    }

    public override void Update() => m_audioPlayComp?.Update();

    public override void Destroy()
    {
        m_audioPlayComp?.Destroy();
        DestroyRootGO();
        (mainTransform, audioListener, audioMixerComp, m_audioPlayComp) = (null, null, null, null);
        m_isInit = false;
    }

    private void Play(long configId, AudioTypeEnum type, ISoundRow row, bool isLoop, Transform? targetTran)
    {
        if (!string.IsNullOrEmpty(row.audioRN))
        {
            m_audioPlayComp?.Play(configId, type, row, isLoop, targetTran);
        }
    }

    private static Audio? FindAudio(long configId) => configId < 0 ? null : AudioCategory.Instance?.Get(configId);

    private static ISoundRow? FindVoice(long configId) =>
        configId < 0 ? null
        : Player.Instance.GetVoiceLanguageType() == VoiceLanguageTypeEnum.EN ? Voice_ENCategory.Instance?.Get(configId)
        : Voice_CNCategory.Instance?.Get(configId);
}
