using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using vorpack;

namespace FleetClient.Tests;

/// <summary>Downloads of single files from working and faulty servers.</summary>
public sealed class DownloadTests : IDisposable
{
    private const string Name = "file.bin";
    private const int Size = 1000;

    private readonly ContentFixture fixture = new();
    private readonly byte[] content = new byte[Size];
    private readonly ContentServerSettings settings;
    private readonly List<long> asked = [];
    private readonly string place;

    public DownloadTests()
    {
        new Random(1).NextBytes(content);
        var folder = Directory.CreateDirectory(Path.Combine(fixture.Host.Folders.Cache, "server")).FullName;
        File.WriteAllBytes(Path.Combine(folder, Name), content);
        settings = fixture.Serve(folder);
        settings.Requested += (_, start) => asked.Add(start);
        place = Downloader.GetDownloadDataPath(Name);
    }

    private DownloadInfo Info => Versions.GetDownloadInfo(Name, Utility.ComputeHash(content), Size, fastVerify: true);

    public void Dispose()
    {
        Download.ReceiveTimeout = TimeSpan.FromSeconds(30);
        fixture.Dispose();
    }

    [Theory]
    [InlineData(0, "", 0)]
    [InlineData(1, "", 0)]
    [InlineData(400, "", 399)]
    [InlineData(999, "", 998)]
    [InlineData(1000, "")]
    [InlineData(1001, "", 0)]
    [InlineData(400, "whole", 399)]
    [InlineData(400, "silent", 399)]
    [InlineData(0, "silent", 0)]
    public void DownloadResumesPartialFiles(int there, string manner, params int[] requests)
    {
        File.WriteAllBytes(place, [.. content.Take(there), .. new byte[Math.Max(there - Size, 0)]]);
        (settings.IgnoresRanges, settings.HidesLength) = (manner == "whole", manner == "silent");

        Assert.Equal((DownloadStatus.Success, ""), Fetch());
        Assert.Equal(content, File.ReadAllBytes(place));
        Assert.Equal(requests.Select(static start => (long)start), asked);
    }

    [Fact]
    public void DownloadOfUnknownSizeIsComplete()
    {
        settings.HidesLength = true;
        var download = Download.DownloadAsync(Downloader.GetDownloadURL(Name), place);
        fixture.Until(() => download.isDone);
        Assert.Equal((DownloadStatus.Success, Size), (download.status, download.info.size));
        Assert.Equal(content, File.ReadAllBytes(place));
    }

    [Theory]
    [InlineData("missing", "HTTP/1.1 404 Not Found", 0)]
    [InlineData("damaged", "Download hash ", 0)]
    [InlineData("long", "Download lenght 1010 mismatch to 1000", 0)]
    [InlineData("short", "Download lenght 990 mismatch to 1000", 990)]
    public void DamagedDownloadIsNotKept(string fault, string error, int left)
    {
        settings.IsMissing = fault == "missing";
        settings.IsDamaged = fault == "damaged";
        settings.ExtraLength = fault switch { "long" => 10, "short" => -10, _ => 0 };

        var (status, told) = Fetch();
        Assert.Equal(DownloadStatus.Failed, status);
        Assert.StartsWith(error, told);
        Assert.Equal(1 + Download.MaxRetryTimes, asked.Count);
        Assert.Equal(left, File.Exists(place) ? new FileInfo(place).Length : 0);
        fixture.Host.ExpectError($"Unable to download {Downloader.GetDownloadURL(Name)} with error {error}");

        (settings.IsMissing, settings.IsDamaged, settings.ExtraLength) = (false, false, 0);
        Assert.Equal((DownloadStatus.Success, ""), Fetch());
        Assert.Equal(content, File.ReadAllBytes(place));
    }

    [Theory]
    [InlineData(46, "5d41402abc4b2a76b9719d911017c592", "")]
    [InlineData(47, "5d41402abc4b2a76b9719d911017c592", "Download size 47 mismatch to 46")]
    [InlineData(46, "00000000000000000000000000000000", "Download hash 00000000000000000000000000000000 mismatch to x")]
    public void DownloadMustMatchItsBundleHeader(long length, string hash, string error)
    {
        using (var file = File.Create(Path.Combine(settings.Folder, Name)))
        {
            new BundleHeader(hash, length).Write(file);
            file.Write("hello"u8);
        }

        var info = Versions.GetDownloadInfo(Name, "x", 46, fastVerify: true);
        info.encryption = true;
        var download = Download.DownloadAsync(info);
        download.retryEnabled = false;
        fixture.Until(() => download.isDone && !Download.Working);
        Assert.Equal((error, error.Length == 0), (download.error, File.Exists(place)));
        if (error.Length > 0)
        {
            fixture.Host.ExpectError(error);
        }
    }

    [Fact]
    public void BrokenDownloadIsResumed()
    {
        settings.DisconnectAfterBytes = 300;
        Assert.Equal((DownloadStatus.Success, ""), Fetch());
        Assert.Equal([0L, 299, 598, 897], asked);
        Assert.Equal(content, File.ReadAllBytes(place));
    }

    [Theory]
    [InlineData(false, "Connection refused")]
    [InlineData(true, "The server does not answer.")]
    public void UnresponsiveServerFailsTheDownload(bool isThere, string error)
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var url = isThere ? $"http://{listener.LocalEndpoint}/x" : "http://127.0.0.1:1/x";
        if (isThere)
        {
            Download.ReceiveTimeout = TimeSpan.FromMilliseconds(20);
        }

        var download = Download.DownloadAsync(url, place, size: 1);
        download.retryEnabled = false;
        fixture.Until(() => download.isDone && !Download.Working);
        Assert.Contains(error, download.error);
        fixture.Host.ExpectError($"Unable to download {url}");
    }

    [Fact]
    public void FullDiskFailsTheDownload()
    {
        if (OperatingSystem.IsLinux())
        {
            File.CreateSymbolicLink(place, "/dev/full");
            Assert.Equal(DownloadStatus.Failed, Fetch().Status);
            fixture.Host.ExpectError("No space left on device");
        }
    }

    [Fact]
    public void PausedDownloadsNeitherStartNorFinish()
    {
        settings.BytesPerSecond = 100;
        var download = Begin();
        fixture.Until(() => download.downloadedBytes > 1); // the last byte is requested again
        Download.IsDownloadPause = true;
        fixture.Host.RunFrames(2);
        Assert.Equal(DownloadStatus.Wait, download.status);
        var another = Download.DownloadAsync(Downloader.GetDownloadURL("another"), place + "2");
        fixture.Host.RunFrames(2);
        Assert.Equal((DownloadStatus.Wait, 1), (another.status, Download.Prepared.Count));
        another.Cancel();
        for (var i = 0; i <= Download.MaxRetryTimes; i++)
        {
            Download.IsDownloadPause = false;
            fixture.Host.RunFrames();
            Download.IsDownloadPause = true;
            fixture.Host.RunFrames();
        }

        SpeedUpNextRequest();
        Download.IsDownloadPause = false;
        fixture.Until(() => download.isDone);
        Assert.Equal(content, File.ReadAllBytes(place));
        Assert.NotEqual(0, asked[^1]);

        // A pause doesn't count as a failed attempt.
        Assert.True(download.retryEnabled);
    }

    [Fact]
    public void CancelledDownloadCanBeResumed()
    {
        settings.BytesPerSecond = 100;
        var first = Begin();
        var joined = Begin();
        Assert.Same(first, joined);
        fixture.Until(() => first.downloadedBytes > 1); // the last byte is requested again
        first.Cancel();
        SpeedUpNextRequest();

        Assert.Equal((DownloadStatus.Success, ""), Fetch());
        Assert.Equal((DownloadStatus.Canceled, "User Cancel."), (first.status, first.error));
        Assert.NotEqual(0, asked[^1]);
    }

    [Fact]
    public void RepeatedlyInterruptedBatchDownloadsCorrectFiles()
    {
        var random = new Random(7);
        for (var round = 0; round < 50; round++)
        {
            File.Delete(place);
            DownloadFiles batch = Versions.DownloadAsync([Info]);
            for (var i = 0; i < 12; i++)
            {
                Download.IsDownloadPause = random.Next(2) == 0;
                settings.BytesPerSecond = random.Next(3) == 0 ? 5000 : 0;
                fixture.Host.RunFrames(random.Next(3));
                Thread.SpinWait(random.Next(20_000));
                if (random.Next(4) == 0)
                {
                    batch.Stop();
                    batch = Versions.DownloadAsync([Info]);
                }
            }

            (Download.IsDownloadPause, settings.BytesPerSecond) = (false, 0);
            Assert.Equal("", fixture.Run(batch).error);
            Assert.Equal(content, File.ReadAllBytes(place));
        }
    }

    /// <summary>
    /// Lifts the speed limit when the file is requested again. Before that, a stopped transfer may still be ending, and would
    /// complete the file.
    /// </summary>
    private void SpeedUpNextRequest() => settings.Requested += (_, _) => settings.BytesPerSecond = 0;

    private (DownloadStatus Status, string Error) Fetch()
    {
        var download = Begin();
        fixture.Until(() => download.isDone && !Download.Working);
        return (download.status, download.error);
    }

    private Download Begin() => Download.DownloadAsync(Info);
}
