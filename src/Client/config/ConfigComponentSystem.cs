using System.Diagnostics.CodeAnalysis;

namespace Orv;

/// <summary>
/// Loads config tables. Every call reads the file again and replaces the current table; references to the old table and
/// its rows stay valid and unchanged. Main thread only.
/// </summary>
public static class ConfigComponentSystem
{
    /// <summary>Source of the table files, by default the current content. Set null to restore the default.</summary>
    [AllowNull]
    public static IConfigFiles Files
    {
        get => field ??= new LibraryConfigFiles();
        set;
    }

    /// <summary>
    /// Loads a table and makes it the current one. Throws if the file is missing. If it is damaged, logs the error and keeps
    /// the current table.
    /// </summary>
    public static void LoadConfig(this ConfigComponent self, Type configType)
    {
        var path = ConfigPath.GetFilePath(configType.Name);
        self.SetTable(configType, Files.Load(path) ?? throw CreateMissingFileError(path));
    }

    /// <inheritdoc cref="LoadConfig"/>
    public static async OrvTask LoadConfigAsync(this ConfigComponent self, Type configType)
    {
        var path = ConfigPath.GetFilePath(configType.Name);
        self.SetTable(configType, await Files.LoadAsync(path) ?? throw CreateMissingFileError(path));
    }

    private static void SetTable(this ConfigComponent self, Type configType, byte[] fileBytes) =>
        self.AllConfig[configType] = ProtobufHelper.FromBytes(configType, fileBytes, 0, fileBytes.Length);

    private static FileNotFoundException CreateMissingFileError(string path) => new($"There is no table file {path}.", path);
}
