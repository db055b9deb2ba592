using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Sorts the elements of a canvas to minimise draw calls, without changing which overlapping element is in front. Each
/// element is one layer above the highest element that it overlaps, unless both look the same. A grid speeds up the search
/// for overlaps.
/// </summary>
internal sealed class ElementSorter
{
    private const int Cells = 32;

    /// <summary>
    /// Maximum number of grid cells per element. Elements that cover more are compared with all others.
    /// </summary>
    private const int MaxCells = 48;

    private readonly List<int> order = [];
    private readonly List<ulong> keys = [];
    private readonly Dictionary<(Material?, Texture?, Mask), int> batchIds = [];
    private readonly int[] heads = new int[Cells * Cells];
    private readonly List<(int Element, int Next)> entries = [];

    /// <summary>Elements that aren't in the grid because they are large or have moved.</summary>
    private readonly List<int> outsideGrid = [];
    private readonly List<int> near = [];
    private Rect area;

    /// <summary>Number of elements that may have moved since the last sort.</summary>
    public int MovedCount { get; private set; }

    /// <summary>Returns the indices of the visible elements in draw order.</summary>
    public ReadOnlySpan<int> Sort(Span<CanvasElement> elements)
    {
        batchIds.Clear();
        foreach (ref var element in elements)
        {
            element.Slot.BatchId = GetBatchId(element);
            element.Slot.HasMoved = false;
        }

        FindDepths(elements);
        keys.Clear();
        for (var i = 0; i < elements.Length; i++)
        {
            if (elements[i].IsVisible)
            {
                keys.Add(GetSortKey(elements, i));
            }
        }

        keys.Sort();
        order.Clear();
        foreach (var key in keys)
        {
            order.Add((int)(key & 0xFFFFFF));
        }

        return CollectionsMarshal.AsSpan(order);
    }

    /// <summary>Returns true if an element can keep its position in the draw order after it moved.</summary>
    public bool StaysInOrder(Span<CanvasElement> elements, int moved)
    {
        if (batchIds.Count < 2 || !elements[moved].IsVisible)
        {
            return true;
        }

        if (!elements[moved].Slot.HasMoved)
        {
            elements[moved].Slot.HasMoved = true;
            outsideGrid.Add(moved);
            MovedCount++;
        }

        FindNear(elements[moved].Bounds, elements.Length);
        var key = GetSortKey(elements, moved);
        foreach (var other in CollectionsMarshal.AsSpan(near))
        {
            if (elements[other].IsVisible && elements[other].Bounds.Overlaps(elements[moved].Bounds)
                && other < moved != GetSortKey(elements, other) < key)
            {
                return false;
            }
        }

        return true;
    }

    private static ulong GetSortKey(Span<CanvasElement> elements, int index)
    {
        ref readonly var slot = ref elements[index].Slot;
        return (ulong)slot.Depth << 44 | (ulong)slot.BatchId << 24 | (uint)index;
    }

    private int GetBatchId(in CanvasElement element)
    {
        if (element.Inner is not null)
        {
            return 0;
        }

        var key = (element.Material, element.Texture, element.Mask);
        if (!batchIds.TryGetValue(key, out var id))
        {
            batchIds[key] = id = batchIds.Count;
        }

        return id;
    }

    private void FindDepths(Span<CanvasElement> elements)
    {
        PrepareCells(elements);
        var (floor, deepest) = (0, 0);
        for (var i = 0; i < elements.Length; i++)
        {
            ref var element = ref elements[i];
            if (!element.IsVisible)
            {
                continue;
            }

            if (element.StandsAlone)
            {
                element.Slot.Depth = deepest + 1;
                floor = deepest = deepest + 2;
                continue;
            }

            element.Slot.Depth = batchIds.Count < 2 ? floor : DepthAbove(elements, i, floor);
            deepest = Math.Max(deepest, element.Slot.Depth);
        }
    }

    private void PrepareCells(Span<CanvasElement> elements)
    {
        Array.Fill(heads, -1);
        entries.Clear();
        outsideGrid.Clear();
        MovedCount = 0;
        area = default;
        foreach (ref readonly var element in elements)
        {
            area = element.IsVisible ? area.Including(element.Bounds) : area;
        }
    }

    /// <summary>
    /// Finds the lowest layer in which an element is in front of all earlier ones, and adds the element to the grid.
    /// </summary>
    private int DepthAbove(Span<CanvasElement> elements, int index, int floor)
    {
        ref readonly var element = ref elements[index];
        var depth = floor;
        var isLarge = FindNear(element.Bounds, index);
        foreach (var other in CollectionsMarshal.AsSpan(near))
        {
            ref readonly var below = ref elements[other];
            if (below.IsVisible && below.Bounds.Overlaps(element.Bounds))
            {
                depth = Math.Max(depth, below.Slot.Depth + (below.Slot.BatchId == element.Slot.BatchId ? 0 : 1));
            }
        }

        if (isLarge)
        {
            outsideGrid.Add(index);
            return depth;
        }

        var (left, bottom, right, top) = CellsOf(element.Bounds);
        for (var y = bottom; y <= top; y++)
        {
            for (var x = left; x <= right; x++)
            {
                entries.Add((index, heads[y * Cells + x]));
                heads[y * Cells + x] = entries.Count - 1;
            }
        }

        return depth;
    }

    /// <summary>Finds elements that may overlap an area. May contain duplicates.</summary>
    /// <returns>True if the area covers so many cells that all earlier elements are returned.</returns>
    private bool FindNear(Rect bounds, int count)
    {
        near.Clear();
        var (left, bottom, right, top) = CellsOf(bounds);
        if ((right - left + 1) * (top - bottom + 1) > MaxCells)
        {
            for (var i = 0; i < count; i++)
            {
                near.Add(i);
            }

            return true;
        }

        near.AddRange(outsideGrid);
        for (var y = bottom; y <= top; y++)
        {
            for (var x = left; x <= right; x++)
            {
                for (var entry = heads[y * Cells + x]; entry >= 0; entry = entries[entry].Next)
                {
                    near.Add(entries[entry].Element);
                }
            }
        }

        return false;
    }

    private (int Left, int Bottom, int Right, int Top) CellsOf(Rect bounds) => (
        Cell((bounds.X - area.X) / MathF.Max(area.Width, 1f)),
        Cell((bounds.Y - area.Y) / MathF.Max(area.Height, 1f)),
        Cell((bounds.Max.X - area.X) / MathF.Max(area.Width, 1f)),
        Cell((bounds.Max.Y - area.Y) / MathF.Max(area.Height, 1f)));

    private static int Cell(float fraction) => Math.Clamp((int)(fraction * Cells), 0, Cells - 1);
}
