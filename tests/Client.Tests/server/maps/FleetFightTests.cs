/*
 * Runs fights between fleets on a simulated map and checks what they leave behind: hp and points
 * in the fleets, the outcome in showInfo, and the stored replay. A test sets the server's
 * PackageFolder, builds a MapSimulationRig, hands two fleets to ResolveFight and blocks in
 * WaitForFightEnd. Results are read after that wait, because showInfo is null until the fight has
 * ended. The fightLogId in it leads to the replay file, whose overBytes hold the encoded result
 * message.
 */
using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Fights between fleets on a map are simulated as real battles, with a replay.</summary>
public sealed class FleetFightTests : IDisposable
{
    /// <summary>First, because the content check needs the engine, of which only one may exist.</summary>
    private readonly string packagePath = SampleContent.Package;
    private readonly TestHost host = TestHost.Create();
    private readonly GameServer server = new();

    public void Dispose()
    {
        // Reverse order of creation: the server goes before the host that was set up ahead of it.
        server.Dispose();
        host.Dispose();
    }

    [Fact]
    public void DamagedNewFleetBeatsAPatrol()
    {
        server.FleetFights.PackageFolder = packagePath;
        var rig = new MapSimulationRig();
        var (fleet, guard) = rig.StartFight(11201, [2001, 2002, 2011]);
        fleet.Record.ships[0].hp = 0;
        fleet.Record.ships[1].hp /= 2;
        // Read after the halving, so the upper bound checked below is the damaged value, not the
        // full one.
        var hpBefore = fleet.Record.ships[1].hp;
        server.FleetFights.ResolveFight(rig.Map, fleet, guard);
        WaitForFightEnd(fleet);

        var fightInfo = fleet.Record.showInfo!;
        Assert.Equal((fleet.Id, 0), (fightInfo.winEntityId, guard.Points));
        Assert.Equal(0, fleet.Record.ships[0].hp);
        Assert.InRange(fleet.Record.ships[1].hp, 0, hpBefore + 1);
        var replayId = long.Parse(fightInfo.fightLogId!, System.Globalization.CultureInfo.InvariantCulture);
        var replay = ReplayFile.Read(server.FleetFights.Replays.Find(replayId)!);
        // Ship 2001 entered with 0 hp and is left out, so two own ships and the guard's two 2101
        // remain.
        Assert.Equal([2002, 2011, 2101, 2101], replay.enterData.ship.Select(static ship => ship.@base!.defineId));

        // The replay's result lists the ships of the player who watches it.
        var result = ProtobufNetUtil.Decode<S2CFightOver>(replay.overBytes!);
        Assert.Equal(
            [2002, 2011],
            result.shipEndData.Where(static ship => ship.ownerId == MapSimulationRig.PlayerId).Select(
                static ship => ship.defineId));

        // The player with the next role id must not own the guards' ships.
        Assert.DoesNotContain(result.shipEndData, static ship => ship.ownerId == MapSimulationRig.PlayerId + 1);
    }

    [Fact]
    public void FleetFightHasAReplayForEachSide()
    {
        server.FleetFights.PackageFolder = packagePath;
        var rig = new MapSimulationRig();
        rig.Map.State.AreTeamsEnemies = true;
        var (fleet, opponent) =
            (rig.AddFleet(ships: [2001, 2002, 2011]), rig.AddFleet(MapSimulationRig.OtherPlayerId, teamId: 2, ships: [2001]));
        // With a single hit point left, the opponent's defeat is certain enough to assert.
        opponent.Record.ships[0].hp = 1;
        rig.Map.MoveFleet(opponent, null, rig.FindElement(11101).entityId);
        // The opponent has to be at rest before the other fleet is sent after it by enemyId.
        rig.WaitUntil(() => !opponent.IsFlying);
        rig.Map.MoveFleet(fleet, null, enemyId: opponent.Id);
        rig.WaitUntil(() => fleet.IsFighting);
        server.FleetFights.ResolveFight(rig.Map, fleet, opponent);
        WaitForFightEnd(fleet);

        const int Victory = 1, Defeat = 2;
        // Each side has its own replay, and winner is seen from its roleId: the same fight gives 1
        // in one and 2 in the other.
        foreach (var (side, result) in new[] { (fleet, Victory), (opponent, Defeat) })
        {
            var replayId = long.Parse(side.Record.showInfo!.fightLogId!, System.Globalization.CultureInfo.InvariantCulture);
            var replay = ReplayFile.Read(server.FleetFights.Replays.Find(replayId)!);
            Assert.Equal(
                (side.Record.roleId, result),
                (replay.roleId, ProtobufNetUtil.Decode<S2CFightOver>(replay.overBytes!).winner));
        }
    }

    [Fact]
    public void FleetFightWithoutCacheFolderEndsInATie()
    {
        server.FleetFights.PackageFolder = packagePath;
        // The cache path names an ordinary file, so no folder can exist there.
        server.Cache = Path.Combine(host.Folders.Cache, "file");
        File.WriteAllText(server.Cache, "");
        var rig = new MapSimulationRig();
        var (fleet, guard) = rig.StartFight(11201, [2001, 2002]);
        var pointsBefore = fleet.Points;
        server.FleetFights.ResolveFight(rig.Map, fleet, guard);
        WaitForFightEnd(fleet);

        Assert.True(fleet.Record.showInfo!.isTied);
        Assert.Equal(pointsBefore, fleet.Points);
        host.ExpectError(nameof(FleetFights));
    }

    /// <summary>
    /// Polls the record until the outcome appears; after two minutes SpinUntil returns false and
    /// the assertion fails.
    /// </summary>
    private static void WaitForFightEnd(MapFleet fleet) =>
        Assert.True(SpinWait.SpinUntil(() => fleet.Record.showInfo is not null, TimeSpan.FromMinutes(2)));
}
