using FleetEngine;

namespace FleetClient;

// Background music of the login screen.
public sealed partial class MainLoader
{
    /// <summary>Range of the volume setting in decibels: 0 dB at full volume, -50 dB at the lowest.</summary>
    private const float VolumeRangeDecibels = 50f;

    /// <summary>Duration of the fade-in, in seconds. Matches the opening animation of the title screen.</summary>
    private const float MusicFadeSeconds = 1.4f;

    public void InitLoginAudio()
    {
        var volume = PlayerPrefsUtil.GetBgmValue();
        if (loginSceneRoot is null || Create("Audio/AudioSource", loginSceneRoot) is not { } audioObject)
        {
            return;
        }

        audioObject.Active = true;
        var source = audioObject.GetOrAddComponent<AudioSource>();
        if (ApplicationAssets.Load<AudioMixer>("Audio/MainAM") is { } mixer)
        {
            source.Group = mixer.FindGroups("Master").FirstOrDefault(static group => group.Name == "Bgm");
            var volumeCurve = ApplicationAssets.Load<SceneObject>("Audio/AudioCurve")?.GetComponent<AnimationCurveMB>();
            volume = volumeCurve?.m_animationCurve.Evaluate(volume) ?? volume;
            mixer.SetParameter("BgmVolume", volume * VolumeRangeDecibels - VolumeRangeDecibels);
        }

        source.Clip = ApplicationAssets.Load<AudioClip>("Audio/Login_0001_Aud_Bgm");
        (source.Loop, source.Volume) = (true, 0f);
        Tweens.FromTo(0f, 1f, MusicFadeSeconds, value => source.Volume = value)
            .SetClock(TweenClock.Real).SetOwner(source);
        source.Play();
    }
}
