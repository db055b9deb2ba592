using System.Text;
using FleetClient;
using FleetEngine;

namespace XPlay;

/// <summary>Finds and writes the source files of the game's content in a development checkout.</summary>
public static class ContentSource
{
    /// <summary>File that exists only in the source folder. Built content otherwise has the same structure.</summary>
    private const string MarkerFile = "bundles.json";

    /// <summary>
    /// Returns the root folder of project paths. Null if the program isn't running from a development checkout.
    /// </summary>
    public static string? Find()
    {
        for (var folder = new DirectoryInfo(
            EngineHost.Current.Services.Folders.Package); folder is not null; folder = folder.Parent)
        {
            var contentFolder = Path.Combine(folder.FullName, "content");
            if (File.Exists(Path.Combine(contentFolder, MarkerFile)))
            {
                return contentFolder;
            }
        }

        return null;
    }

    /// <summary>Writes a file atomically: if writing fails, the old file stays.</summary>
    /// <exception cref="IOException">There is no source folder, or it can't be written to.</exception>
    /// <exception cref="UnauthorizedAccessException">The folder can't be written to.</exception>
    public static void Save(string projectPath, string text)
    {
        var contentFolder = Find() ?? throw new DirectoryNotFoundException("这里没有 content 文件夹");
        var filePath = Path.Combine([contentFolder, .. projectPath.Split('/')]);
        PersistentFileManager.WriteFile(filePath, Encoding.UTF8.GetBytes(text));
    }
}
