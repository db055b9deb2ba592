namespace Orv;

/// <summary>Finds the files of config tables in the content.</summary>
public static class ConfigPath
{
    public const string Folder = "Assets/Res/Data/Config";

    /// <summary>Content path of a table's file.</summary>
    /// <param name="tableName">Name of the table class.</param>
    public static string GetFilePath(string tableName) => $"{Folder}/{tableName}.bytes";
}
