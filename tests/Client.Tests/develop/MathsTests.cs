/*
 * Pins down the results of the angle, matrix, remapping, rounding and transform helpers with small
 * worked values. Most checks call static helpers directly; only the transform test needs a
 * TestHost, because it builds scene objects. Exact comparison is used where results are exact, and
 * AssertNear where rotations leave small float errors.
 */
using System.Numerics;
using FleetEngine;
using XPlay;
using XPlay.Extensions;
using static XPlay.ByteAngle;
using static XPlay.MathUtility;
using static XPlay.TransformUtils;

namespace FleetClient.Tests.Develop;

public sealed class MathsTests
{
    [Fact]
    public void AngleConversionsSupportBytesAndDirections()
    {
        // A byte holds half the angle, after wrapping to 0..360 and with the fraction cut off: -1
        // becomes 359, then 179.
        Assert.Equal([90, 179, 0, 179], new[] { 181.9f, -1f, 720f, 359.9f }.Select(AngleToByte));
        // Going through the byte leaves even angles only: 359 becomes 179 * 2 = 358.
        Assert.Equal((358f, 270f), (FixedByteAngle(-1f), FixedByteAngleYFromDir(-Vector3.UnitX)));
        // Height is ignored, and a direction that points straight up gives 0.
        Assert.Equal([90f, -90f, 180f, 0f],
            new Vector3[] { new(1, 5, 0), new(-1, 0, 0), new(0, 0, -1), new(0, 1, 0) }.Select(AngleYFromDir));
        AssertNear(-Vector3.UnitX, AngleYToDir(-90f));
    }

    [Fact]
    public void LocalAndParentMatricesAreInverse()
    {
        Vector3 position = new(10, 0, 0), rotation = new(0, 90, 0), size = new(2);
        var localToParent = GetTransformLocal2ParentMatrix(position, rotation, size);
        // Scale comes first, then rotation, then translation: Z = 1 grows to 2, turns to X = 2 and
        // moves to X = 12.
        AssertNear(new Vector3(12, 0, 0), Vector3.UnitZ.TransformLocalPosition2ParentSpace(localToParent));
        // The inverse takes its arguments in reverse order. Translation is undone too: 12 - 10 =
        // 2, turned back and halved to Z = 1.
        AssertNear(Vector3.UnitZ, new Vector3(12, 0, 0)
            .TransformLocalRotation2ParentSpace(GetTransformParent2LocalMatrix(size, rotation, position)));

        // Rotation order: z, x, y.
        rotation = new Vector3(90, 90, 90);
        AssertNear(Vector3.UnitY, Vector3.Transform(Vector3.UnitX, GetLocal2ParentRotationMatrix(new Vector3(0, 0, 90))));
        // X turns to Y about z, Y to Z about x, and Z back to X about y; another order would end
        // elsewhere.
        AssertNear(Vector3.UnitX, Vector3.Transform(Vector3.UnitX, GetLocal2ParentRotationMatrix(rotation)));
        rotation = new Vector3(20, -130, 75);
        AssertNear(
            position, Vector3.Transform(
                position, GetLocal2ParentRotationMatrix(rotation) * GetParent2LocalRotationMatrix(rotation)));
        // A zero scale has no inverse and yields 0 instead of infinity.
        Assert.Equal(new Vector3(0, 1, 0.5f),
            Vector3.Transform(Vector3.One, GetParent2LocalScaleMatrix(new Vector3(0, 1, 2))));
    }

    [Fact]
    public void RemapSupportsRangesOfAnyLength()
    {
        // Values outside the source range are clamped to the ends of the target.
        Assert.Equal([50f, 100f, 0f], new[] { 15f, 25f, -3f }.Select(static value => value.Remap(10, 20, 0, 100)));
        // A source range of length zero gives the upper end for values above it and the lower end
        // otherwise.
        Assert.Equal([7f, 9f, 7f], new[] { 3f, 4f, 2f }.Select(static value => value.Remap(3, 3, 7, 9)));
        Assert.Equal([2, 0], new[] { 3, 1 }.Select(static value => Remap(value, 0, 4, 0, 2)));
        // Halves go to the even neighbour: 0.5 to 0, 1.5 and 2.5 to 2, 3.5 to 4.
        Assert.Equal([0, 2, 2, 4], new[] { 1, 3, 5, 7 }.Select(static value => Remap(value, 0, 10, 0, 5)));
        Assert.Equal((1, 0), (Remap01(3, 0, 4), Remap01(2, 0, 4)));
        // The target range is wider than an int can hold, so the calculation must not overflow.
        Assert.Equal(int.MaxValue, Remap(1, 0, 1, int.MinValue, int.MaxValue));
    }

    [Fact]
    public void NumbersAreRoundedAndWrapped()
    {
        Assert.Equal((0f, true, false), (FFixed(0.0000005f), FEqual(1f, 1.0000005f), FEqualZero(new Vector2(0, 1))));
        // The upper end belongs to the range: 180 stays and doesn't become -180.
        Assert.Equal([-170f, 170f, 180f], new[] { 190f, -190f, 180f }.Select(FloatExtensions.Wrap180));
        Assert.Equal((0.75f, 0.75f), ((-0.25f).Wrap1(), (-0.25f).GetFraction()));
        Assert.Equal(new Vector3(0.12f, 0.38f, 1), new Vector3(0.125f, 0.375f, 1).Round(2));
        // Add and Remove take masks, but Exist takes a bit index, which wraps at 32: 35 means bit
        // 3.
        Assert.True(1.Add(1 << 3).Exist(35) && !9.Remove(8).Exist(3));
    }

    [Fact]
    public void TransformExtensionsFindCenterAndPath()
    {
        using var host = TestHost.Create();
        var root = new SceneObject("root");
        var child = new SceneObject("child", root.Transform);
        var rect = UiRect.Of(new SceneObject("leaf", child.Transform));
        (rect.Pivot, rect.SizeDelta) = (Vector2.Zero, new Vector2(100, 50));
        rect.Transform.Position = new Vector3(10, 10, 4);
        // The pivot is the lower left corner, so the centre is (10 + 100 / 2, 10 + 50 / 2).
        Assert.Equal(new Vector2(60, 35), rect.GetCenterPosition());
        rect.SetCenterPosition(Vector2.Zero);
        // Setting the centre also resets Z from 4 to 0.
        Assert.Equal(new Vector3(-50, -25, 0), rect.Transform.Position);

        var paths = new List<string>();
        root.Transform.ForeachChildWithSelf(node => paths.Add(node.GetScenePath()));
        Assert.Equal(["root", "root/child", "root/child/leaf"], paths);
        Assert.Equal("", SceneObject.CreateTemplate("nowhere").GetScenePath());
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-5f, $"{actual} is not {expected}");
}
