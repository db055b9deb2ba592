using System.Text.Json.Serialization;

namespace vorpack;

/// <summary>A bundle, or a raw file that is stored beside the bundles as it is.</summary>
public sealed class ManifestBundle
{
    public int id;

    public string name = "";

    /// <summary>Length of the stored file.</summary>
    public long size;

    /// <summary>MD5 of the bundle, without what stands before it in the file, in lower-case hexadecimal.</summary>
    public string hash = "";

    /// <summary>Indexes of all bundles that its assets need, directly or not.</summary>
    public int[] deps = [];

    public bool isRaw;

    /// <summary>The name of the stored file.</summary>
    [JsonIgnore]
    public string nameWithAppendHash { get; internal set; } = "";

    /// <summary>Where in its file the bundle begins; 0 while that was not looked up.</summary>
    [JsonIgnore]
    public ulong offset { get; internal set; }

    /// <summary>The paths of the assets in it.</summary>
    [JsonIgnore]
    public List<string> assets { get; } = [];

    /// <summary>The name of the stored file. With an ending it loses the bundle's folders.</summary>
    public string GetFileName(string bundleExtension) => bundleExtension.Length == 0
        ? $"{name}_{hash}"
        : $"{Path.GetFileNameWithoutExtension(name)}_{hash}{bundleExtension}";
}
