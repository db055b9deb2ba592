using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Build cache: stores for each unit a hash of its sources and the list of its assets, in a JSON file beside the asset
/// folder. Without a readable file everything is rebuilt.
/// </summary>
internal sealed class BuildCache
{
    private readonly string assetFolder;
    private readonly string path;
    private readonly SortedDictionary<string, Entry> entries;
    private readonly ConcurrentDictionary<string, byte[]> assemblyHashes = [];

    public BuildCache(string assetFolder)
    {
        this.assetFolder = assetFolder;
        path = assetFolder + ".build.json";
        entries = Read(path);
    }

    /// <summary>True if the unit's sources, this program and all its assets are unchanged. Thread-safe.</summary>
    public bool IsUpToDate(string name, BuildUnit unit)
    {
        if (!entries.TryGetValue(name, out var entry)
            || !entry.Assets.All(asset => File.Exists(Path.Combine(assetFolder, asset))))
        {
            return false;
        }

        var fingerprint = ComputeFingerprint(unit);
        if (entry.Fingerprint != fingerprint && entry.Sample is not null && entry.Sample == ComputeSampleHash(unit))
        {
            entry.Fingerprint = fingerprint;
        }

        return entry.Fingerprint == fingerprint;
    }

    /// <summary>Writes the unit's assets and deletes the ones that it no longer produces.</summary>
    public void Store(string name, BuildUnit unit, BuildUnitResult result)
    {
        foreach (var (asset, content) in result.Assets)
        {
            var file = Path.Combine(assetFolder, asset);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            ReplaceFile(file, content);
        }

        var entry = new Entry
        {
            Fingerprint = ComputeFingerprint(unit), Sample = ComputeSampleHash(unit), Assets = [.. result.Assets.Keys],
            Source = unit.FirstSource, Lines = result.Lines,
        };
        lock (entries)
        {
            DeleteAssets(name, keptAssets: result.Assets);
            entries[name] = entry;
        }
    }

    /// <summary>Replaces the asset in an error message by the source file that it was built from.</summary>
    public BuildError MapToSource(BuildError error)
    {
        var asset = Path.GetRelativePath(assetFolder, error.File).Replace('\\', '/');
        if (entries.Values.FirstOrDefault(unit => unit.Assets.Contains(asset)) is not { Source: { } source } entry)
        {
            return error;
        }

        // Files that are copied unchanged keep their line numbers.
        return source.Replace('\\', '/').EndsWith($"/{asset}")
            ? error with { File = source }
            : error with { File = source, Line = entry.Lines?.GetValueOrDefault(asset, 1) ?? 1 };
    }

    /// <summary>Removes units whose sources were deleted, and their assets.</summary>
    public void RemoveObsolete(string stepName, IReadOnlySet<string> currentUnits)
    {
        foreach (var unit in entries.Keys.Where(unit => unit.StartsWith(stepName + "/") && !currentUnits.Contains(unit)).ToList())
        {
            DeleteAssets(unit);
            entries.Remove(unit);
        }
    }

    public void Save()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, JsonSerializer.SerializeToUtf8Bytes(entries));
    }

    /// <summary>Hash of the names and contents of all sources, and of this program.</summary>
    private string ComputeFingerprint(BuildUnit unit) =>
        ComputeHash([.. unit.Sources, typeof(BuildCache).Assembly.Location], []);

    /// <summary>The same hash with the unit's samples in place of the assemblies. Null if the unit has no samples.</summary>
    private string? ComputeSampleHash(BuildUnit unit) => unit.BuildSamples is null
        ? null
        : ComputeHash(
            unit.Sources.Where(static source => !BuildUnit.IsAssembly(source)),
            unit.Run(asSamples: true).Assets.Values);

    private string ComputeHash(IEnumerable<string> files, IEnumerable<byte[]> samples)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in files)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFullPath(file)));

            // Assemblies are sources of many units and can't change during a build, so their hashes are cached.
            hash.AppendData(BuildUnit.IsAssembly(file) ? assemblyHashes.GetOrAdd(file, ComputeHash) : ComputeHash(file));
        }

        foreach (var sample in samples)
        {
            hash.AppendData(sample);
        }

        return Convert.ToHexString(hash.GetHashAndReset());

        static byte[] ComputeHash(string file) => SHA256.HashData(File.ReadAllBytes(file));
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
    private static void ReplaceFile(string file, byte[] content)
    {
        var oldFile = $"{file}.{Guid.NewGuid():N}.old";
        if (File.Exists(file))
        {
            File.Move(file, oldFile);
        }

        File.WriteAllBytes(file, content);
        try
        {
            File.Delete(oldFile);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Windows doesn't even delete fonts that a running game uses.
        }
    }

    private void DeleteAssets(string unit, IReadOnlyDictionary<string, byte[]>? keptAssets = null)
    {
        foreach (var asset in entries.GetValueOrDefault(unit)?.Assets ?? [])
        {
            if (keptAssets?.ContainsKey(asset) != true && !IsBuiltByOtherUnit(asset, unit))
            {
                File.Delete(Path.Combine(assetFolder, asset));
            }
        }
    }

    /// <summary>True if another unit now builds the asset. That happens when a source was moved to another step.</summary>
    private bool IsBuiltByOtherUnit(string asset, string unit) =>
        entries.Any(other => other.Key != unit && other.Value.Assets.Contains(asset));

    private sealed class Entry
    {
        public required string Fingerprint { get; set; }

        public string? Sample { get; init; }

        public required string[] Assets { get; init; }

        public string? Source { get; init; }

        public IReadOnlyDictionary<string, int>? Lines { get; init; }
    }
}
