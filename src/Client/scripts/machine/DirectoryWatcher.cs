using FleetEngine;

namespace FleetClient;

/// <summary>
/// Tells script developers' tools, on the main thread, which script files of a folder and those below it were written.
/// </summary>
public sealed class DirectoryWatcher : IDisposable
{
    private readonly FolderWatcher? watcher;

    /// <param name="dirPath">Nothing is watched when there is no such folder.</param>
    /// <param name="handler">Given the file's whole path.</param>
    public DirectoryWatcher(string dirPath, Action<string> handler) =>
        watcher = Directory.Exists(dirPath) ? new FolderWatcher(dirPath, "*.lua.txt", handler) : null;

    public void Dispose() => watcher?.Dispose();
}
