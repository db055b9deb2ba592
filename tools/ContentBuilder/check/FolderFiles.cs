/*
 * Maps asset paths to files on disk, which Read opens anew at each call.
 */
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Gives the engine access to the built assets.</summary>
internal sealed class FolderFiles(IEnumerable<(string Path, string File)> files) : IAssetFiles
{
    /// <summary>
    /// Two files with the same path make ToDictionary throw.
    /// </summary>
    private readonly Dictionary<string, string> filesByPath =
        files.ToDictionary(static file => file.Path, static file => file.File);

    public IReadOnlyCollection<string> Paths => filesByPath.Keys;

    public bool Contains(string path) => filesByPath.ContainsKey(path);

    /// <summary>
    /// An unknown path gives null instead of an exception.
    /// </summary>
    public byte[]? Read(string path) => filesByPath.TryGetValue(path, out var file) ? File.ReadAllBytes(file) : null;
}
