/*
 * Runs the real game through repeated logins and then leaves it in the lobby to measure its idle
 * cost. MeasureLogins keeps the fastest client login and the fastest bare exchange, and compares
 * memory early and late. MeasureIdle needs the session that the last login leaves open, so it must
 * run second.
 */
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
        MeasureIdle(table, game.Engine);
    }

    private static void MeasureLogins(ResultTable table, GameRig game)
    {
        // Starting at the largest value lets the first measurement replace it.
        var (clientSeconds, baselineSeconds, initialMemory) = (double.MaxValue, double.MaxValue, 0L);
        for (var i = 1; i <= Logins; i++)
        {
            game.WaitForLogin();
            clientSeconds = Math.Min(clientSeconds, MeasureSeconds(() => game.LogIn()));
            // Uses the server address that the client has selected, so it can only run after the
            // client's login.
            using (var login = new LoginBaseline(XmlSetting.Instance.UsingServer.Url))
            {
                baselineSeconds = Math.Min(baselineSeconds, MeasureSeconds(() => login.Run("bare", GameRig.Password)));
            }

            game.Engine.RunFrames(60, FrameTime);
            // Taken after the second login, so that what is loaded just once doesn't count as
            // growth. The result covers the eight later logins.
            initialMemory = i == 2 ? GC.GetTotalMemory(forceFullCollection: true) : initialMemory;
            if (i < Logins)
            {
                BackToLogin.EndSession(isLogout: true);
                game.WaitUntil(static () => !Main.m_haveInit);
            }
        }

        var growth = GC.GetTotalMemory(forceFullCollection: true) - initialMemory;
        table.Add(
            "from \"log in\" to the lobby / its bare messages", $"{clientSeconds * 1000:0} ms / {baselineSeconds * 1000:0} ms");
        table.Add(
            $"memory after {Logins} logins, against that after 2",
            $"{growth / 1024.0:+0;-0} KB of {initialMemory / 1024.0:0} KB", "no more");
    }

    private static void MeasureIdle(ResultTable table, EngineHost engine)
    {
        // Lets the lobby settle for 600 frames, ten seconds of game time, before anything is
        // measured.
        engine.RunFrames(Frames, FrameTime);
        var memoryGrowth = GC.GetTotalMemory(forceFullCollection: true);
        // Counts this thread only. It is read inside the two memory readings, so their forced
        // collections stay outside the measured span.
        var allocatedBytes = GC.GetAllocatedBytesForCurrentThread();
        var seconds = MeasureSeconds(() => engine.RunFrames(Frames, FrameTime)) / Frames;
        allocatedBytes = GC.GetAllocatedBytesForCurrentThread() - allocatedBytes;
        memoryGrowth = GC.GetTotalMemory(forceFullCollection: true) - memoryGrowth;
        // A frame lasts 16.7 ms, so 0.5 ms of work gives 3 %.
        table.Add("a lobby at rest, share of a frame", $"{seconds / FrameTime:P1}", "at most 5 %");
        // Integer division: fewer than 600 bytes over the whole run show as 0.
        table.Add(
            "it allocates, and keeps", $"{allocatedBytes / Frames} bytes a frame, {memoryGrowth / Frames} bytes", "0 bytes kept");
    }

    private static double MeasureSeconds(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
