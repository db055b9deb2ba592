/*
 * Tests a quadtree of rectangles first with small, hand-placed layouts and then against a plain
 * search through random ones. Searches fill a list passed by reference and return whether they
 * found anything.
 */
using QuadTree;

namespace FleetClient.Tests.Samples;

/// <summary>Quadtree queries by area, by point and by collision.</summary>
public sealed class QuadTreeTests
{
    private List<string>? foundValues;

    [Fact]
    public void QuadTreeFindsValuesInAllBranches()
    {
        var tree = new QuadTree<string>(2, 1, new Quad(0, 0, 100, 100));
        // The list is still null here. Even a search without results creates it, and later
        // searches replace its contents instead of adding to them.
        Assert.False(tree.SearchArea(0, 0, 100, 100, ref foundValues));
        Assert.Empty(foundValues);
        tree.Insert("a", new Quad(10, 10, 20, 20));
        tree.Insert("b", 60, 60, 10, 10);
        Assert.Equal(1, tree.CountBranches());
        tree.Insert("c", new Quad(10, 60, 20, 70));
        // This rectangle crosses the centre at 50, so it fits into no quarter, while "e" lies
        // wholly in one. They overlap from 40 to 45 and from 55 to 60, and the collision must be
        // found from either side.
        tree.Insert("d", new Quad(40, 40, 60, 60));
        tree.Insert("e", new Quad(30, 55, 45, 80));
        Assert.Equal(2, tree.CountBranches());

        Assert.True(tree.FindCollisions("d", ref foundValues));
        Assert.Equal(["e"], foundValues);
        Assert.True(tree.FindCollisions("e", ref foundValues));
        Assert.Equal(["d"], foundValues);
        Assert.False(tree.FindCollisions("c", ref foundValues));
        Assert.False(tree.FindCollisions("unknown", ref foundValues));

        // A value that fills a quarter moves into its branch. Rectangles that only touch don't overlap.
        tree.Insert("quarter", new Quad(50, 0, 100, 50));
        Assert.Equal(3, tree.CountBranches());
        // The point lies on the left edge of "a", and the area below shares just the corner (20,
        // 20) with it. Neither counts.
        Assert.False(tree.SearchPoint(10, 15, ref foundValues));
        Assert.False(tree.SearchArea(new Quad(20, 20, 30, 30), ref foundValues));
    }

    [Fact]
    public void ClearedQuadTreeKeepsNoDuplicateValues()
    {
        var tree = new QuadTree<string>(1, 1, new Quad(0, 0, 100, 100));
        tree.Insert("a", new Quad(1, 1, 2, 2));
        // Inserts the same value twice with different rectangles, so that Clear has to forget both
        // before "b" takes the first position.
        tree.Insert("a", new Quad(5, 5, 6, 6));
        tree.Clear();
        tree.Insert("b", new Quad(1, 1, 2, 2));
        tree.Insert("c", new Quad(90, 90, 95, 95));
        Assert.True(tree.SearchPoint(1.5f, 1.5f, ref foundValues));
        Assert.Equal(["b"], foundValues);
    }

    [Fact]
    public void QuadTreeMatchesALinearSearch()
    {
        // The fixed seed makes a failure repeatable.
        var random = new Random(7);
        var tree = new QuadTree<int>(4, 6, new Quad(0, 0, 1000, 1000));
        List<int>? values = null;
        // The same tree serves all four rounds, so anything that Clear left behind would appear as
        // a wrong result.
        for (var round = 0; round < 4; round++)
        {
            // Integers make many edges touch. Some rectangles lie outside the tree.
            var quads = Enumerable.Range(0, 500).Select(_ => RandomQuad()).ToArray();
            tree.Clear();
            for (var value = 0; value < quads.Length; value++)
            {
                tree.Insert(value, quads[value]);
            }

            for (var index = 0; index < 500; index++)
            {
                var area = RandomQuad();
                tree.SearchArea(area, ref values);
                AssertValues(value => quads[value].Intersects(area));
                tree.SearchPoint(area.MinX, area.MinY, ref values);
                AssertValues(value => quads[value].Contains(area.MinX, area.MinY));
                tree.FindCollisions(index, ref values);
                // A value doesn't collide with itself, so its own index is excluded.
                AssertValues(value => value != index && quads[value].Intersects(quads[index]));
            }

            void AssertValues(Func<int, bool> isExpected) =>
                Assert.Equal(Enumerable.Range(0, quads.Length).Where(isExpected), values!.Order());
        }

        Quad RandomQuad()
        {
            var (x, y) = (random.Next(-50, 1000), random.Next(-50, 1000));
            // Width and height may be 0, and the sides may reach below 0 or beyond 1000.
            return new Quad(x, y, x + random.Next(100), y + random.Next(100));
        }
    }
}
