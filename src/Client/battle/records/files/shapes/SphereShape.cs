/*
 * Implements a sphere collider whose world centre is computed on demand from the unit's position
 * and rotation plus the local centre. Init or UpdateShape stores that state, and the intersection
 * tests read it, so they see the unit where it was last placed.
 */
using System.Numerics;

namespace FleetClient;

public sealed class SphereShape : CollisionShape
{
    private Vector3 pos;
    private Quaternion rot = Quaternion.Identity;

    public SphereShape()
    {
    }

    public SphereShape(float r, Vector3 pos, Vector3 center) => Init(r, pos, center);

    public float radius { get; set; }

    /// <summary>Centre of the sphere in world space.</summary>
    public Vector3 RealPos => pos + Vector3.Transform(center, rot);

    /// <summary>
    /// Rotation doesn't change the length of the offset, so this holds for each heading: centre (3,
    /// 4, 0) and radius 2 give 7.
    /// </summary>
    public override float Reach => center.Length() + radius;

    /// <summary>
    /// Resets the rotation too, as a reused shape would otherwise keep its last one.
    /// </summary>
    public void Init(float r, Vector3 pos, Vector3 center) =>
        (radius, this.pos, this.center, rot) = (r, pos, center, Quaternion.Identity);

    public override EShapeType GetShapeType() => EShapeType.Sphere;

    public override Vector3 GetShapePos() => RealPos;

    public override void UpdateShape(Vector3 location, Quaternion rotation) => (pos, rot) = (location, rotation);

    public override void UpdateShape(Vector3 location, Vector3 size, Quaternion rotation)
    {
        radius = size.X;
        UpdateShape(location, rotation);
    }

    /// <summary>
    /// The box does the sphere-box test, so both call orders give the same result.
    /// </summary>
    public override bool Intersects(BoxShape box) => box.Intersects(this);

    /// <summary>Spheres that only touch don't intersect, unlike boxes.</summary>
    public override bool Intersects(SphereShape sphere) =>
        Vector3.Distance(RealPos, sphere.RealPos) < radius + sphere.radius;

    public override string ToString() => $"r:{radius}, pos:{pos}";
}
