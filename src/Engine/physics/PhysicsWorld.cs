/*
 * Keeps the active colliders in an array without gaps, and a tree of their bounds for ray casts,
 * sphere queries and the simulation step. Each collider stores its own places: Index in the array,
 * which is also its leaf's item, Leaf in the tree, and ChangedIndex in the list of pending
 * changes. Code that moves an entry must correct these. Adding or changing a collider only puts it
 * on that list; UpdateChangedColliders brings shapes and tree up to date and must run before they
 * are queried.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>All active colliders and bodies.</summary>
internal sealed partial class PhysicsWorld
{
    private readonly AabbTree tree = new();
    private readonly List<Collider> changedColliders = [];
    private Collider[] colliders = new Collider[64];
    private int colliderCount;

    public Vector3 Gravity { get; set; } = new(0f, -9.81f, 0f);

    public LayerMatrix Layers { get; } = new();

    private ReadOnlySpan<Collider> Colliders => colliders.AsSpan(0, colliderCount);

    /// <summary>
    /// Adds a collider. The next query puts it into the tree, because most are still being positioned now, and many are
    /// removed before any query.
    /// </summary>
    public void AddCollider(Collider collider)
    {
        if (colliderCount == colliders.Length)
        {
            Array.Resize(ref colliders, colliderCount * 2);
        }

        collider.Index = colliderCount;
        colliders[colliderCount++] = collider;
        MarkChanged(collider);
    }

    /// <summary>
    /// Fills the gap with the last collider, so no others have to move, but the order changes. If
    /// the first of three is removed, the one at 2 moves to 0, and its leaf gets the item 0.
    /// </summary>
    public void RemoveCollider(Collider collider)
    {
        var lastCollider = colliders[--colliderCount];
        colliders[collider.Index] = lastCollider;
        lastCollider.Index = collider.Index;
        colliders[colliderCount] = null!;
        // A collider added since the last update has no leaf yet. It gets its item from Index when
        // it is put into the tree.
        if (lastCollider.Leaf != AabbTree.None)
        {
            tree.SetItem(lastCollider.Leaf, lastCollider.Index);
        }

        if (collider.Leaf != AabbTree.None)
        {
            tree.RemoveLeaf(collider.Leaf);
            collider.Leaf = AabbTree.None;
        }

        if (collider.ChangedIndex >= 0)
        {
            changedColliders[collider.ChangedIndex] = changedColliders[^1];
            changedColliders[^1].ChangedIndex = collider.ChangedIndex;
            changedColliders.RemoveAt(changedColliders.Count - 1);
            // Must come last: if the collider is itself the last one in the list, the swap has
            // just written its old index back.
            collider.ChangedIndex = -1;
        }
    }

    public void MarkChanged(Collider collider)
    {
        // An index of 0 or more means that the collider is already listed, so it is updated only
        // once however often it changes.
        if (collider.ChangedIndex < 0)
        {
            collider.ChangedIndex = changedColliders.Count;
            changedColliders.Add(collider);
        }
    }

    /// <summary>Updates the shapes and the tree for changed transforms.</summary>
    public void UpdateChangedColliders()
    {
        for (var i = 0; i < changedColliders.Count; i++)
        {
            var collider = changedColliders[i];
            // Marks the collider as no longer listed, so that its next change is recorded again.
            collider.ChangedIndex = -1;
            collider.UpdateWorldShape();
            if (collider.Leaf == AabbTree.None)
            {
                collider.Leaf = tree.AddLeaf(GetTreeBounds(collider), collider.Index);
            }
            else
            {
                tree.UpdateLeaf(collider.Leaf, GetTreeBounds(collider));
            }
        }

        changedColliders.Clear();
    }

    public bool TryRaycast(Ray ray, float length, ColliderFilter filter, out RayHit hit)
    {
        hit = default;
        // Treats the out parameter as a buffer with one entry, so a single hit uses the same
        // search and needs no array.
        return Raycast(ray, new Span<RayHit>(ref hit), length, filter) > 0;
    }

    public int Raycast(Ray ray, Span<RayHit> hits, float length, ColliderFilter filter)
    {
        // Returns before the pending changes are applied, as there is nowhere to store a hit or no
        // direction to search in.
        if (hits.IsEmpty || ray.Direction == Vector3.Zero)
        {
            return 0;
        }

        UpdateChangedColliders();
        var query = new RayQuery(Colliders, ray, hits, filter);
        tree.Raycast(ray.Origin, ray.Direction, length, ref query);
        return query.Count;
    }

    public int OverlapSphere(Vector3 center, float radius, Span<Collider> results, ColliderFilter filter)
    {
        UpdateChangedColliders();
        var query = new OverlapQuery(Colliders, center, radius, results, filter);
        // The tree is searched with the cube around the sphere, so it also finds colliders near
        // the corners; the query then tests the real distance.
        tree.FindOverlaps(new Bounds(center, new Vector3(radius)), ref query);
        return query.Count;
    }

    /// <summary>
    /// Bounds of a collider for the tree. NaN or infinite bounds would corrupt those of all ancestors, so such a
    /// collider is put at the origin.
    /// </summary>
    private static Bounds GetTreeBounds(Collider collider) =>
        float.IsFinite(Vector3.Dot(collider.WorldBounds.Center, collider.WorldBounds.Extents))
            ? collider.WorldBounds
            : default;
}
