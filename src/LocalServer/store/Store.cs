using System.Globalization;
using System.Text;
using CrcAlgorithm;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Key-value store in a single text file. Each change is appended as a line with a checksum, so a crash or truncated file
/// never loses earlier changes or leaves partial ones. Outdated lines are removed from time to time in the background.
/// Thread-safe.
/// </summary>
public sealed class Store : IDisposable
{
    /// <summary>File size in bytes below which the store never compacts its file.</summary>
    private const int SmallFile = 256 * 1024;

    /// <summary>Compacts the file when it is this many times larger than its current data.</summary>
    private const int Growth = 4;

    private const int ChecksumLength = 9; // including the space after it

    private readonly Lock gate = new();
    private readonly Dictionary<string, string> values = [];

    /// <summary>Path of the store's file. Null if the data is kept in memory only.</summary>
    private string? path;

    /// <summary>
    /// The open file, to which changes are appended. Null if it couldn't be reopened; the next change tries again.
    /// </summary>
    private FileStream? file;

    /// <summary>True if the last line of the file is incomplete.</summary>
    private bool isCut;

    /// <summary>File size above which the file is compacted.</summary>
    private long longest;
    private Task tidying = Task.CompletedTask;

    /// <summary>Lines written since the current compaction started. They are appended to the compacted file.</summary>
    private readonly List<byte[]> later = [];

    /// <param name="path">Path of the file. Null keeps the data in memory only.</param>
    public Store(string? path = null)
    {
        if (path is not null)
        {
            Open(path);
        }
    }

    /// <summary>True if the file exists but can't be opened. None of its data is available then.</summary>
    public bool IsLocked { get; private set; }

    /// <summary>Returns all names with a prefix.</summary>
    public IReadOnlyList<string> Find(string beginning)
    {
        lock (gate)
        {
            return [.. values.Keys.Where(name => name.StartsWith(beginning, StringComparison.Ordinal))];
        }
    }

    /// <summary>Returns the last written value, or null if there is none.</summary>
    public T? Read<T>(string name)
        where T : class
    {
        lock (gate)
        {
            return values.TryGetValue(name, out var json) ? StoredJson.Read<T>(json) : null;
        }
    }

    /// <summary>Saves a value. The value is on disk when this method returns.</summary>
    /// <exception cref="NotStoredException"/>
    public void Write(string name, object value) => Write([new(name, StoredJson.Write(value))]);

    /// <summary>Saves several values, given as JSON, in one transaction.</summary>
    /// <exception cref="NotStoredException"/>
    public void Write(IReadOnlyCollection<KeyValuePair<string, string>> changes)
    {
        lock (gate)
        {
            if (path is not null)
            {
                Append(path, Line(changes));
            }

            foreach (var (name, json) in changes)
            {
                values[name] = json;
            }

            TidyInTime();
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            path = null; // prevents further writing
        }

        Task.WaitAny(tidying);
        file?.Dispose();
        file = null;
    }

    /// <summary>Appends a line. If the disk is full, removes the partial line, which would corrupt the next one.</summary>
    private void Append(string path, byte[] line)
    {
        try
        {
            file ??= Reopen(path);
            var length = file.Length;
            try
            {
                file.Write(isCut ? [(byte)'\n', .. line] : line);
            }
            catch (IOException)
            {
                file.SetLength(length);
                throw;
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new NotStoredException(error);
        }

        isCut = false;
        if (!tidying.IsCompleted)
        {
            later.Add(line);
        }
    }

    private static byte[] Line(IEnumerable<KeyValuePair<string, string>> changes)
    {
        var members = changes.Select(static change => $"{StoredJson.Write(change.Key)}:{change.Value}");
        var text = Encoding.UTF8.GetBytes($"{{{string.Join(',', members)}}}");
        return [.. Encoding.ASCII.GetBytes($"{Crc32.ComputeChecksum(text):x8} "), .. text, (byte)'\n'];
    }

    private static FileStream Reopen(string path)
    {
        var file = PrivateFile.Open(path);
        file.Seek(0, SeekOrigin.End);
        return file;
    }

    private void Open(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            file = PrivateFile.Open(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"{path} can't be opened, so progress will not be saved: {error.Message}");
            IsLocked = true;
            return;
        }

        this.path = path;
        ReadLines(file);
        longest = Math.Max(SmallFile, Growth * values.Sum(static value => (long)value.Key.Length + value.Value.Length));
        TidyInTime();
    }

    /// <summary>Reads all complete lines in blocks, because the file may be very large.</summary>
    private void ReadLines(FileStream file)
    {
        var buffer = new byte[SmallFile];
        var count = 0;
        while (file.Position < file.Length && file.Read(buffer, count, buffer.Length - count) is > 0 and var read)
        {
            count += read;
            var begin = 0;
            while (Array.IndexOf(buffer, (byte)'\n', begin, count - begin) is >= 0 and var end)
            {
                ReadLine(buffer.AsMemory(begin..end));
                begin = end + 1;
            }

            count -= begin;
            Array.Copy(buffer, begin, buffer, 0, count);
            if (count == buffer.Length)
            {
                Array.Resize(ref buffer, 2 * count);
            }
        }

        isCut = count > 0;
        ReadLine(buffer.AsMemory(0, count));
    }

    /// <summary>Reads a line. Skips it if it is damaged.</summary>
    private void ReadLine(ReadOnlyMemory<byte> line)
    {
        if (line.Length > ChecksumLength
            && uint.TryParse(line.Span[..(ChecksumLength - 1)], NumberStyles.AllowHexSpecifier, null, out var checksum)
            && checksum == Crc32.ComputeChecksum(line.Span[ChecksumLength..]))
        {
            foreach (var (name, json) in StoredJson.Members(line[ChecksumLength..]))
            {
                values[name] = json;
            }
        }
    }

    private void TidyInTime()
    {
        if (path is { } old && file!.Length > longest && tidying.IsCompleted)
        {
            later.Clear();
            var all = values.ToArray();
            tidying = Task.Run(() => Tidy(old, all));
        }
    }

    /// <summary>
    /// Compacts the file in the background. The old file stays in use until the new one is complete, or for good if the disk
    /// is full.
    /// </summary>
    private void Tidy(string path, KeyValuePair<string, string>[] all)
    {
        var tidied = path + ".new";
        FileStream? target = null;
        try
        {
            File.Delete(tidied);
            target = PrivateFile.Open(tidied);
            Array.ForEach(all, value => target.Write(Line([value])));
            target.Flush(flushToDisk: true);
            var length = target.Length;
            lock (gate)
            {
                later.ForEach(line => target.Write(line));
                Replace(path, tidied, target);
                longest = Math.Max(SmallFile, Growth * length);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            target?.Dispose();
            lock (gate)
            {
                longest *= 2; // try again later
            }

            File.Delete(tidied); // frees the space on a full disk
        }
    }

    /// <summary>
    /// Replaces the file by the compacted one. The file must stay locked meanwhile, so that another game can't open it.
    /// </summary>
    private void Replace(string path, string tidied, FileStream target)
    {
        if (!OperatingSystem.IsWindows())
        {
            File.Move(tidied, path, overwrite: true);
            file?.Dispose();
            file = target;
            return;
        }

        // On Windows, open files can't be renamed.
        target.Dispose();
        file?.Dispose();
        file = null;
        File.Move(tidied, path, overwrite: true);
        file = Reopen(path);
    }
}
