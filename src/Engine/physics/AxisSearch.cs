using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Separating axis test: finds out whether two solids overlap, and the shortest way to separate them. Considers only
/// directions in which the bodies can move, so that ships confined to a plane are pushed sideways and not over each other.
/// </summary>
internal ref struct AxisSearch
{
    /// <summary>
    /// Minimum share of an axis that must lie in the directions of free movement. Other axes aren't used to separate
    /// the solids.
    /// </summary>
    private const float LeastFreedom = 0.05f;

    private readonly ref readonly Solid a;
    private readonly ref readonly Solid b;
    private readonly Vector3 between;
    private readonly Vector3 freeWays;

    public AxisSearch(in Solid a, in Solid b, Vector3 freeWays)
    {
        this.a = ref a;
        this.b = ref b;
        this.freeWays = freeWays;
        between = b.Center - a.Center;
    }

    /// <summary>Direction from the first solid to the second; zero if the solids can't be separated.</summary>
    public Vector3 Normal { get; private set; }

    /// <summary>Penetration depth: distance to move the second solid along the normal.</summary>
    public float Depth { get; private set; } = float.MaxValue;

    public bool Touches()
    {
        if (a.IsBall || b.IsBall)
        {
            return !(ShowsGap(WayBetweenNearest()) || ShowsGap(Maths.Normalize(between * freeWays)))
                && (a.IsBall || !FacesShowGap(a)) && (b.IsBall || !FacesShowGap(b));
        }

        return !(FacesShowGap(a) || FacesShowGap(b)
            || EdgesShowGap(a.X) || EdgesShowGap(a.Y) || EdgesShowGap(a.Z));
    }

    private readonly Vector3 WayBetweenNearest() =>
        a.IsBall && b.IsBall ? between == Vector3.Zero ? Maths.Right : Maths.Normalize(between)
        : a.IsBall ? Maths.Normalize(b.ClosestPoint(a.Center) - a.Center)
        : Maths.Normalize(b.Center - a.ClosestPoint(b.Center));

    private bool FacesShowGap(in Solid solid) => ShowsGap(solid.X) || ShowsGap(solid.Y) || ShowsGap(solid.Z);

    private bool EdgesShowGap(Vector3 edge) =>
        ShowsGap(Maths.Normalize(Vector3.Cross(edge, b.X)))
        || ShowsGap(Maths.Normalize(Vector3.Cross(edge, b.Y)))
        || ShowsGap(Maths.Normalize(Vector3.Cross(edge, b.Z)));

    private bool ShowsGap(Vector3 axis)
    {
        if (axis == Vector3.Zero)
        {
            return false;
        }

        var distance = Vector3.Dot(between, axis);
        var depth = a.Reach(axis) + b.Reach(axis) - MathF.Abs(distance);
        if (depth < 0f)
        {
            return true;
        }

        var way = (distance < 0f ? -axis : axis) * freeWays;
        var freedom = way.Length();
        if (freedom > LeastFreedom && depth / freedom < Depth)
        {
            (Depth, Normal) = (depth / freedom, way / freedom);
        }

        return false;
    }
}
