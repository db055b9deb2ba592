using System.Diagnostics.CodeAnalysis;

namespace QuadTree;

/// <summary>
/// Values with their rectangles, and quick answers to what lies in an area, at a point, or in each other's way. Nothing can
/// be taken out alone: who moves things empties the tree and fills it anew, which makes no garbage. A value that is put in
/// twice keeps its first rectangle and may be found twice. For one thread: trees of one class of values share their nodes.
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

    /// <param name="splitCount">A branch with so many values hands what comes later on to its quarters.</param>
    /// <param name="depthLimit">Branches so far below the root keep everything.</param>
    public QuadTree(int splitCount, int depthLimit, Quad region)
    {
        (this.splitCount, this.depthLimit) = (splitCount, depthLimit);
        root = Branch.Take(this, null, 0, region);
    }

    public QuadTree(int splitCount, int depthLimit, float x, float y, float width, float height)
        : this(splitCount, depthLimit, new Quad(x, y, x + width, y + height))
    {
    }

    /// <summary>Forgets the nodes that wait to be used again.</summary>
    public static void ClearPools() => (branchPool, leafPool) = (new(), new());

    public void Insert(T value, Quad quad)
    {
        if (!leafLookup.TryGetValue(value, out var leaf))
        {
            leaf = leafPool.TryPop(out var idle) ? idle : new Leaf();
            (leaf.Value, leaf.Quad) = (value, quad);
            leafLookup.Add(value, leaf);
        }

        root.Insert(leaf);
    }

    public void Insert(T value, float x, float y, float width, float height) =>
        Insert(value, new Quad(x, y, x + width, y + height));

    /// <summary>Replaces what the list holds by the values whose rectangles the given one intersects.</summary>
    public bool SearchArea(Quad quad, [NotNull] ref List<T>? values)
    {
        Empty(ref values);
        root.SearchArea(quad, values);
        return values.Count > 0;
    }

    public bool SearchArea(float x, float y, float width, float height, [NotNull] ref List<T>? values) =>
        SearchArea(new Quad(x, y, x + width, y + height), ref values);

    /// <summary>Replaces what the list holds by the values whose rectangles hold the point.</summary>
    public bool SearchPoint(float x, float y, [NotNull] ref List<T>? values)
    {
        Empty(ref values);
        root.SearchPoint(x, y, values);
        return values.Count > 0;
    }

    /// <summary>Replaces what the list holds by the other values whose rectangles intersect that of the value.</summary>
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
