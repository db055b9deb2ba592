/*
 * Measures the cost of ship movement in a real battle of 20 against 20 ships. Weapons and drones
 * are removed from the fight before it begins, so the ships only steer. The battle then runs on
 * through all measurements, while a loop over plain discs of the same number serves as baseline.
 */
using FleetClient.LocalServer;
using FleetClient.Testing;

namespace FleetClient.Bench;

/// <summary>Ships that only move: they circle, avoid and push each other. Needs the built content in out/content.</summary>
public sealed class MotionBenchmark : IBenchmark
{
    private const int ShipsPerSide = 20;
    private const int FramesPerRound = 300;
    private const int ApproachFrames = 600;

    private static readonly int[] playerShipClasses = [2001, 2002, 2011, 2012, 2021, 2022, 2031];
    private static readonly int[] enemyShipClasses = [2101, 2102, 2103];

    public void Run(ResultTable table)
    {
        using var battle = new SeededBattle(Path.GetFullPath(Path.Combine("out", "content", "app")));
        var fight = TestFights.BuildFleetBattle(CreateShipList(playerShipClasses), CreateShipList(enemyShipClasses), roleId: 1);
        foreach (var ship in fight.ship)
        {
            ship.device.Clear();
            ship.drone.Clear();
        }

        battle.Begin(fight, seed: 7);
        // Lets the two sides meet first, so that the measured frames contain circling and
        // touching.
        battle.RunFrames(ApproachFrames);
        var baseline = new MovementBaseline(ShipsPerSide * 2);
        table.MeasureRatio(
            "a frame of 40 ships that circle, avoid and touch, against a bare loop", 2,
            () => battle.RunFrames(FramesPerRound), () => baseline.Run(FramesPerRound));
        table.MeasureAllocation("allocated there in a frame", () => battle.RunFrames());
    }

    /// <summary>
    /// Repeats the classes in turn: of the seven player classes, the first six appear three times
    /// and the last twice.
    /// </summary>
    private static List<int> CreateShipList(int[] shipClasses) =>
        [.. Enumerable.Range(0, ShipsPerSide).Select(i => shipClasses[i % shipClasses.Length])];
}
