using System.Text.Json;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Packs the assets of the samples, which load bundles by file name without the asset manager. Creates one bundle per
/// folder, and one that lists the dependencies.
/// </summary>
public sealed class SampleStep : IContentStep
{
    private const string Folder = "Assets/Sample";
    private const string ListBundle = "StreamingAssets";
    private const string List = "AssetBundleManifest" + AssetExtensions.Data;

    public string Name => "samples";

    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders)
    {
        var assets = folders.FindBuilt(Folder).ToList();
        yield return new ContentUnit(
            "all", [typeof(BundleWriter).Assembly.Location, .. assets.Select(static asset => asset.File)],
            result => Pack(assets, result));
    }

    private static void Pack(IReadOnlyList<(string Path, string File)> assets, UnitResult result)
    {
        var bundles = assets.GroupBy(static asset => BundleOf(asset.Path))
            .Select(static one => (File: one.Key, Packed: PackedBundle.Pack(one.Key, [.. one]))).ToList();
        var direct = bundles.ToDictionary(static one => one.File, static one => one.Packed.Links
            .Select(static link => BundleOf(link.To)).Where(need => need != one.File).ToHashSet());
        foreach (var (file, packed) in bundles)
        {
            result.Write("app/" + file, packed.Content);
        }

        var list = new BundleWriter();
        var needs = direct.Keys.ToDictionary(
            static one => one, one => ManifestBuilder.AllNeeds(one, need => direct[need]));
        list.Add(List, JsonSerializer.SerializeToUtf8Bytes(new { BundleManifest = new { Bundles = needs } }));
        result.Write("app/" + ListBundle, list.ToArray());
    }

    /// <summary>Bundle file name for an asset, taken from its folder.</summary>
    private static string BundleOf(string path) =>
        Path.GetFileName(Path.GetDirectoryName(path))!.ToLowerInvariant() + ManifestBuilder.BundleEnding;
}
