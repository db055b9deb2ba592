using System.Numerics;

namespace FleetClient;

/// <summary>Settings for shaking the battle camera, as returned by the scripts.</summary>
[ScriptRow]
public sealed partial class BattleCameraShakeParam
{
    [ScriptKey("Enable")] public readonly bool m_enable;

    /// <summary>Maximum zoom at which the camera shakes.</summary>
    [ScriptKey("ShakeMaxZoom")] public readonly float m_shakeMaxZoom;

    /// <summary>Duration of the shake in seconds.</summary>
    [ScriptKey("Duration")] public readonly float m_duration;
    [ScriptKey("Strength")] public readonly Vector3 m_strength;
    [ScriptKey("Vibrato")] public readonly int m_vibrato;

    /// <summary>Randomness of the shake's direction in degrees.</summary>
    [ScriptKey("Randomness")] public readonly int m_randomness;
    [ScriptKey("Snapping")] public readonly bool m_snapping;
    [ScriptKey("FadeOut")] public readonly bool m_fadeOut;
}
