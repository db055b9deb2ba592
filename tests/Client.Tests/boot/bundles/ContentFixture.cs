using System.Text;
using FleetClient.ContentBuilder;
using FleetClient.LocalServer;
using FleetEngine;
using vorpack;

namespace FleetClient.Tests;

/// <summary>An engine with the bundle library, and made-up content that the builder has packed.</summary>
public sealed class ContentFixture : IDisposable
{
    private readonly string sources;
    private LocalWeb? web;

    /// <param name="plan">More members for the builder's plan.</param>
    public ContentFixture(string plan = "")
    {
        sources = Directory.CreateDirectory(Path.Combine(Host.Folders.Cache, "sources")).FullName;
        File.WriteAllText(Path.Combine(sources, "bundles.json"), $$"""
            {
              {{plan}}
              "Version": 3,
              "Groups": [{ "Name": "Res", "Folders": ["Assets/Res"], "RawFolders": ["Assets/Res/Video"] }],
            }
            """);
        Download.RetryPause = TimeSpan.Zero;
        Device.ReachabilityOverride = Reachability.Other; // the machine's own network is of no account
        BundleLibrary.Start();
    }

    public TestHost Host { get; } = TestHost.Create();

    /// <summary>Packs assets and puts the result where the application looks for it.</summary>
    public void Ship(params IEnumerable<(string Path, string Content)> assets) =>
        CopyFolder(Path.Combine(Build(assets), "app", "Bundles"), PathManager.PlayerDataPath);

    /// <summary>Packs assets and answers the folder with the built content.</summary>
    public string Build(params IEnumerable<(string Path, string Content)> assets)
    {
        var built = Path.Combine(Host.Folders.Cache, $"built-{Guid.NewGuid():N}");
        foreach (var (path, content) in assets)
        {
            var file = Path.Combine(built, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, content, new UTF8Encoding(false));
        }

        var output = new StringWriter();
        Assert.True(new Builder(new ContentFolders(sources, built), output).Run([new BundleStep()]), output.ToString());
        return built;
    }

    /// <summary>Offers the files of a folder to the library.</summary>
    public ContentServerSettings Serve(string folder)
    {
        web ??= new LocalWeb();
        web.Content.Folder = folder;
        Downloader.DownloadURL = $"{web.Address}{LocalWeb.ContentPath}ResServer3/";
        return web.Content;
    }

    /// <summary>Reads the versions as the start of the game does.</summary>
    public void Initialize(bool isHotUpdate = true) =>
        Assert.Equal("", Run(Versions.InitializeAsync(isHotUpdate)).error);

    /// <summary>Runs frames until an operation is done.</summary>
    public T Run<T>(T operation)
        where T : Operation
    {
        Until(() => operation.isDone);
        return operation;
    }

    /// <summary>Runs frames until something has come that other threads work on.</summary>
    public void Until(Func<bool> condition) => Host.Until(condition);

    public void Dispose()
    {
        Download.RetryPause = TimeSpan.FromSeconds(1);
        Device.ReachabilityOverride = null;
        Host.Dispose();
        web?.Dispose();
    }

    private static void CopyFolder(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.EnumerateFiles(from))
        {
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
        }
    }
}
