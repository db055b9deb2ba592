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
    private readonly List<string> asked = [];
    private readonly ContentServerSettings settings;

    public UpdateTests()
    {
        content.Ship((Text, "old"), (Ship, "{}"));
        settings = content.Serve(Path.Combine(content.Build((Text, "new"), (Ship, "{}")), "server"));
        settings.Requested += (file, _) => asked.Add(file);
    }

    public void Dispose()
    {
        Download.downloadErrorAction = null;
        content.Dispose();
    }

    [Fact]
    public void UpdatedContentIsDownloadedOnceAndPersists()
    {
        content.Initialize();
        Assert.Equal("old", Read());
        var check = content.Run(Versions.CheckUpdateAsync());
        Assert.True(check.downloadSize > 0);
        content.Run(check.DownloadAsync());

        var size = content.Run(Versions.GetDownloadSizeAsync());
        var info = Assert.Single(size.changes);
        Assert.Equal(info.size, size.downloadSize);
        Assert.Equal(info.url, PathManager.GetBundlePathOrURL(Versions.GetBundle(Text)!));
        Assert.Equal("", content.Run(size.DownloadAsync()).error);
        Assert.Equal(info.savePath, PathManager.GetBundlePathOrURL(Versions.GetBundle(Text)!));
        Assert.Equal("new", Read());

        asked.Clear();
        Restart();
        Assert.Equal("new", Read());
        Assert.Equal(0, content.Run(Versions.CheckUpdateAsync()).downloadSize);
        Assert.Equal(0, content.Run(Versions.GetDownloadSizeAsync()).downloadSize);
        Assert.Equal([Versions.Filename], asked);
    }

    [Fact]
    public void WithoutHotUpdateOnlyShippedContentIsUsed()
    {
        Update();
        Assert.Equal("new", Read());
        asked.Clear();
        Restart(isHotUpdate: false);
        Assert.Equal("old", Read());
        Assert.Equal(0, content.Run(Versions.CheckUpdateAsync()).downloadSize);
        Assert.Equal(0, content.Run(Versions.GetDownloadSizeAsync()).totalSize);
        Assert.Empty(asked);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void ServerContentIsUsedOnlyIfNewerThanShipped(int age, int manifests)
    {
        content.Initialize();
        var file = Path.Combine(settings.Folder, Versions.Filename);
        var offered = Utility.LoadScriptableObjectWithJson<BuildVersions>(file);
        offered.timestamp = Versions.Timestamp + age;
        File.WriteAllText(file, Orv.JsonHelper.ToJson(offered));

        var check = content.Run(Versions.CheckUpdateAsync());
        Assert.Equal(offered.data.Sum(version => version.size) * manifests, check.downloadSize);
    }

    [Fact]
    public void IncompleteUpdateIsNotUsed()
    {
        content.Initialize();
        var check = content.Run(Versions.CheckUpdateAsync());
        settings.IsMissing = true;
        var download = content.Run(check.DownloadAsync());
        Assert.Equal("部分文件下载失败。", download.error);
        ExpectFailures(1 + Download.MaxErrorRetryTimes, "404");
        Assert.False(File.Exists(Downloader.GetDownloadDataPath(Versions.Filename)));
        Assert.Equal("old", Read());

        (settings.IsMissing, Download.curErrorRetryTimes) = (false, 0);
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
        var newest = settings.Folder;
        content.Serve(Path.Combine(content.Build((Text, "newest"), (Ship, "{}")), "server"));
        Update();
        Assert.Equal("newest", Read());
        content.Serve(newest);
        Update();
        Assert.Equal("new", Read());
    }

    [Fact]
    public void UnsavedVersionFileFailsTheUpdate()
    {
        content.Initialize();
        var inTheWay = Directory.CreateDirectory(Downloader.GetDownloadDataPath(Versions.Filename));
        var check = content.Run(Versions.CheckUpdateAsync());
        var download = content.Run(check.DownloadAsync());
        Assert.Equal(OperationStatus.Failed, download.status);
        Assert.Equal("old", Read());

        inTheWay.Delete();
        download.Retry();
        Assert.Equal("", content.Run(download).error);
        Assert.Equal("new", Read());
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(100, 0, 100)]
    [InlineData(0, 5, 0)]
    public void DownloadSizeExcludesPartialFiles(int there, int tooMuch, int counted)
    {
        content.Initialize();
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        var record = Versions.GetBundle(Text)!;
        var length = tooMuch > 0 ? record.size + tooMuch : there;
        File.WriteAllBytes(Downloader.GetDownloadDataPath(record.nameWithAppendHash), new byte[length]);
        var size = content.Run(Versions.GetDownloadSizeAsync(Text, "Assets/Res/Data"));
        Assert.Equal((record.size - counted, record.size), (size.downloadSize, size.totalSize));
    }

    [Fact]
    public void StoppedBatchDownloadCanBeRetried()
    {
        content.Initialize();
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        var batch = content.Run(Versions.GetDownloadSizeAsync()).DownloadAsync();
        Action<DownloadFiles> stop = static files => files.Stop();
        batch.updated += stop;
        Assert.Equal("User Cancel.", content.Run(batch).error);

        batch.updated -= stop;
        batch.Retry();
        Assert.Equal("", content.Run(batch).error);
        Assert.Equal("new", Read());
    }

    [Theory]
    [InlineData("<html>")]
    [InlineData("null")]
    [InlineData("""{ "timestamp": 9e12, "data": [{ "name": "Res", "file": "../x", "size": 1, "hash": "1" }] }""")]
    public void InvalidVersionFileFailsTheUpdateCheck(string answer)
    {
        content.Initialize();
        File.WriteAllText(Path.Combine(settings.Folder, Versions.Filename), answer);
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
        var file = Downloader.GetDownloadDataPath(Versions.GetVersion(0).nameWithAppendHash);
        File.WriteAllText(file, text.PadRight((int)new FileInfo(file).Length));
        Restart();
        Assert.Equal("old", Read());
    }

    [Fact]
    public void BatchDownloadSucceedsAfterARetry()
    {
        content.Initialize();
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        var failures = 0;
        settings.IsMissing = true;
        settings.Hits = _ => failures++ == 0;
        var size = content.Run(Versions.GetDownloadSizeAsync());
        var batch = size.DownloadAsync();
        content.Run(batch);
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
        var check = content.Run(Versions.CheckUpdateAsync());
        Assert.Equal(OperationStatus.Failed, check.status);
        ExpectFailures(1, "404");

        settings.IsMissing = false;
        check = content.Run(Versions.CheckUpdateAsync());
        settings.IsMissing = true;
        var times = new List<double>();
        settings.Requested += (_, _) => times.Add(Clock.RealNow);
        Finish(check.DownloadAsync());
        Assert.Equal([1, 2, 4], times.Zip(times.Skip(1), static (last, next) => (int)(next - last)));
        ExpectFailures(4, "404");

        // Downloads that make any progress aren't given up.
        (settings.IsMissing, settings.DisconnectAfterBytes) = (false, 60);
        var update = check.DownloadAsync();
        Finish(update);
        Assert.Equal("", update.error);
        while (content.Host.TakeError("mismatch to"))
        {
        }

        void Finish(Operation download)
        {
            while (!download.isDone)
            {
                content.Host.Until(static () => !Download.Working, 0); // the clock stands still until the server has replied
                content.Host.RunFrames(1, 0.1);
            }
        }
    }

    [Fact]
    public void BatchWithoutNetworkFailsAtOnceAndReportsGivingUpOnce()
    {
        var told = 0;
        Download.downloadErrorAction = () => told++;
        Device.ReachabilityOverride = Reachability.None;
        settings.IsMissing = true;
        var batch = content.Run(Versions.DownloadAsync([Versions.GetDownloadInfo("x", "", 1, fastVerify: true)]));
        Assert.Equal(("部分文件下载失败。", 1), (batch.error, asked.Count));

        var toldAfter = new List<int>();
        for (var i = 0; i < Download.MaxErrorRetryTimes + 2; i++)
        {
            batch.Retry();
            content.Run(batch);
            Assert.Equal("部分文件下载失败。", batch.error);
            toldAfter.Add(told);
        }

        Assert.Equal([0, 0, 0, 1, 1], toldAfter);
        ExpectFailures(1 + Download.MaxErrorRetryTimes, "404");
    }

    private void Update()
    {
        content.Initialize();
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        content.Run(content.Run(Versions.GetDownloadSizeAsync()).DownloadAsync());
    }

    /// <summary>Restarts the library with the same folders, like a new process.</summary>
    private void Restart(bool isHotUpdate = true)
    {
        var address = Downloader.DownloadURL;
        BundleLibrary.Start();
        Downloader.DownloadURL = address;
        content.Initialize(isHotUpdate);
    }

    private string Read()
    {
        var text = Asset.Load(Text, typeof(TextAsset))!;
        var content = ((TextAsset)text.asset!).Text;
        text.Release();
        this.content.Host.RunFrames(2);
        return content;
    }

    private void ExpectFailures(int count, string error)
    {
        for (var i = 0; i < count; i++)
        {
            content.Host.ExpectError(error);
        }
    }
}
