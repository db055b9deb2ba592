using System.Numerics;

namespace FleetEngine;

/// <summary>Collects the nearest hits of a ray in order. At equal distance, the older collider comes first.</summary>
internal ref struct RayQuery(ReadOnlySpan<Collider> colliders, Ray ray, Span<RayHit> hits, ColliderFilter filter)
    : IRayVisitor
{
    private readonly ReadOnlySpan<Collider> colliders = colliders;
    private readonly Span<RayHit> hits = hits;

    public int Count { get; private set; }

    public float Visit(int item, float length)
    {
        var collider = colliders[item];
        if (!collider.Meets(ray.Origin, ray.Direction, length, out var distance, out var part)
            || !filter.Takes(collider))
        {
            return length;
        }

        Insert(collider, distance, part);
        return Count == hits.Length ? hits[^1].Distance : length;
    }

    private void Insert(Collider collider, float distance, int part)
    {
        var place = Count;
        while (place > 0 && IsBefore(collider, distance, hits[place - 1]))
        {
            place--;
        }

        if (place == hits.Length)
        {
            return;
        }

        Count = Math.Min(Count + 1, hits.Length);
        hits[place..(Count - 1)].CopyTo(hits[(place + 1)..]);
        var point = ray.GetPoint(distance);
        var normal = collider.NormalAt(point, part);
        hits[place] = new RayHit(point, Vector3.Dot(normal, ray.Direction) > 0f ? -normal : normal, distance, collider);
    }

    private static bool IsBefore(Collider collider, float distance, in RayHit hit) =>
        distance < hit.Distance || distance == hit.Distance && collider.InstanceId < hit.Collider.InstanceId;
}
