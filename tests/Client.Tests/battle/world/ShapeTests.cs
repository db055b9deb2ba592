/*
 * Checks the geometry that hits depend on: whether boxes and spheres overlap, where an offset
 * shape ends up, and how positions are packed into messages. Most tests build a shape, move it
 * with UpdateShape and compare the result with a distance just inside or outside the limit.
 * CreateBox supplies boxes with edges of length 1, so the limits follow from half an edge or half
 * a diagonal. No state is shared between the tests.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Collision shapes of the battle world, and positions in messages.</summary>
public sealed class ShapeTests
{
    /// <summary>
    /// Touching counts as an intersection: two half edges make 1. At 45 degrees the turned box
    /// reaches half its diagonal, 0.7071, so the limit becomes 1.2071, which lies between 1.2 and
    /// 1.2072.
    /// </summary>
    [Theory]
    [InlineData(1f, 0f, true)]
    [InlineData(1.0001f, 0f, false)]
    [InlineData(1.2f, 45f, true)]
    [InlineData(1.2072f, 45f, false)]
    public void BoxIntersectionRespectsRotation(float distance, float rotationY, bool expectsIntersection)
    {
        var rotatedBox = CreateBox(new Vector3(distance, 0, 0), rotationY);

        Assert.Equal(expectsIntersection, CreateBox(Vector3.Zero).Intersects(rotatedBox));
        Assert.Equal(expectsIntersection, rotatedBox.Intersects((CollisionShape)CreateBox(Vector3.Zero)));
    }

    /// <summary>
    /// These boxes are separated only along an axis at right angles to an edge of each. Whichever edge of the beam is the
    /// longest, it lies along the x-axis.
    /// </summary>
    [Theory]
    [InlineData(10, 1, 1, 0, 0)]
    [InlineData(1, 10, 1, 0, 90)]
    [InlineData(1, 1, 10, 90, 0)]
    public void BoxesAreSeparatedByCrossingEdges(float width, float height, float length, float yaw, float roll)
    {
        var beam = new BoxShape(new Vector3(width, height, length), default, Quaternion.Identity, default);
        // The right-hand rotation applies first and lays the longest edge along x; only then is
        // the beam tilted by 30 degrees around it.
        beam.UpdateShape(Vector3.Zero, Maths.Euler(30, 0, 0) * Maths.Euler(0, yaw, roll));
        var other = new BoxShape(new Vector3(1, 1, 10), default, Quaternion.Identity, default);

        // Along y the beam reaches 0.5 * (cos 30 + sin 30) = 0.683 and the other box 0.707,
        // together 1.390. A height of 1.4 therefore leaves a gap, and 1.38 doesn't.
        other.UpdateShape(new Vector3(0, 1.4f, 0), Maths.Euler(0, 0, 45));
        Assert.False(beam.Intersects(other));
        other.UpdateShape(new Vector3(0, 1.38f, 0), Maths.Euler(0, 0, 45));
        Assert.True(beam.Intersects(other));
    }

    [Fact]
    public void SpheresIntersectBoxesButNotSpheres()
    {
        var box = CreateBox(Vector3.Zero);
        Assert.True(box.Intersects(new SphereShape(1, new Vector3(1.5f, 0, 0), default)));
        // The nearest face is 1.34 from the sphere's centre. An axis-aligned bounding box would
        // reach 0.707 on x and z, come within 0.84 and wrongly report a hit.
        Assert.False(CreateBox(Vector3.Zero, 45).Intersects(new SphereShape(1, new Vector3(1.3f, 0, 1.3f), default)));
        Assert.False(new SphereShape(1, default, default).Intersects(new SphereShape(1, new Vector3(2, 0, 0), default)));
        Assert.False(box.Intersects((CollisionShape?)null));
    }

    [Fact]
    public void ShapeOffsetRotatesWithItsUnit()
    {
        var box = new BoxShape(Vector3.One, default, Quaternion.Identity, new Vector3(0, 0, 10));
        box.UpdateShape(Vector3.Zero, Maths.Euler(0, 90, 0));
        Assert.True(Vector3.Distance(new Vector3(10, 0, 0), box.GetShapePos()) < 0.0001f);
    }

    [Fact]
    public void ReusedShapeHasNoRotation()
    {
        var offset = new Vector3(0, 0, 10);
        var (box, sphere) = (CreateBox(Vector3.Zero, 45), new SphereShape(3, default, default));
        sphere.UpdateShape(Vector3.One, Maths.Euler(0, 90, 0));
        box.Init(Vector3.Zero, default, Quaternion.Identity, offset);
        sphere.Init(1, default, offset);

        Assert.Equal((10f, default), (box.Reach, box.halfExtents));
        Assert.Equal(offset, sphere.RealPos);
    }

    [Fact]
    public void MessagesStorePositionsInHundredths()
    {
        // Digits after the hundredths are cut off towards zero: 1.239 gives 123, not 124, and
        // -0.005 gives 0, not -1.
        Assert.Equal([123, 0, 200], PositionHelper.ToXYZPos(new Vector3(1.239f, -0.005f, 2)).xyz);
        // Coordinates missing from the end of the array are read as zero.
        Assert.Equal(new Vector3(1.23f, 0, 0), PositionHelper.ToVector3(new XYZPos { xyz = [123] }));
        Assert.Equal(90f, PositionHelper.Vector3ToAngle360(Vector3.UnitZ, Vector3.UnitX), 0.001f);
        Assert.Equal(270f, PositionHelper.Vector3ToAngle360(Vector3.UnitX, Vector3.UnitZ), 0.001f);
        Assert.Equal(default, PositionHelper.GetVector3ToQuaternion(Vector3.One, Vector3.One));
    }

    private static BoxShape CreateBox(Vector3 position, float rotationY = 0)
    {
        var box = new BoxShape(Vector3.One, default, Quaternion.Identity, default);
        box.UpdateShape(position, Maths.Euler(0, rotationY, 0));
        return box;
    }
}
