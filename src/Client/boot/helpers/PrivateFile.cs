namespace FleetClient;

/// <summary>Creates files that only the current user can access.</summary>
public static class PrivateFile
{
    private const UnixFileMode OwnerPermissions = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Creates a new file. An existing one is deleted first, because it would keep its permissions.</summary>
    public static FileStream Create(string path)
    {
        File.Delete(path);
        return new FileStream(path, CreateOptions(FileMode.CreateNew, FileAccess.Write));
    }

    /// <summary>
    /// Opens or creates a file for exclusive reading and writing. Unbuffered, so that failed writes aren't repeated later.
    /// </summary>
    public static FileStream Open(string path)
    {
        var options = CreateOptions(FileMode.OpenOrCreate, FileAccess.ReadWrite);
        (options.Share, options.BufferSize) = (FileShare.None, 0);
        var file = new FileStream(path, options);
        if (!OperatingSystem.IsWindows() && file.Length > 0)
        {
            try
            {
                // files created by older versions may be readable by others
                File.SetUnixFileMode(file.SafeFileHandle, OwnerPermissions);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // For example, the file system doesn't support permissions.
            }
        }

        return file;
    }

    private static FileStreamOptions CreateOptions(FileMode mode, FileAccess access)
    {
        var options = new FileStreamOptions { Mode = mode, Access = access };
        if (!OperatingSystem.IsWindows())
        {
            // On Windows, the user's folders are already protected.
            options.UnixCreateMode = OwnerPermissions;
        }

        return options;
    }
}
