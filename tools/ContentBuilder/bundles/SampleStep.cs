/*
 * Packs the sample assets into one bundle per folder name and adds a list bundle with the
 * dependencies of each. Pack groups the assets by the file name that GetBundle derives, turns the
 * links between assets into links between these files, and lets ManifestBuilder.FindDependencies
 * add the indirect ones.
 */
using System.Text.Json;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Packs the assets of the samples, which load bundles by file name without the asset manager. Creates one bundle per
/// folder, and one that lists the dependencies.
/// </summary>
public sealed class SampleStep : IBuildStep
{
    private const string Folder = "Assets/Sample";
    private const string ListBundle = "StreamingAssets";
    private const string List = "AssetBundleManifest" + AssetExtensions.Data;

    public string Name => "samples";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders)
    {
        var assets = folders.FindBuiltAssets(Folder).ToList();
        yield return new BuildUnit(
            "all", [typeof(BundleWriter).Assembly.Location, .. assets.Select(static asset => asset.File)],
            result => Pack(assets, result));
    }

    private static void Pack(IReadOnlyList<(string Path, string File)> assets, BuildUnitResult result)
    {
        // Only the last folder counts: "Assets/Sample/Ui/A.x" goes into "ui.bundle", and folders
        // of the same name in different places share a bundle.
        var bundles = assets.GroupBy(static asset => GetBundle(asset.Path))
            .Select(static group => (File: group.Key, Packed: PackedBundle.Pack(group.Key, [.. group]))).ToList();
        // Applies GetBundle to the link targets as well, so both sides use the same keys. Links
        // within a bundle are dropped.
        var directDependencies = bundles.ToDictionary(static bundle => bundle.File, static bundle => bundle.Packed.Links
            .Select(static link => GetBundle(link.To)).Where(dependency => dependency != bundle.File).ToHashSet());
        foreach (var (file, packed) in bundles)
        {
            // Writes the bare content, without the header that ToFile could add.
            result.Write("app/" + file, packed.Content);
        }

        var listWriter = new BundleWriter();
        // Looks up every dependency as a key, so a link to a folder without a bundle throws here.
        var dependencies = directDependencies.Keys.ToDictionary(
            static bundleName => bundleName, bundleName =>
                ManifestBuilder.FindDependencies(bundleName, dependency => directDependencies[dependency]));
        // The names of the anonymous properties become the JSON keys, so renaming them changes the
        // format: {"BundleManifest":{"Bundles":{"a.bundle":["b.bundle"]}}}.
        listWriter.Add(List, JsonSerializer.SerializeToUtf8Bytes(new { BundleManifest = new { Bundles = dependencies } }));
        result.Write("app/" + ListBundle, listWriter.ToArray());
    }

    /// <summary>Bundle file name for an asset, taken from its folder.</summary>
    private static string GetBundle(string path) =>
        Path.GetFileName(Path.GetDirectoryName(path))!.ToLowerInvariant() + ManifestBuilder.BundleExtension;
}
