using System.Numerics;

namespace FleetEngine;

/// <summary>What the engine tells every shader that asks; declared in Common.inc.glsl.</summary>
internal static class StandardUniforms
{
    /// <summary>
    /// Scaled seconds since the start, their sine, seconds of this frame, and real seconds since the start. See
    /// <see cref="Graphics.ToShaderTime"/>.
    /// </summary>
    public static readonly PropertyId Time = "_Time";

    /// <summary>Scaled seconds that battles have stood still; set by the game.</summary>
    public static readonly PropertyId BattleLag = "_BattleLag";

    /// <summary>The place a view is seen from.</summary>
    public static readonly PropertyId Eye = "_Eye";

    /// <summary>The size of the picture in pixels, and 1 by it.</summary>
    public static readonly PropertyId Screen = "_Screen";

    public static readonly PropertyId FogColor = "_FogColor";

    /// <summary>Where fog begins and 1 by its depth; no fog while the depth is 0.</summary>
    public static readonly PropertyId FogRange = "_FogRange";

    public static readonly PropertyId SkyAmbient = "_SkyAmbient";
    public static readonly PropertyId EquatorAmbient = "_EquatorAmbient";
    public static readonly PropertyId GroundAmbient = "_GroundAmbient";

    /// <summary>The way to the sun, and its colour times its intensity.</summary>
    public static readonly PropertyId SunDirection = "_SunDirection";
    public static readonly PropertyId SunColor = "_SunColor";

    /// <summary>Places with 1 by the squared range, and colours times intensities.</summary>
    public static readonly PropertyId[] PointPlaces = ["_PointPlace0", "_PointPlace1", "_PointPlace2", "_PointPlace3"];
    public static readonly PropertyId[] PointColors = ["_PointColor0", "_PointColor1", "_PointColor2", "_PointColor3"];

    public static readonly ShaderUniform[] All = Array.ConvertAll(
        [
            .. PointPlaces, .. PointColors, Time, BattleLag, Eye, Screen, FogColor, FogRange,
            SkyAmbient, EquatorAmbient, GroundAmbient, SunDirection, SunColor,
        ],
        static (PropertyId id) => new ShaderUniform(id, UniformKind.Vector4, Vector4.Zero, null));
}
