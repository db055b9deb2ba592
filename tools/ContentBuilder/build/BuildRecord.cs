using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Build cache: stores for each unit a hash of its sources and the list of its assets, in a JSON file beside the asset
/// folder. Without a readable file everything is rebuilt.
/// </summary>
internal sealed class BuildRecord
{
    private readonly string assetFolder;
    private readonly string path;
    private readonly SortedDictionary<string, Entry> units;
    private readonly ConcurrentDictionary<string, byte[]> programs = [];

    public BuildRecord(string assetFolder)
    {
        this.assetFolder = assetFolder;
        path = assetFolder + ".build.json";
        units = Read(path);
    }

    /// <summary>True if the unit's sources, this program and all its assets are unchanged. Thread-safe.</summary>
    public bool IsCurrent(string name, ContentUnit unit)
    {
        if (!units.TryGetValue(name, out var entry)
            || !entry.Assets.All(asset => File.Exists(Path.Combine(assetFolder, asset))))
        {
            return false;
        }

        var fingerprint = Fingerprint(unit);
        if (entry.Fingerprint != fingerprint && entry.Sample is not null && entry.Sample == SampleOf(unit))
        {
            entry.Fingerprint = fingerprint;
        }

        return entry.Fingerprint == fingerprint;
    }

    /// <summary>Writes the unit's assets and deletes the ones that it no longer produces.</summary>
    public void Store(string name, ContentUnit unit, UnitResult result)
    {
        foreach (var (asset, content) in result.Assets)
        {
            var file = Path.Combine(assetFolder, asset);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            Replace(file, content);
        }

        var entry = new Entry
        {
            Fingerprint = Fingerprint(unit), Sample = SampleOf(unit), Assets = [.. result.Assets.Keys],
            Source = unit.FirstSource, Lines = result.Lines,
        };
        lock (units)
        {
            Delete(name, except: result.Assets);
            units[name] = entry;
        }
    }

    /// <summary>Replaces the asset in an error message by the source file that it was built from.</summary>
    public Mistake AtSource(Mistake mistake)
    {
        var asset = Path.GetRelativePath(assetFolder, mistake.File).Replace('\\', '/');
        if (units.Values.FirstOrDefault(unit => unit.Assets.Contains(asset)) is not { Source: { } source } entry)
        {
            return mistake;
        }

        // Files that are copied unchanged keep their line numbers.
        return source.Replace('\\', '/').EndsWith($"/{asset}")
            ? mistake with { File = source }
            : mistake with { File = source, Line = entry.Lines?.GetValueOrDefault(asset, 1) ?? 1 };
    }

    /// <summary>Removes units whose sources were deleted, and their assets.</summary>
    public void Keep(string step, IReadOnlySet<string> found)
    {
        foreach (var unit in units.Keys.Where(unit => unit.StartsWith(step + "/") && !found.Contains(unit)).ToList())
        {
            Delete(unit);
            units.Remove(unit);
        }
    }

    public void Save()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, JsonSerializer.SerializeToUtf8Bytes(units));
    }

    /// <summary>Hash of the names and contents of all sources, and of this program.</summary>
    private string Fingerprint(ContentUnit unit) =>
        Sum([.. unit.Sources, typeof(BuildRecord).Assembly.Location], []);

    /// <summary>The same hash with the unit's samples in place of the assemblies. Null if the unit has no samples.</summary>
    private string? SampleOf(ContentUnit unit) => unit.MakeSamples is null
        ? null
        : Sum(
            unit.Sources.Where(static source => !ContentUnit.IsProgram(source)),
            unit.Run(asSamples: true).Assets.Values);

    private string Sum(IEnumerable<string> files, IEnumerable<byte[]> samples)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in files)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFullPath(file)));

            // Assemblies are sources of many units and can't change during a build, so their hashes are cached.
            hash.AppendData(ContentUnit.IsProgram(file) ? programs.GetOrAdd(file, HashOf) : HashOf(file));
        }

        foreach (var sample in samples)
        {
            hash.AppendData(sample);
        }

        return Convert.ToHexString(hash.GetHashAndReset());

        static byte[] HashOf(string file) => SHA256.HashData(File.ReadAllBytes(file));
    }

    private static SortedDictionary<string, Entry> Read(string path)
    {
        try
        {
            return JsonSerializer.Deserialize<SortedDictionary<string, Entry>>(File.ReadAllBytes(path)) ?? [];
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            return [];
        }
    }

    /// <summary>
    /// Replaces a file without writing into the old one, which a running game may still read. Windows keeps a deleted file
    /// until it is closed, so the old file is renamed first.
    /// </summary>
    private static void Replace(string file, byte[] content)
    {
        var old = $"{file}.{Guid.NewGuid():N}.old";
        if (File.Exists(file))
        {
            File.Move(file, old);
        }

        File.WriteAllBytes(file, content);
        try
        {
            File.Delete(old);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Windows doesn't even delete fonts that a running game uses.
        }
    }

    private void Delete(string unit, IReadOnlyDictionary<string, byte[]>? except = null)
    {
        foreach (var asset in units.GetValueOrDefault(unit)?.Assets ?? [])
        {
            if (except?.ContainsKey(asset) != true && !IsMadeByAnother(asset, unit))
            {
                File.Delete(Path.Combine(assetFolder, asset));
            }
        }
    }

    /// <summary>True if another unit now builds the asset. That happens when a source was moved to another step.</summary>
    private bool IsMadeByAnother(string asset, string unit) =>
        units.Any(other => other.Key != unit && other.Value.Assets.Contains(asset));

    private sealed class Entry
    {
        public required string Fingerprint { get; set; }

        public string? Sample { get; init; }

        public required string[] Assets { get; init; }

        public string? Source { get; init; }

        public IReadOnlyDictionary<string, int>? Lines { get; init; }
    }
}
