/*
 * Compares fetching many files through the game's downloader with a plain HTTP loop that saves and
 * hashes the same files. Run starts the engine and a local server, writes random files for it to
 * serve, and collects their download infos in a list that both sides read. After the timed
 * comparison, one more download through the engine records the highest memory use in peakMemory,
 * which DownloadFiles updates once per frame.
 */
using System.Security.Cryptography;
using FleetClient.LocalServer;
using FleetEngine;
using vorpack;

namespace FleetClient.Bench;

/// <summary>Downloads and verifies many files. Baseline: a minimal loop that copies and hashes them over HTTP.</summary>
public sealed class DownloadBenchmark : IBenchmark
{
    private const int Files = 200;

    private readonly HttpClient httpClient = new();
    private readonly List<DownloadInfo> downloadInfos = [];
    private long peakMemory;

    public void Run(ResultTable table)
    {
        var megabytes = Settings.Get("megabytes", 500);
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        using var server = new LocalHttpServer();
        BundleLibrary.Start();
        Downloader.DownloadURL = $"{server.Address}{LocalHttpServer.ContentPath}ResServer3/";
        server.Content.Folder = Directory.CreateDirectory(Path.Combine(folder.Path, "server")).FullName;
        // By default each file gets 500 * 1024 * 1024 / 200 = 2,621,440 bytes. The integer
        // division drops a remainder, so other sizes can come out up to 199 bytes short in total.
        CreateFiles(server.Content.Folder, megabytes * 1024 * 1024 / Files);

        // Both sides save to the same paths, so the clean-up deletes the files to let the next
        // download start without them.
        table.MeasureRatio(
            $"{megabytes} MB in {Files} files, fetched and checked / a bare copy with the same hashes",
            1.2,
            () => DownloadFiles(engine),
            () => Parallel.ForEachAsync(downloadInfos, new ParallelOptions { MaxDegreeOfParallelism = 10 }, CopyAsync).Wait(),
            rounds: 8,
            cleanUp: () => downloadInfos.ForEach(static info => File.Delete(info.savePath)));

        var memoryBefore = GC.GetTotalMemory(forceFullCollection: true);
        // The timed downloads above have already raised the peak, so it is reset to count just the
        // download that follows.
        peakMemory = 0;
        DownloadFiles(engine);
        table.Add($"the most memory in use while {megabytes} MB come",
            $"{(peakMemory - memoryBefore) / 1024.0 / 1024.0:0.0} MB", "the same for any size");
    }

    private void CreateFiles(string folder, int fileSize)
    {
        var content = new byte[fileSize];
        for (var i = 0; i < Files; i++)
        {
            Random.Shared.NextBytes(content);
            File.WriteAllBytes(Path.Combine(folder, $"{i}.bundle"), content);
            downloadInfos.Add(Versions.GetDownloadInfo($"{i}.bundle", Utility.ComputeHash(content), fileSize, fastVerify: true));
        }
    }

    private void DownloadFiles(EngineHost engine)
    {
        var batch = Versions.DownloadAsync(downloadInfos);
        while (!batch.isDone)
        {
            engine.RunFrames(1, 0.001);
            // Memory is sampled once per frame, without forcing a collection, so the figure
            // includes garbage that has not been collected yet.
            peakMemory = Math.Max(peakMemory, GC.GetTotalMemory(forceFullCollection: false));
            Thread.Sleep(1);
        }

        if (batch.error.Length > 0)
        {
            throw new InvalidOperationException(batch.error);
        }
    }

    private async ValueTask CopyAsync(DownloadInfo info, CancellationToken cancellation)
    {
        using var md5 = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        await using var responseStream = await httpClient.GetStreamAsync(info.url, cancellation);
        await using var targetFile = File.Create(info.savePath);
        var buffer = new byte[64 * 1024];
        while (await responseStream.ReadAsync(buffer, cancellation) is > 0 and var byteCount)
        {
            // A read can return less than the buffer holds, so only the first byteCount bytes are
            // hashed and written.
            md5.AppendData(buffer, 0, byteCount);
            targetFile.Write(buffer, 0, byteCount);
        }

        if (Utility.ToHash(md5.GetHashAndReset()) != info.hash)
        {
            throw new InvalidDataException(info.url);
        }
    }
}
