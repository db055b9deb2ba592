using System.Numerics;

namespace FleetClient;

/// <summary>How the battle's camera shakes.</summary>
[ScriptRow]
public sealed partial class BattleCameraShakeParam
{
    [ScriptKey("Enable")] public readonly bool m_enable;

    /// <summary>Nothing shakes when the camera is further away.</summary>
    [ScriptKey("ShakeMaxZoom")] public readonly float m_shakeMaxZoom;

    /// <summary>In seconds.</summary>
    [ScriptKey("Duration")] public readonly float m_duration;
    [ScriptKey("Strength")] public readonly Vector3 m_strength;
    [ScriptKey("Vibrato")] public readonly int m_vibrato;

    /// <summary>In degrees.</summary>
    [ScriptKey("Randomness")] public readonly int m_randomness;
    [ScriptKey("Snapping")] public readonly bool m_snapping;
    [ScriptKey("FadeOut")] public readonly bool m_fadeOut;
}
