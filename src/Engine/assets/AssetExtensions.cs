namespace FleetEngine;

/// <summary>File extensions of assets in this engine's own text formats.</summary>
public static class AssetExtensions
{
    /// <summary>Template: an object tree to instantiate copies of.</summary>
    public const string Template = ".prefab";

    public const string Scene = ".scene";

    public const string Material = ".mat";

    /// <summary>Data of any class derived from <see cref="Asset"/>.</summary>
    public const string Data = ".asset";

    /// <summary>Video clip for <see cref="VideoPlayer"/>, in the same format as <see cref="Data"/>.</summary>
    public const string Video = ".mp4";
}
