using System.Numerics;

namespace FleetClient;

/// <summary>A box that turns with its unit. Before the first update it has no directions and can't be tested.</summary>
public sealed class BoxShape : CollisionShape
{
    private Vector3 right;
    private Vector3 up;
    private Vector3 forward;

    public BoxShape()
    {
    }

    public BoxShape(Vector3 size, Vector3 pos, Quaternion qua, Vector3 center) => Init(size, pos, qua, center);

    /// <summary>The lengths of its edges.</summary>
    public Vector3 size { get; private set; }

    /// <summary>Its middle in the world, from the first update on.</summary>
    public Vector3 pos { get; private set; }

    public Quaternion rotation { get; private set; }

    public Vector3 halfExtents { get; private set; }

    public override float Reach => center.Length() + Math.Max(size.Length() / 2, halfExtents.Length());

    public void Init(Vector3 size, Vector3 pos, Quaternion qua, Vector3 center)
    {
        (this.size, this.pos, rotation, this.center) = (size, pos, qua, center);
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

    /// <summary>Boxes that only touch have a point in common, unlike spheres.</summary>
    public override bool Intersects(BoxShape box) => new BoxPair(this, box).Intersects;

    public override bool Intersects(SphereShape sphere)
    {
        var middle = sphere.RealPos;
        return Vector3.DistanceSquared(ClosestPointTo(middle), middle) <= sphere.radius * sphere.radius;
    }

    /// <summary>The box's own point that is nearest to another one, which is that one when it lies inside.</summary>
    public Vector3 ClosestPointTo(Vector3 point)
    {
        var inside = Vector3.Clamp(ToOwnDirections(point - pos), -halfExtents, halfExtents);
        return pos + right * inside.X + up * inside.Y + forward * inside.Z;
    }

    /// <summary>A way in the world, counted along the box's edges.</summary>
    internal Vector3 ToOwnDirections(Vector3 way) =>
        new(Vector3.Dot(way, right), Vector3.Dot(way, up), Vector3.Dot(way, forward));

    /// <summary>The directions of the edges, each seen from another box.</summary>
    internal (Vector3 Right, Vector3 Up, Vector3 Forward) SeenFrom(BoxShape other) =>
        (other.ToOwnDirections(right), other.ToOwnDirections(up), other.ToOwnDirections(forward));
}
