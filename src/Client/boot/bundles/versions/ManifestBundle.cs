using System.Text.Json.Serialization;

namespace vorpack;

/// <summary>A bundle, or a raw file that is stored without a bundle.</summary>
public sealed class ManifestBundle
{
    public int id;

    public string name = "";

    /// <summary>File size in bytes.</summary>
    public long size;

    /// <summary>MD5 of the bundle without the file header, in lower-case hexadecimal.</summary>
    public string hash = "";

    /// <summary>Indices of all direct and indirect dependencies.</summary>
    public int[] deps = [];

    public bool isRaw;

    /// <summary>Name of the stored file.</summary>
    [JsonIgnore]
    public string nameWithAppendHash { get; internal set; } = "";

    /// <summary>Offset of the bundle in its file. 0 until it is determined.</summary>
    [JsonIgnore]
    public ulong offset { get; internal set; }

    /// <summary>Paths of the assets in the bundle.</summary>
    [JsonIgnore]
    public List<string> assets { get; } = [];

    /// <summary>Name of the stored file. With an extension, the folder part of the bundle name is removed.</summary>
    public string GetFileName(string bundleExtension) => bundleExtension.Length == 0
        ? $"{name}_{hash}"
        : $"{Path.GetFileNameWithoutExtension(name)}_{hash}{bundleExtension}";
}
