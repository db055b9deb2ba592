using System.Numerics;

namespace FleetEngine;

/// <summary>Collects colliders that overlap a sphere, until the buffer is full.</summary>
internal ref struct OverlapQuery(
    ReadOnlySpan<Collider> colliders, Vector3 center, float radius, Span<Collider> found, ColliderFilter filter)
    : IBoxVisitor
{
    private readonly ReadOnlySpan<Collider> colliders = colliders;
    private readonly Span<Collider> found = found;

    public int Count { get; private set; }

    public void Visit(int item)
    {
        var collider = colliders[item];
        if (Count < found.Length
            && filter.Takes(collider)
            && Vector3.DistanceSquared(collider.FindClosest(center), center) <= radius * radius)
        {
            found[Count++] = collider;
        }
    }
}
