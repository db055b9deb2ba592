namespace FleetEngine;

/// <summary>
/// Writes a file under a temporary name. <see cref="Keep"/> renames it to its final name; otherwise it is deleted.
/// </summary>
internal sealed class NewFile : IDisposable
{
    private readonly string path;
    private readonly string temporary;

    /// <exception cref="ProcessingException">The file can't be written.</exception>
    public NewFile(string path)
    {
        this.path = path;
        temporary = $"{path}.{Guid.NewGuid():N}.part";
        Stream = Guard(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            return new FileStream(temporary, FileMode.CreateNew, FileAccess.Write);
        });
    }

    public FileStream Stream { get; }

    public void Keep() => Guard(() =>
    {
        Stream.Dispose();
        File.Move(temporary, path, overwrite: true);
        return 0;
    });

    public void Dispose()
    {
        Stream.Dispose();
        File.Delete(temporary);
    }

    private static T Guard<T>(Func<T> action)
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
