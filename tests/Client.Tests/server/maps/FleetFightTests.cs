using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Fights between fleets on a map are simulated as real battles, with a replay.</summary>
public sealed class FleetFightTests : IDisposable
{
    /// <summary>First, because the content check needs the engine, of which only one may exist.</summary>
    private readonly string package = SampleContent.Package;
    private readonly TestHost host = TestHost.Create();
    private readonly GameServer server = new();

    public void Dispose()
    {
        server.Dispose();
        host.Dispose();
    }

    [Fact]
    public void DamagedNewFleetBeatsAPatrol()
    {
        server.FleetFights.PackageFolder = package;
        var rig = new MapRunRig();
        var (fleet, guard) = rig.Meet(11201, [2001, 2002, 2011]);
        fleet.Record.ships[0].hp = 0;
        fleet.Record.ships[1].hp /= 2;
        var worn = fleet.Record.ships[1].hp;
        server.FleetFights.Fight(rig.Map, fleet, guard);
        Await(fleet);

        var show = fleet.Record.showInfo!;
        Assert.Equal((fleet.Id, 0), (show.winEntityId, guard.Points));
        Assert.Equal(0, fleet.Record.ships[0].hp);
        Assert.InRange(fleet.Record.ships[1].hp, 0, worn + 1);
        var number = long.Parse(show.fightLogId!, System.Globalization.CultureInfo.InvariantCulture);
        var record = ReplayFile.Read(server.FleetFights.Replays.Find(number)!);
        Assert.Equal([2002, 2011, 2101, 2101], record.enterData.ship.Select(static ship => ship.@base!.defineId));

        // The replay's result lists the ships of the player who watches it.
        var over = ProtobufNetUtil.Decode<S2CFightOver>(record.overBytes!);
        Assert.Equal(
            [2002, 2011],
            over.shipEndData.Where(static ship => ship.ownerId == MapRunRig.Me).Select(static ship => ship.defineId));

        // The player with the next role id must not own the guards' ships.
        Assert.DoesNotContain(over.shipEndData, static ship => ship.ownerId == MapRunRig.Me + 1);
    }

    [Fact]
    public void FleetFightHasAReplayForEachSide()
    {
        server.FleetFights.PackageFolder = package;
        var rig = new MapRunRig();
        rig.Map.State.AreTeamsEnemies = true;
        var (fleet, rival) = (rig.Send(ships: [2001, 2002, 2011]), rig.Send(MapRunRig.Other, teamId: 2, ships: [2001]));
        rival.Record.ships[0].hp = 1;
        rig.Map.Move(rival, null, rig.FindElement(11101).entityId);
        rig.Until(() => !rival.IsFlying);
        rig.Map.Move(fleet, null, enemyId: rival.Id);
        rig.Until(() => fleet.IsFighting);
        server.FleetFights.Fight(rig.Map, fleet, rival);
        Await(fleet);

        const int Victory = 1, Defeat = 2;
        foreach (var (side, result) in new[] { (fleet, Victory), (rival, Defeat) })
        {
            var id = long.Parse(side.Record.showInfo!.fightLogId!, System.Globalization.CultureInfo.InvariantCulture);
            var record = ReplayFile.Read(server.FleetFights.Replays.Find(id)!);
            Assert.Equal(
                (side.Record.roleId, result),
                (record.roleId, ProtobufNetUtil.Decode<S2CFightOver>(record.overBytes!).winner));
        }
    }

    [Fact]
    public void FleetFightWithoutCacheFolderEndsInATie()
    {
        server.FleetFights.PackageFolder = package;
        server.Cache = Path.Combine(host.Folders.Cache, "file");
        File.WriteAllText(server.Cache, "");
        var rig = new MapRunRig();
        var (fleet, guard) = rig.Meet(11201, [2001, 2002]);
        var whole = fleet.Points;
        server.FleetFights.Fight(rig.Map, fleet, guard);
        Await(fleet);

        Assert.True(fleet.Record.showInfo!.isTied);
        Assert.Equal(whole, fleet.Points);
        host.ExpectError(nameof(FleetFights));
    }

    private static void Await(MapFleet fleet) =>
        Assert.True(SpinWait.SpinUntil(() => fleet.Record.showInfo is not null, TimeSpan.FromMinutes(2)));
}
