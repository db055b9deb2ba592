using FleetEngine;

namespace vorpack;

public static class AssetExtension
{
    /// <summary>Returns the content of a raw file asset; null for other assets.</summary>
    public static byte[]? GetBytes(this Asset handle) => (handle.asset as TextAsset)?.Bytes;
}
