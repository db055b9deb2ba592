using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>
/// Shows shapes in the scene, for whoever wants to see what the program reckons with: from any code, each for one frame
/// or for some seconds, before everything else or hidden by what stands nearer. Main thread.
/// </summary>
/// <remarks>
/// What is to be shown waits in queues until a camera has drawn its picture. A program that is made to be handed out
/// drops all calls.
/// </remarks>
public static partial class ShapeDrawer
{
    /// <summary>Without it nothing is shown, and what waits to be shown grows no older.</summary>
    public static bool isEnabled = true;

    private const float kTau = MathF.Tau;
    private const byte axisAlpha = 237;

    private static readonly Color32 s_XAxisColor = new(219, 62, 29, axisAlpha);
    private static readonly Color32 s_YAxisColor = new(154, 243, 72, axisAlpha);
    private static readonly Color32 s_ZAxisColor = new(58, 122, 248, axisAlpha);

    private static ShapeDrawerBehaviour? s_Instance;

    /// <summary>Whether this build can show shapes at all.</summary>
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

    /// <summary>Has the mesh go together with what draws it.</summary>
    private static void ReleaseOnDestroy(Mesh mesh) => instance.ReleaseOnDestroy(mesh);

    private static bool TryGetLineBatch(out LineBatchJob batch, bool depthTest, CullMode cullMode)
    {
        batch = isEnabledAndPlaying ? instance.GetLineBatch(depthTest, cullMode) : default;
        return isEnabledAndPlaying;
    }

    private static bool TryAllocPrimitiveJob(out PrimitiveJob job, ImmediateKind primitiveType, float duration,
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

    private static Matrix4x4 PlaceAt(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Maths.Valid(rotation));
        place.Translation = position;
        return place;
    }
}
