namespace vorpack;

/// <summary>The manifest file of one content group.</summary>
public sealed class BuildVersion
{
    /// <summary>The group's name, which is the manifest's.</summary>
    public string name = "";

    public string file = "";

    /// <summary>Bytes.</summary>
    public long size;

    /// <summary>MD5 of the file in lower-case hexadecimal.</summary>
    public string hash = "";
}
