using System.Collections.Concurrent;
using System.Globalization;

namespace FleetClient.LocalServer;

/// <summary>The latest replay files by id. Thread-safe.</summary>
public sealed class ReplayStore
{
    private const int Places = 50;

    private readonly ConcurrentDictionary<long, byte[]> files = [];

    /// <summary>Folder in which the files are saved. Null keeps them in memory only.</summary>
    public string? Folder { get; set; }

    /// <summary>
    /// Adds a file without validating it. Deletes the oldest files if there are too many. If the disk is full, the file is
    /// only kept in memory.
    /// </summary>
    public void Keep(long id, byte[] file)
    {
        files[id] = file;
        foreach (var oldId in files.Keys.Order().SkipLast(Places))
        {
            files.TryRemove(oldId, out _);
        }

        if (Folder is not { } folder || !PersistentFileManager.TryWriteFile(GetReplayPath(folder, id), file))
        {
            return;
        }

        foreach (var oldFile in Directory.GetFiles(folder, "*.log").Order(StringComparer.Ordinal).SkipLast(Places))
        {
            File.Delete(oldFile);
        }
    }

    public bool Has(long id) => files.ContainsKey(id) || (Folder is { } folder && File.Exists(GetReplayPath(folder, id)));

    public byte[]? Find(long id) =>
        files.TryGetValue(id, out var file) ? file
        : Folder is { } folder && File.Exists(GetReplayPath(folder, id)) ? File.ReadAllBytes(GetReplayPath(folder, id))
        : null;

    private static string GetReplayPath(string folder, long id) =>
        Path.Combine(folder, id.ToString(CultureInfo.InvariantCulture) + ".log");
}
