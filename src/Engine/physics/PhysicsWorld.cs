using System.Numerics;

namespace FleetEngine;

/// <summary>All active colliders and bodies of the running engine.</summary>
internal sealed partial class PhysicsWorld
{
    private readonly BoxTree tree = new();
    private readonly List<Collider> stale = [];
    private Collider[] colliders = new Collider[64];
    private int count;

    public Vector3 Gravity { get; set; } = new(0f, -9.81f, 0f);

    public LayerMatrix Layers { get; } = new();

    private ReadOnlySpan<Collider> Colliders => colliders.AsSpan(0, count);

    public void Add(Collider collider)
    {
        if (count == colliders.Length)
        {
            Array.Resize(ref colliders, count * 2);
        }

        collider.Place();
        collider.Index = count;
        collider.Leaf = tree.Add(BoxOf(collider), count);
        colliders[count++] = collider;
    }

    public void Remove(Collider collider)
    {
        tree.Remove(collider.Leaf);
        var last = colliders[--count];
        colliders[collider.Index] = last;
        last.Index = collider.Index;
        if (last != collider)
        {
            tree.Rename(last.Leaf, last.Index);
        }

        colliders[count] = null!;
        if (collider.IsStale)
        {
            collider.IsStale = false;
            stale.Remove(collider);
        }
    }

    public void MarkStale(Collider collider)
    {
        if (!collider.IsStale)
        {
            collider.IsStale = true;
            stale.Add(collider);
        }
    }

    /// <summary>Brings the shapes in line with their transforms.</summary>
    public void Settle()
    {
        for (var i = 0; i < stale.Count; i++)
        {
            var collider = stale[i];
            collider.IsStale = false;
            collider.Place();
            tree.Move(collider.Leaf, BoxOf(collider));
        }

        stale.Clear();
    }

    public bool TryCast(Ray ray, float length, ColliderFilter filter, out RayHit hit)
    {
        hit = default;
        return Cast(ray, new Span<RayHit>(ref hit), length, filter) > 0;
    }

    public int Cast(Ray ray, Span<RayHit> hits, float length, ColliderFilter filter)
    {
        if (hits.IsEmpty || ray.Direction == Vector3.Zero)
        {
            return 0;
        }

        Settle();
        var query = new RayQuery(Colliders, ray, hits, filter);
        tree.Cast(ray.Origin, ray.Direction, length, ref query);
        return query.Count;
    }

    public int Overlap(Vector3 center, float radius, Span<Collider> found, ColliderFilter filter)
    {
        Settle();
        var query = new OverlapQuery(Colliders, center, radius, found, filter);
        tree.Overlap(new Bounds(center, new Vector3(radius)), ref query);
        return query.Count;
    }

    /// <summary>
    /// A place that is no number would spoil every box around it, so such a collider waits at the origin.
    /// </summary>
    private static Bounds BoxOf(Collider collider) =>
        float.IsFinite(Vector3.Dot(collider.WorldBounds.Center, collider.WorldBounds.Extents))
            ? collider.WorldBounds
            : default;
}
