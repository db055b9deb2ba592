using System.Text.Json.Serialization;

namespace vorpack;

/// <summary>An asset that can be loaded by its path.</summary>
public sealed class ManifestAsset
{
    public int id;

    /// <summary>Index of the folder in <see cref="Manifest.dirs"/>.</summary>
    public int dir;

    public string name = "";

    /// <summary>Index of the bundle in <see cref="Manifest.bundles"/>.</summary>
    public int bundle;

    /// <summary>Full path of the asset in the project, by which it is loaded.</summary>
    [JsonIgnore]
    public string path { get; internal set; } = "";
}
