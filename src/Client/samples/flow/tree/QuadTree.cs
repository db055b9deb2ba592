using System.Diagnostics.CodeAnalysis;

namespace QuadTree;

/// <summary>
/// Quadtree: finds values by area, by point, or by overlap with another value. Single values can't be removed: clear and
/// refill the tree, which allocates no memory. A value that is inserted twice keeps its first rectangle and may be found
/// twice. Not thread-safe, even across trees with the same value type, because they share their pools.
/// </summary>
public sealed partial class QuadTree<T>
    where T : notnull
{
    private static Stack<Branch> branchPool = new();
    private static Stack<Leaf> leafPool = new();

    private readonly Branch root;
    private readonly int splitCount;
    private readonly int depthLimit;
    private readonly Dictionary<T, Leaf> leafLookup = [];

    /// <param name="splitCount">Number of values after which a node is split.</param>
    /// <param name="depthLimit">Maximum depth; deeper nodes are never split.</param>
    public QuadTree(int splitCount, int depthLimit, Quad region)
    {
        (this.splitCount, this.depthLimit) = (splitCount, depthLimit);
        root = Branch.Create(this, null, 0, region);
    }

    public QuadTree(int splitCount, int depthLimit, float x, float y, float width, float height)
        : this(splitCount, depthLimit, new Quad(x, y, x + width, y + height))
    {
    }

    /// <summary>Releases all pooled nodes.</summary>
    public static void ClearPools() => (branchPool, leafPool) = (new(), new());

    public void Insert(T value, Quad quad)
    {
        if (!leafLookup.TryGetValue(value, out var leaf))
        {
            leaf = leafPool.TryPop(out var pooled) ? pooled : new Leaf();
            (leaf.Value, leaf.Quad) = (value, quad);
            leafLookup.Add(value, leaf);
        }

        root.Insert(leaf);
    }

    public void Insert(T value, float x, float y, float width, float height) =>
        Insert(value, new Quad(x, y, x + width, y + height));

    /// <summary>Replaces the list's content by the values that overlap an area.</summary>
    public bool SearchArea(Quad quad, [NotNull] ref List<T>? values)
    {
        Empty(ref values);
        root.SearchArea(quad, values);
        return values.Count > 0;
    }

    public bool SearchArea(float x, float y, float width, float height, [NotNull] ref List<T>? values) =>
        SearchArea(new Quad(x, y, x + width, y + height), ref values);

    /// <summary>Replaces the list's content by the values whose rectangle contains a point.</summary>
    public bool SearchPoint(float x, float y, [NotNull] ref List<T>? values)
    {
        Empty(ref values);
        root.SearchPoint(x, y, values);
        return values.Count > 0;
    }

    /// <summary>Replaces the list's content by all other values that overlap a value.</summary>
    public bool FindCollisions(T value, [NotNull] ref List<T>? values)
    {
        Empty(ref values, leafLookup.Count);
        if (leafLookup.TryGetValue(value, out var leaf))
        {
            leaf.Branch!.FindCollisions(leaf, values);
        }

        return values.Count > 0;
    }

    public int CountBranches() => root.Count();

    public void Clear()
    {
        root.Clear();
        root.Tree = this;
        leafLookup.Clear();
    }

    private static void Empty([NotNull] ref List<T>? values, int capacity = 0)
    {
        values ??= new List<T>(capacity);
        values.Clear();
    }
}
