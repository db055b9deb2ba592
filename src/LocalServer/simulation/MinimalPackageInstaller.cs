using FleetEngine;
using vorpack;

namespace FleetClient.LocalServer;

/// <summary>Creates a minimal installation that only contains what the start needs. The client downloads the rest.</summary>
public static class MinimalPackageInstaller
{
    private const string Bundles = "Bundles";

    /// <summary>
    /// Creates the installation from a complete application folder. Files downloaded by an earlier start are kept.
    /// </summary>
    public static Folders Install(string packageFolder, string targetFolder)
    {
        var installedFolders = Folders.CreateSubfolders(targetFolder);
        var bundlesFolder = Directory.CreateDirectory(Path.Combine(installedFolders.Package, Bundles)).FullName;
        File.Copy(
            Path.Combine(packageFolder, ApplicationAssets.PackageFile),
            Path.Combine(installedFolders.Package, ApplicationAssets.PackageFile), overwrite: true);
        foreach (var manifest in Directory.GetFiles(Path.Combine(packageFolder, Bundles), "*.json"))
        {
            File.Copy(manifest, Path.Combine(bundlesFolder, Path.GetFileName(manifest)), overwrite: true);
        }

        var versionFile = Path.Combine(bundlesFolder, Versions.Filename);
        var versions = Utility.LoadScriptableObjectWithJson<BuildVersions>(versionFile);
        versions.streamingAssets.Clear();
        File.WriteAllText(versionFile, Orv.JsonHelper.ToJson(versions));
        return installedFolders;
    }
}
