using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace FleetEngine;

/// <summary>
/// Key-value store for small settings (int, float, string). Keys are case-insensitive. Changes are written to disk by
/// <see cref="Save"/> and when the application quits. The file is replaced atomically, so a crash while saving loses nothing
/// that was saved before. A corrupt file is renamed and kept.
/// </summary>
public sealed class PreferenceStore
{
    private readonly string path;
    private readonly Dictionary<string, object> values;
    private bool isDirty;

    public PreferenceStore(string path)
    {
        this.path = path;
        values = Read();
    }

    /// <summary>
    /// Reads an integer setting. Returns the fallback if the key is missing or has a value of another type.
    /// </summary>
    public int GetInt(string key, int fallback = 0) => values.GetValueOrDefault(key) is int value ? value : fallback;

    public float GetFloat(string key, float fallback = 0f) =>
        values.GetValueOrDefault(key) is float value ? value : fallback;

    public string GetString(string key, string fallback = "") => values.GetValueOrDefault(key) as string ?? fallback;

    public void SetInt(string key, int value) => Set(key, value);

    public void SetFloat(string key, float value) => Set(key, value);

    public void SetString(string key, string value) => Set(key, value);

    public bool HasKey(string key) => values.ContainsKey(key);

    public void DeleteKey(string key) => isDirty |= values.Remove(key);

    public void DeleteAll()
    {
        isDirty |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes all changes to disk. Errors are logged, and the next call tries again.</summary>
    public void Save()
    {
        if (!isDirty)
        {
            return;
        }

        var document = new JsonObject();
        foreach (var (key, value) in values.OrderBy(static pair => pair.Key, StringComparer.Ordinal))
        {
            document[key] = value switch
            {
                int number => JsonValue.Create(number),
                float number => JsonNode.Parse(FormatFloat(number)),
                _ => JsonValue.Create((string)value),
            };
        }

        try
        {
            var temporaryPath = path + ".new";
            using (var stream = new FileStream(temporaryPath, FileMode.Create, FileAccess.Write))
            {
                JsonSerializer.Serialize(stream, document, JsonSerializerOptions.Web);
                stream.Flush(flushToDisk: true);
            }

            File.Move(temporaryPath, path, overwrite: true);
            isDirty = false;
        }
        catch (Exception error) when (IsFileError(error))
        {
            EngineLog.Error($"The preferences can't be saved: {error.Message}");
        }
    }

    private void Set(string key, object value)
    {
        if (!values.TryGetValue(key, out var oldValue) || !oldValue.Equals(value))
        {
            values[key] = value;
            isDirty = true;
        }
    }

    private Dictionary<string, object> Read()
    {
        var savedValues = new Dictionary<string, object>(StringComparer.OrdinalIgnoreCase);
        if (!File.Exists(path))
        {
            return savedValues;
        }

        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(path));
            foreach (var entry in document.RootElement.EnumerateObject())
            {
                savedValues[entry.Name] = ReadValue(entry.Value);
            }

            return savedValues;
        }
        catch (Exception error) when (
            error is JsonException or FormatException or InvalidOperationException || IsFileError(error))
        {
            BackUpDamagedFile();
            savedValues.Clear();
            return savedValues;
        }
    }

    private void BackUpDamagedFile()
    {
        var backupPath = $"{path}.broken-{DateTime.Now:yyyyMMdd-HHmmss}";
        try
        {
            File.Move(path, backupPath, overwrite: true);
            EngineLog.Error($"The preferences are corrupt and were reset. The old file was renamed to {backupPath}.");
        }
        catch (Exception error) when (IsFileError(error))
        {
            EngineLog.Error($"The preferences can't be read and were reset: {error.Message}");
        }
    }

    private static bool IsFileError(Exception error) => error is IOException or UnauthorizedAccessException;

    private static object ReadValue(JsonElement value)
    {
        if (value.ValueKind == JsonValueKind.String)
        {
            return value.GetString()!;
        }

        // Floats are always written with a decimal point or exponent, to distinguish them from integers.
        var text = value.GetRawText();
        return text.AsSpan().ContainsAny(".eE")
            ? (object)float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture)
            : value.GetInt32();
    }

    private static string FormatFloat(float number)
    {
        if (!float.IsFinite(number))
        {
            return "0.0";
        }

        var text = number.ToString("R", CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAny(".E") ? text : text + ".0";
    }
}
