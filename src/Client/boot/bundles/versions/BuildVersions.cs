using System.Text.Json;
using FleetEngine;

namespace vorpack;

/// <summary>Content of "versions.json": the manifests that together make up one version of the game's content.</summary>
public sealed class BuildVersions
{
    /// <summary>Build time. A higher value is newer.</summary>
    public long timestamp;

    /// <summary>True if bundle files start with a <see cref="BundleHeader"/>.</summary>
    public bool encryptionEnabled;

    /// <summary>True if the bundles shipped with the application are packed into one file.</summary>
    public bool binaryEnabled;

    public bool offlineMode;

    public bool autoUpdate = true;

    /// <summary>Locations of the bundles shipped with the application.</summary>
    public List<AssetLocation> streamingAssets = [];

    public List<BuildVersion> data = [];

    /// <summary>Returns the manifest file of a content group, or null if there is no such group.</summary>
    public BuildVersion? Get(string name) => data.Find(version => version.name == name);

    /// <summary>Sets the manifest file of a content group, replacing the previous one.</summary>
    /// <param name="buildTime">Build time of the content.</param>
    public void Set(string name, string file, long size, long buildTime, string hash)
    {
        timestamp = buildTime;
        data.RemoveAll(version => version.name == name);
        data.Add(new BuildVersion { name = name, file = file, size = size, hash = hash });
    }

    /// <summary>
    /// Reads a version file and removes the groups of languages that the player doesn't use. Returns an empty version if
    /// the file doesn't exist.
    /// </summary>
    /// <exception cref="InvalidDataException">The file is invalid or refers to files in other folders.</exception>
    internal static BuildVersions Read(string path)
    {
        try
        {
            var versions = Utility.LoadScriptableObjectWithJson<BuildVersions>(path);
            versions.data.RemoveAll(static version => version.name.StartsWith(Versions.LanguageGroupPrefix)
                && version.name != Versions.LanguageGroupPrefix + Versions.Language);
            return versions.data.Find(static version => !ContentName.IsSafe(version.file)) is { } invalidVersion
                ? throw new JsonException($"Invalid file name '{invalidVersion.file}'.")
                : versions;
        }
        catch (Exception exception) when (exception is JsonException or NullReferenceException)
        {
            throw new InvalidDataException($"{path} is not a valid version file. {exception.Message}", exception);
        }
    }
}
