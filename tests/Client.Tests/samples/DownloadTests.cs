/*
 * Downloads files from a local web server and checks which byte ranges are requested and what ends
 * up on disk. CreateServerFile writes the source, Download or Run starts a request and steps the
 * framework until it ends, and the server's Requested event records the offsets. Handlers added to
 * that event also disturb a transfer at a chosen offset. Errors come back as message strings, so a
 * test can compare them with null.
 */
using System.Collections.Concurrent;
using FleetClient.LocalServer;
using FleetClient.Tests.Framework;
using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>Downloads in parts that can be resumed.</summary>
public sealed class DownloadTests : System.IDisposable
{
    /// <summary>
    /// A fixed time, because the tests decide by the source's modification time whether it counts
    /// as changed.
    /// </summary>
    private static readonly DateTime old = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly TestHost host = TestHost.Create();
    private readonly TestFramework framework;
    private readonly LocalHttpServer web = new();
    /// <summary>
    /// Parts may be requested at the same time, so the queue accepts concurrent writers and the
    /// tests sort the offsets before comparing.
    /// </summary>
    private readonly ConcurrentQueue<long> requestedOffsets = new();

    public DownloadTests()
    {
        framework = new TestFramework(typeof(DownloadTests), host);
        web.Content.Folder = Directory.CreateDirectory(Path.Combine(host.Folders.Cache, "server")).FullName;
        web.Content.Requested += (_, offset) => requestedOffsets.Enqueue(offset);
    }

    /// <summary>
    /// The space in the name makes the download escape its URL; the log then shows %20.
    /// </summary>
    private string Source => Path.Combine(web.Content.Folder, "a file");

    private string Target => Path.Combine(host.Folders.Cache, "target");

    private string Url => $"{web.Address}{LocalHttpServer.ContentPath}ResServer3/{vorpack.PathManager.DesktopPlatform}/a file";

    public void Dispose()
    {
        web.Dispose();
        framework.Dispose();
    }

    /// <summary>
    /// The first 0 is an opening request, and the others are the starts of the parts. A length of
    /// 2,000,001 needs a third part for its last byte, 1,999,999 fits in two, and an empty file
    /// needs no part.
    /// </summary>
    [Theory]
    [InlineData(2_500_000, "0 0 1000000 2000000")]
    [InlineData(2_000_001, "0 0 1000000 2000000")]
    [InlineData(1_999_999, "0 0 1000000")]
    [InlineData(1, "0 0")]
    [InlineData(0, "0")]
    public void FileIsDownloadedInPartsAndOnlyOnce(int length, string expectedOffsets)
    {
        var bytes = CreateServerFile(length, old);
        File.WriteAllText(Target, "something else that stood there");
        Assert.Null(Download());
        Assert.Equal(bytes, File.ReadAllBytes(Target));
        Assert.Equal(expectedOffsets, string.Join(' ', requestedOffsets.Order()));

        requestedOffsets.Clear();
        Assert.Null(Download());
        Assert.Equal(bytes, File.ReadAllBytes(Target));
        // The second download makes just the opening request, because the local file is already
        // complete.
        Assert.Single(requestedOffsets);
    }

    [Fact]
    public void InterruptedDownloadResumesUnlessTheFileHasChanged()
    {
        CreateServerFile(1_500_000, old);
        Assert.Null(Download());
        // The newer source differs in time, length and content, so nothing of the 1,500,000 bytes
        // from the first download may be kept.
        var bytes = CreateServerFile(2_500_000, old.AddDays(1));
        web.Content.Requested += InterruptSecondPart;
        // One part at a time makes the outcome definite: the first is complete when the second
        // breaks off, so exactly 1,000,000 bytes remain.
        Assert.StartsWith("request data error: ", Download(maxCount: 1));
        web.Content.Requested -= InterruptSecondPart;
        web.Content.DisconnectAfterBytes = 0;
        Assert.Equal(bytes[..1_000_000], File.ReadAllBytes(Target));

        requestedOffsets.Clear();
        Assert.Null(Download());
        Assert.Equal(bytes, File.ReadAllBytes(Target));
        // Offset 0 occurs once, for the opening request. The first part is kept and the download
        // goes on at 1,000,000.
        Assert.Equal([0, 1_000_000, 2_000_000], requestedOffsets.Order());

        // The local file is longer than the source, so all of it may be wrong.
        File.AppendAllText(Target, "tail");
        Assert.Null(Download());
        Assert.Equal(bytes, File.ReadAllBytes(Target));

        void InterruptSecondPart(string file, long offset) =>
            web.Content.DisconnectAfterBytes = offset == 1_000_000 ? 500_000 : 0;
    }

    [Fact]
    public void WrongFileOrRangeFailsTheDownload()
    {
        var bytes = CreateServerFile(2_500_000, old);
        // The server now sends the whole file whatever range is asked for. That fails with several
        // parts, but is correct when one part covers all 2,500,000 bytes.
        web.Content.IgnoresRanges = true;
        Assert.Contains("different range", Download());
        Assert.Null(Download(packageLength: 2_500_000));
        Assert.Equal(bytes, File.ReadAllBytes(Target));
        web.Content.IgnoresRanges = false;

        bytes = CreateServerFile(2_500_000, old.AddDays(1));
        // The modification time moves on when the second part is requested, so the parts would
        // come from two versions of the file.
        web.Content.Requested += ChangeFile;
        Assert.Contains("has changed", Download(maxCount: 1));
        web.Content.Requested -= ChangeFile;
        // Time and length are the same as before the failure, but a byte of the first part
        // differs. The final comparison would fail if that part had been kept.
        bytes[0] ^= 1;
        File.WriteAllBytes(Source, bytes);
        File.SetLastWriteTimeUtc(Source, old.AddDays(1));
        Assert.Null(Download());
        Assert.Equal(bytes, File.ReadAllBytes(Target));

        Assert.Contains("packageLength", Download(packageLength: 0));
        Assert.Contains("maxCount", Download(maxCount: 0));
        File.Delete(Source);
        Assert.Contains("404", Download());

        void ChangeFile(string file, long offset) =>
            File.SetLastWriteTimeUtc(Source, old.AddDays(offset == 1_000_000 ? 2 : 1));
    }

    [Fact]
    public void MemoryDownloadReturnsItsDataOrError()
    {
        CreateServerFile(5, old);
        var download = framework.Scene.AddChild<WebRequestAsync>();
        Assert.Null(Run(() => download.DownloadAsync(Url)));
        Assert.Equal((5, 5ul, 1f), (download.Request!.Bytes.Length, download.ByteDownloaded, download.Progress));
        download.Dispose();

        download = framework.Scene.AddChild<WebRequestAsync>();
        Assert.Contains("request error: HTTP/1.1 404", Run(() => download.DownloadAsync($"{Url} too")));
        Assert.StartsWith("request error: ", Run(() =>
        {
            var task = download.DownloadAsync(Url);
            // Cancelling or disposing while the request is under way must end the task with an
            // error; otherwise Run would keep waiting.
            download.isCancel = true;
            return task;
        }));
        Assert.StartsWith("request error: ", Run(() =>
        {
            var task = download.DownloadAsync(Url);
            framework.Scene.GetChild<WebRequestAsync>(download.Id)!.Dispose();
            return task;
        }));
    }

    private byte[] CreateServerFile(int length, DateTime lastWriteTime)
    {
        var bytes = new byte[length];
        // The seed depends on length and day, so content is repeatable but differs between
        // versions of the source.
        new Random(length + lastWriteTime.Day).NextBytes(bytes);
        File.WriteAllBytes(Source, bytes);
        File.SetLastWriteTimeUtc(Source, lastWriteTime);
        return bytes;
    }

    /// <summary>Returns the error message, which must also be in the log, or null.</summary>
    private string? Download(int packageLength = 1_000_000, int maxCount = 20)
    {
        var download = framework.Scene.AddChild<WebRequestRenewalAsync>();
        var errorMessage = Run(() => download.DownloadAsync(Url, Target, packageLength, maxCount));
        download.Dispose();
        if (errorMessage is not null)
        {
            framework.ExpectError($"下载:{Url.Replace(" ", "%20")} Exception:");
        }

        return errorMessage;
    }

    /// <summary>
    /// Takes a delegate so that an exception thrown before the first await is caught as well.
    /// Completion depends on the frames stepped inside the wait, and isDone is set after success
    /// and failure alike.
    /// </summary>
    private string? Run(Func<OrvTask> startDownload)
    {
        string? errorMessage = null;
        var isDone = false;
        RunTask().Coroutine();
        host.WaitUntil(() =>
        {
            framework.Frame();
            return isDone;
        });
        return errorMessage;

        async OrvTask RunTask()
        {
            try
            {
                await startDownload();
            }
            catch (Exception error)
            {
                errorMessage = error.Message;
            }

            isDone = true;
        }
    }
}
