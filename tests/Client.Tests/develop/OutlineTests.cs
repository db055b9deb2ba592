/*
 * Checks the vertex builders for arcs, circles, capsules and boxes, and the order in which
 * matrices are combined. Callers join vertices by position in the array, so the tests fix the
 * count, the first and last points and the direction as well as the shape.
 */
using System.Numerics;
using static XPlay.MathUtility;

namespace FleetClient.Tests.Develop;

public sealed class OutlineTests
{
    [Fact]
    public void ArcVerticesFollowTheCircleSteps()
    {
        var arc = CalcArcVertex(2, 60, 90, Matrix4x4.Identity, hasCenter: false, 30);
        // The arc is centred on 90 degrees and runs from 60 to 120. A circle of 30 steps has 12
        // degrees per step, so 5 steps need 6 vertices.
        Assert.Equal(6, arc.Length);
        AssertNear(new Vector3(1, 1.732f, 0), arc[0]);
        AssertNear(new Vector3(-1, 1.732f, 0), arc[^1]);

        var slice = CalcArcVertex(1, 90, 0, Matrix4x4.CreateTranslation(5, 0, 0), hasCenter: true, 30);
        // The centre is appended after the eight arc vertices.
        Assert.Equal((9, new Vector3(5, 0, 0)), (slice.Length, slice[^1]));

        // An arc of 360 degrees has no length.
        Assert.Equal(4, CalcArcVertex(1, 360, 0, Matrix4x4.Identity, hasCenter: false, 30).Count(Vector3.UnitX.Equals));
        // An angle of zero gives nothing at all, not even the requested centre.
        Assert.Empty(CalcArcVertex(1, 0, 0, Matrix4x4.Identity, hasCenter: true, 30));
    }

    [Fact]
    public void ShapeVerticesHaveAFixedOrder()
    {
        var circle = CalcCircleVertex(3, Matrix4x4.Identity, 4);
        for (var i = 0; i < 4; i++)
        {
            AssertNear(new Vector3[] { new(3, 0, 0), new(0, -3, 0), new(-3, 0, 0), new(0, 3, 0) }[i], circle[i]);
        }

        var capsule = CalcCapsuleVertex2D(6, 1, Matrix4x4.Identity, 30);
        // Each cap takes half of the 30 steps plus a closing vertex: 2 * 16 = 32. The cap centres
        // lie at 6 / 2 - 1 = 2.
        Assert.Equal(32, capsule.Length);
        AssertNear(new Vector3(1, 2, 0), capsule[0]);
        AssertNear(new Vector3(-1, -2, 0), capsule[16]);
        // The length is less than the diameter, so both caps share the origin as centre instead of
        // crossing over.
        AssertNear(new Vector3(1, 0, 0), CalcCapsuleVertex2D(1, 1, Matrix4x4.Identity, 30)[^1]);

        // The second face is the bottom.
        var box = CalcBoxVertex(new Vector3(2, 4, 6), Matrix4x4.CreateTranslation(1, 0, 0));
        Assert.Equal([new(2, -2, 3), new(0, -2, 3), new(0, -2, -3), new(2, -2, -3)],
            GetBoxSurfaceIndex()[4..8].Select(corner => box[corner]));
    }

    [Fact]
    public void CombinedMatricesApplyInOrder()
    {
        var combinedMatrix = CombineMatrix4x4(Matrix4x4.CreateTranslation(1, 0, 0), Matrix4x4.CreateScale(2));
        // The first matrix is applied first: (0 + 1) * 2 = 2. The other order would give 1.
        Assert.Equal(new Vector3(2, 0, 0), Vector3.Transform(Vector3.Zero, combinedMatrix));
        Assert.Equal((Matrix4x4.Identity, Matrix4x4.Identity), (CombineMatrix4x4(), CombineMatrix4x4(null)));
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"{actual} is not {expected}");
}
