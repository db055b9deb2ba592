using FleetEngine;

namespace FleetClient;

// Whole folders.
public static partial class UtilCS
{
    /// <summary>
    /// Moves what is in a folder into another one, which is made if need be. False, with an error in the log, when
    /// there is no such folder or the target lies in it.
    /// </summary>
    /// <param name="sourcePath">The folder to empty.</param>
    /// <param name="destPath">Where its files go, under the same names.</param>
    /// <param name="isDeleteSourceFolder">Whether the empty folder goes as well.</param>
    /// <param name="isReplaceFile">
    /// Which file stays where both folders have one: the moved one, else the one there.
    /// </param>
    public static bool MoveFolder(string sourcePath, string destPath, bool isDeleteSourceFolder, bool isReplaceFile)
    {
        if (!Directory.Exists(sourcePath))
        {
            EngineLog.Error($"源目录不存在！, {sourcePath}");
            return false;
        }

        if (IsWithin(destPath, sourcePath))
        {
            EngineLog.Error($"A folder can't be moved into itself: {sourcePath}, {destPath}");
            return false;
        }

        try
        {
            Directory.CreateDirectory(destPath);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"创建目标目录失败：{error.Message}");
        }

        foreach (var file in Directory.GetFiles(sourcePath))
        {
            var target = Path.Combine(destPath, Path.GetFileName(file));
            if (isReplaceFile || !File.Exists(target))
            {
                File.Move(file, target, overwrite: true);
            }
            else
            {
                File.Delete(file);
            }
        }

        foreach (var folder in Directory.GetDirectories(sourcePath))
        {
            var target = Path.Combine(destPath, Path.GetFileName(folder));
            MoveFolder(folder, target, isDeleteSourceFolder: true, isReplaceFile);
        }

        if (isDeleteSourceFolder)
        {
            Directory.Delete(sourcePath);
        }

        return true;
    }

    /// <summary>Copies what is in a folder into another one, over files that are there.</summary>
    /// <exception cref="IOException">The target lies in the folder, or a file can't be copied.</exception>
    public static void CopyDirectory(string srcPath, string destPath)
    {
        if (IsWithin(destPath, srcPath))
        {
            throw new IOException($"A folder can't be copied into itself: {srcPath}, {destPath}");
        }

        Directory.CreateDirectory(destPath);
        foreach (var file in Directory.GetFiles(srcPath))
        {
            File.Copy(file, Path.Combine(destPath, Path.GetFileName(file)), overwrite: true);
        }

        foreach (var folder in Directory.GetDirectories(srcPath))
        {
            CopyDirectory(folder, Path.Combine(destPath, Path.GetFileName(folder)));
        }
    }

    private static bool IsWithin(string path, string folder) =>
        (Path.GetFullPath(path) + Path.DirectorySeparatorChar).StartsWith(
            Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar,
            StringComparison.Ordinal);
}
