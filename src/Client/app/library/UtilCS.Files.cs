using FleetEngine;

namespace FleetClient;

public static partial class UtilCS
{
    /// <summary>
    /// Moves a folder's content into another one, which is created if necessary. Returns false and logs an error if the
    /// source doesn't exist or contains the destination.
    /// </summary>
    /// <param name="isDeleteSourceFolder">True to delete the empty source folder.</param>
    /// <param name="isReplaceFile">
    /// True to replace existing files in the destination; false to keep them and discard the moved ones.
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

    /// <summary>Copies a folder's content into another one and overwrites existing files.</summary>
    /// <exception cref="IOException">The destination is inside the source, or a file can't be copied.</exception>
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
