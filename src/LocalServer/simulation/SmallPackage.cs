using FleetEngine;
using vorpack;

namespace FleetClient.LocalServer;

/// <summary>An application that was just installed and ships with nothing but what its start needs.</summary>
public static class SmallPackage
{
    private const string Bundles = "Bundles";

    /// <summary>Makes one below a folder from a whole package. What an earlier start has fetched there stays.</summary>
    public static Folders Install(string package, string folder)
    {
        var installed = Folders.Below(folder);
        var bundles = Directory.CreateDirectory(Path.Combine(installed.Package, Bundles)).FullName;
        File.Copy(
            Path.Combine(package, CarriedAssets.PackageFile),
            Path.Combine(installed.Package, CarriedAssets.PackageFile), overwrite: true);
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
