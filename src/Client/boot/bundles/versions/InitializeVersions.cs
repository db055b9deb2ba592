using FleetEngine;

namespace vorpack;

/// <summary>
/// Reads the manifests of the installed content, or of the downloaded content if that is newer. Installed manifests are
/// first copied to the download folder.
/// </summary>
public sealed class InitializeVersions : Operation
{
    private readonly Queue<BuildVersion> loading = [];
    private readonly List<WebRequest> operations = [];
    private BuildVersions local = new();
    private string savePath = "";
    private Action step = static () => { };
    private int damaged;
    private bool hasRepaired;

    public override void Start()
    {
        base.Start();
        savePath = PathManager.GetTemporaryPath(Versions.Filename);
        File.Delete(savePath);
        Copy(Versions.Filename, savePath);
        step = LoadingLocalVersions;
    }

    protected override void Update()
    {
        if (operations.TrueForAll(static copy => copy.IsDone))
        {
            operations.ForEach(static copy => copy.Dispose());
            operations.Clear();
            step();
        }
    }

    private void LoadingLocalVersions()
    {
        local = BuildVersions.Read(savePath);
        foreach (var version in local.data.Where(static version => !Versions.Exist(version)))
        {
            Copy(version.file, Downloader.GetDownloadDataPath(version.file));
        }

        step = LoadingServerVersions;
    }

    private void LoadingServerVersions()
    {
        var names = new HashSet<string>();
        var server = Versions.ReadDownloaded();
        if (server.timestamp > local.timestamp && !Versions.OfflineMode)
        {
            foreach (var version in server.data.Where(Versions.Exist))
            {
                if (names.Add(version.name))
                {
                    loading.Enqueue(version);
                }
                else
                {
                    Logger.W("version exist:{0}", version.name);
                }
            }
        }

        foreach (var version in local.data.Where(version => names.Add(version.name)))
        {
            loading.Enqueue(version);
        }

        Versions.ReloadPlayerVersions(local);
        step = UpdateLoading;
        if (loading.Count == 0)
        {
            Finish("找不到版本文件");
        }
    }

    private void UpdateLoading()
    {
        while (loading.TryDequeue(out var version))
        {
            try
            {
                Versions.LoadVersion(version);
            }
            catch (Exception problem) when (problem is IOException or InvalidDataException)
            {
                Logger.W("{0}", problem.Message);
                File.Delete(Downloader.GetDownloadDataPath(version.file));
                damaged++;
            }

            if (Updater.busy)
            {
                return;
            }
        }

        if (damaged > 0 && !hasRepaired)
        {
            // The corrupt files were deleted, so start again with the installed manifests.
            (damaged, hasRepaired, step) = (0, true, LoadingLocalVersions);
            return;
        }

        Finish(damaged > 0 ? "找不到版本文件" : null);
    }

    private void Copy(string file, string path) =>
        operations.Add(WebRequest.DownloadFile(PathManager.GetPlayerDataURL(file), path).Send());
}
