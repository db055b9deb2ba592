namespace vorpack;

/// <summary>Description of a file to download. Most members are read-only because Lua scripts have access to it.</summary>
public sealed class DownloadInfo
{
    /// <summary>Name of the bundle in the manifest, which differs from the file name.</summary>
    public string bundle { get; internal set; } = "";

    /// <summary>True if the file starts with a <see cref="BundleHeader"/>, which is used to verify it.</summary>
    public bool encryption { get; internal set; }

    /// <summary>MD5 of the file. Null skips the check.</summary>
    public string? hash { get; init; }

    public string savePath { get; init; } = "";

    /// <summary>File size in bytes. 0 uses the size reported by the server.</summary>
    public long size { get; internal set; }

    public string url { get; init; } = "";

    /// <summary>True to treat an existing file of the right size as valid, without checking its hash.</summary>
    public bool fastVerify { get; init; } = true;

    public long downloadedSize => new FileInfo(savePath) is { Exists: true } file ? file.Length : 0;

    /// <summary>Bytes on disk that a transfer can resume from; 0 if the file is larger than expected.</summary>
    internal long ResumableBytes =>
        downloadedSize is var existingBytes && (size == 0 || existingBytes <= size) ? existingBytes : 0;

    /// <summary>Number of bytes that still have to be downloaded.</summary>
    public long downloadSize => size - downloadedSize;
}
