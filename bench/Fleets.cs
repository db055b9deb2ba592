using FleetClient.LocalServer;
using FleetClient.Testing;

namespace FleetClient.Bench;

/// <summary>A battle between two large fleets that contain every ship class of players and enemies.</summary>
internal static class Fleets
{
    public const int ShipsPerSide = 20;
    public const int FramesPerSecond = 30;

    /// <summary>Seconds until the fleets are in firing range.</summary>
    public const int Approach = 10;

    private const long RoleId = 1;

    private static readonly int[] playerShipClasses = [2001, 2002, 2011, 2012, 2021, 2022, 2031];
    private static readonly int[] enemyShipClasses = [2101, 2102, 2103];

    /// <summary>Needs the built content in out/content.</summary>
    public static SeededBattle CreateBattle() => new(Path.GetFullPath(Path.Combine("out", "content", "app")));

    /// <summary>Starts the battle and runs it until the fleets are fighting.</summary>
    public static void StartFight(SeededBattle battle)
    {
        battle.Begin(
            TestFights.BuildFleetBattle(CreateShipList(playerShipClasses), CreateShipList(enemyShipClasses), RoleId), seed: 7);
        battle.RunFrames(Approach * FramesPerSecond);
    }

    private static List<int> CreateShipList(int[] shipClasses) =>
        [.. Enumerable.Range(0, ShipsPerSide).Select(i => shipClasses[i % shipClasses.Length])];
}
