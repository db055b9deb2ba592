namespace Orv;

/// <summary>Source of table files, by asset path. Main thread only.</summary>
public interface IConfigFiles
{
    /// <summary>Returns the file's contents, or null if it doesn't exist.</summary>
    byte[]? Load(string path);

    /// <inheritdoc cref="Load"/>
    OrvTask<byte[]?> LoadAsync(string path);

    /// <summary>Returns the paths of all table files.</summary>
    IEnumerable<string> List();
}
