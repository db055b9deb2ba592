using System.IO.Compression;
using FleetEngine;

namespace Orv;

/// <summary>File functions for developer tools. Not used by the game.</summary>
public static partial class ZipHelper
{
    /// <summary>Creates an archive of all files in a folder and its subfolders, without their folder names.</summary>
    public static void CreateZipFile(string folder, string zipPath)
    {
        if (!Directory.Exists(folder))
        {
            EngineLog.Error($"Cannot find directory '{folder}'");
            return;
        }

        Pack(folder, zipPath, Path.GetFileName);
    }

    /// <summary>Extracts all files. Throws if an entry would be written outside the folder.</summary>
    public static void UnZipFile(string zipPath, string folder)
    {
        if (!File.Exists(zipPath))
        {
            EngineLog.Error($"Cannot find file '{zipPath}'");
            return;
        }

        ZipFile.ExtractToDirectory(zipPath, folder, overwriteFiles: true);
    }

    /// <summary>Creates an archive of a folder and its subfolders.</summary>
    public static void ZipFileDirectory(string folder, string zipPath) =>
        Pack(folder, zipPath, file => Path.GetRelativePath(folder, file));

    /// <summary>Creates an archive of a folder next to it and returns the archive's path.</summary>
    public static string CompressFolder(string folder)
    {
        var zipPath = Path.TrimEndingDirectorySeparator(folder) + ".zip";
        ZipFileDirectory(folder, zipPath);
        return zipPath;
    }

    /// <summary>Writes an archive of a folder to a stream, without closing the stream.</summary>
    public static void Compress(string folder, Stream stream) =>
        ZipFile.CreateFromDirectory(folder, stream, CompressionLevel.SmallestSize, includeBaseDirectory: false);

    /// <summary>Copies a folder and its subfolders, overwriting existing files.</summary>
    public static void CopyFolder(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var folder in Directory.GetDirectories(from, "*", SearchOption.AllDirectories))
        {
            Directory.CreateDirectory(Path.Combine(to, Path.GetRelativePath(from, folder)));
        }

        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            File.Copy(file, Path.Combine(to, Path.GetRelativePath(from, file)), overwrite: true);
        }
    }

    private static void Pack(string folder, string zipPath, Func<string, string> nameOf)
    {
        // Delete the old archive before listing the files, in case it is in the same folder.
        File.Delete(zipPath);
        var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        using var archive = new ZipArchive(File.Create(zipPath), ZipArchiveMode.Create);
        foreach (var file in files)
        {
            archive.CreateEntryFromFile(file, nameOf(file).Replace('\\', '/'), CompressionLevel.SmallestSize);
        }
    }
}
