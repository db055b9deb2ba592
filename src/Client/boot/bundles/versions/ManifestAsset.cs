using System.Text.Json.Serialization;

namespace vorpack;

/// <summary>An asset that can be loaded by its path.</summary>
public sealed class ManifestAsset
{
    public int id;

    /// <summary>Index of the folder in <see cref="Manifest.dirs"/>.</summary>
    public int dir;

    /// <summary>File name with extension.</summary>
    public string name = "";

    /// <summary>Index of the bundle in <see cref="Manifest.bundles"/>.</summary>
    public int bundle;

    /// <summary>Project path.</summary>
    [JsonIgnore]
    public string path { get; internal set; } = "";
}
