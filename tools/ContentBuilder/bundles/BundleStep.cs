/*
 * Turns the built assets into bundles and manifests in a single build unit. FindUnits collects the
 * input files, and Pack does the work: PackGroup creates the bundles of a group, StoreGroup builds
 * their manifest, Store writes each bundle, and AddManifest writes the manifest. One BuildVersions
 * and one memory stream are passed through all groups. The offsets in the first point into the
 * second, so bundles must be stored one after another, and both may be written only after the last
 * group.
 */
using System.Text;
using FleetEngine;
using vorpack;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Packs the assets into bundles, lists these in manifests, and writes both for the application and for the content server.
/// The translated assets of a language become a group of their own, which overrides the default one.
/// </summary>
public sealed class BundleStep : IBuildStep
{
    /// <summary>Output folder for bundles that ship with the application.</summary>
    public const string ApplicationFolder = "app/Bundles/";

    /// <summary>Output folder for the content server, without subfolders.</summary>
    public const string ServerFolder = "server/";

    /// <summary>File that contains all bundles of the application, one after another.</summary>
    private const string DataFile = "data.bin";

    /// <summary>
    /// Written with the same bytes to both output folders. It names the manifest of each stored
    /// group and the position of each bundle in the application.
    /// </summary>
    private const string VersionsFile = "versions.json";

    public string Name => "bundles";

    /// <summary>
    /// Yields one unit for everything, because all groups share the data file and the versions
    /// file.
    /// </summary>
    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders)
    {
        // Only the path is needed here. The plan itself is read in Pack, so an invalid one fails
        // there.
        var planFile = Path.Combine(folders.Sources, BundlePlan.FileName);
        var assets = folders.FindBuiltAssets("Assets").ToList();
        // A language without translated assets gets an empty list, which Pack skips.
        var translations = Languages.Others.ToDictionary(
            static language => language, language => folders.FindBuiltAssets("Assets", language).ToList());
        // The plan and the engine assembly with the BundleWriter count as inputs too, because the
        // output depends on them as much as on the assets.
        yield return new BuildUnit(
            "all",
            [
                planFile, typeof(BundleWriter).Assembly.Location,
                .. assets.Concat(translations.Values.SelectMany(static translatedAssets => translatedAssets)).Select(
                    static asset => asset.File),
            ],
            result => Pack(folders, assets, translations, result));
    }

    private static void Pack(
        ContentFolders folders,
        IReadOnlyList<(string Path, string File)> assets,
        IReadOnlyDictionary<string, List<(string Path, string File)>> translations,
        BuildUnitResult result)
    {
        var plan = BundlePlan.Read(folders.Sources);
        // The flags tell clients how the files are laid out, so they must come from the same plan
        // that Store follows. The timestamp is taken once and reused for each manifest.
        var versions = new BuildVersions
        {
            timestamp = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(),
            encryptionEnabled = plan.WithHeaders,
            binaryEnabled = plan.InOneFile,
        };
        // Collects the bundles for the data file across all groups. It stays empty if the plan
        // doesn't ask for one file.
        var dataStream = new MemoryStream();
        foreach (var group in plan.Groups)
        {
            var bundles = PackGroup(group, assets, plan);
            // A link is invalid if its target belongs to another group or to none, since GetGroup
            // then returns null. This must run before StoreGroup, because a manifest can only
            // express dependencies on bundles of its own group.
            if (bundles.SelectMany(static bundle => bundle.Links).Where(link => plan.GetGroup(link.To) != group).ToList()
                is { Count: > 0 } invalidLinks)
            {
                invalidLinks.ForEach(link => result.Report(new BuildError(Path.Combine(folders.Sources, link.From), 1,
                    $"it references '{link.To}', which is outside its bundle group {group.Name}")));
                // Leaves the group out of the output and of the versions file, but still checks
                // and packs the other groups.
                continue;
            }

            StoreGroup(group.Name, bundles, plan, versions, dataStream, result);
        }

        foreach (var (language, translatedAssets) in translations.Where(static translation => translation.Value.Count > 0))
        {
            // Creates one bundle per folder. The language in front keeps the names apart from the
            // default ones: for a language "xx", the folder "Assets/Res/UI" becomes
            // "xx_assets_res_ui" instead of "assets_res_ui".
            List<PackedBundle> bundles =
            [
                .. translatedAssets.GroupBy(static asset => asset.Path[..asset.Path.LastIndexOf('/')])
                    .Select(folder => PackedBundle.Pack($"{language}/{folder.Key}", [.. folder])),
            ];
            StoreGroup(Versions.LanguageGroupPrefix + language, bundles, plan, versions, dataStream, result);
        }

        // Without any bundle in the stream, no data file is written at all.
        if (dataStream.Length > 0)
        {
            result.Write(ApplicationFolder + DataFile, dataStream.ToArray());
        }

        // Serialized last, because each StoreGroup call adds locations and a manifest to it.
        var versionsJson = Encoding.UTF8.GetBytes(Orv.JsonHelper.ToJson(versions));
        result.Write(ApplicationFolder + VersionsFile, versionsJson);
        result.Write(ServerFolder + VersionsFile, versionsJson);
    }

    /// <summary>
    /// Creates one bundle for each folder and one for each raw file. Subfolders count separately,
    /// so "A/x" and "A/B/y" end up in two bundles. Folders are packed in parallel, but AsOrdered
    /// keeps their order, on which the indices in the manifest and the offsets in the data file
    /// depend.
    /// </summary>
    private static List<PackedBundle> PackGroup(
        ContentGroup group, IEnumerable<(string Path, string File)> assets, BundlePlan plan)
    {
        var groupAssets = assets.Where(asset => plan.GetGroup(asset.Path) == group).ToLookup(asset => group.IsRaw(asset.Path));
        var folders = groupAssets[false].GroupBy(static asset => asset.Path[..asset.Path.LastIndexOf('/')]);
        return
        [
            .. folders.AsParallel().AsOrdered().Select(static folder => PackedBundle.Pack(folder.Key, [.. folder])),
            .. groupAssets[true].Select(PackedBundle.FromRawFile),
        ];
    }

    /// <summary>
    /// Relies on ManifestBuilder.Build keeping the order of the bundles, so that entry i of the
    /// manifest describes bundle i and supplies its file name.
    /// </summary>
    private static void StoreGroup(
        string name, List<PackedBundle> bundles, BundlePlan plan, BuildVersions versions, MemoryStream dataStream,
        BuildUnitResult result)
    {
        var manifest = ManifestBuilder.Build(bundles, plan);
        for (var i = 0; i < bundles.Count; i++)
        {
            Store(bundles[i], manifest.bundles[i].GetFileName(manifest.bundleExtension), plan, versions, dataStream, result);
        }

        AddManifest(name, manifest, versions, result);
    }

    /// <summary>
    /// Writes a bundle for the server as a file of its own, and for the application either into the
    /// shared stream or as the same file. Raw files stay separate in both cases.
    /// </summary>
    private static void Store(
        PackedBundle bundle, string name, BundlePlan plan, BuildVersions versions, MemoryStream dataStream,
        BuildUnitResult result)
    {
        var file = bundle.ToFile(plan.WithHeaders);
        result.Write(ServerFolder + name, file);
        if (plan.InOneFile && !bundle.IsRaw)
        {
            // The offset must be read before the content is appended. Bundles of 1000 and 500
            // bytes get the offsets 0 and 1000. No header goes into the stream.
            versions.streamingAssets.Add(new AssetLocation { name = name, offset = (ulong)dataStream.Length });
            dataStream.Write(bundle.Content);
        }
        else
        {
            // The bundle starts right behind its header, so the header's length is the offset. It
            // is 0 for raw files and for plans without headers.
            var headerLength = file.Length - bundle.Content.Length;
            versions.streamingAssets.Add(new AssetLocation { name = name, offset = (ulong)headerLength });
            result.Write(ApplicationFolder + name, file);
        }
    }

    /// <summary>
    /// Writes a manifest. Its file name contains the hash of its content, so clients notice a new version by the name.
    /// </summary>
    private static void AddManifest(string group, Manifest manifest, BuildVersions versions, BuildUnitResult result)
    {
        // Length and hash are taken from exactly the bytes that are written, so they match the
        // file.
        var content = Encoding.UTF8.GetBytes(Orv.JsonHelper.ToJson(manifest));
        var hash = Utility.ComputeHash(content);
        var file = $"{group}_{hash}.json";
        versions.Set(group, file, content.Length, versions.timestamp, hash);
        result.Write(ApplicationFolder + file, content);
        result.Write(ServerFolder + file, content);
    }
}
