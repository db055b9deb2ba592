using System.Diagnostics.CodeAnalysis;

namespace Orv;

/// <summary>
/// Loads tables by their class. Every call decodes the file again and puts a new table in the place of the old one;
/// whoever holds the old one or its rows keeps them unchanged. Main thread only.
/// </summary>
public static class ConfigComponentSystem
{
    /// <summary>Where the files come from: the content in use, unless something else is set; none resets it.</summary>
    [AllowNull]
    public static IConfigFiles Files
    {
        get => field ??= new LibraryConfigFiles();
        set;
    }

    /// <summary>
    /// Loads one table. A missing file is an error for the caller. A damaged one is logged and leaves the table in use
    /// in its place.
    /// </summary>
    public static void LoadConfig(this ConfigComponent self, Type configType)
    {
        var path = ConfigPath.Of(configType.Name);
        self.Install(configType, Files.Load(path) ?? throw Missing(path));
    }

    /// <inheritdoc cref="LoadConfig"/>
    public static async OrvTask LoadConfigAsync(this ConfigComponent self, Type configType)
    {
        var path = ConfigPath.Of(configType.Name);
        self.Install(configType, await Files.LoadAsync(path) ?? throw Missing(path));
    }

    private static void Install(this ConfigComponent self, Type configType, byte[] file) =>
        self.AllConfig[configType] = ProtobufHelper.FromBytes(configType, file, 0, file.Length);

    private static FileNotFoundException Missing(string path) => new($"There is no table file {path}.", path);
}
