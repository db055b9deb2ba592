using System.Numerics;

namespace FleetEngine;

/// <summary>All active colliders and bodies.</summary>
internal sealed partial class PhysicsWorld
{
    private readonly BoxTree tree = new();
    private readonly List<Collider> stale = [];
    private Collider[] colliders = new Collider[64];
    private int count;

    public Vector3 Gravity { get; set; } = new(0f, -9.81f, 0f);

    public LayerMatrix Layers { get; } = new();

    private ReadOnlySpan<Collider> Colliders => colliders.AsSpan(0, count);

    /// <summary>
    /// Adds a collider. The next query puts it into the tree, because most are still being positioned now, and many are
    /// removed before any query.
    /// </summary>
    public void Add(Collider collider)
    {
        if (count == colliders.Length)
        {
            Array.Resize(ref colliders, count * 2);
        }

        collider.Index = count;
        colliders[count++] = collider;
        MarkStale(collider);
    }

    public void Remove(Collider collider)
    {
        var last = colliders[--count];
        colliders[collider.Index] = last;
        last.Index = collider.Index;
        colliders[count] = null!;
        if (last.Leaf != BoxTree.None)
        {
            tree.Rename(last.Leaf, last.Index);
        }

        if (collider.Leaf != BoxTree.None)
        {
            tree.Remove(collider.Leaf);
            collider.Leaf = BoxTree.None;
        }

        if (collider.StalePlace >= 0)
        {
            stale[collider.StalePlace] = stale[^1];
            stale[^1].StalePlace = collider.StalePlace;
            stale.RemoveAt(stale.Count - 1);
            collider.StalePlace = -1;
        }
    }

    public void MarkStale(Collider collider)
    {
        if (collider.StalePlace < 0)
        {
            collider.StalePlace = stale.Count;
            stale.Add(collider);
        }
    }

    /// <summary>Updates the shapes and the tree for changed transforms.</summary>
    public void Settle()
    {
        for (var i = 0; i < stale.Count; i++)
        {
            var collider = stale[i];
            collider.StalePlace = -1;
            collider.Place();
            if (collider.Leaf == BoxTree.None)
            {
                collider.Leaf = tree.Add(BoxOf(collider), collider.Index);
            }
            else
            {
                tree.Move(collider.Leaf, BoxOf(collider));
            }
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
    /// Bounds of a collider for the tree. NaN or infinite bounds would corrupt those of all ancestors, so such a
    /// collider is put at the origin.
    /// </summary>
    private static Bounds BoxOf(Collider collider) =>
        float.IsFinite(Vector3.Dot(collider.WorldBounds.Center, collider.WorldBounds.Extents))
            ? collider.WorldBounds
            : default;
}
