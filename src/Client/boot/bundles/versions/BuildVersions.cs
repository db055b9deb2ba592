using System.Text.Json;
using FleetEngine;

namespace vorpack;

/// <summary>The file "versions.json": one version of the whole content.</summary>
public sealed class BuildVersions
{
    /// <summary>When it was built; the larger one is newer.</summary>
    public long timestamp;

    /// <summary>Bundle files begin with a <see cref="BundleHeader"/>.</summary>
    public bool encryptionEnabled;

    /// <summary>The bundles of the application are packed into one file.</summary>
    public bool binaryEnabled;

    public bool offlineMode;

    public bool autoUpdate = true;

    /// <summary>The bundles that ship with the application.</summary>
    public List<AssetLocation> streamingAssets = [];

    public List<BuildVersion> data = [];

    /// <summary>The manifest file of a content group; none when there is no such group.</summary>
    public BuildVersion? Get(string name) => data.Find(version => version.name == name);

    /// <summary>Enters the manifest file of a content group, in the place of an older one.</summary>
    /// <param name="time">When the content was built.</param>
    public void Set(string build, string file, long size, long time, string hash)
    {
        timestamp = time;
        data.RemoveAll(version => version.name == build);
        data.Add(new BuildVersion { name = build, file = file, size = size, hash = hash });
    }

    /// <summary>Reads a file without the groups of languages that the player doesn't read; no file is an empty version.</summary>
    /// <exception cref="InvalidDataException">It is something else, or names files in other folders.</exception>
    internal static BuildVersions Read(string path)
    {
        try
        {
            var versions = Utility.LoadScriptableObjectWithJson<BuildVersions>(path);
            versions.data.RemoveAll(static version => version.name.StartsWith(Versions.LanguageGroup)
                && version.name != Versions.LanguageGroup + Versions.Language);
            return versions.data.Find(static version => !ContentName.IsSafe(version.file)) is { } astray
                ? throw new JsonException($"It names '{astray.file}'.")
                : versions;
        }
        catch (Exception problem) when (problem is JsonException or NullReferenceException)
        {
            throw new InvalidDataException($"{path} is no version file. {problem.Message}", problem);
        }
    }
}
