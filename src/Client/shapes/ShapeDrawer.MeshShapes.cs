/*
 * Queues solid and wireframe debug shapes that differ only in matrix and colour, because all
 * shapes of one type share a mesh. The public methods turn their arguments into a matrix and pass
 * it on with a static mesh field and the function that can fill it. AddSolidMesh and AddWireMesh
 * choose shading and culling, then Add obtains a job, creates the mesh if needed and submits.
 * WireCapsule has no mesh of its own and is put together from two hemispheres and a tube. Calls to
 * the public methods are compiled only where DEVELOPER is defined, including the evaluation of
 * their arguments.
 */
using System.Diagnostics;
using System.Numerics;
using FleetEngine;

namespace XPlay;

// Shapes with a shared mesh per type. At scale 1 they are one unit wide, discs two units.
public static partial class ShapeDrawer
{
    /// <summary>
    /// Back faces can be culled because the front of a closed solid covers them. Open or flat
    /// shapes such as Tube and Disc pass CullMode.Off, otherwise they would vanish from one side.
    /// </summary>
    [Conditional("DEVELOPER")]
    public static void Cube(Vector3 position, Quaternion rotation, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false) => AddSolidMesh(ref s_CubeMesh, CreateCubeMesh, CreateMatrix(position, rotation, scale), color,
        duration, depthTest, CullMode.Back);

    [Conditional("DEVELOPER")]
    public static void WireCube(Vector3 position, Quaternion rotation, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false) =>
        AddWireMesh(ref s_WireCubeMesh, CreateWireCubeMesh, CreateMatrix(position, rotation, scale), color, duration, depthTest);

    [Conditional("DEVELOPER")]
    public static void Pyramid(Vector3 position, Quaternion rotation, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false) => AddSolidMesh(ref s_PyramidMesh, CreatePyramidMesh, CreateMatrix(position, rotation, scale),
        color, duration, depthTest, CullMode.Back);

    [Conditional("DEVELOPER")]
    public static void WirePyramid(Vector3 position, Quaternion rotation, Vector3 scale, Color color,
        float duration = 0f, bool depthTest = false) => AddWireMesh(ref s_WirePyramidMesh, CreateWirePyramidMesh,
        CreateMatrix(position, rotation, scale), color, duration, depthTest);

    [Conditional("DEVELOPER")]
    public static void Sphere(Vector3 position, Quaternion rotation, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false) => AddSolidMesh(ref s_SphereMesh, CreateSphereMesh, CreateMatrix(position, rotation, scale),
        color, duration, depthTest, CullMode.Back);

    /// <summary>
    /// The size is a diameter per axis: 2 on all axes gives a radius of 1, and unequal values give
    /// an ellipsoid.
    /// </summary>
    [Conditional("DEVELOPER")]
    public static void WireSphere(Vector3 position, Quaternion rotation, Vector3 size, Color color, float duration = 0f,
        bool depthTest = false) => AddWireMesh(ref s_WireSphereMesh, CreateWireSphereMesh,
        CreateMatrix(position, rotation, size), color, duration, depthTest);

    /// <summary>Draws a cylinder without caps, along the y axis.</summary>
    [Conditional("DEVELOPER")]
    public static void Tube(Vector3 position, Quaternion rotation, Vector3 size, Color color, float duration = 0f,
        bool depthTest = false) => AddSolidMesh(ref s_TubeMesh, CreateTubeMesh, CreateMatrix(position, rotation, size), color,
        duration, depthTest, CullMode.Off);

    [Conditional("DEVELOPER")]
    public static void WireTube(Vector3 position, Quaternion rotation, Vector3 size, Color color, float duration = 0f,
        bool depthTest = false) =>
        AddWireMesh(ref s_WireTubeMesh, CreateWireTubeMesh, CreateMatrix(position, rotation, size), color, duration, depthTest);

    /// <summary>Draws the upper half of a sphere as a wireframe.</summary>
    [Conditional("DEVELOPER")]
    public static void WireHemisphere(Vector3 position, Quaternion rotation, Vector3 size, Color color,
        float duration = 0f, bool depthTest = false) => AddWireMesh(ref s_WireHemisphereMesh, CreateWireHemisphereMesh,
        CreateMatrix(position, rotation, size), color, duration, depthTest);

    /// <summary>Draws a disc perpendicular to the y axis.</summary>
    [Conditional("DEVELOPER")]
    public static void Disc(Vector3 position, Quaternion rotation, float radius, Color color, float duration = 0f,
        bool depthTest = false) => AddSolidMesh(ref s_DiscMesh, CreateDiscMesh,
        CreateMatrix(position, rotation, new Vector3(radius)), color, duration, depthTest, CullMode.Off);

    /// <summary>
    /// The radius serves directly as the scale, since the mesh is two units wide: radius 3 gives a
    /// disc 6 units across.
    /// </summary>
    [Conditional("DEVELOPER")]
    public static void WireDisc(Vector3 position, Quaternion rotation, float radius, Color color, float duration = 0f,
        bool depthTest = false) => AddWireMesh(ref s_WireDiscMesh, CreateWireDiscMesh,
        CreateMatrix(position, rotation, new Vector3(radius)), color, duration, depthTest);

    /// <summary>Draws a square part of a plane with its normal, at the point closest to the position.</summary>
    [Conditional("DEVELOPER")]
    public static void Plane(Plane plane, Vector3 position, Vector3 scale, Color color, float duration = 0f,
        bool depthTest = false)
    {
        // Without unit length the next line would not get a true distance. The type is qualified
        // because Plane alone means this method here.
        plane = System.Numerics.Plane.Normalize(plane);
        // Moves the position along the normal by its signed distance. For normal (0, 1, 0), D = -2
        // and position (3, 5, 1) the distance is 3, so the centre is (3, 2, 1).
        var center = position - plane.Normal * System.Numerics.Plane.DotCoordinate(plane, position);
        AddSolidMesh(ref s_PlaneMesh, CreatePlaneMesh, CreateMatrix(center, Maths.LookRotation(plane.Normal), scale), color,
            duration, depthTest, CullMode.Off);
    }

    /// <summary>Draws a capsule along the y axis as a wireframe. Its height is at least twice the radius.</summary>
    [Conditional("DEVELOPER")]
    public static void WireCapsule(Vector3 position, Quaternion rotation, float radius, float height, Color color,
        float duration = 0f, bool depthTest = false)
    {
        // Half the length of the straight part. Height 2 with radius 0.5 gives 0.5; height 0.6
        // would give a negative value, so it becomes 0 and the shape is a sphere of height 1.
        var halfTubeHeight = MathF.Max(0f, height / 2f - radius);
        var up = Vector3.Transform(Maths.Up, Maths.EnsureValid(rotation));
        // The meshes are one unit wide, so the scale is the diameter.
        var size = new Vector3(radius * 2f);
        WireHemisphere(position + up * halfTubeHeight, rotation, size, color, duration, depthTest);
        // The negative Y scale mirrors the upper half into a lower one, which saves a second mesh.
        WireHemisphere(position - up * halfTubeHeight, rotation, size with { Y = -size.Y }, color, duration, depthTest);
        // At 0 the hemispheres already meet, and a tube would collapse to a flat ring.
        if (halfTubeHeight > 0f)
        {
            WireTube(position, rotation, size with { Y = halfTubeHeight * 2f }, color, duration, depthTest);
        }
    }

    private static void AddWireMesh(ref Mesh? sharedMesh, Func<Mesh> createMesh, Matrix4x4 matrix, Color color, float duration,
        bool depthTest) => Add(ref sharedMesh, createMesh, matrix, color, duration, depthTest, CullMode.Off, shaded: false);

    private static void AddSolidMesh(ref Mesh? sharedMesh, Func<Mesh> createMesh, Matrix4x4 matrix, Color color, float duration,
        bool depthTest, CullMode cullMode) =>
        Add(ref sharedMesh, createMesh, matrix, color, duration, depthTest, cullMode, shaded: true);

    /// <summary>
    /// The mesh field comes by reference so that a mesh created here is stored for later calls of
    /// the same shape.
    /// </summary>
    private static void Add(ref Mesh? sharedMesh, Func<Mesh> createMesh, Matrix4x4 matrix, Color color, float duration,
        bool depthTest, CullMode cullMode, bool shaded)
    {
        // Comes first so that no mesh is created when there is no job to draw it.
        if (!TryAllocMeshJob(out var job, duration, depthTest, cullMode, shaded))
        {
            return;
        }

        // Also true for a mesh the engine has destroyed, which a plain null check would miss; it
        // is then built again.
        if (!EngineObject.Exists(sharedMesh))
        {
            ReleaseOnDestroy(sharedMesh = createMesh());
        }

        (job.mesh, job.matrix, job.color) = (sharedMesh, matrix, color);
        // Must stay last: the job is a struct, and the queue receives a copy of its current
        // fields.
        job.Submit();
    }
}
