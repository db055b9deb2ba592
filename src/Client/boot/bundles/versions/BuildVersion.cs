namespace vorpack;

/// <summary>
/// Describes the manifest file of one content group: name, size and hash. A content group is a set of bundles with its own
/// manifest.
/// </summary>
public sealed class BuildVersion
{
    /// <summary>Name of the content group, which is also that of its manifest.</summary>
    public string name = "";

    public string file = "";

    /// <summary>Size of the manifest file in bytes.</summary>
    public long size;

    /// <summary>MD5 of the manifest file in lower-case hexadecimal.</summary>
    public string hash = "";
}
