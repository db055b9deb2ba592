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
    private const float Step = kTau / StepsOfCircle;

    private static Mesh? s_CubeMesh;
    private static Mesh? s_DiscMesh;
    private static Mesh? s_PlaneMesh;
    private static Mesh? s_PyramidMesh;
    private static Mesh? s_SphereMesh;
    private static Mesh? s_TubeMesh;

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
        var corners = new List<Vector3>(192);
        for (var a = Step; a < kTau; a += Step)
        {
            corners.AddRange([Vector3.Zero, OnRim(a - Step), OnRim(a)]);
        }

        return CreateMesh("ShapeDrawer-Disc-Mesh", MeshTopology.Triangles, corners);
    }

    internal static Mesh CreatePlaneMesh() => CreateMesh("ShapeDrawer-Plane-Mesh", MeshTopology.Triangles,
    [
        square[0], square[1], square[2],
        square[2], square[3], square[0],
        new(0f, -0.01f, 0f), new(0f, 0f, 0.25f), new(0f, 0.01f, 0f),
        new(-0.01f, 0f, 0f), new(0f, 0f, 0.25f), new(0.01f, 0f, 0f),
    ]);

    internal static Mesh CreatePyramidMesh()
    {
        var ground = cubeCorners;
        return CreateMesh("ShapeDrawer-Pyramid-Mesh", MeshTopology.Triangles,
        [
            ground[0], ground[2], ground[1],
            ground[0], ground[3], ground[2],
            apex, ground[0], ground[1],
            apex, ground[1], ground[2],
            apex, ground[2], ground[3],
            apex, ground[3], ground[0],
        ]);
    }

    internal static Mesh CreateTubeMesh()
    {
        var corners = new List<Vector3>(384);
        for (var a = 0f; a < kTau - Step; a += Step)
        {
            Vector3 near = OnRim(a) / 2f, next = OnRim(a + Step) / 2f;
            Vector3 top = near + apex, bottom = near - apex, nextTop = next + apex, nextBottom = next - apex;
            corners.AddRange([nextTop, top, bottom, nextBottom, nextTop, bottom]);
        }

        return CreateMesh("ShapeDrawer-Tube-Mesh", MeshTopology.Triangles, corners);
    }

    /// <summary>Returns a point on the unit circle in the xz plane.</summary>
    private static Vector3 OnRim(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector3(cos, 0f, -sin);
    }

    private static Mesh CreateMesh(string name, MeshTopology kind, List<Vector3> corners)
    {
        var mesh = new Mesh(name) { Kind = kind };
        var vertices = mesh.WriteVertices(corners.Count);
        var indices = mesh.WriteIndices(corners.Count);
        for (var i = 0; i < corners.Count; i++)
        {
            (vertices[i], indices[i]) = (new Vertex(corners[i], Color32.White, default), i);
        }

        if (kind == MeshTopology.Triangles)
        {
            mesh.ComputeNormals();
        }

        return mesh;
    }
}
