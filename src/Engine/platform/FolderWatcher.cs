namespace FleetEngine;

/// <summary>
/// Tells on the main thread which files of a folder, and of all folders in it, were written. For tools that reload what
/// a person edits.
/// </summary>
public sealed class FolderWatcher : IDisposable
{
    private readonly FileSystemWatcher watcher;

    /// <param name="folder">Must exist.</param>
    /// <param name="pattern">Which files count, such as "*.lua.txt".</param>
    /// <param name="changed">Given the whole path. One save may be told several times.</param>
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
