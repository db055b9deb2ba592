using System.Text.Json.Serialization;

namespace vorpack;

/// <summary>A bundle, or a raw file that is stored without a bundle.</summary>
public sealed class ManifestBundle
{
    public int id;

    public string name = "";

    /// <summary>Size of the stored file in bytes.</summary>
    public long size;

    /// <summary>MD5 of the bundle without the file header, in lower-case hexadecimal.</summary>
    public string hash = "";

    /// <summary>Indices of all bundles that this one needs, directly or indirectly.</summary>
    public int[] deps = [];

    public bool isRaw;

    /// <summary>Name of the stored file, which contains the hash, so that every version has its own file.</summary>
    [JsonIgnore]
    public string nameWithAppendHash { get; internal set; } = "";

    /// <summary>Position in bytes at which the bundle begins in its file. 0 until it is determined.</summary>
    [JsonIgnore]
    public ulong offset { get; internal set; }

    /// <summary>Project paths of the assets that the bundle contains.</summary>
    [JsonIgnore]
    public List<string> assets { get; } = [];

    /// <summary>
    /// Returns the name of the stored file. With an extension, the folder part of the bundle name is removed.
    /// </summary>
    public string GetFileName(string bundleExtension) => bundleExtension.Length == 0
        ? $"{name}_{hash}"
        : $"{Path.GetFileNameWithoutExtension(name)}_{hash}{bundleExtension}";
}
