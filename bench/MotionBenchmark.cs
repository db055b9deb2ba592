using FleetClient.LocalServer;
using FleetClient.Testing;

namespace FleetClient.Bench;

/// <summary>Ships that only move: they circle, avoid and push each other. Needs the built content in out/content.</summary>
public sealed class MotionBenchmark : IBenchmark
{
    private const int ShipsPerSide = 20;
    private const int FramesATurn = 300;
    private const int FramesToMeet = 600;

    private static readonly int[] own = [2001, 2002, 2011, 2012, 2021, 2022, 2031];
    private static readonly int[] enemies = [2101, 2102, 2103];

    public void Run(ResultTable table)
    {
        using var battle = new SeededBattle(Path.GetFullPath(Path.Combine("out", "content", "app")));
        var fight = TestFights.BuildFleetBattle(Line(own), Line(enemies), roleId: 1);
        foreach (var ship in fight.ship)
        {
            ship.device.Clear();
            ship.drone.Clear();
        }

        battle.Begin(fight, seed: 7);
        battle.RunFrames(FramesToMeet);
        var bare = new BareFlight(ShipsPerSide * 2);
        table.Ratio(
            "a frame of 40 ships that circle, avoid and touch, against a bare loop", 2,
            () => battle.RunFrames(FramesATurn), () => bare.Run(FramesATurn));
        table.Allocation("allocated there in a frame", () => battle.RunFrames());
    }

    private static List<int> Line(int[] classes) =>
        [.. Enumerable.Range(0, ShipsPerSide).Select(i => classes[i % classes.Length])];
}
