/*
 * Receives the colliders whose boxes the tree finds, and keeps those that pass the filter and
 * whose closest point is no farther from the centre than the radius. The cheap checks come first,
 * so a full buffer or a rejected collider costs no search for the closest point.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Collects colliders that overlap a sphere, until the buffer is full.</summary>
internal ref struct OverlapQuery(
    ReadOnlySpan<Collider> colliders, Vector3 center, float radius, Span<Collider> results, ColliderFilter filter)
    : IBoxVisitor
{
    private readonly ReadOnlySpan<Collider> colliders = colliders;
    private readonly Span<Collider> results = results;

    public int Count { get; private set; }

    public void Visit(int colliderIndex)
    {
        var collider = colliders[colliderIndex];
        if (Count < results.Length
            && filter.Accepts(collider)
            && Vector3.DistanceSquared(collider.FindClosest(center), center) <= radius * radius)
        {
            results[Count++] = collider;
        }
    }
}
