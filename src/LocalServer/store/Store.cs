using System.Globalization;
using System.Text;
using CrcAlgorithm;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Named values in one text file. Every change is one more line with a checksum before it, so whatever ends the program
/// or cuts the file, all changes before that are there again, each of them whole. What no longer counts is left out now
/// and then, beside everything else. Any thread.
/// </summary>
public sealed class Store : IDisposable
{
    /// <summary>A file below this size is not worth tidying.</summary>
    private const int SmallFile = 256 * 1024;

    /// <summary>One is when it has grown to so many times what counts in it.</summary>
    private const int Growth = 4;

    private const int ChecksumLength = 9; // with the space behind it

    private readonly Lock gate = new();
    private readonly Dictionary<string, string> values = [];

    /// <summary>None for a store that forgets all when the program ends.</summary>
    private string? path;

    /// <summary>None after it could not be opened again: the next change tries anew.</summary>
    private FileStream? file;

    /// <summary>The file's last line lacks its end.</summary>
    private bool isCut;

    /// <summary>The length from which on the file is tidied.</summary>
    private long longest;
    private Task tidying = Task.CompletedTask;

    /// <summary>The lines that were written since tidying began.</summary>
    private readonly List<byte[]> later = [];

    /// <param name="path">Null for one that forgets all when the program ends.</param>
    public Store(string? path = null)
    {
        if (path is not null)
        {
            Open(path);
        }
    }

    /// <summary>Whether there is a file, and none of it can be had: nothing of what it holds is known here.</summary>
    public bool IsLocked { get; private set; }

    /// <summary>The names of all values that begin like this.</summary>
    public IReadOnlyList<string> Find(string beginning)
    {
        lock (gate)
        {
            return [.. values.Keys.Where(name => name.StartsWith(beginning, StringComparison.Ordinal))];
        }
    }

    /// <summary>A value as it was written last; null when there is none.</summary>
    public T? Read<T>(string name)
        where T : class
    {
        lock (gate)
        {
            return values.TryGetValue(name, out var json) ? StoredJson.Read<T>(json) : null;
        }
    }

    /// <summary>Writes a value. It counts when this returns.</summary>
    /// <exception cref="NotStoredException"/>
    public void Write(string name, object value) => Write([new(name, StoredJson.Write(value))]);

    /// <summary>Writes values, given as JSON, that belong together: all of them count, or none.</summary>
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
            path = null; // from here on nothing is written
        }

        Task.WaitAny(tidying);
        file?.Dispose();
        file = null;
    }

    /// <summary>Nothing of a line that finds no room may stay, or it would spoil the next one.</summary>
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
            EngineLog.Warning($"{path} can't be used, so nothing played now will be kept: {error.Message}");
            IsLocked = true;
            return;
        }

        this.path = path;
        ReadLines(file);
        longest = Math.Max(SmallFile, Growth * values.Sum(static value => (long)value.Key.Length + value.Value.Length));
        TidyInTime();
    }

    /// <summary>Takes over the lines that are whole, piece by piece, as the file may be very long.</summary>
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

    /// <summary>A line that is damaged costs nothing but itself.</summary>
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
    /// Leaves only what counts, while the game goes on. The old file stands until the new one is whole, and goes on
    /// when there is no room for that.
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
                longest *= 2; // later
            }

            File.Delete(tidied); // it would keep the rest of a full disk
        }
    }

    /// <summary>Goes on with the new file. Another game that starts just now must find it taken.</summary>
    private void Replace(string path, string tidied, FileStream target)
    {
        if (!OperatingSystem.IsWindows())
        {
            File.Move(tidied, path, overwrite: true);
            file?.Dispose();
            file = target;
            return;
        }

        // There an open file keeps its name.
        target.Dispose();
        file?.Dispose();
        file = null;
        File.Move(tidied, path, overwrite: true);
        file = Reopen(path);
    }
}
