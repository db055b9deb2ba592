namespace FleetEngine;

/// <summary>
/// Watches a folder and its subfolders and reports changed files on the main thread. For tools that reload edited files.
/// </summary>
public sealed class FolderWatcher : IDisposable
{
    private readonly FileSystemWatcher watcher;

    /// <param name="folder">Must exist.</param>
    /// <param name="pattern">File name pattern, such as "*.lua.txt".</param>
    /// <param name="changed">Called with the full path. May be called several times for one change.</param>
    public FolderWatcher(string folder, string pattern, Action<string> changed)
    {
        var mainThread = EngineHost.Current.MainThread;
        watcher = new FileSystemWatcher(folder, pattern)
        {
            IncludeSubdirectories = true,
            NotifyFilter = NotifyFilters.LastWrite,
        };
        watcher.Changed += (_, change) => mainThread.Post(() => changed(change.FullPath));
        watcher.EnableRaisingEvents = true;
    }

    public void Dispose() => watcher.Dispose();
}
