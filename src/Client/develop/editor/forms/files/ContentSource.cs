using System.Text;
using FleetClient;
using FleetEngine;

namespace XPlay;

/// <summary>The sources of the content, in the tree that the program is developed in.</summary>
public static class ContentSource
{
    /// <summary>Only the sources say how assets are divided; what is made of them has the same folders.</summary>
    private const string Plan = "bundles.json";

    /// <summary>The folder that project paths begin in; none for a program that stands elsewhere.</summary>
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

    /// <summary>Writes a file as a whole: a failure leaves the old one.</summary>
    /// <exception cref="IOException">There is no content here, or its folder can't be written.</exception>
    /// <exception cref="UnauthorizedAccessException">The same.</exception>
    public static void Save(string projectPath, string text)
    {
        var sources = Find() ?? throw new DirectoryNotFoundException("这里没有 content 文件夹");
        var file = Path.Combine([sources, .. projectPath.Split('/')]);
        PersistentFileManager.WriteFile(file, Encoding.UTF8.GetBytes(text));
    }
}
