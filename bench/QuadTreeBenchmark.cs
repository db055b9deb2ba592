/*
 * Runs the same overlap queries on a quadtree and on a plain array of 5,000 rectangles, then
 * measures what refilling the tree allocates. The index of a rectangle in the array is also its
 * value in the tree, so both sides can name a rectangle by the same number. The tree must be
 * filled before the queries run.
 */
using QuadTree;

namespace FleetClient.Bench;

/// <summary>Overlap queries among 5,000 small rectangles: quadtree against a linear search.</summary>
public sealed class QuadTreeBenchmark : IBenchmark
{
    private const int Count = 5000;

    private readonly Quad[] quads = new Quad[Count];
    private readonly QuadTree<int> tree = new(8, 8, new Quad(0, 0, 10_000, 10_000));
    private readonly List<int> listMatches = [];
    /// <summary>
    /// Passed by reference, so the tree can replace the list. Keeping it in a field lets later
    /// queries reuse it.
    /// </summary>
    private List<int>? treeMatches = [];

    public void Run(ResultTable table)
    {
        var random = new Random(3);
        for (var index = 0; index < Count; index++)
        {
            // Coordinates stay below 9,900, so with a side of 20 each rectangle lies within the
            // tree's bounds of 10,000.
            var (x, y) = (random.NextSingle() * 9900, random.NextSingle() * 9900);
            quads[index] = new Quad(x, y, x + 20, y + 20);
        }

        FillTree();
        table.MeasureRatio(
            "1,000 areas searched among 5,000 rectangles, against a list", 0.1, () => RunQueries(static (benchmark, index) =>
        {
            var quad = benchmark.quads[index];
            // The tree takes a corner and a size, the list two corners. For a rectangle at 500,
            // both search from 400 to 620. At 30 the area starts at -70, outside the tree's
            // bounds.
            benchmark.tree.SearchArea(quad.MinX - 100, quad.MinY - 100, 220, 220, ref benchmark.treeMatches);
        }), () => RunQueries(static (benchmark, index) =>
        {
            var quad = benchmark.quads[index];
            benchmark.SearchList(new Quad(quad.MinX - 100, quad.MinY - 100, quad.MinX + 120, quad.MinY + 120), -1);
        }));
        table.MeasureRatio("1,000 collisions found among 5,000 rectangles, against a list", 0.1,
            () => RunQueries(static (benchmark, index) => benchmark.tree.FindCollisions(index, ref benchmark.treeMatches)),
            () => RunQueries(static (benchmark, index) => benchmark.SearchList(benchmark.quads[index], index)));

        // Rectangles land in different nodes each time, so the nodes' lists grow for a while before they stop allocating.
        table.MeasureAllocation("a tree of 5,000 rectangles emptied and filled", FillTree, warmUpCount: 2000);
    }

    /// <summary>
    /// Queries use the first 1,000 rectangles. The benchmark is passed as an argument because
    /// static lambdas cannot capture it.
    /// </summary>
    private void RunQueries(Action<QuadTreeBenchmark, int> query)
    {
        for (var index = 0; index < 1000; index++)
        {
            query(this, index);
        }
    }

    private void FillTree()
    {
        tree.Clear();
        for (var index = 0; index < Count; index++)
        {
            tree.Insert(index, quads[index]);
        }
    }

    /// <summary>
    /// Collects the matches in a reused list. A collision query excludes the rectangle itself,
    /// while -1 matches no index and excludes nothing.
    /// </summary>
    private void SearchList(in Quad area, int excludedIndex)
    {
        listMatches.Clear();
        for (var index = 0; index < quads.Length; index++)
        {
            if (index != excludedIndex && quads[index].Intersects(area))
            {
                listMatches.Add(index);
            }
        }
    }
}
