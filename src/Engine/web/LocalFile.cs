namespace FleetEngine;

/// <summary>Files of this machine asked for by address: "file://" and a full path, or the path alone.</summary>
internal static class LocalFile
{
    private const string Scheme = "file://";

    /// <summary>The path that an address stands for; null for an address of the web.</summary>
    public static string? PathOf(string address)
    {
        if (!address.StartsWith(Scheme, StringComparison.OrdinalIgnoreCase))
        {
            return Path.IsPathFullyQualified(address) ? address : null;
        }

        // Callers put the scheme before a plain path, in which nothing is escaped. "C:/" stands behind a third stroke.
        var path = address[Scheme.Length..];
        return OperatingSystem.IsWindows() ? path.TrimStart('/') : path;
    }

    public static FileStream Open(string path)
    {
        try
        {
            return File.OpenRead(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new FileNotFoundException($"Cannot open the file {Path.GetFileName(path)}", error);
        }
    }
}
