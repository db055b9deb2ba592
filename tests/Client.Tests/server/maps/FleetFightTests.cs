using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Fleets that meet on a map fight a real battle, of which there is a record.</summary>
public sealed class FleetFightTests : IDisposable
{
    /// <summary>Built before there is an engine, as the content check needs one of its own.</summary>
    private readonly string package = SampleContent.Package;
    private readonly TestHost host = TestHost.Create();
    private readonly GameServer server = new();

    public void Dispose()
    {
        server.Dispose();
        host.Dispose();
    }

    [Fact]
    public void ANewPlayersFleetBeatsAPatrolWithWhatItHasLeft()
    {
        server.FleetFights.Package = package;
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
        var record = RecordFile.Read(server.FleetFights.Records.Find(number)!);
        Assert.Equal([2002, 2011, 2101, 2101], record.enterData.ship.Select(static ship => ship.@base!.defineId));

        // The player who watches it sees his own ships in the end.
        var over = ProtobufNetUtil.Decode<S2CFightOver>(record.overBytes!);
        Assert.Equal(
            [2002, 2011],
            over.shipEndData.Where(static ship => ship.ownerId == MapRunRig.Me).Select(static ship => ship.defineId));

        // Nor does a friend take the guards for his own, who has the next number.
        Assert.DoesNotContain(over.shipEndData, static ship => ship.ownerId == MapRunRig.Me + 1);
    }

    [Fact]
    public void EachPlayerWatchesTheFightFromHisOwnSide()
    {
        server.FleetFights.Package = package;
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
            var record = RecordFile.Read(server.FleetFights.Records.Find(id)!);
            Assert.Equal(
                (side.Record.roleId, result),
                (record.roleId, ProtobufNetUtil.Decode<S2CFightOver>(record.overBytes!).winner));
        }
    }

    [Fact]
    public void WithoutAPlaceForItsFilesAFightEndsWithoutAResult()
    {
        server.FleetFights.Package = package;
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
