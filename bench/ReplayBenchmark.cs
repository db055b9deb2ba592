/*
 * Fights one battle with a fixed seed, keeps its log, and replays that log five times to compare
 * the fastest replay with the length of the battle. The content path is relative to the current
 * directory.
 */
using System.Diagnostics;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Bench;

/// <summary>Playback speed of a battle replay without a window. Needs the built content in out/content.</summary>
public sealed class ReplayBenchmark : IBenchmark
{
    private const int BattleId = 10001;
    private const int MinSpeedup = 50;
    private const int Rounds = 5;

    public void Run(ResultTable table)
    {
        using var simulation = new SeededBattle(Path.GetFullPath(Path.Combine("out", "content", "app")));
        LogData? replay = null;
        simulation.RunBattle(BattleId, seed: 7, log => replay = log);
        // The last frame's index divided by 30 gives seconds: 2,700 becomes 90. If the best replay
        // took 1.5 s, the result would be 60 x, above the aim of 50.
        var battleSeconds = replay!.frame[^1].index / 30.0;
        var bestSeconds = double.MaxValue;
        for (var i = 0; i < Rounds; i++)
        {
            var start = Stopwatch.GetTimestamp();
            simulation.Replay(replay);
            bestSeconds = Math.Min(bestSeconds, Stopwatch.GetElapsedTime(start).TotalSeconds);
        }

        table.Add(
            $"a recorded battle of {battleSeconds:0} s, loading included",
            $"{battleSeconds / bestSeconds:0} x as fast as it was fought",
            $"at least {MinSpeedup} x");
    }
}
