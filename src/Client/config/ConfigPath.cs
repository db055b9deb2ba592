namespace Orv;

/// <summary>Where the files of the config tables lie in the content.</summary>
public static class ConfigPath
{
    public const string Folder = "Assets/Res/Data/Config";

    /// <param name="tableName">The name of the table's class.</param>
    public static string Of(string tableName) => $"{Folder}/{tableName}.bytes";
}
