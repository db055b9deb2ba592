using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Gives the engine access to the built assets.</summary>
internal sealed class FolderFiles(IEnumerable<(string Path, string File)> files) : IAssetFiles
{
    private readonly Dictionary<string, string> byPath =
        files.ToDictionary(static file => file.Path, static file => file.File);

    public IReadOnlyCollection<string> Paths => byPath.Keys;

    public bool Contains(string path) => byPath.ContainsKey(path);

    public byte[]? Read(string path) => byPath.TryGetValue(path, out var file) ? File.ReadAllBytes(file) : null;
}
