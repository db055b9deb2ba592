namespace Orv;

/// <summary>Where the assets of battles and the config tables lie.</summary>
public static class PathDefine
{
    public static string GetConfigDataPath(string tableName) => $"Assets/Res/Data/Config/{tableName}.bytes";
}
