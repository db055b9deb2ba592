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
        get => radius ??= GetModelRadius();
        set
        {
            radius = value;
            MarkChanged();
        }
    }

    // A radius of 0 would mean a box, so the smallest sphere has a tiny radius.
    private protected override void UpdateShape(ref Solid solid, Vector3 scale) => solid.Radius =
        MathF.Max(MathF.Abs(Radius) * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), Maths.ZeroLength);

    private float GetModelRadius() => GetMeshExtent(Transform, Matrix4x4.Identity) is > 0f and var extent ? extent : 0.5f;

    /// <summary>Extent of the meshes of an object and its children from this sphere's centre.</summary>
    private float GetMeshExtent(Transform transform, in Matrix4x4 toOwner)
    {
        var extent = 0f;
        if (transform.Owner.GetComponent<MeshFilter>() is { SharedMesh: { } mesh } && Exists(mesh))
        {
            var box = mesh.Bounds.Transformed(toOwner);
            var corner = Vector3.Abs(box.Center - Center) + box.Extents;
            extent = MathF.Max(corner.X, MathF.Max(corner.Y, corner.Z));
        }

        for (var i = 0; i < transform.ChildCount; i++)
        {
            var child = transform.GetChild(i);
            extent = MathF.Max(extent, GetMeshExtent(child, child.LocalToParent * toOwner));
        }

        return extent;
    }
}
