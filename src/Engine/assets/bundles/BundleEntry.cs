namespace FleetEngine;

/// <summary>Position and size of a file in a bundle.</summary>
/// <param name="Path">Project path, such as "Assets/Res/Data/Config/TextCategory.bytes".</param>
/// <param name="Offset">Bytes from the start of the bundle.</param>
/// <param name="StoredLength">Size in the bundle in bytes; differs from the length if the file is compressed.</param>
/// <param name="Checksum">Checksum of the stored (compressed) bytes.</param>
internal sealed record BundleEntry(string Path, long Offset, int StoredLength, int Length, uint Checksum)
{
    public bool IsCompressed => StoredLength != Length;
}
