using System.Text;
using CrcAlgorithm;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Named values in one text file. Every change is one more line with a checksum before it, so whatever ends the program
/// or cuts the file, all changes before that are there again, each of them whole. Any thread.
/// </summary>
public sealed class Store : IDisposable
{
    /// <summary>A file below this size is not worth tidying.</summary>
    private const int SmallFile = 256 * 1024;

    /// <summary>What could not be written must not be tried again.</summary>
    private const int Unbuffered = 0;

    private const int ChecksumLength = 9; // with the space behind it

    private readonly Lock gate = new();
    private readonly Dictionary<string, string> values = [];
    private readonly string? path;
    private FileStream? file;

    /// <summary>The file's last line lacks its end, and there was no room to tidy it.</summary>
    private bool isCut;

    /// <param name="path">Null for one that forgets all when the program ends.</param>
    public Store(string? path = null)
    {
        this.path = path;
        if (path is not null)
        {
            Open(path);
        }
    }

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
            if (file is not null)
            {
                Append(file, isCut ? [(byte)'\n', .. Line(changes)] : Line(changes));
                isCut = false;
            }

            foreach (var (name, json) in changes)
            {
                values[name] = json;
            }
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            file?.Dispose();
            file = null;
        }
    }

    /// <summary>Nothing of a line that finds no room may stay, or it would spoil the next one.</summary>
    private static void Append(FileStream file, byte[] line)
    {
        var length = file.Length;
        try
        {
            file.Write(line);
        }
        catch (IOException full)
        {
            try
            {
                file.SetLength(length);
            }
            catch (IOException)
            {
                // The next line begins in the same place.
            }

            throw new NotStoredException(full);
        }
    }

    private static byte[] Line(IEnumerable<KeyValuePair<string, string>> changes)
    {
        var members = changes.Select(static change => $"{StoredJson.Write(change.Key)}:{change.Value}");
        var text = Encoding.UTF8.GetBytes($"{{{string.Join(',', members)}}}");
        return [.. Encoding.ASCII.GetBytes($"{Crc32.ComputeChecksum(text):x8} "), .. text, (byte)'\n'];
    }

    private void Open(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            if (!File.Exists(path))
            {
                PrivateFile.Create(path).Dispose(); // it holds what passwords can be guessed from
            }

            file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, Unbuffered);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"{path} can't be used, so nothing played now will be kept: {error.Message}");
            return;
        }

        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        var isWhole = ReadLines(bytes);
        var size = values.Sum(static value => (long)value.Key.Length + value.Value.Length);
        if ((!isWhole || (bytes.Length > SmallFile && bytes.Length > 4 * size)) && !Tidy(path))
        {
            isCut = bytes[^1] != '\n';
        }
    }

    /// <summary>Takes over the lines that are whole. False when there were others.</summary>
    private bool ReadLines(ReadOnlySpan<byte> bytes)
    {
        var isWhole = bytes.IsEmpty || bytes[^1] == '\n';
        foreach (var range in bytes.Split((byte)'\n'))
        {
            var line = bytes[range];
            if (!line.IsEmpty && !ReadLine(line))
            {
                isWhole = false;
            }
        }

        return isWhole;
    }

    private bool ReadLine(ReadOnlySpan<byte> line)
    {
        if (line.Length <= ChecksumLength)
        {
            return false;
        }

        var text = line[ChecksumLength..].ToArray();
        if (!line[..ChecksumLength].SequenceEqual(Encoding.ASCII.GetBytes($"{Crc32.ComputeChecksum(text):x8} ")))
        {
            return false;
        }

        foreach (var (name, json) in StoredJson.Members(text))
        {
            values[name] = json;
        }

        return true;
    }

    /// <summary>
    /// Leaves only what counts. The old file stands until the new one is whole. False when there is no room for that: then
    /// the old one goes on.
    /// </summary>
    private bool Tidy(string path)
    {
        var tidied = path + ".new";
        try
        {
            using var target = PrivateFile.Create(tidied);
            foreach (var value in values)
            {
                target.Write(Line([value]));
            }

            target.Flush(flushToDisk: true);
        }
        catch (IOException)
        {
            File.Delete(tidied);
            return false;
        }

        file!.Dispose();
        File.Move(tidied, path, overwrite: true);
        file = new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.None, Unbuffered);
        return true;
    }
}
