using System.Text;
using FleetClient;
using FleetEngine;

namespace XPlay;

/// <summary>Finds and writes the source files of the game's content in a development checkout.</summary>
public static class ContentSource
{
    /// <summary>File that exists only in the source folder. Built content otherwise has the same structure.</summary>
    private const string Plan = "bundles.json";

    /// <summary>
    /// Returns the root folder of project paths. Null if the program isn't running from a development checkout.
    /// </summary>
    public static string? Find()
    {
        for (var place = new DirectoryInfo(EngineHost.Current.Services.Folders.Package); place is not null; place = place.Parent)
        {
            var sources = Path.Combine(place.FullName, "content");
            if (File.Exists(Path.Combine(sources, Plan)))
            {
                return sources;
            }
        }

        return null;
    }

    /// <summary>Writes a file atomically: if writing fails, the old file stays.</summary>
    /// <exception cref="IOException">There is no source folder, or it can't be written to.</exception>
    /// <exception cref="UnauthorizedAccessException">The folder can't be written to.</exception>
    public static void Save(string projectPath, string text)
    {
        var sources = Find() ?? throw new DirectoryNotFoundException("这里没有 content 文件夹");
        var file = Path.Combine([sources, .. projectPath.Split('/')]);
        PersistentFileManager.WriteFile(file, Encoding.UTF8.GetBytes(text));
    }
}
