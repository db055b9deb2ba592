using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Elements of a canvas in hierarchy order. Partial updates must find the same elements again, otherwise a full update is
/// needed.
/// </summary>
internal sealed class ElementList
{
    private readonly List<CanvasElement> elements = [];

    public Span<CanvasElement> All => CollectionsMarshal.AsSpan(elements);

    /// <summary>Index of the next element.</summary>
    public int Next { get; set; }

    /// <summary>Indices of elements whose vertices must be written again.</summary>
    public List<int> Changed { get; } = [];

    /// <summary>True if elements were added or removed or look different, so that all must be sorted again.</summary>
    public bool IsRearranged { get; set; }

    public void Clear() => elements.Clear();

    public void Add(in CanvasElement found)
    {
        if (Next == elements.Count)
        {
            elements.Add(found);
            IsRearranged = true;
        }

        ref var known = ref All[Next];
        var slot = known.IsSame(found) ? known.Slot : default;
        IsRearranged |= !known.IsSame(found);
        slot.IsWritten &= known.HasSameVertices(found);
        if (!slot.IsWritten)
        {
            Changed.Add(Next);
        }

        known = found;
        known.Slot = slot;
        Next++;
    }

    /// <summary>Ends a full update and removes the elements that weren't found again.</summary>
    public void End()
    {
        IsRearranged |= Next < elements.Count;
        elements.RemoveRange(Next, elements.Count - Next);
    }
}
