using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Orders the graphics of a canvas so that equal looks come together, without changing what is in front of what. Each
/// element lies one layer above the deepest different one that it overlaps. A grid of cells finds its neighbours.
/// </summary>
internal sealed class ElementSorter
{
    private const int Cells = 32;

    /// <summary>What covers more cells is kept in a list of its own.</summary>
    private const int ManyCells = 48;

    private readonly List<CanvasElement> elements = [];
    private readonly List<int> order = [];
    private readonly List<ulong> keys = [];
    private readonly Dictionary<(Material, Texture, Mask), int> looks = [];
    private readonly int[] heads = new int[Cells * Cells];
    private readonly List<(int Element, int Next)> entries = [];
    private readonly List<int> large = [];
    private Rect area;

    public void Add(in CanvasElement element) => elements.Add(element);

    public void Clear() => elements.Clear();

    public ReadOnlySpan<CanvasElement> Elements => CollectionsMarshal.AsSpan(elements);

    /// <summary>The numbers of the elements in the order in which they are to be drawn.</summary>
    public ReadOnlySpan<int> Sort()
    {
        var all = CollectionsMarshal.AsSpan(elements);
        order.Clear();
        looks.Clear();
        for (var i = 0; i < all.Length; i++)
        {
            all[i].Look = LookOf(all[i]);
        }

        keys.Clear();
        if (looks.Count > 1)
        {
            FindDepths(all);
        }

        for (var i = 0; i < all.Length; i++)
        {
            keys.Add((ulong)all[i].Depth << 44 | (ulong)all[i].Look << 24 | (uint)i);
        }

        keys.Sort();
        foreach (var key in keys)
        {
            order.Add((int)(key & 0xFFFFFF));
        }

        return CollectionsMarshal.AsSpan(order);
    }

    private int LookOf(in CanvasElement element)
    {
        var look = (element.Material, element.Graphic.Texture, element.Mask);
        if (!looks.TryGetValue(look, out var number))
        {
            looks[look] = number = looks.Count;
        }

        return number;
    }

    private void FindDepths(Span<CanvasElement> all)
    {
        area = all[0].Bounds;
        foreach (ref readonly var element in all)
        {
            area = Rect.FromCorners(
                System.Numerics.Vector2.Min(area.Min, element.Bounds.Min),
                System.Numerics.Vector2.Max(area.Max, element.Bounds.Max));
        }

        Array.Fill(heads, -1);
        entries.Clear();
        large.Clear();
        for (var i = 0; i < all.Length; i++)
        {
            var (left, bottom, right, top) = CellsOf(all[i].Bounds);
            var isLarge = (right - left + 1) * (top - bottom + 1) > ManyCells;
            all[i].Depth = isLarge ? DepthAmongAll(all, i) : DepthAmongNeighbours(all, i, left, bottom, right, top);
            if (isLarge)
            {
                large.Add(i);
                continue;
            }

            for (var y = bottom; y <= top; y++)
            {
                for (var x = left; x <= right; x++)
                {
                    entries.Add((i, heads[y * Cells + x]));
                    heads[y * Cells + x] = entries.Count - 1;
                }
            }
        }
    }

    private static int DepthAmongAll(Span<CanvasElement> all, int index)
    {
        var depth = 0;
        for (var other = 0; other < index; other++)
        {
            depth = Math.Max(depth, DepthAbove(all, index, other));
        }

        return depth;
    }

    private int DepthAmongNeighbours(Span<CanvasElement> all, int index, int left, int bottom, int right, int top)
    {
        var depth = 0;
        foreach (var other in large)
        {
            depth = Math.Max(depth, DepthAbove(all, index, other));
        }

        for (var y = bottom; y <= top; y++)
        {
            for (var x = left; x <= right; x++)
            {
                for (var entry = heads[y * Cells + x]; entry >= 0; entry = entries[entry].Next)
                {
                    depth = Math.Max(depth, DepthAbove(all, index, entries[entry].Element));
                }
            }
        }

        return depth;
    }

    /// <summary>The least depth that keeps an element in front of an earlier one.</summary>
    private static int DepthAbove(Span<CanvasElement> all, int index, int other) =>
        !all[index].Bounds.Overlaps(all[other].Bounds) ? 0
        : all[index].Look == all[other].Look ? all[other].Depth
        : all[other].Depth + 1;

    private (int Left, int Bottom, int Right, int Top) CellsOf(Rect bounds) => (
        Cell((bounds.X - area.X) / MathF.Max(area.Width, 1f)),
        Cell((bounds.Y - area.Y) / MathF.Max(area.Height, 1f)),
        Cell((bounds.Max.X - area.X) / MathF.Max(area.Width, 1f)),
        Cell((bounds.Max.Y - area.Y) / MathF.Max(area.Height, 1f)));

    private static int Cell(float share) => Math.Clamp((int)(share * Cells), 0, Cells - 1);
}
