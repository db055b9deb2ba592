namespace Orv;

/// <summary>File operations on whole folders. I/O exceptions aren't caught.</summary>
public static class FileHelper
{
    /// <summary>Appends the paths of all files below a folder. Files come before those of subfolders.</summary>
    public static void GetAllFiles(List<string> files, string folder)
    {
        files.AddRange(Directory.GetFiles(folder));
        foreach (var subfolder in Directory.GetDirectories(folder))
        {
            GetAllFiles(files, subfolder);
        }
    }

    /// <summary>Deletes the content of a folder but not the folder itself.</summary>
    public static void CleanDirectory(string folder)
    {
        foreach (var subfolder in Directory.GetDirectories(folder))
        {
            Directory.Delete(subfolder, recursive: true);
        }

        foreach (var file in Directory.GetFiles(folder))
        {
            File.Delete(file);
        }
    }

    /// <summary>Copies a folder and overwrites existing files. Does nothing if the source doesn't exist.</summary>
    public static void CopyDirectory(string sourceFolder, string targetFolder)
    {
        if (IsWithin(Path.GetFullPath(targetFolder), Path.GetFullPath(sourceFolder)))
        {
            throw new ArgumentException("父目录不能拷贝到子目录！");
        }

        if (!Directory.Exists(sourceFolder))
        {
            return;
        }

        Directory.CreateDirectory(targetFolder);
        foreach (var file in Directory.GetFiles(sourceFolder))
        {
            File.Copy(file, Path.Combine(targetFolder, Path.GetFileName(file)), overwrite: true);
        }

        foreach (var subfolder in Directory.GetDirectories(sourceFolder))
        {
            CopyDirectory(subfolder, Path.Combine(targetFolder, Path.GetFileName(subfolder)));
        }
    }

    /// <summary>Changes the extension of all matching files below a folder.</summary>
    public static void ReplaceExtensionName(string sourceFolder, string extensionName, string newExtensionName)
    {
        if (!Directory.Exists(sourceFolder))
        {
            return;
        }

        foreach (var file in Directory.GetFiles(sourceFolder))
        {
            if (file.EndsWith(extensionName, StringComparison.Ordinal))
            {
                File.Move(file, file[..^extensionName.Length] + newExtensionName);
            }
        }

        foreach (var subfolder in Directory.GetDirectories(sourceFolder))
        {
            ReplaceExtensionName(subfolder, extensionName, newExtensionName);
        }
    }

    /// <summary>
    /// Copies a file. Returns false if the source doesn't exist or the target already has the same content.
    /// </summary>
    public static bool CopyFile(string sourcePath, string targetPath, bool overwrite)
    {
        if (!File.Exists(sourcePath) || (File.Exists(targetPath) && AreEqual(sourcePath, targetPath)))
        {
            return false;
        }

        File.Copy(sourcePath, targetPath, overwrite);
        return true;
    }

    private static bool AreEqual(string first, string second) =>
        new FileInfo(first).Length == new FileInfo(second).Length
        && File.ReadAllBytes(first).AsSpan().SequenceEqual(File.ReadAllBytes(second));

    /// <summary>Compares with trailing separators, so that "ab" isn't treated as a subfolder of "a".</summary>
    private static bool IsWithin(string path, string folder) =>
        WithSeparator(path).StartsWith(WithSeparator(folder), StringComparison.CurrentCultureIgnoreCase);

    private static string WithSeparator(string path) =>
        Path.TrimEndingDirectorySeparator(path) + Path.DirectorySeparatorChar;
}
