using FleetEngine;

namespace FleetClient;

/// <summary>The mixer that all sound goes through. Without one, volumes stay as they are.</summary>
internal sealed class AudioMixerComp
{
    private const string MixerPath = "Audio/MainAM";
    private const string CurvePath = "Audio/AudioCurve";

    /// <summary>Silence and full loudness, in decibels.</summary>
    private const float minVolume = -60f;
    private const float maxVolume = 0f;

    private readonly AudioMixer? audioMixer;
    private readonly IReadOnlyList<MixerGroup> audioMixerGroups = [];
    private readonly Curve? curve;

    public AudioMixerComp()
    {
        audioMixer = CarriedAssets.Load<AudioMixer>(MixerPath);
        if (audioMixer is null)
        {
            Logger.LogErrorUnlimited($"AudioMixer : can not find res : resPath({MixerPath})");
            return;
        }

        curve = CarriedAssets.Load<SceneObject>(CurvePath)?.GetComponent<AnimationCurveMB>()?.m_animationCurve;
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

    /// <param name="type">The group.</param>
    /// <param name="value">0 to 1 as on a slider; the curve makes even steps sound even.</param>
    public void SetVolume(AudioMixerTypeEnum type, float value)
    {
        value = Maths.Clamp01(value);
        audioMixer?.SetParameter(
            AudioDefine.AMVolumeParamNames[(int)type],
            Maths.Lerp(minVolume, maxVolume, curve?.Evaluate(value) ?? value));
    }
}
