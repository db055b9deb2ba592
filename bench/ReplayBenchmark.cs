using System.Diagnostics;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Bench;

/// <summary>Playback speed of a battle replay without a window. Needs the built content in out/content.</summary>
public sealed class ReplayBenchmark : IBenchmark
{
    private const int BattleId = 10001;
    private const int Aim = 50;
    private const int Rounds = 5;

    public void Run(ResultTable table)
    {
        using var trial = new SeededBattle(Path.GetFullPath(Path.Combine("out", "content", "app")));
        LogData? record = null;
        trial.Fight(BattleId, seed: 7, log => record = log);
        var battle = record!.frame[^1].index / 30.0;
        var best = double.MaxValue;
        for (var i = 0; i < Rounds; i++)
        {
            var start = Stopwatch.GetTimestamp();
            trial.Replay(record);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
        }

        table.Add(
            $"a recorded battle of {battle:0} s, loading included", $"{battle / best:0} x as fast as it was fought",
            $"at least {Aim} x");
    }
}
