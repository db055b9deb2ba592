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
    public List<int> ChangedIndices { get; } = [];

    /// <summary>True if elements were added or removed or look different, so that all must be sorted again.</summary>
    public bool NeedsSorting { get; set; }

    public void Clear() => elements.Clear();

    public void AddElement(in CanvasElement element)
    {
        if (Next == elements.Count)
        {
            elements.Add(element);
            NeedsSorting = true;
        }

        ref var existing = ref All[Next];
        var slot = existing.IsSameGraphic(element) ? existing.Slot : default;
        NeedsSorting |= !existing.IsSameGraphic(element);
        slot.IsWritten &= existing.HasSameVertices(element);
        if (!slot.IsWritten)
        {
            ChangedIndices.Add(Next);
        }

        existing = element;
        existing.Slot = slot;
        Next++;
    }

    /// <summary>Ends a full update and removes the elements that weren't found again.</summary>
    public void EndUpdate()
    {
        NeedsSorting |= Next < elements.Count;
        elements.RemoveRange(Next, elements.Count - Next);
    }
}
