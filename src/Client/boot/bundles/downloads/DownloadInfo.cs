namespace vorpack;

/// <summary>A file to be fetched. Scripts see it, so nobody can turn it into another one.</summary>
public sealed class DownloadInfo
{
    /// <summary>The name of the bundle.</summary>
    public string bundle { get; internal set; } = "";

    /// <summary>The file begins with a <see cref="BundleHeader"/>, which it is checked against.</summary>
    public bool encryption { get; internal set; }

    /// <summary>MD5 of the file; none leaves it unchecked.</summary>
    public string? hash { get; init; }

    public string savePath { get; init; } = "";

    /// <summary>0 takes the size that the server tells.</summary>
    public long size { get; internal set; }

    public string url { get; init; } = "";

    /// <summary>A file that is there in full length counts as checked.</summary>
    public bool fastVerify { get; init; } = true;

    public long downloadedSize => new FileInfo(savePath) is { Exists: true } file ? file.Length : 0;

    /// <summary>What a transfer can go on from. A file that is too long begins anew.</summary>
    internal long KeptBytes => downloadedSize is var there && (size == 0 || there <= size) ? there : 0;

    /// <summary>The bytes still to come.</summary>
    public long downloadSize => size - downloadedSize;
}
