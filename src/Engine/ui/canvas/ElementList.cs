using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// What a canvas shows, in the order of its tree. A walk over a part of the tree comes upon the same elements again; as
/// long as it does, the others stay as they are.
/// </summary>
internal sealed class ElementList
{
    private readonly List<CanvasElement> elements = [];

    public Span<CanvasElement> All => CollectionsMarshal.AsSpan(elements);

    /// <summary>The number of the element that comes next.</summary>
    public int Next { get; set; }

    /// <summary>Those whose corners have to be written.</summary>
    public List<int> Changed { get; } = [];

    /// <summary>Some came, went or look different, so that all have to be put in order again.</summary>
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
        var place = known.IsSame(found) ? known.Place : default;
        IsRearranged |= !known.IsSame(found);
        place.IsWritten &= known.HasSameCorners(found);
        if (!place.IsWritten)
        {
            Changed.Add(Next);
        }

        known = found;
        known.Place = place;
        Next++;
    }

    /// <summary>After a walk over the whole tree: what it has not come upon is gone.</summary>
    public void End()
    {
        IsRearranged |= Next < elements.Count;
        elements.RemoveRange(Next, elements.Count - Next);
    }
}
