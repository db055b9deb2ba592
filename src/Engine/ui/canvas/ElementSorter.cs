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
    private const int MaxCellsPerElement = 48;

    private readonly List<int> sortedIndices = [];
    private readonly List<ulong> sortKeys = [];
    private readonly Dictionary<(Material?, Texture?, Mask), int> batchIds = [];
    private readonly int[] cellHeads = new int[Cells * Cells];
    private readonly List<(int Element, int Next)> cellEntries = [];

    /// <summary>Elements that aren't in the grid because they are large or have moved.</summary>
    private readonly List<int> outsideGrid = [];
    private readonly List<int> candidates = [];
    private Rect gridArea;

    /// <summary>Number of elements that may have moved since the last sort.</summary>
    public int MovedCount { get; private set; }

    /// <summary>Returns the indices of the visible elements in draw order.</summary>
    public ReadOnlySpan<int> SortElements(Span<CanvasElement> elements)
    {
        batchIds.Clear();
        foreach (ref var element in elements)
        {
            element.Slot.BatchId = GetBatchId(element);
            element.Slot.HasMoved = false;
        }

        AssignDepths(elements);
        sortKeys.Clear();
        for (var i = 0; i < elements.Length; i++)
        {
            if (elements[i].IsVisible)
            {
                sortKeys.Add(GetSortKey(elements, i));
            }
        }

        sortKeys.Sort();
        sortedIndices.Clear();
        foreach (var key in sortKeys)
        {
            sortedIndices.Add((int)(key & 0xFFFFFF));
        }

        return CollectionsMarshal.AsSpan(sortedIndices);
    }

    /// <summary>Returns true if an element can keep its position in the draw order after it moved.</summary>
    public bool CanKeepOrder(Span<CanvasElement> elements, int movedIndex)
    {
        if (batchIds.Count < 2 || !elements[movedIndex].IsVisible)
        {
            return true;
        }

        if (!elements[movedIndex].Slot.HasMoved)
        {
            elements[movedIndex].Slot.HasMoved = true;
            outsideGrid.Add(movedIndex);
            MovedCount++;
        }

        FindCandidates(elements[movedIndex].Bounds, elements.Length);
        var key = GetSortKey(elements, movedIndex);
        foreach (var other in CollectionsMarshal.AsSpan(candidates))
        {
            if (elements[other].IsVisible && elements[other].Bounds.Overlaps(elements[movedIndex].Bounds)
                && other < movedIndex != GetSortKey(elements, other) < key)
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

    private void AssignDepths(Span<CanvasElement> elements)
    {
        ClearGrid(elements);
        var (minDepth, maxDepth) = (0, 0);
        for (var i = 0; i < elements.Length; i++)
        {
            ref var element = ref elements[i];
            if (!element.IsVisible)
            {
                continue;
            }

            if (element.IsUnbatched)
            {
                element.Slot.Depth = maxDepth + 1;
                minDepth = maxDepth = maxDepth + 2;
                continue;
            }

            element.Slot.Depth = batchIds.Count < 2 ? minDepth : FindDepth(elements, i, minDepth);
            maxDepth = Math.Max(maxDepth, element.Slot.Depth);
        }
    }

    private void ClearGrid(Span<CanvasElement> elements)
    {
        Array.Fill(cellHeads, -1);
        cellEntries.Clear();
        outsideGrid.Clear();
        MovedCount = 0;
        gridArea = default;
        foreach (ref readonly var element in elements)
        {
            gridArea = element.IsVisible ? gridArea.Union(element.Bounds) : gridArea;
        }
    }

    /// <summary>
    /// Finds the lowest layer in which an element is in front of all earlier ones, and adds the element to the grid.
    /// </summary>
    private int FindDepth(Span<CanvasElement> elements, int index, int minDepth)
    {
        ref readonly var element = ref elements[index];
        var depth = minDepth;
        var isLarge = FindCandidates(element.Bounds, index);
        foreach (var other in CollectionsMarshal.AsSpan(candidates))
        {
            ref readonly var lowerElement = ref elements[other];
            if (lowerElement.IsVisible && lowerElement.Bounds.Overlaps(element.Bounds))
            {
                depth = Math.Max(depth, lowerElement.Slot.Depth + (lowerElement.Slot.BatchId == element.Slot.BatchId ? 0 : 1));
            }
        }

        if (isLarge)
        {
            outsideGrid.Add(index);
            return depth;
        }

        var (left, bottom, right, top) = GetCellRange(element.Bounds);
        for (var y = bottom; y <= top; y++)
        {
            for (var x = left; x <= right; x++)
            {
                cellEntries.Add((index, cellHeads[y * Cells + x]));
                cellHeads[y * Cells + x] = cellEntries.Count - 1;
            }
        }

        return depth;
    }

    /// <summary>Finds elements that may overlap an area. May contain duplicates.</summary>
    /// <returns>True if the area covers so many cells that all earlier elements are returned.</returns>
    private bool FindCandidates(Rect bounds, int count)
    {
        candidates.Clear();
        var (left, bottom, right, top) = GetCellRange(bounds);
        if ((right - left + 1) * (top - bottom + 1) > MaxCellsPerElement)
        {
            for (var i = 0; i < count; i++)
            {
                candidates.Add(i);
            }

            return true;
        }

        candidates.AddRange(outsideGrid);
        for (var y = bottom; y <= top; y++)
        {
            for (var x = left; x <= right; x++)
            {
                for (var entry = cellHeads[y * Cells + x]; entry >= 0; entry = cellEntries[entry].Next)
                {
                    candidates.Add(cellEntries[entry].Element);
                }
            }
        }

        return false;
    }

    private (int Left, int Bottom, int Right, int Top) GetCellRange(Rect bounds) => (
        GetCellIndex((bounds.X - gridArea.X) / MathF.Max(gridArea.Width, 1f)),
        GetCellIndex((bounds.Y - gridArea.Y) / MathF.Max(gridArea.Height, 1f)),
        GetCellIndex((bounds.Max.X - gridArea.X) / MathF.Max(gridArea.Width, 1f)),
        GetCellIndex((bounds.Max.Y - gridArea.Y) / MathF.Max(gridArea.Height, 1f)));

    private static int GetCellIndex(float fraction) => Math.Clamp((int)(fraction * Cells), 0, Cells - 1);
}
