namespace Orv;

/// <summary>
/// How the samples find their bundles. The names of files and of what stands in them are known to an editor only, and
/// here is none.
/// </summary>
public static class Define
{
    public const string BuildOutputDir = "./Temp/Bin/Debug";

    /// <summary>Whether bundles are files; otherwise an editor has their assets one by one.</summary>
    public static bool IsAsync { get; } = true;

    public static bool IsEditor { get; }

    public static FleetEngine.EngineObject? LoadAssetAtPath(string path) => null;

    public static string[] GetAssetPathsFromAssetBundle(string assetBundleName) => [];

    public static string[] GetAssetBundleDependencies(string assetBundleName, bool recursive) => [];
}
