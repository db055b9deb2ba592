using FleetEngine;

namespace vorpack;

public static class AssetExtension
{
    /// <summary>The content of a file that was loaded as it is; none for other assets.</summary>
    public static byte[]? GetBytes(this Asset handle) => (handle.asset as TextAsset)?.Bytes;
}
