namespace FleetEngine;

/// <summary>Where a file stands in a bundle.</summary>
/// <param name="Path">The project path, such as "Assets/Res/Data/Config/TextCategory.bytes".</param>
/// <param name="Offset">From the start of the bundle.</param>
/// <param name="StoredLength">In the bundle; less than the length for a compressed file.</param>
/// <param name="Checksum">Of the bytes as they are stored.</param>
internal sealed record BundleEntry(string Path, long Offset, int StoredLength, int Length, uint Checksum)
{
    public bool IsCompressed => StoredLength != Length;
}
