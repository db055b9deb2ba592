namespace vorpack;

/// <summary>Location of a bundle that is shipped with the application.</summary>
public sealed class AssetLocation
{
    /// <summary>File name of the bundle.</summary>
    public string name = "";

    /// <summary>Position in bytes at which the bundle begins in the package file.</summary>
    public ulong offset;
}
