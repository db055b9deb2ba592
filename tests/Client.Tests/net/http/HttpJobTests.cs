/*
 * Covers the HTTP side of the client: cached replay downloads, rejected file names, and limits on
 * the number and duration of requests. Jobs go to the HttpRequestManager singleton and advance
 * while the rig runs frames, and their callbacks append text to results, which the tests wait for
 * and compare. A test gets its own instance of the class, so results starts empty.
 */
using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using FleetEngine;
using static FleetClient.HttpRequestDefine;

namespace FleetClient.Tests.Net;

public sealed class HttpJobTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the rig exists before the singleton is
    /// fetched.
    /// </summary>
    private readonly NetworkRig rig = new();
    private readonly HttpRequestManager httpRequests = HttpRequestManager.Instance;
    private readonly List<string> results = [];

    private string ReplayFolder => Path.Combine(rig.Host.Folders.Persistent, "Replay");

    public void Dispose() => rig.Dispose();

    [Fact]
    public void ReplayIsDownloadedOnceAndCached()
    {
        using var web = new LocalHttpServer();
        Directory.CreateDirectory(ReplayFolder);
        // With 51 old files in the folder, saving a new replay removes them all, so only 12.log is
        // left.
        for (var i = 0; i < 51; i++)
        {
            File.WriteAllText(Path.Combine(ReplayFolder, $"old{i}.log"), "");
        }

        web.Replays.Keep(12, [1, 2, 3]);
        httpRequests.AsyncGetAndSaveByFightLog($"{web.Address}/replay/12.log", OnResult);
        rig.WaitUntil(() => results.Count == 1);
        Assert.Equal(["12.log"], Directory.GetFiles(ReplayFolder).Select(Path.GetFileName));
        Assert.Equal([1, 2, 3], PersistentFileManager.ReadFile(Path.Combine(ReplayFolder, "12.log"))!);

        // Nothing is expected to listen on this port, and the result is checked without waiting.
        // It passes only if the file is found by its name, whatever the rest of the URL, and the
        // callback runs during the call.
        httpRequests.AsyncGetAndSaveByFightLog("http://127.0.0.1:1/12.log", OnResult);
        Assert.Equal(["Success 12.log", "Success 12.log"], results);

        httpRequests.AsyncGetAndSaveByFightLog($"{web.Address}/replay/missing.log", OnResult);
        rig.WaitUntil(() => results.Count == 3);
        Assert.Equal("OtherError missing.log", results[2]);
        Assert.Single(Directory.GetFiles(ReplayFolder));
    }

    [Theory]
    [InlineData("http://host/replay/")]
    [InlineData("http://host/...log")]
    [InlineData(@"http://host/..\..\evil.log")]
    [InlineData("http://host/a\nb")]
    public void ReplayUrlWithoutPlainFileNameIsRejected(string url)
    {
        httpRequests.AsyncGetAndSaveByFightLog(url, OnResult);
        // The callback runs during the call with a path that has no file name, hence the trailing
        // space from OnResult. No job may be queued.
        Assert.Equal(["OtherError "], results);
        Assert.Equal(0, httpRequests.GetAllRequestCount());
        rig.Host.ExpectError("not a file name");
    }

    [Fact]
    public void HttpRequestsAreLimitedInNumberAndTime()
    {
        var events = new List<bool>();
        NetworkEvents.ShowWaiting.Listen((_, isShown) => events.Add(isShown));
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        // Port 0 lets the system choose, so LocalEndpoint is usable only after Start. The listener
        // never answers, which leaves every request hanging.
        listener.Start();
        for (var i = 0; i < 6; i++)
        {
            httpRequests.AsyncPost($"http://{listener.LocalEndpoint}/", "data", (result, _) => results.Add($"{result}"));
        }

        httpRequests.CheckNet($"http://{listener.LocalEndpoint}/", (result, _) => results.Add($"{result}"));
        rig.AdvanceClock(15);
        // Seven requests are queued, but only five have started.
        Assert.Equal(5, events.Count);
        // Timeouts follow scaled time: at scale 0, another 20 seconds must not end any request.
        Clock.Scale = 0;
        rig.AdvanceClock(20);
        Assert.Empty(results);

        Clock.Scale = 1;
        rig.AdvanceClock(0.25);
        Assert.Equal(Enumerable.Repeat("OverTime", 5), results);
        // Finished jobs still count in the frame that ends them. One step later they are gone, 7 -
        // 5 = 2, and the waiting ones start.
        Assert.Equal(7, httpRequests.GetAllRequestCount());
        rig.AdvanceClock(0.125);
        Assert.Equal(2, httpRequests.GetAllRequestCount());
        Assert.Equal([true, true, true, true, true, false, false, false, false, false, true], events);
    }

    [Fact]
    public void RefusedHttpConnectionCountsAsTimeout()
    {
        // The refusal is reported as OverTime without any advance of the clock.
        httpRequests.AsyncGet("http://127.0.0.1:1/", (result, _) => results.Add($"{result}"));
        rig.WaitUntil(() => results.Count == 1);
        Assert.Equal(["OverTime"], results);
    }

    private void OnResult(HttpRequestResultTypeEnum result, string path) => results.Add($"{result} {Path.GetFileName(path)}");
}
