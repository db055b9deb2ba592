namespace Orv;

/// <summary>
/// Table files in a folder as ContentBuilder fills it. A language has a folder of its own for the files that differ in
/// it and shares all others.
/// </summary>
public sealed class FolderConfigFiles(string folder, string language = "") : IConfigFiles
{
    public byte[]? Load(string path)
    {
        var own = Path.Combine(folder, language, path);
        var file = File.Exists(own) ? own : Path.Combine(folder, path);
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    public OrvTask<byte[]?> LoadAsync(string path)
    {
        var task = OrvTask<byte[]?>.Create(fromPool: true);
        task.SetResult(Load(path));
        return task;
    }

    public IEnumerable<string> List()
    {
        var files = new DirectoryInfo(Path.Combine(folder, ConfigPath.Folder));
        return files.Exists ? files.EnumerateFiles("*.bytes").Select(file => $"{ConfigPath.Folder}/{file.Name}") : [];
    }
}
