namespace Orv;

/// <summary>File operations on whole folders. I/O exceptions aren't caught.</summary>
public static class FileHelper
{
    /// <summary>Appends the paths of all files below a folder. Files come before those of subfolders.</summary>
    public static void GetAllFiles(List<string> files, string dir)
    {
        files.AddRange(Directory.GetFiles(dir));
        foreach (var inner in Directory.GetDirectories(dir))
        {
            GetAllFiles(files, inner);
        }
    }

    /// <summary>Deletes the content of a folder but not the folder itself.</summary>
    public static void CleanDirectory(string dir)
    {
        foreach (var inner in Directory.GetDirectories(dir))
        {
            Directory.Delete(inner, recursive: true);
        }

        foreach (var file in Directory.GetFiles(dir))
        {
            File.Delete(file);
        }
    }

    /// <summary>Copies a folder and overwrites existing files. Does nothing if the source doesn't exist.</summary>
    public static void CopyDirectory(string srcDir, string tgtDir)
    {
        if (IsWithin(Path.GetFullPath(tgtDir), Path.GetFullPath(srcDir)))
        {
            throw new ArgumentException("父目录不能拷贝到子目录！");
        }

        if (!Directory.Exists(srcDir))
        {
            return;
        }

        Directory.CreateDirectory(tgtDir);
        foreach (var file in Directory.GetFiles(srcDir))
        {
            File.Copy(file, Path.Combine(tgtDir, Path.GetFileName(file)), overwrite: true);
        }

        foreach (var inner in Directory.GetDirectories(srcDir))
        {
            CopyDirectory(inner, Path.Combine(tgtDir, Path.GetFileName(inner)));
        }
    }

    /// <summary>Changes the extension of all matching files below a folder.</summary>
    public static void ReplaceExtensionName(string srcDir, string extensionName, string newExtensionName)
    {
        if (!Directory.Exists(srcDir))
        {
            return;
        }

        foreach (var file in Directory.GetFiles(srcDir))
        {
            if (file.EndsWith(extensionName, StringComparison.Ordinal))
            {
                File.Move(file, file[..^extensionName.Length] + newExtensionName);
            }
        }

        foreach (var inner in Directory.GetDirectories(srcDir))
        {
            ReplaceExtensionName(inner, extensionName, newExtensionName);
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

    private static bool AreEqual(string one, string other) =>
        new FileInfo(one).Length == new FileInfo(other).Length
        && File.ReadAllBytes(one).AsSpan().SequenceEqual(File.ReadAllBytes(other));

    /// <summary>Compares with trailing separators, so that "ab" isn't treated as a subfolder of "a".</summary>
    private static bool IsWithin(string path, string folder) =>
        WithSeparator(path).StartsWith(WithSeparator(folder), StringComparison.CurrentCultureIgnoreCase);

    private static string WithSeparator(string path) =>
        Path.TrimEndingDirectorySeparator(path) + Path.DirectorySeparatorChar;
}
