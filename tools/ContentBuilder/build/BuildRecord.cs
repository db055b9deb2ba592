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

    /// <summary>Whether the unit's sources, this program and all its assets are as they were.</summary>
    public bool IsCurrent(string unit, string fingerprint) =>
        units.TryGetValue(unit, out var entry)
        && entry.Fingerprint == fingerprint
        && entry.Assets.All(asset => File.Exists(Path.Combine(assetFolder, asset)));

    /// <summary>Writes the unit's assets and deletes those that it no longer makes.</summary>
    public void Store(string unit, string fingerprint, IReadOnlyDictionary<string, byte[]> assets)
    {
        foreach (var (asset, content) in assets)
        {
            var file = Path.Combine(assetFolder, asset);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, content);
        }

        Delete(unit, except: assets);
        units[unit] = new Entry(fingerprint, [.. assets.Keys]);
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

    /// <summary>Sums up the names and the content of the sources, and this program. Any thread.</summary>
    public string Fingerprint(IEnumerable<string> sources)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var source in sources.Prepend(typeof(BuildRecord).Assembly.Location))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFullPath(source)));

            // Many units share the programs, which do not change meanwhile.
            hash.AppendData(source.EndsWith(".dll") ? programs.GetOrAdd(source, HashOf) : HashOf(source));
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

    private void Delete(string unit, IReadOnlyDictionary<string, byte[]>? except = null)
    {
        foreach (var asset in units.GetValueOrDefault(unit)?.Assets ?? [])
        {
            if (except?.ContainsKey(asset) != true)
            {
                File.Delete(Path.Combine(assetFolder, asset));
            }
        }
    }

    private sealed record Entry(string Fingerprint, string[] Assets);
}
