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

    private float ReachOfModel() => ReachOf(Transform, Matrix4x4.Identity) is > 0f and var reach ? reach : 0.5f;

    /// <summary>How far the meshes of an object and of those below it reach, which lies here as the matrix says.</summary>
    private float ReachOf(Transform part, in Matrix4x4 toOwner)
    {
        var reach = 0f;
        if (part.Owner.GetComponent<MeshFilter>() is { SharedMesh: { } mesh } && Exists(mesh))
        {
            var box = mesh.Bounds.Transformed(toOwner);
            var corner = Vector3.Abs(box.Center - Center) + box.Extents;
            reach = MathF.Max(corner.X, MathF.Max(corner.Y, corner.Z));
        }

        for (var i = 0; i < part.ChildCount; i++)
        {
            var child = part.GetChild(i);
            reach = MathF.Max(reach, ReachOf(child, child.LocalToParent * toOwner));
        }

        return reach;
    }
}
