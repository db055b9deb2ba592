namespace FleetEngine;

public enum AmbientMode
{
    /// <summary>The sky's colour from all sides.</summary>
    Flat,

    /// <summary>A colour each from above, from the sides and from below.</summary>
    ThreeColors,
}

/// <summary>The light that comes from everywhere, and fog. It belongs to the running engine, not to a scene.</summary>
public static class Atmosphere
{
    public static bool HasFog { get; set; }

    public static Color FogColor { get; set; }

    /// <summary>Where fog begins, in units ahead of the camera, and where it hides everything.</summary>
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
