using FleetEngine;

namespace vorpack;

/// <summary>
/// Reads the manifests of the installed content, or of the downloaded content if that is newer. Installed manifests are
/// first copied to the download folder.
/// </summary>
public sealed class InitializeVersions : Operation
{
    private readonly Queue<BuildVersion> versionsToLoad = [];
    private readonly List<WebRequest> copyRequests = [];
    private BuildVersions installedVersions = new();
    private string savePath = "";
    private Action nextStep = static () => { };
    private int corruptCount;
    private bool hasRetried;

    public override void Start()
    {
        base.Start();
        savePath = PathManager.GetTemporaryPath(Versions.Filename);
        File.Delete(savePath);
        Copy(Versions.Filename, savePath);
        nextStep = LoadingLocalVersions;
    }

    protected override void Update()
    {
        if (copyRequests.TrueForAll(static request => request.IsDone))
        {
            copyRequests.ForEach(static request => request.Dispose());
            copyRequests.Clear();
            nextStep();
        }
    }

    private void LoadingLocalVersions()
    {
        installedVersions = BuildVersions.Read(savePath);
        foreach (var version in installedVersions.data.Where(static version => !Versions.Exist(version)))
        {
            Copy(version.file, Downloader.GetDownloadDataPath(version.file));
        }

        nextStep = LoadingServerVersions;
    }

    private void LoadingServerVersions()
    {
        var addedNames = new HashSet<string>();
        var downloadedVersions = Versions.ReadDownloadedVersions();
        if (downloadedVersions.timestamp > installedVersions.timestamp && !Versions.OfflineMode)
        {
            foreach (var version in downloadedVersions.data.Where(Versions.Exist))
            {
                if (addedNames.Add(version.name))
                {
                    versionsToLoad.Enqueue(version);
                }
                else
                {
                    Logger.W("version exist:{0}", version.name);
                }
            }
        }

        foreach (var version in installedVersions.data.Where(version => addedNames.Add(version.name)))
        {
            versionsToLoad.Enqueue(version);
        }

        Versions.ReloadPlayerVersions(installedVersions);
        nextStep = UpdateLoading;
        if (versionsToLoad.Count == 0)
        {
            Finish("找不到版本文件");
        }
    }

    private void UpdateLoading()
    {
        while (versionsToLoad.TryDequeue(out var version))
        {
            try
            {
                Versions.LoadVersion(version);
            }
            catch (Exception exception) when (exception is IOException or InvalidDataException)
            {
                Logger.W("{0}", exception.Message);
                File.Delete(Downloader.GetDownloadDataPath(version.file));
                corruptCount++;
            }

            if (Updater.busy)
            {
                return;
            }
        }

        if (corruptCount > 0 && !hasRetried)
        {
            // The corrupt files were deleted, so start again with the installed manifests.
            (corruptCount, hasRetried, nextStep) = (0, true, LoadingLocalVersions);
            return;
        }

        Finish(corruptCount > 0 ? "找不到版本文件" : null);
    }

    private void Copy(string file, string path) =>
        copyRequests.Add(WebRequest.DownloadFile(PathManager.GetPlayerDataURL(file), path).Send());
}
