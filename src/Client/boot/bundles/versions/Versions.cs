namespace vorpack;

/// <summary>
/// The version of the content in use, and the ways to a newer one. Empty until <see cref="InitializeAsync"/> is done.
/// Main thread only.
/// </summary>
public static partial class Versions
{
    public const string Filename = "versions.json";

    /// <summary>Holds the bundles of the package one after another, see <see cref="UseBinary"/>.</summary>
    public const string EncryptionData = "data.bin";

    /// <summary>
    /// Begins the names of content groups that hold what differs in a language, which is named behind it.
    /// </summary>
    public const string LanguageGroup = "Language_";

    /// <summary>
    /// The language whose group is laid over the others, such as "en"; none leaves the content as it is. Set before
    /// <see cref="InitializeAsync"/>. Groups of other languages are neither read nor fetched.
    /// </summary>
    public static string Language { get; set; } = "";

    /// <summary>
    /// One for each content group, in the order in which they were loaded, the player's language before all others.
    /// </summary>
    public static List<Manifest> Manifests { get; } = [];

    public static Dictionary<string, Manifest> NameWithManifests { get; } = [];

    /// <summary>The bundles that ship with the application, by the names of their files.</summary>
    public static Dictionary<string, AssetLocation> StreamingAssets { get; } = [];

    public static VerifyMode VerifyMode { get; set; } = VerifyMode.Size;

    /// <summary>There is no content; raw files are taken as they stand in the project.</summary>
    public static bool SimulationMode { get; private set; }

    /// <summary>Bundle files begin with a <see cref="BundleHeader"/>.</summary>
    public static bool EncryptionEnabled { get; private set; }

    /// <summary>All comes from the package, nothing is fetched.</summary>
    public static bool OfflineMode { get; private set; }

    public static bool UseBinary { get; private set; }

    /// <summary>When the content of the package was built.</summary>
    public static long Timestamp { get; private set; }

    public static bool Initialized { get; private set; }

    public static Func<Operation> Initializer { get; set; } = static () => new InitializeVersions();

    /// <summary>The versions of all content groups, as players see them.</summary>
    public static string ManifestsVersion => string.Join('.', Manifests.Select(static manifest => manifest.version));

    /// <summary>
    /// Reads which content is there: what came with the application or a newer one that was fetched since.
    /// </summary>
    /// <param name="isHotUpdate">Whether content may be fetched.</param>
    public static Operation InitializeAsync(bool isHotUpdate)
    {
        OfflineMode = !isHotUpdate;
        var operation = Initializer();
        operation.completed += static _ => Initialized = true;
        operation.Start();
        return operation;
    }

    /// <summary>Whether the manifest file is there: by its length when that is right, else by its hash.</summary>
    public static bool Exist(BuildVersion version)
    {
        var path = Downloader.GetDownloadDataPath(version.file);
        return File.Exists(path)
            && ((VerifyMode == VerifyMode.Size && new FileInfo(path).Length == version.size)
                || Utility.ComputeHash(path) == version.hash);
    }

    /// <summary>Whether the manifest in use is another one, or none.</summary>
    public static bool Changed(BuildVersion version) =>
        NameWithManifests.GetValueOrDefault(version.name)?.nameWithAppendHash != version.file;

    /// <summary>Puts a manifest from the download folder to use.</summary>
    /// <exception cref="InvalidDataException">It is damaged; the one in use stays.</exception>
    public static void LoadVersion(BuildVersion version) => LoadVersion(ReadVersion(version));

    public static void LoadVersion(Manifest manifest)
    {
        if (NameWithManifests.TryGetValue(manifest.name, out var known))
        {
            known.CopyFrom(manifest);
            return;
        }

        Manifests.Insert(manifest.name.StartsWith(LanguageGroup) ? 0 : Manifests.Count, manifest);
        NameWithManifests.Add(manifest.name, manifest);
    }

    public static Manifest? GetVersion(string name) => NameWithManifests.GetValueOrDefault(name);

    public static Manifest GetVersion(int index) => Manifests[index];

    public static int GetVersionCount() => Manifests.Count;

    /// <summary>Takes over what the package says about itself; none means that there is no package.</summary>
    public static void ReloadPlayerVersions(BuildVersions? versions)
    {
        StreamingAssets.Clear();
        PathManager.BundleWithPathOrUrLs.Clear();
        if (versions is null)
        {
            (SimulationMode, OfflineMode) = (true, true);
            return;
        }

        foreach (var asset in versions.streamingAssets)
        {
            StreamingAssets[asset.name] = asset;
        }

        SimulationMode = false;
        (Timestamp, EncryptionEnabled, UseBinary) =
            (versions.timestamp, versions.encryptionEnabled, versions.binaryEnabled);
    }

    /// <inheritdoc cref="Manifest.Read"/>
    internal static Manifest ReadVersion(BuildVersion version) =>
        Manifest.Read(Downloader.GetDownloadDataPath(version.file), version);

    /// <summary>The version of the content that was fetched last; an empty one when there is none.</summary>
    internal static BuildVersions ReadDownloaded()
    {
        try
        {
            return BuildVersions.Read(Downloader.GetDownloadDataPath(Filename));
        }
        catch (InvalidDataException problem)
        {
            Logger.W("{0}", problem.Message);
            return new BuildVersions();
        }
    }

    /// <summary>Forgets all, as before the start.</summary>
    internal static void Clear()
    {
        Manifests.Clear();
        NameWithManifests.Clear();
        ReloadPlayerVersions(new BuildVersions());
        (Initialized, OfflineMode, Language) = (false, false, "");
    }
}
