using System.Numerics;

namespace FleetEngine;

/// <summary>The six planes that enclose the visible volume of a view, for culling.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 left, right, bottom, top, near, far;

    public Frustum(in Matrix4x4 worldToClip)
    {
        var columns = Matrix4x4.Transpose(worldToClip);
        Vector4 x = GetRow(columns, 0), y = GetRow(columns, 1), z = GetRow(columns, 2), w = GetRow(columns, 3);
        (left, right, bottom, top, near, far) = (w + x, w - x, w + y, w - y, w + z, w - z);
    }

    /// <summary>False if the box is certainly invisible. May be true for a box slightly outside.</summary>
    public bool Intersects(in Bounds box) =>
        IsPartlyInside(left, box) && IsPartlyInside(right, box) && IsPartlyInside(bottom, box)
        && IsPartlyInside(top, box) && IsPartlyInside(near, box) && IsPartlyInside(far, box);

    private static Vector4 GetRow(in Matrix4x4 m, int row) => new(m[row, 0], m[row, 1], m[row, 2], m[row, 3]);

    private static bool IsPartlyInside(Vector4 plane, in Bounds box)
    {
        var normal = new Vector3(plane.X, plane.Y, plane.Z);
        return Vector3.Dot(normal, box.Center) + plane.W + Vector3.Dot(Vector3.Abs(normal), box.Extents) >= 0f;
    }
}
