using System.Numerics;

namespace FleetEngine;

/// <summary>A ball that scales with the longest axis of its object.</summary>
public sealed class SphereCollider : SolidCollider
{
    private float? radius;

    /// <summary>
    /// Before the object's scale. Until it is set, the ball reaches from its centre over the meshes on its object and
    /// below; without any, the radius is 0.5.
    /// </summary>
    [Authored]
    public float Radius
    {
        get => radius ??= ReachOfModel();
        set
        {
            radius = value;
            MarkStale();
        }
    }

    // A ball of no size must not turn into a box, so a point keeps a radius too small to matter.
    private protected override void Shape(ref Solid solid, Vector3 scale) => solid.Radius =
        MathF.Max(MathF.Abs(Radius) * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), Maths.ZeroLength);

    private float ReachOfModel()
    {
        var (reach, toLocal) = (0f, Transform.WorldToLocal);
        foreach (var filter in Owner.GetComponentsInChildren<MeshFilter>(includeInactive: true))
        {
            if (Exists(filter.SharedMesh))
            {
                var box = filter.SharedMesh.Bounds.Transformed(filter.Transform.LocalToWorld * toLocal);
                var corner = Vector3.Abs(box.Center - Center) + box.Extents;
                reach = MathF.Max(reach, MathF.Max(corner.X, MathF.Max(corner.Y, corner.Z)));
            }
        }

        return reach > 0f ? reach : 0.5f;
    }
}
