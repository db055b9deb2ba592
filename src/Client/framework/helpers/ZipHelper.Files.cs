using System.IO.Compression;
using FleetEngine;

namespace Orv;

/// <summary>File tools for developers; the game does not use them.</summary>
public static partial class ZipHelper
{
    /// <summary>Packs all files below the folder, each under its bare name.</summary>
    public static void CreateZipFile(string folder, string zipPath)
    {
        if (!Directory.Exists(folder))
        {
            EngineLog.Error($"Cannot find directory '{folder}'");
            return;
        }

        Pack(folder, zipPath, Path.GetFileName);
    }

    /// <summary>Unpacks all entries. An entry that would land outside the folder fails it.</summary>
    public static void UnZipFile(string zipPath, string folder)
    {
        if (!File.Exists(zipPath))
        {
            EngineLog.Error($"Cannot find file '{zipPath}'");
            return;
        }

        ZipFile.ExtractToDirectory(zipPath, folder, overwriteFiles: true);
    }

    /// <summary>Packs the folder with its sub-folders.</summary>
    public static void ZipFileDirectory(string folder, string zipPath) =>
        Pack(folder, zipPath, file => Path.GetRelativePath(folder, file));

    /// <summary>Packs the folder with its sub-folders into a file beside it and answers that file's path.</summary>
    public static string CompressFolder(string folder)
    {
        var zipPath = Path.TrimEndingDirectorySeparator(folder) + ".zip";
        ZipFileDirectory(folder, zipPath);
        return zipPath;
    }

    /// <summary>Packs the folder with its sub-folders into a stream, which stays open.</summary>
    public static void Compress(string folder, Stream stream) =>
        ZipFile.CreateFromDirectory(folder, stream, CompressionLevel.SmallestSize, includeBaseDirectory: false);

    /// <summary>Copies the folder with all below it, over what is there.</summary>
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
        // The archive may lie in the same folder: it must not pack itself, nor its forerunner.
        File.Delete(zipPath);
        var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        using var archive = new ZipArchive(File.Create(zipPath), ZipArchiveMode.Create);
        foreach (var file in files)
        {
            archive.CreateEntryFromFile(file, nameOf(file).Replace('\\', '/'), CompressionLevel.SmallestSize);
        }
    }
}
