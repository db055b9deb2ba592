/*
 * Packs all built assets of the package folder into a single bundle file for the application,
 * without a manifest or header. The engine assembly is an input of the unit beside the assets,
 * because its BundleWriter determines the format.
 */
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Packs the assets that ship with the application and are loaded by name.</summary>
public sealed class PackageStep : IBuildStep
{
    public string Name => "package";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders)
    {
        var assets = folders.FindBuiltAssets(ContentFolders.Package).ToList();
        var engineAssembly = typeof(BundleWriter).Assembly.Location;
        yield return new BuildUnit("all", [engineAssembly, .. assets.Select(static asset => asset.File)], result =>
        {
            var writer = new BundleWriter();
            foreach (var (path, file) in assets)
            {
                // Drops the package folder and the slash behind it, so assets are stored under the
                // path relative to that folder.
                writer.Add(path[(ContentFolders.Package.Length + 1)..], File.ReadAllBytes(file));
            }

            result.Write("app/" + ApplicationAssets.PackageFile, writer.ToArray());
        });
    }
}
