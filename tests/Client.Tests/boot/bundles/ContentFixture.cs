using System.Runtime.CompilerServices;
using System.Text;
using FleetClient.ContentBuilder;
using FleetClient.LocalServer;
using FleetEngine;
using vorpack;

namespace FleetClient.Tests;

/// <summary>Engine with the bundle library and test content packed by the content builder.</summary>
public sealed class ContentFixture : IDisposable
{
    private readonly string sourceFolder;
    private LocalHttpServer? web;

    /// <param name="plan">Additional JSON members for the builder's plan (bundles.json).</param>
    public ContentFixture(string plan = "")
    {
        sourceFolder = Directory.CreateDirectory(Path.Combine(Host.Folders.Cache, "sources")).FullName;
        File.WriteAllText(Path.Combine(sourceFolder, "bundles.json"), $$"""
            {
              {{plan}}
              "Version": 3,
              "Groups": [{ "Name": "Res", "Folders": ["Assets/Res"], "RawFolders": ["Assets/Res/Video"] }],
            }
            """);
        Download.RetryDelay = TimeSpan.Zero;
        Device.ReachabilityOverride = Reachability.Other; // independent of the machine's real network
        BundleLibrary.Start();
    }

    public TestHost Host { get; } = TestHost.Create();

    /// <summary>Builds assets and installs them as the content shipped with the application.</summary>
    public void InstallContent(params IEnumerable<(string Path, string Content)> assets) =>
        CopyFolder(Path.Combine(Build(assets), "app", "Bundles"), PathManager.PlayerDataPath);

    /// <summary>Builds assets and returns the output folder.</summary>
    public string Build(params IEnumerable<(string Path, string Content)> assets)
    {
        var outputFolder = Path.Combine(Host.Folders.Cache, $"built-{Guid.NewGuid():N}");
        foreach (var (path, text) in assets)
        {
            var file = Path.Combine(outputFolder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text, new UTF8Encoding(false));
        }

        var output = new StringWriter();
        Assert.True(
            new BuildRunner(new ContentFolders(sourceFolder, outputFolder), output).Run([new BundleStep()]), output.ToString());
        return outputFolder;
    }

    /// <summary>Serves a folder as the content server.</summary>
    public ContentServerSettings Serve(string folder)
    {
        web ??= new LocalHttpServer();
        web.Content.Folder = folder;
        Downloader.DownloadURL = $"{web.Address}{LocalHttpServer.ContentPath}ResServer3/";
        return web.Content;
    }

    /// <summary>Initialises the content versions, as the game does at startup.</summary>
    public void Initialize(bool isHotUpdate = true) =>
        Assert.Equal("", Run(Versions.InitializeAsync(isHotUpdate)).error);

    /// <summary>Runs frames until an operation is done.</summary>
    public T Run<T>(T operation)
        where T : Operation
    {
        WaitUntil(() => operation.isDone);
        return operation;
    }

    /// <summary>Runs frames until a condition holds that depends on other threads.</summary>
    public void WaitUntil(
        Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string conditionText = "") =>
        Host.WaitUntil(condition, conditionText: conditionText);

    public void Dispose()
    {
        Download.RetryDelay = TimeSpan.FromSeconds(1);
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
