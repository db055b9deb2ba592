namespace Orv;

/// <summary>Provides the raw bytes of table files.</summary>
public interface IConfigLoader
{
    /// <summary>Adds the contents of all table files, with the name of the table class as the key.</summary>
    void GetAllConfigBytes(Dictionary<string, byte[]> bytesByName);

    /// <summary>Returns the contents of a table file by the name of its table class, or null if it doesn't exist.</summary>
    byte[]? GetOneConfigBytes(string configName);
}

public sealed class ConfigLoader : IConfigLoader
{
    public void GetAllConfigBytes(Dictionary<string, byte[]> bytesByName)
    {
        foreach (var path in ConfigComponentSystem.Files.List())
        {
            var configName = Path.GetFileNameWithoutExtension(path);
            bytesByName[configName] = GetOneConfigBytes(configName)!;
        }
    }

    public byte[]? GetOneConfigBytes(string configName) =>
        ConfigComponentSystem.Files.Load(ConfigPath.GetFilePath(configName));
}
