/*
 * Keeps the nearest ray hits in a span supplied by the caller: Visit tests one collider, files an
 * accepted hit through InsertHit, and returns how far along the ray the search still has to reach.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Collects the nearest hits of a ray in order. At equal distance, the older collider comes first.</summary>
internal ref struct RayQuery(ReadOnlySpan<Collider> colliders, Ray ray, Span<RayHit> hits, ColliderFilter filter)
    : IRayVisitor
{
    private readonly ReadOnlySpan<Collider> colliders = colliders;
    private readonly Span<RayHit> hits = hits;

    public int Count { get; private set; }

    public float Visit(int colliderIndex, float length)
    {
        var collider = colliders[colliderIndex];
        if (!collider.Raycast(ray.Origin, ray.Direction, length, out var distance, out var surfaceIndex)
            || !filter.Accepts(collider))
        {
            return length;
        }

        InsertHit(collider, distance, surfaceIndex);
        // Once the span is full, only hits up to the farthest kept one can matter, so the search
        // range shrinks to its distance.
        return Count == hits.Length ? hits[^1].Distance : length;
    }

    private void InsertHit(Collider collider, float distance, int surfaceIndex)
    {
        var index = Count;
        while (index > 0 && IsNearer(collider, distance, hits[index - 1]))
        {
            index--;
        }

        if (index == hits.Length)
        {
            return;
        }

        Count = Math.Min(Count + 1, hits.Length);
        // Count is already updated here, so a full span loses its last hit: with 3 slots full and
        // index 1, only hits[1] moves, to slot 2.
        hits[index..(Count - 1)].CopyTo(hits[(index + 1)..]);
        var point = ray.GetPoint(distance);
        var normal = collider.GetNormalAt(point, surfaceIndex);
        hits[index] = new RayHit(point, Vector3.Dot(normal, ray.Direction) > 0f ? -normal : normal, distance, collider);
    }

    private static bool IsNearer(Collider collider, float distance, in RayHit hit) =>
        distance < hit.Distance || distance == hit.Distance && collider.InstanceId < hit.Collider.InstanceId;
}
