namespace Orv;

/// <summary>Sorts the entries of a <see cref="ReferenceCollector"/> by key, for tools.</summary>
public sealed class ReferenceCollectorDataComparer : IComparer<ReferenceCollectorData>
{
    public int Compare(ReferenceCollectorData? x, ReferenceCollectorData? y) => string.CompareOrdinal(x?.key, y?.key);
}
