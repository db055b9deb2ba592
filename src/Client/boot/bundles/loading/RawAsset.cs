namespace vorpack;

/// <summary>
/// A file that is stored without a bundle, such as a video. Copied or downloaded to a place where it can be opened by path.
/// Main thread only.
/// </summary>
public sealed class RawAsset : Loadable
{
    private IRawAssetHandler? handler;
    private ManifestBundle? info;

    /// <summary>Raised once when loading ends, whether it succeeded or failed.</summary>
    public Action<RawAsset>? completed;

    /// <summary>Handles of all raw files in use, by name.</summary>
    public static Dictionary<string, RawAsset> Cache { get; } = [];

    /// <summary>Custom factory for the handler that copies or downloads a file. Null by default.</summary>
    public static Func<ManifestBundle, IRawAssetHandler>? customHandler { get; set; }

    /// <summary>Local path of the file. The file exists there after loading.</summary>
    public string savePath { get; private set; } = "";

    public ulong offset => handler?.offset ?? 0;

    public long size => info?.size ?? 0;

    /// <summary>Starts to copy or download a raw file.</summary>
    /// <exception cref="FileLoadException">No manifest contains the file.</exception>
    public static RawAsset LoadAsync(string filename) => LoadInternal(filename);

    /// <summary>Like <see cref="LoadAsync"/>, but returns only when the file is ready.</summary>
    public static RawAsset Load(string filename)
    {
        var handle = LoadInternal(filename);
        handle.LoadImmediate();
        return handle;
    }

    /// <summary>Path where the file will be after loading; null if no manifest contains it.</summary>
    public static string? GetSavePath(string filename) =>
        Versions.GetBundle(filename) is { } bundle ? Downloader.GetDownloadDataPath(bundle.nameWithAppendHash) : null;

    protected internal override void LoadImmediate()
    {
        if (!isDone)
        {
            handler!.LoadImmediate();
            Finish(handler.error);
        }
    }

    protected override void OnLoad()
    {
        if (Versions.SimulationMode)
        {
            LoadFromProjectFolder();
            return;
        }

        if (Versions.GetBundle(pathOrURL) is not { } bundle)
        {
            Finish("File not found.");
            return;
        }

        info = bundle;
        savePath = Downloader.GetDownloadDataPath(bundle.nameWithAppendHash);
        if (new FileInfo(savePath) is { Exists: true } file)
        {
            if (file.Length == bundle.size)
            {
                Finish();
                return;
            }

            file.Delete();
        }

        handler = customHandler?.Invoke(bundle) ?? new RawAssetHandler(
            Versions.IsDownloaded(bundle, checkStreamingAssets: true)
                ? PathManager.GetPlayerDataURL(bundle.nameWithAppendHash)
                : Downloader.GetDownloadURL(bundle.nameWithAppendHash),
            bundle) { savePath = savePath };
        handler.Init();
    }

    protected override void OnUpdate()
    {
        if (status == LoadableStatus.Loading)
        {
            handler!.Update();
            if (handler.isDone)
            {
                Finish(handler.error);
            }
        }
    }

    protected override void OnComplete() => Callbacks.RaiseOnce(ref completed, this);

    protected override void OnUnused() => completed = null;

    protected override void OnUnload()
    {
        handler?.Dispose();
        Cache.Remove(pathOrURL);
    }

    private static RawAsset LoadInternal(string filename)
    {
        PathManager.GetActualPath(ref filename);
        if (!Versions.SimulationMode && !Versions.Contains(filename))
        {
            throw new FileLoadException($"There is no file {filename}.", filename);
        }

        if (!Cache.TryGetValue(filename, out var handle))
        {
            Cache[filename] = handle = new RawAsset { pathOrURL = filename };
        }

        handle.Load();
        return handle;
    }

    /// <summary>Uses the file directly from the project folder, because there is no built content.</summary>
    private void LoadFromProjectFolder()
    {
        savePath = pathOrURL;
        if (new FileInfo(savePath) is { Exists: true } file)
        {
            info = new ManifestBundle { name = savePath, size = file.Length, isRaw = true };
            Finish();
        }
        else
        {
            Finish("File not found.");
        }
    }
}
