using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Remembers what every unit was made from and what it made, in a file beside the folder of the assets. Without a
/// readable record everything is built again.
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

    /// <summary>Whether the unit's sources, this program and all its assets are as they were. Any thread.</summary>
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

    /// <summary>Writes the unit's assets and deletes those that it no longer makes.</summary>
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

    /// <summary>A mistake found in an asset, told of the source that people can mend.</summary>
    public Mistake AtSource(Mistake mistake)
    {
        var asset = Path.GetRelativePath(assetFolder, mistake.File).Replace('\\', '/');
        if (units.Values.FirstOrDefault(unit => unit.Assets.Contains(asset)) is not { Source: { } source } entry)
        {
            return mistake;
        }

        // What was taken over as it is has the same lines.
        return source.Replace('\\', '/').EndsWith($"/{asset}")
            ? mistake with { File = source }
            : mistake with { File = source, Line = entry.Lines?.GetValueOrDefault(asset, 1) ?? 1 };
    }

    /// <summary>Forgets the units of a step that have gone, and deletes their assets.</summary>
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

    /// <summary>Sums up the names and the content of the sources, and this program.</summary>
    private string Fingerprint(ContentUnit unit) =>
        Sum([.. unit.Sources, typeof(BuildRecord).Assembly.Location], []);

    /// <summary>The same with samples in the place of programs; null for units that make none.</summary>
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

            // Many units share the programs, which do not change meanwhile.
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
    /// Makes a new file, as a game that runs goes on reading the old one. Windows leaves that in its place, even deleted, until
    /// the game ends, so it moves aside first.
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
            // Fonts can't even be deleted while a game uses them.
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

    /// <summary>An asset whose source has moved to another step is there already when its old unit goes.</summary>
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
