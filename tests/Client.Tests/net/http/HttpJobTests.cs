using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using FleetEngine;
using static FleetClient.HttpRequestDefine;

namespace FleetClient.Tests.Net;

public sealed class HttpJobTests : IDisposable
{
    private readonly NetworkRig rig = new();
    private readonly HttpRequestManager jobs = HttpRequestManager.Instance;
    private readonly List<string> ends = [];

    private string Replays => Path.Combine(rig.Host.Folders.Persistent, "Replay");

    public void Dispose() => rig.Dispose();

    [Fact]
    public void ReplayIsDownloadedOnceAndCached()
    {
        using var web = new LocalWeb();
        Directory.CreateDirectory(Replays);
        for (var i = 0; i < 51; i++)
        {
            File.WriteAllText(Path.Combine(Replays, $"old{i}.log"), "");
        }

        web.Replays.Keep(12, [1, 2, 3]);
        jobs.AsyncGetAndSaveByFightLog($"{web.Address}/replay/12.log", Note);
        rig.Until(() => ends.Count == 1);
        Assert.Equal(["12.log"], Directory.GetFiles(Replays).Select(Path.GetFileName));
        Assert.Equal([1, 2, 3], PersistentFileManager.ReadFile(Path.Combine(Replays, "12.log"))!);

        jobs.AsyncGetAndSaveByFightLog("http://127.0.0.1:1/12.log", Note);
        Assert.Equal(["Success 12.log", "Success 12.log"], ends);

        jobs.AsyncGetAndSaveByFightLog($"{web.Address}/replay/missing.log", Note);
        rig.Until(() => ends.Count == 3);
        Assert.Equal("OtherError missing.log", ends[2]);
        Assert.Single(Directory.GetFiles(Replays));
    }

    [Theory]
    [InlineData("http://host/replay/")]
    [InlineData("http://host/...log")]
    [InlineData(@"http://host/..\..\evil.log")]
    [InlineData("http://host/a\nb")]
    public void ReplayUrlWithoutPlainFileNameIsRejected(string url)
    {
        jobs.AsyncGetAndSaveByFightLog(url, Note);
        Assert.Equal(["OtherError "], ends);
        Assert.Equal(0, jobs.GetAllRequestCount());
        rig.Host.ExpectError("not a file name");
    }

    [Fact]
    public void HttpRequestsAreLimitedInNumberAndTime()
    {
        var signs = new List<bool>();
        NetworkEvents.ShowWaiting.Listen((_, isShown) => signs.Add(isShown));
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        for (var i = 0; i < 6; i++)
        {
            jobs.AsyncPost($"http://{silent.LocalEndpoint}/", "data", (result, _) => ends.Add($"{result}"));
        }

        jobs.CheckNet($"http://{silent.LocalEndpoint}/", (result, _) => ends.Add($"{result}"));
        rig.Pass(15);
        Assert.Equal(5, signs.Count);
        Clock.Scale = 0;
        rig.Pass(20);
        Assert.Empty(ends);

        Clock.Scale = 1;
        rig.Pass(0.25);
        Assert.Equal(Enumerable.Repeat("OverTime", 5), ends);
        Assert.Equal(7, jobs.GetAllRequestCount());
        rig.Pass(0.125);
        Assert.Equal(2, jobs.GetAllRequestCount());
        Assert.Equal([true, true, true, true, true, false, false, false, false, false, true], signs);
    }

    [Fact]
    public void RefusedHttpConnectionCountsAsTimeout()
    {
        jobs.AsyncGet("http://127.0.0.1:1/", (result, _) => ends.Add($"{result}"));
        rig.Until(() => ends.Count == 1);
        Assert.Equal(["OverTime"], ends);
    }

    private void Note(HttpRequestResultTypeEnum result, string path) => ends.Add($"{result} {Path.GetFileName(path)}");
}
