using FleetEngine;
using static FleetClient.PersistentFileDefine;

namespace FleetClient;

/// <summary>Cache of downloaded files. A folder is emptied when it contains too many.</summary>
public static class PersistentFileManager
{
    private const int MaxFileNum = 50;
    private const string ReplayFolder = "Replay";

    /// <summary>Returns the path of a file or folder in the application's data folder.</summary>
    public static string GetAppPath(string name) => $"{EngineHost.Current.Services.Folders.Persistent}/{name}";

    public static string GetDirPath(string name) => GetAppPath(name);

    /// <summary>Returns the path of a file in a managed folder. Null if the name is empty or the folder unknown.</summary>
    public static string? FilePath(FolderPathEnum folderPathEnum, string fileName) =>
        !string.IsNullOrEmpty(fileName) && GetFolderPath(folderPathEnum) is { } folder ? $"{folder}/{fileName}.log" : null;

    /// <summary>Deletes all files of the folder if there are more than <see cref="MaxFileNum"/>.</summary>
    public static void CheckAndClear(FolderPathEnum folderPathEnum)
    {
        if (GetFolderPath(folderPathEnum) is { } folder && GetFileNum(folder) > MaxFileNum)
        {
            Directory.Delete(folder, recursive: true);
            Directory.CreateDirectory(folder);
        }
    }

    public static int GetFileNum(string dir) => Directory.Exists(dir) ? Directory.GetFiles(dir).Length : 0;

    /// <summary>Returns the contents of a file, or null if it doesn't exist.</summary>
    public static byte[]? ReadFile(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    /// <summary>Writes a file atomically: readers never see a partial file.</summary>
    public static void WriteFile(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var temporaryPath = path + ".new";
        try
        {
            File.WriteAllBytes(temporaryPath, bytes);
            File.Move(temporaryPath, path, overwrite: true);
        }
        catch
        {
            File.Delete(temporaryPath); // otherwise it would take up space on a full disk
            throw;
        }
    }

    public static void DeleteFile(string? path)
    {
        if (File.Exists(path))
        {
            File.Delete(path);
        }
    }

    public static void DeketeFile(FolderPathEnum folderPathEnum, string fileName) =>
        DeleteFile(FilePath(folderPathEnum, fileName));

    /// <summary>Like <see cref="WriteFile"/>, but logs the error and returns false if writing fails.</summary>
    public static bool TryWriteFile(string path, byte[] bytes)
    {
        try
        {
            WriteFile(path, bytes);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Logger.LogErrorUnlimited($"Persistent File : {error.Message}");
            return false;
        }
    }

    /// <summary>
    /// True if a name from an untrusted source, such as a server, is safe to use as a file name. Rejects path separators and
    /// "..".
    /// </summary>
    internal static bool IsSafeFileName(string name) => name.Length > 0 && !name.Contains("..")
        && !name.AsSpan().ContainsAny("/\\:") && !name.Any(char.IsControl);

    private static string? GetFolderPath(FolderPathEnum folderPathEnum)
    {
        if (folderPathEnum == FolderPathEnum.ReplayLog)
        {
            return GetAppPath(ReplayFolder);
        }

        Logger.LogErrorUnlimited($"Persistent File : can not find data : folderPathEnum({folderPathEnum})");
        return null;
    }
}
