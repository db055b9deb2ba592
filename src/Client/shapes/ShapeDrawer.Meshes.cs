/*
 * Builds the solid meshes that shapes are drawn with, centred on the origin so that a job's matrix
 * can scale, turn and move them. Cube and sphere come from the engine; the others list their
 * corners as triangles, three positions each, and pass them to CreateMesh. That method also serves
 * the wireframe meshes, which pass pairs of line ends instead. Disc and tube take their outline
 * from GetCirclePoint, stepping by AngleStep.
 */
using System.Numerics;
using FleetEngine;

namespace XPlay;

// Solid meshes, created on first use.
public static partial class ShapeDrawer
{
    /// <summary>
    /// Angle between points on a circle. The loops add it repeatedly in single precision; don't replace that by a
    /// multiplication, because rounding decides whether the last step is included.
    /// </summary>
    private const float AngleStep = Tau / CircleSegments;

    private static Mesh? s_CubeMesh;
    private static Mesh? s_DiscMesh;
    private static Mesh? s_PlaneMesh;
    private static Mesh? s_PyramidMesh;
    private static Mesh? s_SphereMesh;
    private static Mesh? s_TubeMesh;

    /// <summary>
    /// Tip of the pyramid. The tubes also use it as half their height: adding it to a circle point
    /// gives the top rim, subtracting it the bottom rim.
    /// </summary>
    private static readonly Vector3 apex = new(0f, 0.5f, 0f);

    /// <summary>Corners of a cube: the four lower ones, then the four upper ones.</summary>
    private static readonly Vector3[] cubeCorners =
    [
        new(-0.5f, -0.5f, -0.5f), new(-0.5f, -0.5f, 0.5f), new(0.5f, -0.5f, 0.5f), new(0.5f, -0.5f, -0.5f),
        new(-0.5f, 0.5f, -0.5f), new(-0.5f, 0.5f, 0.5f), new(0.5f, 0.5f, 0.5f), new(0.5f, 0.5f, -0.5f),
    ];

    internal static Mesh CreateCubeMesh() => new(BuiltInMeshes.Cube) { Name = "ShapeDrawer-Cube-Mesh" };

    internal static Mesh CreateSphereMesh() => new(BuiltInMeshes.Sphere) { Name = "ShapeDrawer-Sphere-Mesh" };

    internal static Mesh CreateDiscMesh()
    {
        var vertices = new List<Vector3>(192);
        // Each pass adds the wedge between the previous angle and this one, so the loop starts one
        // step in. The radius is 1, while the tube's is 0.5.
        for (var a = AngleStep; a < Tau; a += AngleStep)
        {
            vertices.AddRange([Vector3.Zero, GetCirclePoint(a - AngleStep), GetCirclePoint(a)]);
        }

        return CreateMesh("ShapeDrawer-Disc-Mesh", MeshTopology.Triangles, vertices);
    }

    internal static Mesh CreatePlaneMesh() => CreateMesh("ShapeDrawer-Plane-Mesh", MeshTopology.Triangles,
    [
        square[0], square[1], square[2],
        square[2], square[3], square[0],
        new(0f, -0.01f, 0f), new(0f, 0f, 0.25f), new(0f, 0.01f, 0f),
        new(-0.01f, 0f, 0f), new(0f, 0f, 0.25f), new(0.01f, 0f, 0f),
    ]);

    /// <summary>
    /// Corners are ordered so that (b - a) x (c - a) points outwards for each triangle. Swapping
    /// two of them would turn that face inside out for culling and normals.
    /// </summary>
    internal static Mesh CreatePyramidMesh()
    {
        var corners = cubeCorners;
        return CreateMesh("ShapeDrawer-Pyramid-Mesh", MeshTopology.Triangles,
        [
            corners[0], corners[2], corners[1],
            corners[0], corners[3], corners[2],
            apex, corners[0], corners[1],
            apex, corners[1], corners[2],
            apex, corners[2], corners[3],
            apex, corners[3], corners[0],
        ]);
    }

    internal static Mesh CreateTubeMesh()
    {
        var vertices = new List<Vector3>(384);
        // Each pass builds the wall from a to a + AngleStep as two triangles, hence the bound one
        // step before the full turn. The ends stay open.
        for (var a = 0f; a < Tau - AngleStep; a += AngleStep)
        {
            Vector3 point = GetCirclePoint(a) / 2f, nextPoint = GetCirclePoint(a + AngleStep) / 2f;
            Vector3 top = point + apex, bottom = point - apex, nextTop = nextPoint + apex, nextBottom = nextPoint - apex;
            vertices.AddRange([nextTop, top, bottom, nextBottom, nextTop, bottom]);
        }

        return CreateMesh("ShapeDrawer-Tube-Mesh", MeshTopology.Triangles, vertices);
    }

    /// <summary>Returns a point on the unit circle in the xz plane.</summary>
    private static Vector3 GetCirclePoint(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        // Negative sine makes the angle run from +x towards -z: a quarter turn gives (0, 0, -1).
        return new Vector3(cos, 0f, -sin);
    }

    private static Mesh CreateMesh(string name, MeshTopology kind, List<Vector3> positions)
    {
        var mesh = new Mesh(name) { Kind = kind };
        var vertices = mesh.WriteVertices(positions.Count);
        var indices = mesh.WriteIndices(positions.Count);
        // Index i refers to vertex i, so triangles share no vertices, and the order of the
        // positions alone decides what is connected.
        for (var i = 0; i < positions.Count; i++)
        {
            (vertices[i], indices[i]) = (new Vertex(positions[i], Color32.White, default), i);
        }

        // Lines have no faces from which normals could be computed.
        if (kind == MeshTopology.Triangles)
        {
            mesh.ComputeNormals();
        }

        return mesh;
    }
}
