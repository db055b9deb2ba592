using FleetEngine;

namespace FleetClient;

/// <summary>
/// Lists the paths of a flight in their order, and how each of them begins. What a list is too short for is false, and half
/// a second for a fade.
/// </summary>
public sealed class CameraPathGroupMC : Component
{
    private const float UsualFade = 0.5f;

    [Authored]
    public CameraPathAnimator?[] m_cameraPathAnimas { get; set; } = [];

    [Authored]
    public bool[] m_isCameraFadeInOuts { get; set; } = [];

    [Authored]
    public float[] m_fadeToBlackTimes { get; set; } = [];

    [Authored]
    public bool[] m_isUseLerpMoves { get; set; } = [];

    /// <summary>Whether the picture goes black before a path.</summary>
    public bool Fades(int index) => m_isCameraFadeInOuts.ElementAtOrDefault(index);

    /// <summary>Seconds.</summary>
    public float FadeToBlackTime(int index) =>
        index < m_fadeToBlackTimes.Length ? MathF.Max(m_fadeToBlackTimes[index], 0f) : UsualFade;

    /// <summary>Whether the camera glides to a path from where it is.</summary>
    public bool IsStartLerpMove(int index) => m_isUseLerpMoves.ElementAtOrDefault(index);
}
