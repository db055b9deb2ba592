namespace FleetClient;

/// <summary>Files that nobody but this user can read.</summary>
public static class PrivateFile
{
    private const UnixFileMode OnlyUser = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Begins a file anew. An old one is deleted, as it would keep its rights.</summary>
    public static FileStream Create(string path)
    {
        File.Delete(path);
        return new FileStream(path, Describe(FileMode.CreateNew, FileAccess.Write));
    }

    /// <summary>
    /// Opens a file to read it and go on with it, or begins it. Nobody else can do so meanwhile. Nothing is buffered,
    /// so what could not be written is never tried again.
    /// </summary>
    public static FileStream Open(string path)
    {
        var options = Describe(FileMode.OpenOrCreate, FileAccess.ReadWrite);
        (options.Share, options.BufferSize) = (FileShare.None, 0);
        var file = new FileStream(path, options);
        if (!OperatingSystem.IsWindows() && file.Length > 0)
        {
            try
            {
                File.SetUnixFileMode(file.SafeFileHandle, OnlyUser); // others could read what older versions began
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Such as on a disk that knows no rights.
            }
        }

        return file;
    }

    private static FileStreamOptions Describe(FileMode mode, FileAccess access)
    {
        var options = new FileStreamOptions { Mode = mode, Access = access };
        if (!OperatingSystem.IsWindows())
        {
            // On Windows the user's own folders are closed to others already.
            options.UnixCreateMode = OnlyUser;
        }

        return options;
    }
}
