using FleetEngine;

namespace FleetClient;

/// <summary>The mixer that all sound goes through. Without one, volumes stay as they are.</summary>
internal sealed class AudioMixerComp
{
    private const string MixerPath = "Audio/MainAM";
    private const string CurvePath = "Audio/AudioCurve";

    /// <summary>Silence and full loudness, in decibels.</summary>
    private const float m_minVolume = -60f;
    private const float m_maxVolume = 0f;

    private readonly AudioMixer? m_audioMixer;
    private readonly IReadOnlyList<MixerGroup> m_audioMixerGroups = [];
    private readonly Curve? curve;

    public AudioMixerComp()
    {
        m_audioMixer = CarriedAssets.Load<AudioMixer>(MixerPath);
        if (m_audioMixer is null)
        {
            Logger.LogErrorUnlimited($"AudioMixer : can not find res : resPath({MixerPath})");
            return;
        }

        curve = CarriedAssets.Load<SceneObject>(CurvePath)?.GetComponent<AnimationCurveMB>()?.m_animationCurve;
        m_audioMixerGroups = m_audioMixer.FindGroups(nameof(AudioMixerTypeEnum.Master));
        for (var i = 0; i < m_audioMixerGroups.Count; i++)
        {
            if (m_audioMixerGroups[i].Name != ((AudioMixerTypeEnum)i).ToString())
            {
                Logger.LogErrorUnlimited(
                    $"AudioMixer : can not find data : name({m_audioMixerGroups[i].Name}) : i({i})");
            }
        }
    }

    public MixerGroup? GetGroup(AudioMixerTypeEnum type) => m_audioMixerGroups.ElementAtOrDefault((int)type);

    /// <param name="type">The group.</param>
    /// <param name="value">0 to 1 as on a slider; the curve makes even steps sound even.</param>
    public void SetVolume(AudioMixerTypeEnum type, float value)
    {
        value = Maths.Clamp01(value);
        m_audioMixer?.SetParameter(
            AudioDefine.AMVolumeParamNames[(int)type],
            Maths.Lerp(m_minVolume, m_maxVolume, curve?.Evaluate(value) ?? value));
    }
}
