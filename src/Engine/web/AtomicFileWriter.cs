namespace FleetEngine;

/// <summary>
/// Writes a file under a temporary name. <see cref="Commit"/> renames it to its final name; otherwise it is deleted.
/// </summary>
internal sealed class AtomicFileWriter : IDisposable
{
    private readonly string path;
    private readonly string temporaryPath;

    /// <exception cref="ProcessingException">The file can't be written.</exception>
    public AtomicFileWriter(string path)
    {
        this.path = path;
        temporaryPath = $"{path}.{Guid.NewGuid():N}.part";
        Stream = ConvertFileErrors(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            return new FileStream(temporaryPath, FileMode.CreateNew, FileAccess.Write);
        });
    }

    public FileStream Stream { get; }

    public void Commit() => ConvertFileErrors(() =>
    {
        Stream.Dispose();
        File.Move(temporaryPath, path, overwrite: true);
        return 0;
    });

    public void Dispose()
    {
        Stream.Dispose();
        File.Delete(temporaryPath);
    }

    private static T ConvertFileErrors<T>(Func<T> action)
    {
        try
        {
            return action();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new ProcessingException(error.Message, error);
        }
    }
}
