namespace FleetEngine;

/// <summary>The endings of assets that are written by hand in this project's own form.</summary>
public static class AssetEndings
{
    /// <summary>Object trees to be copied.</summary>
    public const string Template = ".prefab";

    public const string Scene = ".scene";

    public const string Material = ".mat";

    /// <summary>Plain data of any class.</summary>
    public const string Data = ".asset";

    /// <summary>A clip for <see cref="VideoPlayer"/>, described like other data.</summary>
    public const string Video = ".mp4";
}
