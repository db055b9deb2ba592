using System.Numerics;

namespace FleetEngine;

/// <summary>Sphere collider. Scales with the largest axis of its object.</summary>
public sealed class SphereCollider : SolidCollider
{
    private float? radius;

    /// <summary>
    /// Radius before the object's scale. Until it is set, the sphere encloses the meshes on its object and below, or is 0.5
    /// if there are none.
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

    // A radius of 0 would mean a box, so the smallest sphere has a tiny radius.
    private protected override void Shape(ref Solid solid, Vector3 scale) => solid.Radius =
        MathF.Max(MathF.Abs(Radius) * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), Maths.ZeroLength);

    private float ReachOfModel() => ReachOf(Transform, Matrix4x4.Identity) is > 0f and var reach ? reach : 0.5f;

    /// <summary>Extent of the meshes of an object and its children from this sphere's centre.</summary>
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
