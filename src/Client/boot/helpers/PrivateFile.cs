namespace FleetClient;

/// <summary>Files that nobody but this user can read.</summary>
public static class PrivateFile
{
    /// <summary>Begins a file anew. An old one is deleted, as it would keep its rights.</summary>
    public static FileStream Create(string path)
    {
        File.Delete(path);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            // On Windows the user's own folders are closed to others already.
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        return new FileStream(path, options);
    }
}
