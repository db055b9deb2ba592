using FleetEngine;
using vorpack;

namespace FleetClient.LocalServer;

/// <summary>Creates a minimal installation that only contains what the start needs. The client downloads the rest.</summary>
public static class SmallPackage
{
    private const string Bundles = "Bundles";

    /// <summary>
    /// Creates the installation from a complete application folder. Files downloaded by an earlier start are kept.
    /// </summary>
    public static Folders Install(string package, string folder)
    {
        var installed = Folders.Below(folder);
        var bundles = Directory.CreateDirectory(Path.Combine(installed.Package, Bundles)).FullName;
        File.Copy(
            Path.Combine(package, ApplicationAssets.PackageFile),
            Path.Combine(installed.Package, ApplicationAssets.PackageFile), overwrite: true);
        foreach (var manifest in Directory.GetFiles(Path.Combine(package, Bundles), "*.json"))
        {
            File.Copy(manifest, Path.Combine(bundles, Path.GetFileName(manifest)), overwrite: true);
        }

        var versionFile = Path.Combine(bundles, Versions.Filename);
        var versions = Utility.LoadScriptableObjectWithJson<BuildVersions>(versionFile);
        versions.streamingAssets.Clear();
        File.WriteAllText(versionFile, Orv.JsonHelper.ToJson(versions));
        return installed;
    }
}
