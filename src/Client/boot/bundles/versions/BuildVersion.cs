namespace vorpack;

/// <summary>Manifest file of one content group.</summary>
public sealed class BuildVersion
{
    /// <summary>Name of the content group, which is also that of its manifest.</summary>
    public string name = "";

    public string file = "";

    /// <summary>Size in bytes.</summary>
    public long size;

    /// <summary>MD5 of the file in lower-case hexadecimal.</summary>
    public string hash = "";
}
