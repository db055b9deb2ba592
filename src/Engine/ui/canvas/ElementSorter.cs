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
    private const int ManyCells = 48;

    private readonly List<int> order = [];
    private readonly List<ulong> keys = [];
    private readonly Dictionary<(Material?, Texture?, Mask), int> looks = [];
    private readonly int[] heads = new int[Cells * Cells];
    private readonly List<(int Element, int Next)> entries = [];

    /// <summary>Elements that aren't in the grid because they are large or have moved.</summary>
    private readonly List<int> anywhere = [];
    private readonly List<int> near = [];
    private Rect area;

    /// <summary>Number of elements that may have moved since the last sort.</summary>
    public int MovedCount { get; private set; }

    /// <summary>Returns the indices of the visible elements in draw order.</summary>
    public ReadOnlySpan<int> Sort(Span<CanvasElement> elements)
    {
        looks.Clear();
        foreach (ref var element in elements)
        {
            element.Place.Look = LookOf(element);
            element.Place.HasMoved = false;
        }

        FindDepths(elements);
        keys.Clear();
        for (var i = 0; i < elements.Length; i++)
        {
            if (elements[i].IsVisible)
            {
                keys.Add(KeyOf(elements, i));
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
        if (looks.Count < 2 || !elements[moved].IsVisible)
        {
            return true;
        }

        if (!elements[moved].Place.HasMoved)
        {
            elements[moved].Place.HasMoved = true;
            anywhere.Add(moved);
            MovedCount++;
        }

        FindNear(elements[moved].Bounds, elements.Length);
        var key = KeyOf(elements, moved);
        foreach (var other in CollectionsMarshal.AsSpan(near))
        {
            if (elements[other].IsVisible && elements[other].Bounds.Overlaps(elements[moved].Bounds)
                && other < moved != KeyOf(elements, other) < key)
            {
                return false;
            }
        }

        return true;
    }

    private static ulong KeyOf(Span<CanvasElement> elements, int index)
    {
        ref readonly var place = ref elements[index].Place;
        return (ulong)place.Depth << 44 | (ulong)place.Look << 24 | (uint)index;
    }

    private int LookOf(in CanvasElement element)
    {
        if (element.Inner is not null)
        {
            return 0;
        }

        var look = (element.Material, element.Texture, element.Mask);
        if (!looks.TryGetValue(look, out var number))
        {
            looks[look] = number = looks.Count;
        }

        return number;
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
                element.Place.Depth = deepest + 1;
                floor = deepest = deepest + 2;
                continue;
            }

            element.Place.Depth = looks.Count < 2 ? floor : DepthAbove(elements, i, floor);
            deepest = Math.Max(deepest, element.Place.Depth);
        }
    }

    private void PrepareCells(Span<CanvasElement> elements)
    {
        Array.Fill(heads, -1);
        entries.Clear();
        anywhere.Clear();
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
                depth = Math.Max(depth, below.Place.Depth + (below.Place.Look == element.Place.Look ? 0 : 1));
            }
        }

        if (isLarge)
        {
            anywhere.Add(index);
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
        if ((right - left + 1) * (top - bottom + 1) > ManyCells)
        {
            for (var i = 0; i < count; i++)
            {
                near.Add(i);
            }

            return true;
        }

        near.AddRange(anywhere);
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

    private static int Cell(float share) => Math.Clamp((int)(share * Cells), 0, Cells - 1);
}
