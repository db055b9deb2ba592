namespace FleetEngine;

/// <summary>A set of files by project path: a bundle, or a folder in tools. Any thread may ask.</summary>
public interface IAssetFiles
{
    IReadOnlyCollection<string> Paths { get; }

    bool Contains(string path);

    /// <summary>The content of a file; null when there is none of this path.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    byte[]? Read(string path);

    /// <summary>The same to be read piece by piece, for as long as the files are open.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    Stream? Open(string path) => Read(path) is { } content ? new MemoryStream(content) : null;
}
