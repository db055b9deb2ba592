namespace Orv;

/// <summary>
/// Asset access for the samples. The functions for an editor return nothing, because this engine has none.
/// </summary>
public static class Define
{
    public const string BuildOutputDir = "./Temp/Bin/Debug";

    /// <summary>True to load assets from bundle files; false to load them separately in an editor.</summary>
    public static bool IsAsync { get; } = true;

    public static bool IsEditor { get; }

    public static FleetEngine.EngineObject? LoadAssetAtPath(string path) => null;

    public static string[] GetAssetPathsFromAssetBundle(string assetBundleName) => [];

    public static string[] GetAssetBundleDependencies(string assetBundleName, bool isRecursive) => [];
}
