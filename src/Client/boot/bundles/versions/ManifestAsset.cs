using System.Text.Json.Serialization;

namespace vorpack;

/// <summary>An asset that can be asked for by its path.</summary>
public sealed class ManifestAsset
{
    public int id;

    /// <summary>Index among the manifest's folders.</summary>
    public int dir;

    /// <summary>The file name with its ending.</summary>
    public string name = "";

    /// <summary>Index among the manifest's bundles.</summary>
    public int bundle;

    /// <summary>The project path.</summary>
    [JsonIgnore]
    public string path { get; internal set; } = "";
}
