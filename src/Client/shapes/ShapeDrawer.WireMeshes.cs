/*
 * Builds the wireframe meshes as lists of line ends, where each two successive positions form one
 * separate line. CreateMesh turns the lists into meshes without normals. Corners and tip are the
 * ones the solid cube and pyramid use, so outline and solid shape coincide. Circles are made of
 * short chords between points AngleStep apart.
 */
using System.Numerics;
using FleetEngine;

namespace XPlay;

// Wireframe meshes, created on first use.
public static partial class ShapeDrawer
{
    /// <summary>
    /// Angle between the upright lines of the tube, a full turn divided by 8.
    /// </summary>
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
        // Pairs of corner indexes: four edges around the bottom, four around the top, then four
        // uprights joining corner n to n + 4.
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
        for (var a = AngleStep; a < Tau; a += AngleStep)
        {
            // Radius 1 like the solid disc; the other round wireframes halve the points to get
            // 0.5.
            lines.AddRange([GetCirclePoint(a - AngleStep), GetCirclePoint(a)]);
        }

        return CreateMesh("ShapeDrawer-WireDisc-Mesh", MeshTopology.Lines, lines);
    }

    internal static Mesh CreateWireHemisphereMesh()
    {
        // Whole steps in half a turn. CircleSegments must be even, or the arcs would stop short of
        // the rim.
        const int HalfCircle = CircleSegments / 2;
        var lines = new List<Vector3>(386);
        for (var a = 0f; a < Tau; a += AngleStep)
        {
            lines.AddRange([GetCirclePoint(a) / 2f, GetCirclePoint(a + AngleStep) / 2f]);
        }

        for (var quarter = 0; quarter < 4; quarter++)
        {
            // Turns the same arc about the y axis by 0, 90, 180 and 270 degrees.
            var rotation = Maths.Euler(0f, quarter * 90f, 0f);
            for (var i = 0; i < HalfCircle; i++)
            {
                lines.AddRange([GetMeridianPoint(i), GetMeridianPoint(i + 1)]);
            }

            // Point on a half circle from -z over the top to +z.
            Vector3 GetMeridianPoint(int stepIndex)
            {
                // Step 0 gives (0, 0, -0.5), a quarter turn gives the top at (0, 0.5, 0), and
                // HalfCircle steps give (0, 0, 0.5), all before the rotation.
                var (sin, cos) = MathF.SinCos(stepIndex * AngleStep);
                return Vector3.Transform(new Vector3(0f, sin, -cos) / 2f, rotation);
            }
        }

        return CreateMesh("ShapeDrawer-WireHemisphere-Mesh", MeshTopology.Lines, lines);
    }

    internal static Mesh CreateWirePyramidMesh()
    {
        var lines = new List<Vector3>(16);
        for (var i = 0; i < 4; i++)
        {
            // The remainder closes the base: i = 3 joins corner 3 to corner 0.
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
        for (var a = 0f; a < Tau; a += AngleStep)
        {
            Vector3 point = GetCirclePoint(a) / 2f, nextPoint = GetCirclePoint(a + AngleStep) / 2f;
            // One chord for each of three circles, in the yz, xz and xy planes, made by moving the
            // same two coordinates to other axes. At angle 0 they start at (0, 0.5, 0), (0.5, 0,
            // 0) and (0.5, 0, 0).
            lines.AddRange(
            [
                new(0f, point.X, point.Z), new(0f, nextPoint.X, nextPoint.Z),
                point, nextPoint,
                new(point.X, point.Z, 0f), new(nextPoint.X, nextPoint.Z, 0f),
            ]);
        }

        return CreateMesh("ShapeDrawer-WireSphere-Mesh", MeshTopology.Lines, lines);
    }

    internal static Mesh CreateWireTubeMesh()
    {
        var lines = new List<Vector3>(278);
        for (var a = 0f; a < Tau; a += AngleStep)
        {
            Vector3 point = GetCirclePoint(a) / 2f, nextPoint = GetCirclePoint(a + AngleStep) / 2f;
            // One chord of the bottom rim, then the same chord one unit higher for the top rim.
            lines.AddRange([point - apex, nextPoint - apex, point + apex, nextPoint + apex]);
        }

        for (var a = 0f; a < Tau; a += EighthTurn)
        {
            // An upright from the bottom rim to the top rim. Their spacing is independent of
            // AngleStep, so a finer circle doesn't add uprights.
            lines.AddRange([GetCirclePoint(a) / 2f - apex, GetCirclePoint(a) / 2f + apex]);
        }

        return CreateMesh("ShapeDrawer-WireTube-Mesh", MeshTopology.Lines, lines);
    }
}
