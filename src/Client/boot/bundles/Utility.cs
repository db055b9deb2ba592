using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;
using Orv;

namespace vorpack;

/// <summary>Helpers for hashes, sizes and files. Thread-safe.</summary>
public static class Utility
{
    public const string UnknownPlatform = "Nonsupport";

    private static readonly (long Size, string Name)[] units =
        [(1L << 30, "千兆"), (1L << 20, "兆"), (1L << 10, "千字节"), (1, "字节")];

    /// <summary>MD5 of the rest of a stream, in lower-case hexadecimal like all hashes of this library.</summary>
    public static string ComputeHash(Stream stream) => ToHash(MD5.HashData(new BufferedStream(stream, 32 * 1024)));

    /// <summary>MD5 of a file; empty if it doesn't exist.</summary>
    public static string ComputeHash(string filename)
    {
        if (!File.Exists(filename))
        {
            return "";
        }

        using var stream = File.OpenRead(filename);
        return ComputeHash(stream);
    }

    public static string ComputeHash(byte[] bytes) => ToHash(MD5.HashData(bytes));

    public static string ToHash(byte[] hash) => Convert.ToHexStringLower(hash);

    /// <summary>Formats a size for players, such as "1.5 千字节" (kilobytes).</summary>
    public static string FormatBytes(long bytes)
    {
        if (bytes <= 0)
        {
            return "0 字节";
        }

        var (unitSize, unitName) = units.First(unit => bytes >= unit.Size);
        return string.Format(CultureInfo.InvariantCulture, "{0:##.##} {1}", (double)bytes / unitSize, unitName);
    }

    public static string GetPlatformName() =>
        OperatingSystem.IsAndroid() ? "Android"
        : OperatingSystem.IsIOS() ? "iOS"
        : OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsBrowser() ? "WebGL"
        : UnknownPlatform;

    /// <summary>Creates the parent folder of a file if it doesn't exist.</summary>
    public static void CreateDirectoryIfNecessary(string path)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
        {
            Directory.CreateDirectory(folder);
        }
    }

    /// <summary>Loads an object from a JSON file. Returns a new object if the file doesn't exist.</summary>
    /// <exception cref="JsonException">The file is invalid or empty.</exception>
    public static T LoadScriptableObjectWithJson<T>(string filename)
        where T : new() =>
        !File.Exists(filename) ? new T()
        : JsonHelper.FromJson<T>(File.ReadAllText(filename)) ?? throw new JsonException("It is empty.");

    /// <summary>Creates an archive of the files in a folder, without subfolders. Replaces an existing archive.</summary>
    public static void CreateZipFile(string sourceFolder, string zipFilePath)
    {
        if (!Directory.Exists(sourceFolder))
        {
            Logger.E("Cannot find directory '{0}'", sourceFolder);
            return;
        }

        File.Delete(zipFilePath);
        var files = Directory.GetFiles(sourceFolder);
        using var archive = ZipFile.Open(zipFilePath, ZipArchiveMode.Create);
        foreach (var file in files)
        {
            archive.CreateEntryFromFile(file, Path.GetFileName(file), CompressionLevel.SmallestSize);
        }
    }
}
