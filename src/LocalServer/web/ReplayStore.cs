using System.Collections.Concurrent;
using System.Globalization;

namespace FleetClient.LocalServer;

/// <summary>The newest recorded battles, by their numbers. Any thread.</summary>
public sealed class ReplayStore
{
    private const int Places = 50;

    private readonly ConcurrentDictionary<long, byte[]> files = [];

    /// <summary>Where they stay when the program ends; without one they don't.</summary>
    public string? Folder { get; set; }

    /// <summary>
    /// Puts a file there, whatever it holds. The oldest go when there are too many. One that finds no room on the disk is
    /// gone when the program ends.
    /// </summary>
    public void Keep(long id, byte[] file)
    {
        files[id] = file;
        foreach (var old in files.Keys.Order().SkipLast(Places))
        {
            files.TryRemove(old, out _);
        }

        if (Folder is not { } folder || !PersistentFileManager.TryWriteFile(PathOf(folder, id), file))
        {
            return;
        }

        foreach (var old in Directory.GetFiles(folder, "*.log").Order(StringComparer.Ordinal).SkipLast(Places))
        {
            File.Delete(old);
        }
    }

    public bool Has(long id) => files.ContainsKey(id) || (Folder is { } folder && File.Exists(PathOf(folder, id)));

    public byte[]? Find(long id) =>
        files.TryGetValue(id, out var file) ? file
        : Folder is { } folder && File.Exists(PathOf(folder, id)) ? File.ReadAllBytes(PathOf(folder, id))
        : null;

    private static string PathOf(string folder, long id) =>
        Path.Combine(folder, id.ToString(CultureInfo.InvariantCulture) + ".log");
}
