namespace Orv;

/// <summary>Where the files of the config tables come from, by asset path. Main thread only.</summary>
public interface IConfigFiles
{
    /// <summary>The file's bytes, or none when there is no such file.</summary>
    byte[]? Load(string path);

    /// <inheritdoc cref="Load"/>
    OrvTask<byte[]?> LoadAsync(string path);

    /// <summary>The paths of all table files.</summary>
    IEnumerable<string> List();
}
