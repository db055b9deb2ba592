using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Plays music, sounds and voices by their id in the audio tables. Ids without a row or without a file name are ignored.
/// Main thread only.
/// </summary>
public sealed class AudioManager : BaseManager<AudioManager>
{
    private Transform? defaultListenerParent;
    private AudioListener? audioListener;
    private AudioMixerComp? audioMixer;

    /// <summary>Loads and plays the sounds. Null while the manager isn't initialised.</summary>
    internal AudioPlayComp? m_audioPlayComp { get; private set; }

    /// <summary>Starts the audio system. Does nothing if it is already running.</summary>
    /// <param name="parent">Parent of all objects that the manager creates. Also contains the audio listener.</param>
    public void Init(Transform parent)
    {
        if (m_isInit)
        {
            return;
        }

        defaultListenerParent = parent;
        audioListener = parent.Owner.GetComponentInChildren<AudioListener>();
        CreateRootGO(nameof(AudioManager), parent);
        audioMixer = new AudioMixerComp();
        m_audioPlayComp = new AudioPlayComp(m_rootTran!, audioMixer);
        m_isInit = true;
    }

    /// <summary>Applies the volumes from the player's settings.</summary>
    public void InitPlayerSetting()
    {
        SetVolume(AudioMixerTypeEnum.Bgm, PlayerPrefsUtil.GetBgmValue());
        SetVolume(AudioMixerTypeEnum.Sound, PlayerPrefsUtil.GetSoundValue());
    }

    /// <summary>Sets the volume of a mixer group.</summary>
    /// <param name="volume">Slider value from 0 to 1.</param>
    public void SetVolume(AudioMixerTypeEnum audioMixerType, float volume)
    {
        audioMixer?.SetVolume(audioMixerType, volume);
        if (audioMixerType == AudioMixerTypeEnum.Sound)
        {
            AudioManagerML.Instance.SetVolume(volume);
        }
    }

    public MixerGroup? GetAudioMixerGroup(AudioMixerTypeEnum audioMixerType) =>
        audioMixer?.GetGroup(audioMixerType);

    /// <summary>Plays a sound from the audio table.</summary>
    /// <param name="audioId">Id of the table row.</param>
    /// <param name="isLoop">True to loop the sound. Music always loops.</param>
    /// <param name="target">Object that a 3D sound is attached to.</param>
    public void PlayAudio(long audioId, bool isLoop = false, Transform? target = null)
    {
        if (FindAudio(audioId) is { } soundRow)
        {
            Play(audioId, (AudioTypeEnum)soundRow.audioType, soundRow, isLoop, target);
        }
    }

    /// <summary>Plays a voice line in the player's voice language.</summary>
    /// <inheritdoc cref="PlayAudio"/>
    public void PlayVoice(long audioId, bool isLoop = false, Transform? target = null)
    {
        if (FindVoice(audioId) is { } soundRow)
        {
            Play(audioId, AudioTypeEnum.Voice, soundRow, isLoop, target);
        }
    }

    /// <summary>Logs an error: playing sounds by name isn't supported. Play them by id instead.</summary>
    public void Play(string audioName, bool isLoop = false, Transform? target = null) =>
        Logger.LogErrorUnlimited($"Audio Play : audioRN({audioName})");

    public void RemoveByAudioId(long audioId) => RemoveByAudioRN(FindAudio(audioId)?.audioRN);

    public void RemoveByVoiceId(long audioId) => RemoveByAudioRN(FindVoice(audioId)?.audioRN);

    /// <summary>Stops all sounds with this name, including queued ones.</summary>
    public void RemoveByAudioRN(string? audioName) => m_audioPlayComp?.RemoveByAudioRN(audioName);

    /// <summary>Stops all sounds attached to an object. Null stops the sounds whose object was destroyed.</summary>
    public void RemoveByTargetTran(Transform? target) => m_audioPlayComp?.RemoveByTargetTran(target);

    /// <summary>Pauses or resumes the looping sounds that are attached to objects, such as flying drones.</summary>
    public void PauseAttachedLoops(bool isPaused) => m_audioPlayComp?.Player.PauseAttachedLoops(isPaused);

    public void StopBgm() => m_audioPlayComp?.StopBgm();

    public void ClearPlayQueue() => m_audioPlayComp?.ClearPlayQueue();

    /// <summary>Attaches the audio listener to another object, such as the battle camera.</summary>
    public void SetAudioListenerCompParentTran(Transform? parent)
    {
        if (EngineObject.Exists(audioListener) && EngineObject.Exists(parent))
        {
            audioListener.Transform.SetParentAndReset(parent);
        }
    }

    /// <summary>Moves the audio listener relative to the object that it is attached to.</summary>
    public void SetListenerOffset(Vector3 offset)
    {
        if (EngineObject.Exists(audioListener))
        {
            audioListener.Transform.LocalPosition = offset;
        }
    }

    /// <summary>Returns the audio listener to its original parent.</summary>
    public void ResetAudioListenerCompParentTran()
    {
        if (!App.IsQuitting)
        {
            SetAudioListenerCompParentTran(defaultListenerParent);
        }
    }

    public override void Update() => m_audioPlayComp?.Update();

    public override void Destroy()
    {
        m_audioPlayComp?.Destroy();
        DestroyRootGO();
        (defaultListenerParent, audioListener, audioMixer, m_audioPlayComp) = (null, null, null, null);
        m_isInit = false;
    }

    private void Play(long audioId, AudioTypeEnum type, ISoundRow soundRow, bool isLoop, Transform? target)
    {
        if (!string.IsNullOrEmpty(soundRow.audioRN))
        {
            m_audioPlayComp?.Play(audioId, type, soundRow, isLoop, target);
        }
    }

    private static Audio? FindAudio(long audioId) => audioId < 0 ? null : AudioCategory.Instance?.Get(audioId);

    private static ISoundRow? FindVoice(long audioId) =>
        audioId < 0 ? null
        : Player.Instance.GetVoiceLanguageType() == VoiceLanguageTypeEnum.EN ? Voice_ENCategory.Instance?.Get(audioId)
        : Voice_CNCategory.Instance?.Get(audioId);
}
