using System.Diagnostics;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>
/// Time from pressing "log in" until the lobby is open (baseline: only the network messages), memory left behind, and the
/// cost of an idle lobby. Needs the built content; runs without a window.
/// </summary>
public sealed class LobbyBenchmark : IBenchmark
{
    private const int Logins = 10;
    private const int Frames = 600;
    private const double FrameTime = 1.0 / 60.0;

    public void Run(ResultTable table)
    {
        if (!GameRig.HasContent)
        {
            table.Add("the lobby", "not measured: run ./play first");
            return;
        }

        using var game = new GameRig();
        MeasureLogins(table, game);
        MeasureRest(table, game.Engine);
    }

    private static void MeasureLogins(ResultTable table, GameRig game)
    {
        var (client, bare, early) = (double.MaxValue, double.MaxValue, 0L);
        for (var i = 1; i <= Logins; i++)
        {
            game.SeeLogin();
            client = Math.Min(client, Seconds(() => game.LogIn()));
            using (var login = new BareLogin(XmlSetting.Instance.UsingServer.Url))
            {
                bare = Math.Min(bare, Seconds(() => login.Run("bare", GameRig.Password)));
            }

            game.Engine.RunFrames(60, FrameTime);
            early = i == 2 ? GC.GetTotalMemory(forceFullCollection: true) : early;
            if (i < Logins)
            {
                BackToLogin.Go(isLogout: true);
                game.Until(static () => !Main.m_haveInit);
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

    private static double Seconds(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
