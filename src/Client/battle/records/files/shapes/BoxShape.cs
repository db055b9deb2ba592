using System.Numerics;

namespace FleetClient;

/// <summary>Box collider that rotates with its unit. Call UpdateShape before testing it.</summary>
public sealed class BoxShape : CollisionShape
{
    private Vector3 right;
    private Vector3 up;
    private Vector3 forward;

    public BoxShape()
    {
    }

    public BoxShape(Vector3 size, Vector3 pos, Quaternion initialRotation, Vector3 center) =>
        Init(size, pos, initialRotation, center);

    /// <summary>Edge lengths of the box.</summary>
    public Vector3 size { get; private set; }

    /// <summary>Centre in world space, valid after the first update.</summary>
    public Vector3 pos { get; private set; }

    public Quaternion rotation { get; private set; }

    public Vector3 halfExtents { get; private set; }

    public override float Reach => center.Length() + Math.Max(size.Length() / 2, halfExtents.Length());

    public void Init(Vector3 size, Vector3 pos, Quaternion initialRotation, Vector3 center)
    {
        (this.size, this.pos, rotation, this.center) = (size, pos, initialRotation, center);
        (halfExtents, right, up, forward) = (default, default, default, default);
    }

    public override EShapeType GetShapeType() => EShapeType.Box;

    public override Vector3 GetShapePos() => pos;

    public override void UpdateShape(Vector3 location, Quaternion rotation) => UpdateShape(location, size, rotation);

    public override void UpdateShape(Vector3 location, Vector3 size, Quaternion rotation)
    {
        this.rotation = rotation;
        halfExtents = size / 2;
        pos = location + Vector3.Transform(center, rotation);
        right = Vector3.Transform(Vector3.UnitX, rotation);
        up = Vector3.Transform(Vector3.UnitY, rotation);
        forward = Vector3.Transform(Vector3.UnitZ, rotation);
    }

    /// <summary>Boxes that only touch count as intersecting, unlike spheres.</summary>
    public override bool Intersects(BoxShape box) => new BoxIntersectionTest(this, box).Intersects;

    public override bool Intersects(SphereShape sphere)
    {
        var center = sphere.RealPos;
        return Vector3.DistanceSquared(ClosestPointTo(center), center) <= sphere.radius * sphere.radius;
    }

    /// <summary>
    /// The point of the box that is nearest to the given point. That is the point itself if it lies inside.
    /// </summary>
    public Vector3 ClosestPointTo(Vector3 point)
    {
        var closestLocal = Vector3.Clamp(ToLocal(point - pos), -halfExtents, halfExtents);
        return pos + right * closestLocal.X + up * closestLocal.Y + forward * closestLocal.Z;
    }

    /// <summary>Converts a world-space vector to the box's coordinates.</summary>
    internal Vector3 ToLocal(Vector3 vector) =>
        new(Vector3.Dot(vector, right), Vector3.Dot(vector, up), Vector3.Dot(vector, forward));

    /// <summary>The box's edge directions in the coordinates of another box.</summary>
    internal (Vector3 Right, Vector3 Up, Vector3 Forward) AxesIn(BoxShape other) =>
        (other.ToLocal(right), other.ToLocal(up), other.ToLocal(forward));
}
