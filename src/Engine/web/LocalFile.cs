namespace FleetEngine;

/// <summary>Local files requested by address: "file://" with a full path, or the path alone.</summary>
internal static class LocalFile
{
    private const string Scheme = "file://";

    /// <summary>Returns the path of a local file; null for a web address.</summary>
    public static string? GetPath(string address)
    {
        if (!address.StartsWith(Scheme, StringComparison.OrdinalIgnoreCase))
        {
            return Path.IsPathFullyQualified(address) ? address : null;
        }

        // Callers prepend the scheme to a plain path, so there are no escape sequences. On Windows, "C:/" follows a third
        // slash.
        var path = address[Scheme.Length..];
        return OperatingSystem.IsWindows() ? path.TrimStart('/') : path;
    }

    public static FileStream OpenFile(string path)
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
