using FleetEngine;
using static FleetClient.PersistentFileDefine;

namespace FleetClient;

/// <summary>Files that were downloaded and are kept until there are too many.</summary>
public static class PersistentFileManager
{
    private const int MaxFileNum = 50;
    private const string ReplayFolder = "Replay";

    /// <summary>A place in the folder for what must last.</summary>
    public static string GetAppPath(string name) => $"{EngineHost.Current.Services.Folders.Persistent}/{name}";

    public static string GetDirPath(string name) => GetAppPath(name);

    /// <summary>Where a file of this kind stands; null without a name.</summary>
    public static string? FilePath(FolderPathEnum folderPathEnum, string fileName) =>
        !string.IsNullOrEmpty(fileName) && FolderOf(folderPathEnum) is { } folder ? $"{folder}/{fileName}.log" : null;

    /// <summary>Empties the folder when it holds more files than it may.</summary>
    public static void CheckAndClear(FolderPathEnum folderPathEnum)
    {
        if (FolderOf(folderPathEnum) is { } folder && GetFileNum(folder) > MaxFileNum)
        {
            Directory.Delete(folder, recursive: true);
            Directory.CreateDirectory(folder);
        }
    }

    public static int GetFileNum(string dir) => Directory.Exists(dir) ? Directory.GetFiles(dir).Length : 0;

    /// <summary>The file's bytes, or null when there is none.</summary>
    public static byte[]? ReadFile(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    /// <summary>Writes or replaces a file as a whole: nobody ever finds half of it.</summary>
    public static void WriteFile(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var temporary = path + ".new";
        try
        {
            File.WriteAllBytes(temporary, bytes);
            File.Move(temporary, path, overwrite: true);
        }
        catch
        {
            File.Delete(temporary); // it would keep the rest of a full disk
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

    /// <summary>Like <see cref="WriteFile"/>; false, and a line in the log, when the file can't be written.</summary>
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

    /// <summary>Whether a name from outside can only mean a file in the folder it is put into.</summary>
    internal static bool IsPlainName(string name) => name.Length > 0 && !name.Contains("..")
        && !name.AsSpan().ContainsAny("/\\:") && !name.Any(char.IsControl);

    private static string? FolderOf(FolderPathEnum folderPathEnum)
    {
        if (folderPathEnum == FolderPathEnum.ReplayLog)
        {
            return GetAppPath(ReplayFolder);
        }

        Logger.LogErrorUnlimited($"Persistent File : can not find data : folderPathEnum({folderPathEnum})");
        return null;
    }
}
