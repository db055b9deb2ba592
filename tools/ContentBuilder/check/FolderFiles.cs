using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Built assets as the engine reads them.</summary>
internal sealed class FolderFiles(IEnumerable<(string Path, string File)> files) : IAssetFiles
{
    private readonly Dictionary<string, string> byPath =
        files.ToDictionary(static file => file.Path, static file => file.File);

    public IReadOnlyCollection<string> Paths => byPath.Keys;

    public bool Contains(string path) => byPath.ContainsKey(path);

    public byte[]? Read(string path) => byPath.TryGetValue(path, out var file) ? File.ReadAllBytes(file) : null;
}
