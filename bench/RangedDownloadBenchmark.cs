/*
 * Downloads a file of random bytes from a local server, once with the game's download component
 * and once with a single HttpClient request, and compares the times. The component depends on the
 * game loop, so Game.Update is registered with the engine and frames run until the download is
 * done. The baseline needs no frames.
 */
using FleetClient.LocalServer;
using FleetEngine;
using Orv;
using vorpack;

namespace FleetClient.Bench;

/// <summary>Downloads a large file in several parallel parts. Baseline: a single request.</summary>
public sealed class RangedDownloadBenchmark : IBenchmark
{
    private readonly HttpClient httpClient = new();

    public void Run(ResultTable table)
    {
        var megabytes = Settings.Get("megabytes", 200);
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        using var server = new LocalHttpServer();
        server.Content.Folder = Directory.CreateDirectory(Path.Combine(folder.Path, "server")).FullName;
        // The product is an int, so the setting can be at most 2147.
        var content = new byte[megabytes * 1_000_000];
        Random.Shared.NextBytes(content);
        File.WriteAllBytes(Path.Combine(server.Content.Folder, "file"), content);
        var url = $"{server.Address}{LocalHttpServer.ContentPath}ResServer3/{PathManager.DesktopPlatform}/file";
        var targetPath = Path.Combine(folder.Path, "target");
        Game.EventSystem.Add(typeof(Game).Assembly);
        engine.AddSystem(FramePhase.Update, Game.Update);

        table.MeasureRatio(
            $"{megabytes} MB in parts of 1 MB / one bare request",
            1.3,
            () => DownloadInParts(engine, url, targetPath),
            () => Task.Run(() => CopyAsync(url, targetPath)).Wait(),
            rounds: 8,
            cleanUp: () => File.Delete(targetPath));
        Game.Close();
    }

    private static void DownloadInParts(EngineHost engine, string url, string targetPath)
    {
        var download = Game.Scene.AddChild<WebRequestRenewalAsync>();
        var isDone = false;
        StartDownload().Coroutine();
        // The coroutine makes progress while frames run, so this loop must not block. isDone is
        // set after the awaited download has finished.
        while (!isDone)
        {
            engine.RunFrames(1, 0.001);
        }

        download.Dispose();

        async OrvTask StartDownload()
        {
            await download.DownloadAsync(url, targetPath);
            isDone = true;
        }
    }

    private async Task CopyAsync(string url, string targetPath)
    {
        // Returns once the headers have arrived, so the body is streamed to the file and not held
        // in memory first.
        await using var responseStream = await httpClient.GetStreamAsync(url);
        await using var file = File.Create(targetPath);
        await responseStream.CopyToAsync(file);
    }
}
