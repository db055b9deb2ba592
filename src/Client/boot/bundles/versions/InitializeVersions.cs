using FleetEngine;

namespace vorpack;

/// <summary>
/// Finds out which content there is and reads its manifests: that of the package, or what was fetched since, if it is
/// newer. Manifests of the package are put beside the fetched ones first.
/// </summary>
public sealed class InitializeVersions : Operation
{
    private readonly Queue<BuildVersion> _loading = [];
    private readonly List<WebRequest> _operations = [];
    private BuildVersions _local = new();
    private string _savePath = "";
    private Action _step = static () => { };
    private int damaged;
    private bool hasRepaired;

    public override void Start()
    {
        base.Start();
        _savePath = PathManager.GetTemporaryPath(Versions.Filename);
        File.Delete(_savePath);
        Copy(Versions.Filename, _savePath);
        _step = LoadingLocalVersions;
    }

    protected override void Update()
    {
        if (_operations.TrueForAll(static copy => copy.IsDone))
        {
            _operations.ForEach(static copy => copy.Dispose());
            _operations.Clear();
            _step();
        }
    }

    private void LoadingLocalVersions()
    {
        _local = Utility.LoadScriptableObjectWithJson<BuildVersions>(_savePath);
        foreach (var version in _local.data.Where(static version => !Versions.Exist(version)))
        {
            Copy(version.file, Downloader.GetDownloadDataPath(version.file));
        }

        _step = LoadingServerVersions;
    }

    private void LoadingServerVersions()
    {
        var names = new HashSet<string>();
        var server = Versions.ReadDownloaded();
        if (server.timestamp > _local.timestamp && !Versions.OfflineMode)
        {
            foreach (var version in server.data.Where(Versions.Exist))
            {
                if (names.Add(version.name))
                {
                    _loading.Enqueue(version);
                }
                else
                {
                    Logger.W("version exist:{0}", version.name);
                }
            }
        }

        foreach (var version in _local.data.Where(version => names.Add(version.name)))
        {
            _loading.Enqueue(version);
        }

        Versions.ReloadPlayerVersions(_local);
        _step = UpdateLoading;
        if (_loading.Count == 0)
        {
            Finish("找不到版本文件");
        }
    }

    private void UpdateLoading()
    {
        while (_loading.TryDequeue(out var version))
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
            // Without the damaged files the package's own manifests take their place.
            (damaged, hasRepaired, _step) = (0, true, LoadingLocalVersions);
            return;
        }

        Finish(damaged > 0 ? "找不到版本文件" : null);
    }

    private void Copy(string file, string path) =>
        _operations.Add(WebRequest.GetFile(PathManager.GetPlayerDataURL(file), path).Send());
}
