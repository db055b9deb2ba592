namespace Orv;

/// <summary>
/// Reads table files from a folder created by ContentBuilder. Files that differ in a language are in a subfolder for that
/// language, all others are shared.
/// </summary>
public sealed class FolderConfigFiles(string folder, string language = "") : IConfigFiles
{
    public byte[]? Load(string path)
    {
        var localizedPath = Path.Combine(folder, language, path);
        var filePath = File.Exists(localizedPath) ? localizedPath : Path.Combine(folder, path);
        return File.Exists(filePath) ? File.ReadAllBytes(filePath) : null;
    }

    public OrvTask<byte[]?> LoadAsync(string path)
    {
        var task = OrvTask<byte[]?>.Create(fromPool: true);
        task.SetResult(Load(path));
        return task;
    }

    public IEnumerable<string> List()
    {
        var configFolder = new DirectoryInfo(Path.Combine(folder, ConfigPath.Folder));
        return configFolder.Exists ? configFolder.EnumerateFiles("*.bytes").Select(file => $"{ConfigPath.Folder}/{file.Name}")
            : [];
    }
}
