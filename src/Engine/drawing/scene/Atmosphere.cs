namespace FleetEngine;

public enum AmbientMode
{
    /// <summary>Uses the sky colour for all directions.</summary>
    Flat,

    /// <summary>Uses separate colours for light from above, from the sides and from below.</summary>
    ThreeColors,
}

/// <summary>Ambient light and fog. Global settings of the running engine that don't change with the scene.</summary>
public static class Atmosphere
{
    public static bool HasFog { get; set; }

    public static Color FogColor { get; set; }

    /// <summary>Distance from the camera at which fog begins. At <see cref="FogEnd"/> it hides everything.</summary>
    public static float FogStart { get; set; }

    public static float FogEnd { get; set; }

    public static AmbientMode AmbientMode { get; set; }

    public static Color SkyColor { get; set; }

    public static Color EquatorColor { get; set; }

    public static Color GroundColor { get; set; }

    static Atmosphere() => Reset();

    internal static void Reset()
    {
        (HasFog, FogColor, FogStart, FogEnd) = (false, new Color(0.05f, 0.09f, 0.17f), 300f, 3000f);
        AmbientMode = AmbientMode.ThreeColors;
        SkyColor = new Color(0.22f, 0.30f, 0.44f);
        EquatorColor = new Color(0.11f, 0.16f, 0.26f);
        GroundColor = new Color(0.05f, 0.07f, 0.12f);
    }

    internal static void WriteTo(PropertyBlock globals)
    {
        var isFlat = AmbientMode == AmbientMode.Flat;
        globals.SetColor(StandardUniforms.FogColor, FogColor);
        globals.SetVector(StandardUniforms.FogRange,
            new(FogStart, HasFog ? 1f / MathF.Max(FogEnd - FogStart, 1e-3f) : 0f, 0, 0));
        globals.SetColor(StandardUniforms.SkyAmbient, SkyColor);
        globals.SetColor(StandardUniforms.EquatorAmbient, isFlat ? SkyColor : EquatorColor);
        globals.SetColor(StandardUniforms.GroundAmbient, isFlat ? SkyColor : GroundColor);
    }
}
