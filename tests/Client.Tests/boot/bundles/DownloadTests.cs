/*
 * Downloads one file of 1000 bytes from a local server whose settings can make it slow, wrong,
 * incomplete or silent, and compares the result with the original bytes. The server reports the
 * start offset of each request, which shows whether a download was resumed or started over. Begin
 * starts a download, and Fetch also runs frames until it has ended. The pause switch, retry delay
 * and timeout are static, so a test that changes them affects later ones unless they are set back.
 */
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
    private readonly byte[] fileContent = new byte[Size];
    private readonly ContentServerSettings settings;
    private readonly List<long> requestedOffsets = [];
    private readonly string downloadPath;

    public DownloadTests()
    {
        // The fixed seed gives the same bytes in each run, and random bytes make misplaced parts
        // visible in a comparison.
        new Random(1).NextBytes(fileContent);
        var folder = Directory.CreateDirectory(Path.Combine(fixture.Host.Folders.Cache, "server")).FullName;
        File.WriteAllBytes(Path.Combine(folder, Name), fileContent);
        settings = fixture.Serve(folder);
        settings.Requested += (_, offset) => requestedOffsets.Add(offset);
        downloadPath = Downloader.GetDownloadDataPath(Name);
    }

    /// <summary>
    /// Builds a new description on each access, so no state of an earlier attempt is carried over
    /// through it.
    /// </summary>
    private DownloadInfo Info => Versions.GetDownloadInfo(Name, Utility.ComputeHash(fileContent), Size, fastVerify: true);

    public void Dispose()
    {
        // One test shortens this static timeout, which would otherwise stay in force for the tests
        // after it.
        Download.ReceiveTimeout = TimeSpan.FromSeconds(30);
        fixture.Dispose();
    }

    /// <summary>
    /// A partial file is resumed at its last byte, not behind it: 400 existing bytes give offset
    /// 399. A complete file causes no request, hence no expected offset, and a file that is too
    /// long starts again at 0. The result must be right even if the server ignores the offset
    /// ("whole") or doesn't tell the length ("silent").
    /// </summary>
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
    public void DownloadResumesPartialFiles(int existingBytes, string serverBehavior, params int[] expectedOffsets)
    {
        // Take stops at 1000 bytes, and the rest is filled with zeros: 1001 gives the whole file
        // and one extra byte.
        File.WriteAllBytes(downloadPath, [.. fileContent.Take(existingBytes), .. new byte[Math.Max(existingBytes - Size, 0)]]);
        (settings.IgnoresRanges, settings.HidesLength) = (serverBehavior == "whole", serverBehavior == "silent");

        Assert.Equal((DownloadStatus.Success, ""), Fetch());
        Assert.Equal(fileContent, File.ReadAllBytes(downloadPath));
        Assert.Equal(expectedOffsets.Select(static offset => (long)offset), requestedOffsets);
    }

    [Fact]
    public void DownloadOfUnknownSizeIsComplete()
    {
        settings.HidesLength = true;
        // No size is passed, so the download can't compare lengths. Its info must contain the
        // received size afterwards.
        var download = Download.DownloadAsync(Downloader.GetDownloadURL(Name), downloadPath);
        fixture.WaitUntil(() => download.isDone);
        Assert.Equal((DownloadStatus.Success, Size), (download.status, download.info.size));
        Assert.Equal(fileContent, File.ReadAllBytes(downloadPath));
    }

    /// <summary>
    /// What remains depends on whether it can be continued. A file that is too short stays with its
    /// 990 bytes, while one that is damaged or too long is removed, as resuming it could never give
    /// the right content.
    /// </summary>
    [Theory]
    [InlineData("missing", "HTTP/1.1 404 Not Found", 0)]
    [InlineData("damaged", "Download hash ", 0)]
    [InlineData("long", "Download lenght 1010 mismatch to 1000", 0)]
    [InlineData("short", "Download lenght 990 mismatch to 1000", 990)]
    public void DamagedDownloadIsNotKept(string serverError, string error, int remainingBytes)
    {
        settings.IsMissing = serverError == "missing";
        settings.IsDamaged = serverError == "damaged";
        settings.ExtraLength = serverError switch { "long" => 10, "short" => -10, _ => 0 };

        var (status, message) = Fetch();
        Assert.Equal(DownloadStatus.Failed, status);
        Assert.StartsWith(error, message);
        // Each attempt makes one request: the first one and then each retry.
        Assert.Equal(1 + Download.MaxRetryTimes, requestedOffsets.Count);
        Assert.Equal(remainingBytes, File.Exists(downloadPath) ? new FileInfo(downloadPath).Length : 0);
        fixture.Host.ExpectError($"Unable to download {Downloader.GetDownloadURL(Name)} with error {error}");

        (settings.IsMissing, settings.IsDamaged, settings.ExtraLength) = (false, false, 0);
        // Once the server works again, the same file must be completed from whatever the failure
        // left behind.
        Assert.Equal((DownloadStatus.Success, ""), Fetch());
        Assert.Equal(fileContent, File.ReadAllBytes(downloadPath));
    }

    /// <summary>
    /// The file has 41 bytes of header and 5 of content, so 46 is the right length. The first row
    /// succeeds although the expected hash is "x", so for such files the content is checked against
    /// the hash in the header.
    /// </summary>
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
        // Without retries the first error ends the download, so it is logged once.
        download.retryEnabled = false;
        fixture.WaitUntil(() => download.isDone && !Download.Working);
        Assert.Equal((error, error.Length == 0), (download.error, File.Exists(downloadPath)));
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
        // Each connection delivers 300 bytes and the next one repeats the last byte: 0 + 300 - 1 =
        // 299, then 598, then 897. The fourth needs only 103 bytes and isn't cut off.
        Assert.Equal([0L, 299, 598, 897], requestedOffsets);
        Assert.Equal(fileContent, File.ReadAllBytes(downloadPath));
    }

    [Theory]
    [InlineData(false, "Connection refused")]
    [InlineData(true, "The server does not answer.")]
    public void UnresponsiveServerFailsTheDownload(bool isListening, string error)
    {
        // The listener never accepts, but the system still completes the connection, so the client
        // waits for an answer until the short timeout ends. In the other case nothing is expected
        // to listen on port 1, and the connection is refused.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var url = isListening ? $"http://{listener.LocalEndpoint}/x" : "http://127.0.0.1:1/x";
        if (isListening)
        {
            Download.ReceiveTimeout = TimeSpan.FromMilliseconds(20);
        }

        var download = Download.DownloadAsync(url, downloadPath, size: 1);
        download.retryEnabled = false;
        fixture.WaitUntil(() => download.isDone && !Download.Working);
        Assert.Contains(error, download.error);
        fixture.Host.ExpectError($"Unable to download {url}");
    }

    [Fact]
    public void FullDiskFailsTheDownload()
    {
        if (OperatingSystem.IsLinux())
        {
            // On Linux every write to /dev/full fails as if the disk were full. Other systems lack
            // this device, so nothing is checked there.
            File.CreateSymbolicLink(downloadPath, "/dev/full");
            Assert.Equal(DownloadStatus.Failed, Fetch().Status);
            fixture.Host.ExpectError("No space left on device");
        }
    }

    [Fact]
    public void PausedDownloadsNeitherStartNorFinish()
    {
        // The low speed keeps the transfer running long enough to be paused in the middle.
        settings.BytesPerSecond = 100;
        var download = Begin();
        fixture.WaitUntil(() => download.downloadedBytes > 1); // the last byte is requested again
        Download.IsDownloadPause = true;
        fixture.Host.RunFrames(2);
        Assert.Equal(DownloadStatus.Wait, download.status);
        // A download requested during a pause has to stay in the queue of prepared ones without
        // starting.
        var another = Download.DownloadAsync(Downloader.GetDownloadURL("another"), downloadPath + "2");
        fixture.Host.RunFrames(2);
        Assert.Equal((DownloadStatus.Wait, 1), (another.status, Download.Prepared.Count));
        another.Cancel();
        // Pauses and resumes once more often than retries are allowed. If a pause used up an
        // attempt, the download would have failed by the end of the loop.
        for (var i = 0; i <= Download.MaxRetryTimes; i++)
        {
            Download.IsDownloadPause = false;
            fixture.Host.RunFrames();
            Download.IsDownloadPause = true;
            fixture.Host.RunFrames();
        }

        // This must be set up before the pause ends, or the next request could arrive unnoticed
        // and stay slow.
        SpeedUpNextRequest();
        Download.IsDownloadPause = false;
        fixture.WaitUntil(() => download.isDone);
        Assert.Equal(fileContent, File.ReadAllBytes(downloadPath));
        Assert.NotEqual(0, requestedOffsets[^1]);

        // A pause doesn't count as a failed attempt.
        Assert.True(download.retryEnabled);
    }

    [Fact]
    public void CancelledDownloadCanBeResumed()
    {
        settings.BytesPerSecond = 100;
        var firstDownload = Begin();
        var secondDownload = Begin();
        // While a download of the same file is active, a second request joins it instead of
        // writing to the same path twice.
        Assert.Same(firstDownload, secondDownload);
        fixture.WaitUntil(() => firstDownload.downloadedBytes > 1); // the last byte is requested again
        firstDownload.Cancel();
        SpeedUpNextRequest();

        // Fetch must create a new download here, as the cancelled one keeps its status and error.
        // The last offset shows that the new one continued the partial file.
        Assert.Equal((DownloadStatus.Success, ""), Fetch());
        Assert.Equal((DownloadStatus.Canceled, "User Cancel."), (firstDownload.status, firstDownload.error));
        Assert.NotEqual(0, requestedOffsets[^1]);
    }

    [Fact]
    public void RepeatedlyInterruptedBatchDownloadsCorrectFiles()
    {
        // The seed fixes the sequence of pauses, speeds and stops, while the timing between
        // threads still varies. Fifty attempts give overlaps more chances to occur.
        var random = new Random(7);
        for (var attempt = 0; attempt < 50; attempt++)
        {
            File.Delete(downloadPath);
            DownloadFiles batch = Versions.DownloadAsync([Info]);
            for (var i = 0; i < 12; i++)
            {
                Download.IsDownloadPause = random.Next(2) == 0;
                settings.BytesPerSecond = random.Next(3) == 0 ? 5000 : 0;
                fixture.Host.RunFrames(random.Next(3));
                Thread.SpinWait(random.Next(20_000));
                if (random.Next(4) == 0)
                {
                    // The new batch starts at once, when the stopped transfer may still be ending,
                    // so both can meet at the same file.
                    batch.Stop();
                    batch = Versions.DownloadAsync([Info]);
                }
            }

            (Download.IsDownloadPause, settings.BytesPerSecond) = (false, 0);
            Assert.Equal("", fixture.Run(batch).error);
            Assert.Equal(fileContent, File.ReadAllBytes(downloadPath));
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
        // Waiting for Working as well makes sure that no transfer is still active when the caller
        // examines the file or changes the server.
        fixture.WaitUntil(() => download.isDone && !Download.Working);
        return (download.status, download.error);
    }

    private Download Begin() => Download.DownloadAsync(Info);
}
