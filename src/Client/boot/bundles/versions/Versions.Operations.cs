namespace vorpack;

/// <summary>
/// What can be done about the content. All of it is started by the call and goes on in the background.
/// </summary>
public static partial class Versions
{
    /// <summary>Asks the content server whether it has newer content.</summary>
    /// <param name="url">The server's version file; none takes the usual address.</param>
    /// <param name="hash">What the fetched file must match, if given.</param>
    public static CheckUpdate CheckUpdateAsync(string? url = null, string? hash = null) => Start(new CheckUpdate
    {
        url = string.IsNullOrEmpty(url) ? Downloader.GetDownloadURL(Filename) : url,
        hash = hash,
    });

    /// <summary>Counts what is missing of some assets and all that they need, or of everything.</summary>
    /// <param name="assetNames">Paths of assets or folders.</param>
    public static GetDownloadSize GetDownloadSizeAsync(params string[] assetNames) => Start(new GetDownloadSize(
        assetNames.Length == 0 ? Manifests.SelectMany(static manifest => manifest.bundles) : BundlesOf(assetNames)));

    public static GetDownloadSize GetDownloadSizeAsyncWithManifest(string name) =>
        GetDownloadSizeAsyncWithManifests(name);

    /// <summary>Counts what is missing of some content groups.</summary>
    public static GetDownloadSize GetDownloadSizeAsyncWithManifests(params string[] names) => Start(new GetDownloadSize(
        names.Select(GetVersion).OfType<Manifest>().SelectMany(static manifest => manifest.bundles)));

    public static DownloadFiles DownloadAsync(IEnumerable<DownloadInfo> infos) =>
        Start(new DownloadFiles { files = [.. infos] });

    /// <summary>Takes content out of an archive on this machine.</summary>
    public static UnpackFiles UnpackAsync(string name) => Start(new UnpackFiles { name = name });

    /// <summary>Deletes files of the download folder; without names all that no manifest in use needs.</summary>
    public static ClearFiles ClearAsync(params string[] files) =>
        Start(new ClearFiles(files.Length > 0 ? files : FindUnused()));

    /// <summary>Deletes all content that was fetched.</summary>
    public static void ClearDownload()
    {
        PathManager.BundleWithPathOrUrLs.Clear();
        if (Directory.Exists(Downloader.DownloadDataPath))
        {
            Directory.Delete(Downloader.DownloadDataPath, recursive: true);
        }
    }

    private static T Start<T>(T operation)
        where T : Operation
    {
        operation.Start();
        return operation;
    }

    private static IEnumerable<ManifestBundle> BundlesOf(string[] assetNames)
    {
        var found = new HashSet<ManifestBundle>();
        foreach (var path in assetNames.SelectMany(static name =>
            GetAssetsWithDirectory(name, recursion: true) is { Length: > 0 } assets ? assets : [name]))
        {
            if (GetDependencies(path, out var main, out var deps))
            {
                found.Add(main!);
                found.UnionWith(deps.Where(static dep => !IsStreamingAsset(dep.nameWithAppendHash)));
            }
        }

        return found;
    }

    private static string[] FindUnused()
    {
        var folder = new DirectoryInfo(Downloader.DownloadDataPath);
        var used = Manifests
            .SelectMany(static manifest => manifest.bundles.Select(static bundle => bundle.nameWithAppendHash))
            .Concat(Manifests.Select(static manifest => manifest.nameWithAppendHash))
            .Append(Filename)
            .ToHashSet();
        return folder.Exists
            ? [.. folder.EnumerateFiles().Where(file => !used.Contains(file.Name)).Select(static file => file.FullName)]
            : [];
    }
}
