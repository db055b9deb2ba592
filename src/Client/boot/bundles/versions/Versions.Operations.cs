namespace vorpack;

/// <summary>Asynchronous operations on the content. Each method starts its operation immediately.</summary>
public static partial class Versions
{
    /// <summary>Checks whether the content server has newer content.</summary>
    /// <param name="url">URL of the server's version file. Null uses the default URL.</param>
    /// <param name="hash">Expected MD5 of the version file. Null skips the check.</param>
    public static CheckUpdate CheckUpdateAsync(string? url = null, string? hash = null) => Start(new CheckUpdate
    {
        url = string.IsNullOrEmpty(url) ? Downloader.GetDownloadURL(Filename) : url,
        hash = hash,
    });

    /// <summary>
    /// Calculates the download size of assets and their dependencies, or of all content if no names are given.
    /// </summary>
    /// <param name="assetNames">Paths of assets or folders.</param>
    public static GetDownloadSize GetDownloadSizeAsync(params string[] assetNames) => Start(new GetDownloadSize(
        assetNames.Length == 0 ? Manifests.SelectMany(static manifest => manifest.bundles) : FindBundles(assetNames)));

    public static GetDownloadSize GetDownloadSizeAsyncWithManifest(string name) =>
        GetDownloadSizeAsyncWithManifests(name);

    /// <summary>Calculates the download size of content groups.</summary>
    public static GetDownloadSize GetDownloadSizeAsyncWithManifests(params string[] names) => Start(new GetDownloadSize(
        names.Select(GetVersion).OfType<Manifest>().SelectMany(static manifest => manifest.bundles)));

    public static DownloadFiles DownloadAsync(IEnumerable<DownloadInfo> infos) =>
        Start(new DownloadFiles { files = [.. infos] });

    /// <summary>Extracts content from a local archive.</summary>
    public static UnpackFiles UnpackAsync(string name) => Start(new UnpackFiles { name = name });

    /// <summary>
    /// Deletes files from the download folder. Without names, deletes all files that no current manifest uses.
    /// </summary>
    public static ClearFiles ClearAsync(params string[] files) =>
        Start(new ClearFiles(files.Length > 0 ? files : FindUnusedFiles()));

    /// <summary>Deletes all downloaded content.</summary>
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
        operation.Begin();
        return operation;
    }

    private static HashSet<ManifestBundle> FindBundles(string[] assetNames)
    {
        var bundles = new HashSet<ManifestBundle>();
        foreach (var path in assetNames.SelectMany(static name =>
            GetAssetsWithDirectory(name, isRecursive: true) is { Length: > 0 } assets ? assets : [name]))
        {
            if (GetDependencies(path, out var mainBundle, out var dependencies))
            {
                bundles.Add(mainBundle!);
                bundles.UnionWith(dependencies.Where(static dependency => !IsStreamingAsset(dependency.nameWithAppendHash)));
            }
        }

        return bundles;
    }

    private static string[] FindUnusedFiles()
    {
        var folder = new DirectoryInfo(Downloader.DownloadDataPath);
        var usedFileNames = Manifests
            .SelectMany(static manifest => manifest.bundles.Select(static bundle => bundle.nameWithAppendHash))
            .Concat(Manifests.Select(static manifest => manifest.nameWithAppendHash))
            .Append(Filename)
            .ToHashSet();
        return folder.Exists
            ? [.. folder.EnumerateFiles().Where(file => !usedFileNames.Contains(file.Name)).Select(static file => file.FullName)]
            : [];
    }
}
