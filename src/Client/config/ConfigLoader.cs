namespace Orv;

/// <summary>Hands out table files undecoded.</summary>
public interface IConfigLoader
{
    /// <summary>Adds the bytes of every table file under the name of its table class.</summary>
    void GetAllConfigBytes(Dictionary<string, byte[]> output);

    /// <summary>The bytes of the table class with this name, or none.</summary>
    byte[]? GetOneConfigBytes(string configName);
}

public sealed class ConfigLoader : IConfigLoader
{
    public void GetAllConfigBytes(Dictionary<string, byte[]> output)
    {
        foreach (var path in ConfigComponentSystem.Files.List())
        {
            var name = Path.GetFileNameWithoutExtension(path);
            output[name] = GetOneConfigBytes(name)!;
        }
    }

    public byte[]? GetOneConfigBytes(string configName) =>
        ConfigComponentSystem.Files.Load(ConfigPath.Of(configName));
}
