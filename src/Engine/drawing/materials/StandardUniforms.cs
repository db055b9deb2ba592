using System.Numerics;

namespace FleetEngine;

/// <summary>Uniforms that the engine sets for all shaders. Declared in Common.inc.glsl.</summary>
internal static class StandardUniforms
{
    /// <summary>
    /// Time in seconds. x: scaled time since the start, y: its sine, z: duration of this frame, w: real time since the
    /// start. See <see cref="Graphics.ToShaderTime"/>.
    /// </summary>
    public static readonly PropertyId Time = "_Time";

    /// <summary>Scaled seconds for which battles have been paused. Set by the game.</summary>
    public static readonly PropertyId BattleLag = "_BattleLag";

    /// <summary>World position of the camera that draws.</summary>
    public static readonly PropertyId CameraPosition = "_Eye";

    /// <summary>Width and height of the image in pixels, then their reciprocals.</summary>
    public static readonly PropertyId Screen = "_Screen";

    public static readonly PropertyId FogColor = "_FogColor";

    /// <summary>
    /// Range of the fog. x: distance at which it starts, y: reciprocal of the distance from start to end; 0 for no fog.
    /// </summary>
    public static readonly PropertyId FogRange = "_FogRange";

    public static readonly PropertyId SkyAmbient = "_SkyAmbient";
    public static readonly PropertyId EquatorAmbient = "_EquatorAmbient";
    public static readonly PropertyId GroundAmbient = "_GroundAmbient";

    /// <summary>Direction towards the sun. <see cref="SunColor"/> is its colour multiplied by its intensity.</summary>
    public static readonly PropertyId SunDirection = "_SunDirection";
    public static readonly PropertyId SunColor = "_SunColor";

    /// <summary>
    /// Positions of point lights, with the reciprocal of the squared range in w. <see cref="PointLightColors"/> are their
    /// colours multiplied by their intensities.
    /// </summary>
    public static readonly PropertyId[] PointLightPositions = ["_PointPlace0", "_PointPlace1", "_PointPlace2", "_PointPlace3"];
    public static readonly PropertyId[] PointLightColors = ["_PointColor0", "_PointColor1", "_PointColor2", "_PointColor3"];

    public static readonly ShaderUniform[] All = Array.ConvertAll(
        [
            .. PointLightPositions, .. PointLightColors, Time, BattleLag, CameraPosition, Screen, FogColor, FogRange,
            SkyAmbient, EquatorAmbient, GroundAmbient, SunDirection, SunColor,
        ],
        static (PropertyId id) => new ShaderUniform(id, UniformKind.Vector4, Vector4.Zero, null));
}
