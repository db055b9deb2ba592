using FleetEngine;

namespace FleetClient;

/// <summary>Audio mixer that all sounds are played through. If its asset is missing, volumes don't change.</summary>
internal sealed class AudioMixerComp
{
    private const string MixerPath = "Audio/MainAM";
    private const string CurvePath = "Audio/AudioCurve";

    /// <summary>Volume range in decibels: silence and full volume.</summary>
    private const float MinVolumeDecibels = -60f;
    private const float MaxVolumeDecibels = 0f;

    private readonly AudioMixer? audioMixer;
    private readonly IReadOnlyList<MixerGroup> audioMixerGroups = [];
    private readonly Curve? volumeCurve;

    public AudioMixerComp()
    {
        audioMixer = ApplicationAssets.Load<AudioMixer>(MixerPath);
        if (audioMixer is null)
        {
            Logger.LogErrorUnlimited($"AudioMixer : can not find res : resPath({MixerPath})");
            return;
        }

        volumeCurve = ApplicationAssets.Load<SceneObject>(CurvePath)?.GetComponent<AnimationCurveMB>()?.m_animationCurve;
        audioMixerGroups = audioMixer.FindGroups(nameof(AudioMixerTypeEnum.Master));
        for (var i = 0; i < audioMixerGroups.Count; i++)
        {
            if (audioMixerGroups[i].Name != ((AudioMixerTypeEnum)i).ToString())
            {
                Logger.LogErrorUnlimited(
                    $"AudioMixer : can not find data : name({audioMixerGroups[i].Name}) : i({i})");
            }
        }
    }

    public MixerGroup? GetGroup(AudioMixerTypeEnum type) => audioMixerGroups.ElementAtOrDefault((int)type);

    /// <summary>Sets the volume of a mixer group.</summary>
    /// <param name="volume">Slider value from 0 to 1. A curve maps it to decibels so that equal steps sound equal.</param>
    public void SetVolume(AudioMixerTypeEnum type, float volume)
    {
        volume = Maths.Clamp01(volume);
        audioMixer?.SetParameter(
            AudioDefine.AMVolumeParamNames[(int)type],
            Maths.Lerp(MinVolumeDecibels, MaxVolumeDecibels, volumeCurve?.Evaluate(volume) ?? volume));
    }
}
