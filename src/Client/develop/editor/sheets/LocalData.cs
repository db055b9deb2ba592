using System.Globalization;
using System.Text;

namespace FleetClient;

/// <summary>
/// Developer settings in a text file with "key=value" lines. Comments and order are preserved. If a key occurs twice, the
/// first one is used.
/// </summary>
public sealed class LocalData
{
    private readonly string path;
    private readonly List<Line> lines = [];
    private readonly Dictionary<string, Line> linesByKey = [];
    private int lastLineNumber;

    /// <summary>True if the file exists but couldn't be read. It is then never overwritten.</summary>
    private bool hasReadError;

    internal LocalData(string folder) => path = Path.Combine(folder, "Assets", "Resources", "localData.kv");

    public static LocalData Instance { get; } = new(Directory.GetCurrentDirectory());

    /// <summary>Reloads the file. A missing file is treated as empty.</summary>
    public void Load()
    {
        lines.Clear();
        linesByKey.Clear();
        lastLineNumber = 0;
        hasReadError = false;
        try
        {
            foreach (var text in File.Exists(path) ? File.ReadAllLines(path) : [])
            {
                StoreLine(new Line(lastLineNumber + 1, text));
            }
        }
        catch (Exception error) when (IsFileError(error))
        {
            hasReadError = true;
            Logger.LogError($"The local settings can't be read: {error.Message}");
        }
    }

    public Line addLine(string text) => addLine(new Line(lastLineNumber + 1, text));

    /// <summary>Appends a line. Throws if its key already exists.</summary>
    public Line addLine(Line line) =>
        StoreLine(line) ? line : throw new ArgumentException($"The key {line.key} already exists.", nameof(line));

    public Line? getLine(int num) => lines.Find(line => line.num == num);

    public Line? getLine(string key) => linesByKey.GetValueOrDefault(key);

    public string? getString(string key) => getLine(key)?.value;

    public bool getBool(string key) => getString(key) is { } value && bool.Parse(value);

    public int getInt(string key) =>
        getString(key) is { } value ? int.Parse(value, CultureInfo.InvariantCulture) : 0;

    /// <summary>
    /// Sets a value. A new key is appended. Returns null if the key or value contains characters that the format doesn't
    /// support.
    /// </summary>
    public Line? setLine(string key, string value, bool save)
    {
        if (value.AsSpan().IndexOfAny('=', '\r', '\n') >= 0 || !IsKey(key))
        {
            Logger.LogError($"The local settings can't store the value of \"{key}\": it must not contain \"=\" or a line break.");
            return null;
        }

        if (getLine(key) is { } line)
        {
            line.value = value;
            line.RebuildText();
        }
        else
        {
            line = addLine(new Line(lastLineNumber + 1, key, value));
        }

        if (save)
        {
            Save();
        }

        return line;
    }

    /// <summary>Saves atomically: the old file stays until the new one is complete.</summary>
    public void Save()
    {
        if (hasReadError)
        {
            Logger.LogError("The local settings are not saved, because the existing file can't be read.");
            return;
        }

        try
        {
            var text = string.Concat(lines.Select(static line => line.text + Environment.NewLine));
            PersistentFileManager.WriteFile(path, Encoding.UTF8.GetBytes(text));
        }
        catch (Exception error) when (IsFileError(error))
        {
            Logger.LogError($"The local settings can't be saved: {error.Message}");
        }
    }

    private static bool IsFileError(Exception error) => error is IOException or UnauthorizedAccessException;

    private static bool IsKey(string key) =>
        key.AsSpan().IndexOfAny('=', '\r', '\n') < 0 && new Line(0, key + "=").IsValid();

    private bool StoreLine(Line line)
    {
        lines.Add(line);
        lastLineNumber = Math.Max(lastLineNumber, line.num);
        return !line.IsValid() || linesByKey.TryAdd(line.key!, line);
    }
}
