namespace Orv;

/// <summary>Orders the pairs of a <see cref="ReferenceCollector"/> by their keys, for tools that list them.</summary>
public sealed class ReferenceCollectorDataComparer : IComparer<ReferenceCollectorData>
{
    public int Compare(ReferenceCollectorData? x, ReferenceCollectorData? y) => string.CompareOrdinal(x?.key, y?.key);
}
