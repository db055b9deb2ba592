/*
 * Tests the two-stage update from installed to served content: a version check whose download
 * fetches manifests, then a size query whose download fetches the bundles they name. The
 * constructor installs "old" and serves "new" for the same text asset, so Read tells which content
 * is in effect. Tests then break the server, the saved files or the network between the stages and
 * check the fallback, the retries and the logged errors. Update runs both stages, and Restart
 * starts the library again on the same folders. Much of the library's state is static, so order
 * matters within a test.
 */
using FleetClient.LocalServer;
using FleetEngine;
using Orv;
using vorpack;
using Asset = vorpack.Asset;

namespace FleetClient.Tests;

/// <summary>Updates from the shipped content to the server's content.</summary>
public sealed class UpdateTests : System.IDisposable
{
    private const string Text = "Assets/Res/Data/Text.txt";
    private const string Ship = "Assets/Res/Prefab/Ship.prefab";

    private readonly ContentFixture content = new();
    /// <summary>
    /// Filled by the server's Requested event. Tests clear it before a step to see just the
    /// requests which that step causes.
    /// </summary>
    private readonly List<string> requestedFiles = [];
    private readonly ContentServerSettings settings;

    public UpdateTests()
    {
        // Ship is identical in both builds and only Text differs, so an update has exactly one
        // bundle to fetch.
        content.InstallContent((Text, "old"), (Ship, "{}"));
        settings = content.Serve(Path.Combine(content.Build((Text, "new"), (Ship, "{}")), "server"));
        settings.Requested += (file, _) => requestedFiles.Add(file);
    }

    public void Dispose()
    {
        // The callback is static and would otherwise stay registered for later tests.
        Download.downloadErrorAction = null;
        content.Dispose();
    }

    [Fact]
    public void UpdatedContentIsDownloadedOnceAndPersists()
    {
        content.Initialize();
        Assert.Equal("old", Read());
        // The first stage brings in the new manifests only. The bundle with the changed text is
        // still missing afterwards and is found by the size query below.
        var updateCheck = content.Run(Versions.CheckUpdateAsync());
        Assert.True(updateCheck.downloadSize > 0);
        content.Run(updateCheck.DownloadAsync());

        var sizeCheck = content.Run(Versions.GetDownloadSizeAsync());
        var change = Assert.Single(sizeCheck.changes);
        Assert.Equal(change.size, sizeCheck.downloadSize);
        // Before the download the bundle resolves to its server address, and afterwards to the
        // saved file. The same call therefore shows whether the local copy is in use.
        Assert.Equal(change.url, PathManager.GetBundlePathOrURL(Versions.GetBundle(Text)!));
        Assert.Equal("", content.Run(sizeCheck.DownloadAsync()).error);
        Assert.Equal(change.savePath, PathManager.GetBundlePathOrURL(Versions.GetBundle(Text)!));
        Assert.Equal("new", Read());

        requestedFiles.Clear();
        Restart();
        Assert.Equal("new", Read());
        Assert.Equal(0, content.Run(Versions.CheckUpdateAsync()).downloadSize);
        Assert.Equal(0, content.Run(Versions.GetDownloadSizeAsync()).downloadSize);
        // After the restart, the saved manifests and bundle suffice, and only the small version
        // file is asked for again.
        Assert.Equal([Versions.Filename], requestedFiles);
    }

    [Fact]
    public void WithoutHotUpdateOnlyShippedContentIsUsed()
    {
        Update();
        Assert.Equal("new", Read());
        requestedFiles.Clear();
        // The downloaded files are still on disk here, but without hot update they must be ignored
        // and the server must not be contacted.
        Restart(isHotUpdate: false);
        Assert.Equal("old", Read());
        Assert.Equal(0, content.Run(Versions.CheckUpdateAsync()).downloadSize);
        Assert.Equal(0, content.Run(Versions.GetDownloadSizeAsync()).totalSize);
        Assert.Empty(requestedFiles);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void ServerContentIsUsedOnlyIfNewerThanShipped(int timeDifference, int expectedManifestCount)
    {
        content.Initialize();
        var versionFile = Path.Combine(settings.Folder, Versions.Filename);
        var serverVersions = Utility.LoadScriptableObjectWithJson<BuildVersions>(versionFile);
        // The offset decides the case: with 0 the timestamps are equal and nothing is offered,
        // with 1 the server is newer and the size of every manifest counts. The factor 0 or 1 in
        // the last assertion expresses this.
        serverVersions.timestamp = Versions.Timestamp + timeDifference;
        File.WriteAllText(versionFile, Orv.JsonHelper.ToJson(serverVersions));

        var updateCheck = content.Run(Versions.CheckUpdateAsync());
        Assert.Equal(serverVersions.data.Sum(version => version.size) * expectedManifestCount, updateCheck.downloadSize);
    }

    [Fact]
    public void IncompleteUpdateIsNotUsed()
    {
        content.Initialize();
        var updateCheck = content.Run(Versions.CheckUpdateAsync());
        settings.IsMissing = true;
        var download = content.Run(updateCheck.DownloadAsync());
        Assert.Equal("部分文件下载失败。", download.error);
        // One error for the first attempt and one for each automatic retry.
        ExpectFailures(1 + Download.MaxErrorRetryTimes, "404");
        // The version file must not appear before its manifests are complete, or a restart would
        // pick up a half-finished update.
        Assert.False(File.Exists(Downloader.GetDownloadDataPath(Versions.Filename)));
        Assert.Equal("old", Read());

        (settings.IsMissing, Download.curErrorRetryTimes) = (false, 0);
        // Retries the same operation. The retry counter is static and was used up by the failures,
        // hence its reset just before.
        download.Retry();
        content.Run(download);
        Assert.Equal("", download.error);
        Assert.True(File.Exists(Downloader.GetDownloadDataPath(Versions.Filename)));
        Assert.Equal("new", Read());
    }

    [Fact]
    public void DownloadedManifestsAreReusedAfterRestart()
    {
        Update();
        // Removes only the version file and leaves the downloaded manifests and bundle. The
        // restart can't know about them and reads "old", but the next check finds nothing to
        // download and switches to "new" without a DownloadAsync call.
        File.Delete(Downloader.GetDownloadDataPath(Versions.Filename));
        Restart();
        Assert.Equal("old", Read());
        Assert.Equal(0, content.Run(Versions.CheckUpdateAsync()).downloadSize);
        Assert.Equal("new", Read());
    }

    [Fact]
    public void ServerCanRollBackToOlderContent()
    {
        Update();
        // Kept because the second Serve call points the server to another folder. Serving this one
        // again must bring back "new", even though "newest" was already downloaded.
        var previousFolder = settings.Folder;
        content.Serve(Path.Combine(content.Build((Text, "newest"), (Ship, "{}")), "server"));
        Update();
        Assert.Equal("newest", Read());
        content.Serve(previousFolder);
        Update();
        Assert.Equal("new", Read());
    }

    [Fact]
    public void UnsavedVersionFileFailsTheUpdate()
    {
        content.Initialize();
        // A folder with the version file's name makes saving that file impossible, while the
        // manifests can still be downloaded.
        var blockingFolder = Directory.CreateDirectory(Downloader.GetDownloadDataPath(Versions.Filename));
        var updateCheck = content.Run(Versions.CheckUpdateAsync());
        var download = content.Run(updateCheck.DownloadAsync());
        Assert.Equal(OperationStatus.Failed, download.status);
        Assert.Equal("old", Read());

        blockingFolder.Delete();
        download.Retry();
        Assert.Equal("", content.Run(download).error);
        Assert.Equal("new", Read());
    }

    /// <summary>
    /// The cases are no bytes, a partial file and a file that is too long. With 100 bytes present,
    /// the remaining size is the bundle's size minus 100. A file 5 bytes longer than the bundle
    /// can't be continued, so the full size counts again.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(100, 0, 100)]
    [InlineData(0, 5, 0)]
    public void DownloadSizeExcludesPartialFiles(int existingBytes, int extraBytes, int countedBytes)
    {
        content.Initialize();
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        var bundle = Versions.GetBundle(Text)!;
        var length = extraBytes > 0 ? bundle.size + extraBytes : existingBytes;
        File.WriteAllBytes(Downloader.GetDownloadDataPath(bundle.nameWithAppendHash), new byte[length]);
        // The asset and its folder lead to the same bundle, which must be counted once in the
        // total.
        var sizeCheck = content.Run(Versions.GetDownloadSizeAsync(Text, "Assets/Res/Data"));
        Assert.Equal((bundle.size - countedBytes, bundle.size), (sizeCheck.downloadSize, sizeCheck.totalSize));
    }

    [Fact]
    public void StoppedBatchDownloadCanBeRetried()
    {
        content.Initialize();
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        var batch = content.Run(Versions.GetDownloadSizeAsync()).DownloadAsync();
        // Held in a variable so that the same delegate can be removed again. If it stayed
        // subscribed, it would stop the retried batch as well.
        Action<DownloadFiles> stop = static files => files.Stop();
        batch.updated += stop;
        Assert.Equal("User Cancel.", content.Run(batch).error);

        batch.updated -= stop;
        batch.Retry();
        Assert.Equal("", content.Run(batch).error);
        Assert.Equal("new", Read());
    }

    /// <summary>
    /// The replies are text that isn't JSON, JSON without an object, and a well-formed entry whose
    /// file name leads out of its folder.
    /// </summary>
    [Theory]
    [InlineData("<html>")]
    [InlineData("null")]
    [InlineData("""{ "timestamp": 9e12, "data": [{ "name": "Res", "file": "../x", "size": 1, "hash": "1" }] }""")]
    public void InvalidVersionFileFailsTheUpdateCheck(string reply)
    {
        content.Initialize();
        File.WriteAllText(Path.Combine(settings.Folder, Versions.Filename), reply);
        Assert.Equal(OperationStatus.Failed, content.Run(Versions.CheckUpdateAsync()).status);
    }

    [Theory]
    [InlineData("{")]
    [InlineData("""{ "timestamp": 9000000000000000, "data": null }""")]
    [InlineData("""{ "timestamp": 9000000000000000, "data": [{ "name": "Res", "file": "../x" }] }""")]
    public void DamagedVersionFileFallsBackToShippedContent(string text)
    {
        Update();
        File.WriteAllText(Downloader.GetDownloadDataPath(Versions.Filename), text);
        Restart();
        Assert.Equal("old", Read());
    }

    [Theory]
    [InlineData("""{ "bundles": [{ "name": "../x", "hash": "1", "deps": [] }] }""")]
    [InlineData("""{ "assets": [{ "name": "a", "bundle": 7 }] }""")]
    [InlineData("{")]
    public void DamagedManifestFallsBackToShippedContent(string text)
    {
        content.Initialize();
        // Initialize alone already leaves this manifest in the download folder. Reading its length
        // in the next statement would throw if it didn't.
        var file = Downloader.GetDownloadDataPath(Versions.GetVersion(0).nameWithAppendHash);
        // Padding with spaces keeps the file's length, so the damage shows in the content and not
        // in the size.
        File.WriteAllText(file, text.PadRight((int)new FileInfo(file).Length));
        Restart();
        Assert.Equal("old", Read());
    }

    [Fact]
    public void BatchDownloadSucceedsAfterARetry()
    {
        content.Initialize();
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        var hitCount = 0;
        settings.IsMissing = true;
        // True for the first request only, so one attempt gets a 404 and the automatic retry
        // succeeds.
        settings.Hits = _ => hitCount++ == 0;
        var sizeCheck = content.Run(Versions.GetDownloadSizeAsync());
        var batch = sizeCheck.DownloadAsync();
        content.Run(batch);
        // The failed attempt must not distort the totals: downloaded bytes equal the total size
        // and progress ends at exactly 1.
        Assert.Equal(("", batch.totalSize, 1f), (batch.error, batch.downloadedBytes, batch.progress));
        Assert.Equal("new", Read());
        ExpectFailures(1, "404");

        // A success resets the retry counter.
        Assert.Equal(0, Download.curErrorRetryTimes);
    }

    [Fact]
    public void UpdateRetriesWithGrowingPauses()
    {
        Download.RetryDelay = TimeSpan.FromSeconds(1);
        content.Initialize();
        settings.IsMissing = true;
        var updateCheck = content.Run(Versions.CheckUpdateAsync());
        Assert.Equal(OperationStatus.Failed, updateCheck.status);
        // A failed check logs a single error, so unlike a download it isn't retried automatically.
        ExpectFailures(1, "404");

        settings.IsMissing = false;
        // The check must succeed first to yield an operation for the download. The server fails
        // again only after that.
        updateCheck = content.Run(Versions.CheckUpdateAsync());
        settings.IsMissing = true;
        var requestTimes = new List<double>();
        settings.Requested += (_, _) => requestTimes.Add(Clock.RealNow);
        RunUntilDone(updateCheck.DownloadAsync());
        // Four requests give three gaps, and each pause is twice the last. Casting to int drops
        // the fraction that comes from frames of 0.1 seconds.
        Assert.Equal([1, 2, 4], requestTimes.Zip(requestTimes.Skip(1), static (last, next) => (int)(next - last)));
        ExpectFailures(4, "404");

        // Downloads that make any progress aren't given up.
        (settings.IsMissing, settings.DisconnectAfterBytes) = (false, 60);
        // Each connection now breaks after 60 bytes, which takes more attempts than the retry
        // limit would allow if progress didn't count.
        var update = updateCheck.DownloadAsync();
        RunUntilDone(update);
        Assert.Equal("", update.error);
        // The number of broken connections depends on the file sizes, so all their errors are
        // removed without counting.
        while (content.Host.TakeError("mismatch to"))
        {
        }

        // Alternates between waiting for replies at zero game time and one frame of 0.1 seconds.
        // The measured gaps thus contain the retry pauses and not the server's speed.
        void RunUntilDone(Operation download)
        {
            while (!download.isDone)
            {
                content.Host.WaitUntil(static () => !Download.Working, 0); // the clock stands still until the server has replied
                content.Host.RunFrames(1, 0.1);
            }
        }
    }

    [Fact]
    public void BatchWithoutNetworkFailsAtOnceAndReportsGivingUpOnce()
    {
        var errorCount = 0;
        Download.downloadErrorAction = () => errorCount++;
        Device.ReachabilityOverride = Reachability.None;
        settings.IsMissing = true;
        var batch = content.Run(Versions.DownloadAsync([Versions.GetDownloadInfo("x", "", 1, fastVerify: true)]));
        // With no network, the batch gives up after one request instead of using its automatic
        // retries.
        Assert.Equal(("部分文件下载失败。", 1), (batch.error, requestedFiles.Count));

        var errorCounts = new List<int>();
        for (var i = 0; i < Download.MaxErrorRetryTimes + 2; i++)
        {
            batch.Retry();
            content.Run(batch);
            Assert.Equal("部分文件下载失败。", batch.error);
            errorCounts.Add(errorCount);
        }

        // With a limit of 3, the loop retries five times. The first three stay silent, the fourth
        // reports giving up, and the fifth doesn't report it again.
        Assert.Equal([0, 0, 0, 1, 1], errorCounts);
        // The six runs log only four errors: the first run and the three retries within the limit.
        ExpectFailures(1 + Download.MaxErrorRetryTimes, "404");
    }

    /// <summary>
    /// Manifests come first because the size query compares against the bundles they list. It can
    /// be called again after the server's content has changed.
    /// </summary>
    private void Update()
    {
        content.Initialize();
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        content.Run(content.Run(Versions.GetDownloadSizeAsync()).DownloadAsync());
    }

    /// <summary>Restarts the library with the same folders, like a new process.</summary>
    private void Restart(bool isHotUpdate = true)
    {
        // Read before the library starts again and written back afterwards, so that the restarted
        // library asks the same server.
        var downloadUrl = Downloader.DownloadURL;
        BundleLibrary.Start();
        Downloader.DownloadURL = downloadUrl;
        content.Initialize(isHotUpdate);
    }

    private string Read()
    {
        var text = Asset.Load(Text, typeof(TextAsset))!;
        var content = ((TextAsset)text.asset!).Text;
        // Releasing and running two frames lets the asset unload, so that the next Read loads it
        // afresh from the content then in effect.
        text.Release();
        this.content.Host.RunFrames(2);
        return content;
    }

    /// <summary>
    /// Takes one logged error containing the text per iteration.
    /// </summary>
    private void ExpectFailures(int count, string error)
    {
        for (var i = 0; i < count; i++)
        {
            content.Host.ExpectError(error);
        }
    }
}
