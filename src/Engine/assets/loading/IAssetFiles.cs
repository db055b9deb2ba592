namespace FleetEngine;

/// <summary>
/// Read-only set of files, found by project path: a bundle, or a folder when used by tools. Thread-safe.
/// </summary>
public interface IAssetFiles
{
    IReadOnlyCollection<string> Paths { get; }

    bool Contains(string path);

    /// <summary>Reads a whole file. Null if it doesn't exist.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    byte[]? Read(string path);

    /// <summary>
    /// Opens a file as a stream, which is valid until the file set is closed. Null if the file doesn't exist.
    /// </summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    Stream? Open(string path) => Read(path) is { } content ? new MemoryStream(content) : null;
}
