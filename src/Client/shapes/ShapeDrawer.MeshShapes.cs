using System.Diagnostics;
using System.Numerics;
using FleetEngine;

namespace XPlay;

// Shapes with a shared mesh per type. At scale 1 they are one unit wide, discs two units.
public static partial class ShapeDrawer
{
    [Conditional("DEVELOPER")]
    public static void Cube(Vector3 position, Quaternion rotation, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false) => AddBody(ref s_CubeMesh, CreateCubeMesh, PlaceAt(position, rotation, scale), color,
        duration, depthTest, CullMode.Back);

    [Conditional("DEVELOPER")]
    public static void WireCube(Vector3 position, Quaternion rotation, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false) =>
        AddWires(ref s_WireCubeMesh, CreateWireCubeMesh, PlaceAt(position, rotation, scale), color, duration, depthTest);

    [Conditional("DEVELOPER")]
    public static void Pyramid(Vector3 position, Quaternion rotation, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false) => AddBody(ref s_PyramidMesh, CreatePyramidMesh, PlaceAt(position, rotation, scale),
        color, duration, depthTest, CullMode.Back);

    [Conditional("DEVELOPER")]
    public static void WirePyramid(Vector3 position, Quaternion rotation, Vector3 scale, Color color,
        float duration = 0f, bool depthTest = false) => AddWires(ref s_WirePyramidMesh, CreateWirePyramidMesh,
        PlaceAt(position, rotation, scale), color, duration, depthTest);

    [Conditional("DEVELOPER")]
    public static void Sphere(Vector3 position, Quaternion rotation, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false) => AddBody(ref s_SphereMesh, CreateSphereMesh, PlaceAt(position, rotation, scale),
        color, duration, depthTest, CullMode.Back);

    [Conditional("DEVELOPER")]
    public static void WireSphere(Vector3 position, Quaternion rotation, Vector3 size, Color color, float duration = 0f,
        bool depthTest = false) => AddWires(ref s_WireSphereMesh, CreateWireSphereMesh,
        PlaceAt(position, rotation, size), color, duration, depthTest);

    /// <summary>Draws a cylinder without caps, along the y axis.</summary>
    [Conditional("DEVELOPER")]
    public static void Tube(Vector3 position, Quaternion rotation, Vector3 size, Color color, float duration = 0f,
        bool depthTest = false) => AddBody(ref s_TubeMesh, CreateTubeMesh, PlaceAt(position, rotation, size), color,
        duration, depthTest, CullMode.Off);

    [Conditional("DEVELOPER")]
    public static void WireTube(Vector3 position, Quaternion rotation, Vector3 size, Color color, float duration = 0f,
        bool depthTest = false) =>
        AddWires(ref s_WireTubeMesh, CreateWireTubeMesh, PlaceAt(position, rotation, size), color, duration, depthTest);

    /// <summary>Draws the upper half of a sphere as a wireframe.</summary>
    [Conditional("DEVELOPER")]
    public static void WireHemisphere(Vector3 position, Quaternion rotation, Vector3 size, Color color,
        float duration = 0f, bool depthTest = false) => AddWires(ref s_WireHemisphereMesh, CreateWireHemisphereMesh,
        PlaceAt(position, rotation, size), color, duration, depthTest);

    /// <summary>Draws a disc perpendicular to the y axis.</summary>
    [Conditional("DEVELOPER")]
    public static void Disc(Vector3 position, Quaternion rotation, float radius, Color color, float duration = 0f,
        bool depthTest = false) => AddBody(ref s_DiscMesh, CreateDiscMesh,
        PlaceAt(position, rotation, new Vector3(radius)), color, duration, depthTest, CullMode.Off);

    [Conditional("DEVELOPER")]
    public static void WireDisc(Vector3 position, Quaternion rotation, float radius, Color color, float duration = 0f,
        bool depthTest = false) => AddWires(ref s_WireDiscMesh, CreateWireDiscMesh,
        PlaceAt(position, rotation, new Vector3(radius)), color, duration, depthTest);

    /// <summary>Draws a square part of a plane with its normal, at the point closest to the position.</summary>
    [Conditional("DEVELOPER")]
    public static void Plane(Plane plane, Vector3 position, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false)
    {
        plane = System.Numerics.Plane.Normalize(plane);
        var nearest = position - plane.Normal * System.Numerics.Plane.DotCoordinate(plane, position);
        AddBody(ref s_PlaneMesh, CreatePlaneMesh, PlaceAt(nearest, Maths.LookRotation(plane.Normal), scale), color,
            duration, depthTest, CullMode.Off);
    }

    /// <summary>Draws a capsule along the y axis as a wireframe. Its height is at least twice the radius.</summary>
    [Conditional("DEVELOPER")]
    public static void WireCapsule(Vector3 position, Quaternion rotation, float radius, float height, Color color,
        float duration = 0f, bool depthTest = false)
    {
        var side = MathF.Max(0f, height / 2f - radius);
        var up = Vector3.Transform(Maths.Up, Maths.EnsureValid(rotation));
        var size = new Vector3(radius * 2f);
        WireHemisphere(position + up * side, rotation, size, color, duration, depthTest);
        WireHemisphere(position - up * side, rotation, size with { Y = -size.Y }, color, duration, depthTest);
        if (side > 0f)
        {
            WireTube(position, rotation, size with { Y = side * 2f }, color, duration, depthTest);
        }
    }

    private static void AddWires(ref Mesh? shared, Func<Mesh> create, Matrix4x4 matrix, Color color, float duration,
        bool depthTest) => Add(ref shared, create, matrix, color, duration, depthTest, CullMode.Off, shaded: false);

    private static void AddBody(ref Mesh? shared, Func<Mesh> create, Matrix4x4 matrix, Color color, float duration,
        bool depthTest, CullMode cullMode) =>
        Add(ref shared, create, matrix, color, duration, depthTest, cullMode, shaded: true);

    private static void Add(ref Mesh? shared, Func<Mesh> create, Matrix4x4 matrix, Color color, float duration,
        bool depthTest, CullMode cullMode, bool shaded)
    {
        if (!TryAllocMeshJob(out var job, duration, depthTest, cullMode, shaded))
        {
            return;
        }

        if (!EngineObject.Exists(shared))
        {
            ReleaseOnDestroy(shared = create());
        }

        (job.mesh, job.matrix, job.color) = (shared, matrix, color);
        job.Submit();
    }
}
