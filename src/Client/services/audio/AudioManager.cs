using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Plays music, sounds and voices by their id in the audio tables. Ids without a row or without a file name are ignored.
/// Main thread only.
/// </summary>
public sealed class AudioManager : BaseManager<AudioManager>
{
    private Transform? mainTransform;
    private AudioListener? audioListener;
    private AudioMixerComp? audioMixerComp;

    /// <summary>Loads and plays the sounds. Null while the manager isn't initialised.</summary>
    internal AudioPlayComp? m_audioPlayComp { get; private set; }

    /// <summary>Starts the audio system. Does nothing if it is already running.</summary>
    /// <param name="parentTran">Parent of all objects that the manager creates. Also contains the audio listener.</param>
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

    /// <summary>Applies the volumes from the player's settings.</summary>
    public void InitPlayerSetting()
    {
        SetVolume(AudioMixerTypeEnum.Bgm, PlayerPrefsUtil.GetBgmValue());
        SetVolume(AudioMixerTypeEnum.Sound, PlayerPrefsUtil.GetSoundValue());
    }

    /// <summary>Sets the volume of a mixer group.</summary>
    /// <param name="value">Slider value from 0 to 1.</param>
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

    /// <summary>Plays a sound from the audio table.</summary>
    /// <param name="configId">Id of the table row.</param>
    /// <param name="isLoop">True to loop the sound. Music always loops.</param>
    /// <param name="targetTran">Object that a 3D sound is attached to.</param>
    public void PlayAudio(long configId, bool isLoop = false, Transform? targetTran = null)
    {
        if (FindAudio(configId) is { } row)
        {
            Play(configId, (AudioTypeEnum)row.audioType, row, isLoop, targetTran);
        }
    }

    /// <summary>Plays a voice line in the player's voice language.</summary>
    /// <inheritdoc cref="PlayAudio"/>
    public void PlayVoice(long configId, bool isLoop = false, Transform? targetTran = null)
    {
        if (FindVoice(configId) is { } row)
        {
            Play(configId, AudioTypeEnum.Voice, row, isLoop, targetTran);
        }
    }

    /// <summary>Logs an error: playing sounds by name isn't supported. Play them by id instead.</summary>
    public void Play(string audioRN, bool isLoop = false, Transform? targetTran = null) =>
        Logger.LogErrorUnlimited($"Audio Play : audioRN({audioRN})");

    public void RemoveByAudioId(long configId) => RemoveByAudioRN(FindAudio(configId)?.audioRN);

    public void RemoveByVoiceId(long configId) => RemoveByAudioRN(FindVoice(configId)?.audioRN);

    /// <summary>Stops all sounds with this name, including queued ones.</summary>
    public void RemoveByAudioRN(string? audioRN) => m_audioPlayComp?.RemoveByAudioRN(audioRN);

    /// <summary>Stops all sounds attached to an object. Null stops the sounds whose object was destroyed.</summary>
    public void RemoveByTargetTran(Transform? targetTran) => m_audioPlayComp?.RemoveByTargetTran(targetTran);

    /// <summary>Pauses or resumes the looping sounds that are attached to objects, such as flying drones.</summary>
    public void PauseAttachedLoops(bool isPause) => m_audioPlayComp?.Player.PauseAttachedLoops(isPause);

    public void StopBgm() => m_audioPlayComp?.StopBgm();

    public void ClearPlayQueue() => m_audioPlayComp?.ClearPlayQueue();

    /// <summary>Attaches the audio listener to another object, such as the battle camera.</summary>
    public void SetAudioListenerCompParentTran(Transform? parentTran)
    {
        if (EngineObject.Exists(audioListener) && EngineObject.Exists(parentTran))
        {
            audioListener.Transform.SetParentAndReset(parentTran);
        }
    }

    /// <summary>Returns the audio listener to its original parent.</summary>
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
