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
    private const int MinCompactedSize = 256 * 1024;

    /// <summary>Compacts the file when it is this many times larger than its current data.</summary>
    private const int Growth = 4;

    private const int ChecksumLength = 9; // including the space after it

    private readonly Lock storeLock = new();
    private readonly Dictionary<string, string> values = [];

    /// <summary>Path of the store's file. Null if the data is kept in memory only.</summary>
    private string? path;

    /// <summary>
    /// The open file, to which changes are appended. Null if it couldn't be reopened; the next change tries again.
    /// </summary>
    private FileStream? file;

    /// <summary>True if the last line of the file is incomplete.</summary>
    private bool isLastLineIncomplete;

    /// <summary>File size above which the file is compacted.</summary>
    private long maxFileSize;
    private Task compactionTask = Task.CompletedTask;

    /// <summary>Lines written since the current compaction started. They are appended to the compacted file.</summary>
    private readonly List<byte[]> linesDuringCompaction = [];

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
    public IReadOnlyList<string> Find(string prefix)
    {
        lock (storeLock)
        {
            return [.. values.Keys.Where(name => name.StartsWith(prefix, StringComparison.Ordinal))];
        }
    }

    /// <summary>Returns the last written value, or null if there is none.</summary>
    public T? Read<T>(string name)
        where T : class
    {
        lock (storeLock)
        {
            return values.TryGetValue(name, out var json) ? StoredJson.Read<T>(json) : null;
        }
    }

    /// <summary>Saves a value. The value is on disk when this method returns.</summary>
    /// <exception cref="SaveFailedException"/>
    public void Write(string name, object value) => Write([new(name, StoredJson.Write(value))]);

    /// <summary>Saves several values, given as JSON, in one transaction.</summary>
    /// <exception cref="SaveFailedException"/>
    public void Write(IReadOnlyCollection<KeyValuePair<string, string>> changes)
    {
        lock (storeLock)
        {
            if (path is not null)
            {
                Append(path, Line(changes));
            }

            foreach (var (name, json) in changes)
            {
                values[name] = json;
            }

            CompactIfNeeded();
        }
    }

    public void Dispose()
    {
        lock (storeLock)
        {
            path = null; // prevents further writing
        }

        Task.WaitAny(compactionTask);
        file?.Dispose();
        file = null;
    }

    /// <summary>Appends a line. If the disk is full, removes the partial line, which would corrupt the next one.</summary>
    private void Append(string path, byte[] line)
    {
        try
        {
            file ??= OpenForAppending(path);
            var length = file.Length;
            try
            {
                file.Write(isLastLineIncomplete ? [(byte)'\n', .. line] : line);
            }
            catch (IOException)
            {
                file.SetLength(length);
                throw;
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new SaveFailedException(error);
        }

        isLastLineIncomplete = false;
        if (!compactionTask.IsCompleted)
        {
            linesDuringCompaction.Add(line);
        }
    }

    private static byte[] Line(IEnumerable<KeyValuePair<string, string>> changes)
    {
        var members = changes.Select(static change => $"{StoredJson.Write(change.Key)}:{change.Value}");
        var text = Encoding.UTF8.GetBytes($"{{{string.Join(',', members)}}}");
        return [.. Encoding.ASCII.GetBytes($"{Crc32.ComputeChecksum(text):x8} "), .. text, (byte)'\n'];
    }

    private static FileStream OpenForAppending(string path)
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
        maxFileSize =
            Math.Max(MinCompactedSize, Growth * values.Sum(static value => (long)value.Key.Length + value.Value.Length));
        CompactIfNeeded();
    }

    /// <summary>Reads all complete lines in blocks, because the file may be very large.</summary>
    private void ReadLines(FileStream file)
    {
        var buffer = new byte[MinCompactedSize];
        var byteCount = 0;
        while (file.Position < file.Length && file.Read(buffer, byteCount, buffer.Length - byteCount) is > 0 and var readCount)
        {
            byteCount += readCount;
            var lineStart = 0;
            while (Array.IndexOf(buffer, (byte)'\n', lineStart, byteCount - lineStart) is >= 0 and var lineEnd)
            {
                ReadLine(buffer.AsMemory(lineStart..lineEnd));
                lineStart = lineEnd + 1;
            }

            byteCount -= lineStart;
            Array.Copy(buffer, lineStart, buffer, 0, byteCount);
            if (byteCount == buffer.Length)
            {
                Array.Resize(ref buffer, 2 * byteCount);
            }
        }

        isLastLineIncomplete = byteCount > 0;
        ReadLine(buffer.AsMemory(0, byteCount));
    }

    /// <summary>Reads a line. Skips it if it is damaged.</summary>
    private void ReadLine(ReadOnlyMemory<byte> line)
    {
        if (line.Length > ChecksumLength
            && uint.TryParse(line.Span[..(ChecksumLength - 1)], NumberStyles.AllowHexSpecifier, null, out var checksum)
            && checksum == Crc32.ComputeChecksum(line.Span[ChecksumLength..]))
        {
            foreach (var (name, json) in StoredJson.ReadMembers(line[ChecksumLength..]))
            {
                values[name] = json;
            }
        }
    }

    private void CompactIfNeeded()
    {
        if (path is { } currentPath && file!.Length > maxFileSize && compactionTask.IsCompleted)
        {
            linesDuringCompaction.Clear();
            var entries = values.ToArray();
            compactionTask = Task.Run(() => Compact(currentPath, entries));
        }
    }

    /// <summary>
    /// Compacts the file in the background. The old file stays in use until the new one is complete, or for good if the disk
    /// is full.
    /// </summary>
    private void Compact(string path, KeyValuePair<string, string>[] entries)
    {
        var compactedPath = path + ".new";
        FileStream? compactedFile = null;
        try
        {
            File.Delete(compactedPath);
            compactedFile = PrivateFile.Open(compactedPath);
            Array.ForEach(entries, value => compactedFile.Write(Line([value])));
            compactedFile.Flush(flushToDisk: true);
            var length = compactedFile.Length;
            lock (storeLock)
            {
                linesDuringCompaction.ForEach(line => compactedFile.Write(line));
                ReplaceFile(path, compactedPath, compactedFile);
                maxFileSize = Math.Max(MinCompactedSize, Growth * length);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            compactedFile?.Dispose();
            lock (storeLock)
            {
                maxFileSize *= 2; // try again later
            }

            File.Delete(compactedPath); // frees the space on a full disk
        }
    }

    /// <summary>
    /// Replaces the file by the compacted one. The file must stay locked meanwhile, so that another game can't open it.
    /// </summary>
    private void ReplaceFile(string path, string compactedPath, FileStream compactedFile)
    {
        if (!OperatingSystem.IsWindows())
        {
            File.Move(compactedPath, path, overwrite: true);
            file?.Dispose();
            file = compactedFile;
            return;
        }

        // On Windows, open files can't be renamed.
        compactedFile.Dispose();
        file?.Dispose();
        file = null;
        File.Move(compactedPath, path, overwrite: true);
        file = OpenForAppending(path);
    }
}
