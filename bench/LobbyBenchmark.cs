using System.Diagnostics;
using FleetClient.LocalServer;
using FleetEngine;
using vorpack;

namespace FleetClient.Bench;

/// <summary>
/// The way from a press on "log in" into the lobby against its bare messages, what it leaves behind, and what a lobby
/// costs in which nothing happens. Needs the built content; nothing is drawn.
/// </summary>
public sealed class LobbyBenchmark : IBenchmark
{
    private const int Logins = 10;
    private const int Frames = 600;
    private const double FrameTime = 1.0 / 60.0;
    private const string Password = "benchmark";

    public void Run(ResultTable table)
    {
        var package = Folders.FindPackage();
        if (!File.Exists(Path.Combine(package, CarriedAssets.PackageFile)))
        {
            table.Add("the lobby", "not measured: run ./play first");
            return;
        }

        using var folder = new TemporaryFolder();
        using var local = new LocalServices(Path.Combine(package, "..", "server"));
        MainLoader.Launch = local.Launch with { ShowsSplash = false };
        using var engine = new EngineHost(new EngineServices
        {
            Folders = Folders.Below(folder.Path) with { Package = package },
            StartHooks = [Define.NameLayers, BundleLibrary.Start],
        });
        MeasureLogins(table, engine);
        MeasureRest(table, engine);
        CSharpCallLuaPort.Instance.Destroy();
        LuaManager.Instance.Destroy();
        MainLoader.Launch = new LaunchSettings();
        XmlSetting.Instance.haveInit = false;
        Versions.Clear();
    }

    private static void MeasureLogins(ResultTable table, EngineHost engine)
    {
        var (client, bare, early) = (double.MaxValue, double.MaxValue, 0L);
        for (var i = 1; i <= Logins; i++)
        {
            Until(engine, static () => LoginCtrl.Instance?.GetNormalLPState() == NormalLPStateEnum.LoginLoginServer);
            client = Math.Min(client, Seconds(() => LogIn(engine)));
            using (var login = new BareLogin(XmlSetting.Instance.UsingServer.Url))
            {
                bare = Math.Min(bare, Seconds(() => login.Run("bare", Password)));
            }

            engine.RunFrames(60, FrameTime);
            early = i == 2 ? GC.GetTotalMemory(forceFullCollection: true) : early;
            if (i < Logins)
            {
                BackToLogin.Go(isLogout: true);
                Until(engine, static () => !Main.m_haveInit);
            }
        }

        var growth = GC.GetTotalMemory(forceFullCollection: true) - early;
        table.Add("from \"log in\" to the lobby / its bare messages", $"{client * 1000:0} ms / {bare * 1000:0} ms");
        table.Add(
            $"memory after {Logins} logins, against that after 2",
            $"{growth / 1024.0:+0;-0} KB of {early / 1024.0:0} KB", "no more");
    }

    private static void MeasureRest(ResultTable table, EngineHost engine)
    {
        engine.RunFrames(Frames, FrameTime);
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var seconds = Seconds(() => engine.RunFrames(Frames, FrameTime)) / Frames;
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        memory = GC.GetTotalMemory(forceFullCollection: true) - memory;
        table.Add("a lobby at rest, share of a frame", $"{seconds / FrameTime:P1}", "at most 5 %");
        table.Add(
            "it allocates, and keeps", $"{allocated / Frames} bytes a frame, {memory / Frames} bytes", "0 bytes kept");
    }

    private static void LogIn(EngineHost engine)
    {
        LoginCtrl.Instance!.SendAccountAuthentication("client", Password, isShowTips: false);
        Until(engine, static () => LoginManager.m_isLogined);
        LoginCtrl.Instance.EnterLobby();
        Until(engine, static () => CSharpCallLuaPort.Instance.IsInit);
    }

    private static void Until(EngineHost engine, Func<bool> condition)
    {
        var start = Stopwatch.GetTimestamp();
        while (!condition())
        {
            engine.RunFrames(1, 0.001);
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > 60)
            {
                throw new TimeoutException("The game doesn't go on.");
            }
        }
    }

    private static double Seconds(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
