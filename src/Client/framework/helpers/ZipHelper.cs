using System.IO.Compression;
using FleetEngine;

namespace Orv;

/// <summary>
/// Extracts recorded battles, and compresses data. Throws .NET exceptions for corrupt input. Only developer tools use the
/// functions for files and folders.
/// </summary>
public static class ZipHelper
{
    /// <summary>Extracts the first file of an archive. Returns null if the archive is empty.</summary>
    /// <param name="maxSize">Maximum size. Throws if the file is larger, whatever size the archive claims.</param>
    public static byte[]? UnzipBytes(byte[] bytes, int maxSize = int.MaxValue)
    {
        using var archive = new ZipArchive(new MemoryStream(bytes), ZipArchiveMode.Read);
        if (archive.Entries.Count == 0)
        {
            return null;
        }

        using var content = archive.Entries[0].Open();
        return ReadAll(content, maxSize);
    }

    /// <summary>Compresses data in zlib format with maximum compression.</summary>
    public static byte[] Compress(byte[] content)
    {
        if (content.Length == 0)
        {
            // .NET writes no output for empty input, which wouldn't be a valid zlib stream.
            return [0x78, 0xDA, 0x03, 0x00, 0x00, 0x00, 0x00, 0x01];
        }

        using var output = new MemoryStream();
        using (var stream = new ZLibStream(output, CompressionLevel.SmallestSize))
        {
            stream.Write(content);
        }

        return output.ToArray();
    }

    /// <summary>Decompresses a zlib stream. Throws if it is incomplete.</summary>
    public static byte[] Decompress(byte[] content) => Decompress(content, 0, content.Length);

    public static byte[] Decompress(byte[] content, int offset, int count)
    {
        using var stream = new ZLibStream(new TruncationCheckStream(content, offset, count), CompressionMode.Decompress);
        return ReadAll(stream);
    }

    /// <summary>Creates an archive of all files in a folder and its subfolders, without their folder names.</summary>
    public static void CreateZipFile(string folder, string zipPath)
    {
        if (!Directory.Exists(folder))
        {
            EngineLog.Error($"Cannot find directory '{folder}'");
            return;
        }

        CreateArchive(folder, zipPath, Path.GetFileName);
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
        CreateArchive(folder, zipPath, file => Path.GetRelativePath(folder, file));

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
    public static void CopyFolder(string sourceFolder, string targetFolder)
    {
        Directory.CreateDirectory(targetFolder);
        foreach (var folder in Directory.GetDirectories(sourceFolder, "*", SearchOption.AllDirectories))
        {
            Directory.CreateDirectory(Path.Combine(targetFolder, Path.GetRelativePath(sourceFolder, folder)));
        }

        foreach (var file in Directory.GetFiles(sourceFolder, "*", SearchOption.AllDirectories))
        {
            File.Copy(file, Path.Combine(targetFolder, Path.GetRelativePath(sourceFolder, file)), overwrite: true);
        }
    }

    private static byte[] ReadAll(Stream stream, int maxSize = int.MaxValue)
    {
        using var output = new MemoryStream();
        var buffer = new byte[4096];
        while (stream.Read(buffer) is > 0 and var count)
        {
            output.Write(buffer, 0, count);
            if (output.Length > maxSize)
            {
                throw new InvalidDataException($"The archive is larger than {maxSize} bytes.");
            }
        }

        return output.ToArray();
    }

    private static void CreateArchive(string folder, string zipPath, Func<string, string> getEntryName)
    {
        // Delete the old archive before listing the files, in case it is in the same folder.
        File.Delete(zipPath);
        var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        using var archive = new ZipArchive(File.Create(zipPath), ZipArchiveMode.Create);
        foreach (var file in files)
        {
            archive.CreateEntryFromFile(file, getEntryName(file).Replace('\\', '/'), CompressionLevel.SmallestSize);
        }
    }

    /// <summary>
    /// Input that throws at its end. .NET would treat a truncated stream as complete; but it only continues reading if the
    /// compressed data hasn't ended, so reading at the end means that data is missing.
    /// </summary>
    private sealed class TruncationCheckStream(byte[] content, int offset, int count) : MemoryStream(content, offset, count)
    {
        public override int Read(byte[] buffer, int offset, int count) => Position < Length
            ? base.Read(buffer, offset, count)
            : throw new InvalidDataException("The compressed data is truncated.");
    }
}
