namespace vorpack;

/// <summary>
/// Current version of the content, its manifests and updates. Empty until <see cref="InitializeAsync"/> is done. Main
/// thread only.
/// </summary>
public static partial class Versions
{
    public const string Filename = "versions.json";

    /// <summary>File that contains all bundles shipped with the application if <see cref="UseBinary"/> is set.</summary>
    public const string EncryptionData = "data.bin";

    /// <summary>Name prefix of content groups with translated assets. The language code follows.</summary>
    public const string LanguageGroupPrefix = "Language_";

    /// <summary>
    /// Language code, such as "en", of the content group that overrides others. Empty for the original content. Set it
    /// before <see cref="InitializeAsync"/>. Groups of other languages are neither loaded nor downloaded.
    /// </summary>
    public static string Language { get; set; } = "";

    /// <summary>
    /// Loaded manifests, one per content group. The group of the player's language comes first, so that its assets take
    /// precedence.
    /// </summary>
    public static List<Manifest> Manifests { get; } = [];

    public static Dictionary<string, Manifest> NameWithManifests { get; } = [];

    /// <summary>Bundles shipped with the application, by file name.</summary>
    public static Dictionary<string, AssetLocation> StreamingAssets { get; } = [];

    public static VerifyMode VerifyMode { get; set; } = VerifyMode.Size;

    /// <summary>True if there is no built content. Raw files are then read from the project folder.</summary>
    public static bool SimulationMode { get; private set; }

    /// <summary>True if bundle files start with a <see cref="BundleHeader"/>.</summary>
    public static bool EncryptionEnabled { get; private set; }

    /// <summary>True to use only content shipped with the application and download nothing.</summary>
    public static bool OfflineMode { get; private set; }

    public static bool UseBinary { get; private set; }

    /// <summary>Build time of the content shipped with the application.</summary>
    public static long Timestamp { get; private set; }

    public static bool Initialized { get; private set; }

    public static Func<Operation> Initializer { get; set; } = static () => new InitializeVersions();

    /// <summary>Version numbers of all content groups, joined by dots. Shown to players as the content version.</summary>
    public static string ManifestsVersion => string.Join('.', Manifests.Select(static manifest => manifest.version));

    /// <summary>Loads the manifests of the installed content, or of newer downloaded content.</summary>
    /// <param name="isHotUpdate">True to allow downloads.</param>
    public static Operation InitializeAsync(bool isHotUpdate)
    {
        OfflineMode = !isHotUpdate;
        var operation = Initializer();
        operation.completed += static _ => Initialized = true;
        operation.Begin();
        return operation;
    }

    /// <summary>
    /// Returns true if the manifest file exists and is valid. Checks the size first, and the hash if the size differs or
    /// <see cref="VerifyMode"/> requires it.
    /// </summary>
    public static bool Exist(BuildVersion version)
    {
        var path = Downloader.GetDownloadDataPath(version.file);
        return File.Exists(path)
            && ((VerifyMode == VerifyMode.Size && new FileInfo(path).Length == version.size)
                || Utility.ComputeHash(path) == version.hash);
    }

    /// <summary>Returns true if this manifest isn't the one currently loaded.</summary>
    public static bool Changed(BuildVersion version) =>
        NameWithManifests.GetValueOrDefault(version.name)?.nameWithAppendHash != version.file;

    /// <summary>Loads a manifest from the download folder and replaces the current one of its group.</summary>
    /// <exception cref="InvalidDataException">The file is corrupt. The current manifest stays in use.</exception>
    public static void LoadVersion(BuildVersion version) => LoadVersion(ReadManifest(version));

    public static void LoadVersion(Manifest manifest)
    {
        if (NameWithManifests.TryGetValue(manifest.name, out var currentManifest))
        {
            currentManifest.CopyFrom(manifest);
            return;
        }

        Manifests.Insert(manifest.name.StartsWith(LanguageGroupPrefix) ? 0 : Manifests.Count, manifest);
        NameWithManifests.Add(manifest.name, manifest);
    }

    public static Manifest? GetVersion(string name) => NameWithManifests.GetValueOrDefault(name);

    public static Manifest GetVersion(int index) => Manifests[index];

    public static int GetVersionCount() => Manifests.Count;

    /// <summary>Applies the version file of the installed content. Null means that there is no built content.</summary>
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
        if (UseBinary)
        {
            FleetEngine.Bundle.KeepOpen(PathManager.GetPlayerDataPath(EncryptionData));
        }
    }

    /// <inheritdoc cref="Manifest.Read"/>
    internal static Manifest ReadManifest(BuildVersion version) =>
        Manifest.Read(Downloader.GetDownloadDataPath(version.file), version);

    /// <summary>Reads the version file of the last download. Returns an empty version if there is none.</summary>
    internal static BuildVersions ReadDownloadedVersions()
    {
        try
        {
            return BuildVersions.Read(Downloader.GetDownloadDataPath(Filename));
        }
        catch (InvalidDataException exception)
        {
            Logger.W("{0}", exception.Message);
            return new BuildVersions();
        }
    }

    /// <summary>Forgets all manifests and settings, as before the first initialisation.</summary>
    internal static void Clear()
    {
        Manifests.Clear();
        NameWithManifests.Clear();
        ReloadPlayerVersions(new BuildVersions());
        (Initialized, OfflineMode, Language) = (false, false, "");
    }
}
