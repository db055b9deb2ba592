using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>
/// Draws debug shapes in the scene. Can be called from anywhere; shapes are visible for one frame or for some seconds,
/// optionally hidden by closer objects. Main thread only.
/// </summary>
/// <remarks>Shapes are queued until a camera has finished rendering. Calls are removed from release builds.</remarks>
public static partial class ShapeDrawer
{
    /// <summary>False to hide all shapes. The time for which they are shown then stops as well.</summary>
    public static bool isEnabled = true;

    private const float Tau = MathF.Tau;
    private const byte AxisAlpha = 237;

    private static readonly Color32 s_XAxisColor = new(219, 62, 29, AxisAlpha);
    private static readonly Color32 s_YAxisColor = new(154, 243, 72, AxisAlpha);
    private static readonly Color32 s_ZAxisColor = new(58, 122, 248, AxisAlpha);

    private static ShapeDrawerBehaviour? s_Instance;

    /// <summary>True if this build includes debug shapes.</summary>
    public static bool isSupported =>
#if DEVELOPER
        true;
#else
        false;
#endif

    private static bool isEnabledAndPlaying => isEnabled && isSupported;

    private static ShapeDrawerBehaviour instance =>
        EngineObject.Exists(s_Instance) ? s_Instance
        : s_Instance = SceneObject.FindComponent<ShapeDrawerBehaviour>()
            ?? new SceneObject("ShapeDrawer").AddComponent<ShapeDrawerBehaviour>();

    /// <summary>Destroys the mesh together with the <see cref="ShapeDrawerBehaviour"/>.</summary>
    private static void ReleaseOnDestroy(Mesh mesh) => instance.ReleaseOnDestroy(mesh);

    private static bool TryGetLineBatch(out LineBatchJob batch, bool depthTest, CullMode cullMode)
    {
        batch = isEnabledAndPlaying ? instance.GetLineBatch(depthTest, cullMode) : default;
        return isEnabledAndPlaying;
    }

    private static bool TryAllocPrimitiveJob(out PrimitiveJob job, ImmediatePrimitive primitiveType, float duration,
        bool depthTest, CullMode cullMode, bool shaded)
    {
        job = isEnabledAndPlaying
            ? instance.AllocPrimitiveJob(primitiveType, duration, depthTest, cullMode, shaded) : default;
        return isEnabledAndPlaying;
    }

    private static bool TryAllocMeshJob(
        out MeshJob job, float duration, bool depthTest, CullMode cullMode, bool shaded)
    {
        job = isEnabledAndPlaying ? instance.AllocMeshJob(duration, depthTest, cullMode, shaded) : default;
        return isEnabledAndPlaying;
    }

    private static Matrix4x4 CreateMatrix(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var matrix = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Maths.EnsureValid(rotation));
        matrix.Translation = position;
        return matrix;
    }
}
