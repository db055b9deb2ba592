using FleetEngine;

namespace FleetClient;

/// <summary>
/// Camera paths in playing order, and how each of them starts. The arrays are parallel. Missing entries count as false, and
/// as 0.5 seconds for the fade time.
/// </summary>
public sealed class CameraPathGroupMC : Component
{
    private const float DefaultFadeSeconds = 0.5f;

    [Authored]
    public CameraPathAnimator?[] m_cameraPathAnimas { get; set; } = [];

    [Authored]
    public bool[] m_isCameraFadeInOuts { get; set; } = [];

    [Authored]
    public float[] m_fadeToBlackTimes { get; set; } = [];

    [Authored]
    public bool[] m_isUseLerpMoves { get; set; } = [];

    /// <summary>True if the screen fades to black before the path.</summary>
    public bool HasFade(int index) => m_isCameraFadeInOuts.ElementAtOrDefault(index);

    /// <summary>Duration of the fade to black, in seconds.</summary>
    public float FadeToBlackTime(int index) =>
        index < m_fadeToBlackTimes.Length ? MathF.Max(m_fadeToBlackTimes[index], 0f) : DefaultFadeSeconds;

    /// <summary>True if the camera moves smoothly from its current position to the path, false if it jumps there.</summary>
    public bool IsStartLerpMove(int index) => m_isUseLerpMoves.ElementAtOrDefault(index);
}
