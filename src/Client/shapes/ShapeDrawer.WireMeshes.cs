using System.Numerics;
using FleetEngine;

namespace XPlay;

// Wireframe meshes, created on first use.
public static partial class ShapeDrawer
{
    private const float EighthTurn = 0.7853982f;

    private static Mesh? s_WireCubeMesh;
    private static Mesh? s_WireDiscMesh;
    private static Mesh? s_WireHemisphereMesh;
    private static Mesh? s_WirePyramidMesh;
    private static Mesh? s_WireSphereMesh;
    private static Mesh? s_WireTubeMesh;

    internal static Mesh CreateWireCubeMesh()
    {
        var lines = new List<Vector3>(24);
        foreach (var (from, to) in ((int, int)[])
            [(0, 1), (1, 2), (2, 3), (3, 0), (4, 5), (5, 6), (6, 7), (7, 4), (0, 4), (1, 5), (2, 6), (3, 7)])
        {
            lines.AddRange([cubeCorners[from], cubeCorners[to]]);
        }

        return CreateMesh("ShapeDrawer-WireCube-Mesh", MeshTopology.Lines, lines);
    }

    internal static Mesh CreateWireDiscMesh()
    {
        var lines = new List<Vector3>(128);
        for (var a = Step; a < kTau; a += Step)
        {
            lines.AddRange([OnRim(a - Step), OnRim(a)]);
        }

        return CreateMesh("ShapeDrawer-WireDisc-Mesh", MeshTopology.Lines, lines);
    }

    internal static Mesh CreateWireHemisphereMesh()
    {
        const int HalfCircle = StepsOfCircle / 2;
        var lines = new List<Vector3>(386);
        for (var a = 0f; a < kTau; a += Step)
        {
            lines.AddRange([OnRim(a) / 2f, OnRim(a + Step) / 2f]);
        }

        for (var quarter = 0; quarter < 4; quarter++)
        {
            var turn = Maths.Euler(0f, quarter * 90f, 0f);
            for (var i = 0; i < HalfCircle; i++)
            {
                lines.AddRange([OnMeridian(i), OnMeridian(i + 1)]);
            }

            // Point on a half circle from -z over the top to +z.
            Vector3 OnMeridian(int step)
            {
                var (sin, cos) = MathF.SinCos(step * Step);
                return Vector3.Transform(new Vector3(0f, sin, -cos) / 2f, turn);
            }
        }

        return CreateMesh("ShapeDrawer-WireHemisphere-Mesh", MeshTopology.Lines, lines);
    }

    internal static Mesh CreateWirePyramidMesh()
    {
        var lines = new List<Vector3>(16);
        for (var i = 0; i < 4; i++)
        {
            lines.AddRange([cubeCorners[i], cubeCorners[(i + 1) % 4]]);
        }

        for (var i = 0; i < 4; i++)
        {
            lines.AddRange([apex, cubeCorners[i]]);
        }

        return CreateMesh("ShapeDrawer-WirePyramid-Mesh", MeshTopology.Lines, lines);
    }

    internal static Mesh CreateWireSphereMesh()
    {
        var lines = new List<Vector3>(390);
        for (var a = 0f; a < kTau; a += Step)
        {
            Vector3 near = OnRim(a) / 2f, next = OnRim(a + Step) / 2f;
            lines.AddRange(
            [
                new(0f, near.X, near.Z), new(0f, next.X, next.Z),
                near, next,
                new(near.X, near.Z, 0f), new(next.X, next.Z, 0f),
            ]);
        }

        return CreateMesh("ShapeDrawer-WireSphere-Mesh", MeshTopology.Lines, lines);
    }

    internal static Mesh CreateWireTubeMesh()
    {
        var lines = new List<Vector3>(278);
        for (var a = 0f; a < kTau; a += Step)
        {
            Vector3 near = OnRim(a) / 2f, next = OnRim(a + Step) / 2f;
            lines.AddRange([near - apex, next - apex, near + apex, next + apex]);
        }

        for (var a = 0f; a < kTau; a += EighthTurn)
        {
            lines.AddRange([OnRim(a) / 2f - apex, OnRim(a) / 2f + apex]);
        }

        return CreateMesh("ShapeDrawer-WireTube-Mesh", MeshTopology.Lines, lines);
    }
}
