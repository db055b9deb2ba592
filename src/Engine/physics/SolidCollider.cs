/*
 * Turns the object's transform into a world-space Solid, from which all ray, closest-point and
 * normal queries here are answered. They see the shape as of the last UpdateWorldShape call.
 * Subclasses only supply the size, through UpdateShape.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Base class of box and sphere colliders, the ones that collide with bodies.</summary>
public abstract class SolidCollider : Collider
{
    internal Solid Solid;

    private Vector3 center;

    /// <summary>Centre of the shape in local space.</summary>
    [Authored]
    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            MarkChanged();
        }
    }

    internal sealed override void UpdateWorldShape()
    {
        var matrix = Transform.LocalToWorld;
        // The matrix rows are the object's local axes in world space, so their lengths are its
        // scale, which is never negative even if the object is mirrored.
        Vector3 x = new(matrix.M11, matrix.M12, matrix.M13),
            y = new(matrix.M21, matrix.M22, matrix.M23),
            z = new(matrix.M31, matrix.M32, matrix.M33);
        var scale = new Vector3(x.Length(), y.Length(), z.Length());
        Solid.Center = Vector3.Transform(center, matrix);
        // An axis scaled to almost nothing has no usable direction after division, so all three
        // then come from the transform.
        if (MathF.Min(scale.X, MathF.Min(scale.Y, scale.Z)) > Maths.ZeroLength)
        {
            (Solid.X, Solid.Y, Solid.Z) = (x / scale.X, y / scale.Y, z / scale.Z);
        }
        else
        {
            (Solid.X, Solid.Y, Solid.Z) = (Transform.Right, Transform.Up, Transform.Forward);
        }

        // The bounds are computed from the size and radius, so UpdateShape has to come first.
        UpdateShape(ref Solid, scale);
        WorldBounds = Solid.Bounds;
    }

    internal sealed override Vector3 FindClosest(Vector3 point) => Solid.ClosestPoint(point);

    internal sealed override bool Raycast(
        Vector3 origin, Vector3 direction, float length, out float distance, out int surfaceIndex)
    {
        surfaceIndex = 0;
        return Solid.Intersects(origin, direction, length, out distance);
    }

    internal sealed override Vector3 GetNormalAt(Vector3 point, int surfaceIndex) => Solid.GetNormalAt(point);

    /// <summary>Sets the size of the shape, given the object's scale along its axes.</summary>
    private protected abstract void UpdateShape(ref Solid solid, Vector3 scale);
}
