using FleetEngine;

namespace FleetClient;

/// <summary>
/// Watches a folder and its subfolders for modified script files, for script development tools. Calls back on the main
/// thread.
/// </summary>
public sealed class DirectoryWatcher : IDisposable
{
    private readonly FolderWatcher? watcher;

    /// <summary>Starts to watch a folder and its subfolders.</summary>
    /// <param name="dirPath">If the folder doesn't exist, nothing is watched.</param>
    /// <param name="handler">Called with the full path of the modified file.</param>
    public DirectoryWatcher(string dirPath, Action<string> handler) =>
        watcher = Directory.Exists(dirPath) ? new FolderWatcher(dirPath, "*.lua.txt", handler) : null;

    public void Dispose() => watcher?.Dispose();
}
