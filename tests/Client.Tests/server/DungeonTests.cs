/*
 * A team run through a dungeon is played from matchmaking to a return after a lost connection.
 * Begin takes the player through the team messages into the map, and the test then compares that
 * map with the one a second connection of the same account receives. Both connections use the one
 * server, which keeps the run between them.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Players go into a dungeon together, over the real line; the tests move the server's clock.</summary>
public sealed class DungeonTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly GameServer server = new();
    private readonly Rival player;

    public DungeonTests() => player = new Rival(server, 11);

    public void Dispose()
    {
        // The test has already disposed this player when it gets here, so a second Dispose must do
        // no harm.
        player.Dispose();
        server.Dispose();
        host.Dispose();
    }

    [Fact]
    public void ATeamBeginsEntersLeavesAndComesBack()
    {
        var map = Begin(player, "13001");
        Assert.Equal(12001, map.map!.templateId);
        Assert.Contains(map.map.elements, element => element.entityId == map.birthEntityId && element.type == MapEntityType.GATE);
        Assert.Equal([true, false, false], map.slots.Select(static slot => slot.isValid));

        // Only the guard that keeps the way to the boss is seen from the start.
        Assert.Equal([11203], map.fleetlist.Select(static fleet => fleet.npcDefineId));
        player.Ask<S2CJumpOut>(ProtoIdDefine.DUNGEON_JUMP_OUT, new C2SJumpOut());
        player.Dispose();

        var calls = 0;
        // Subscribed before the second connection opens, because the announcement is expected
        // while its constructor still runs.
        server.Seen += frame => calls += frame.ProtoId == ProtoIdDefine.DUNGEON_BEGIN_EXPLORER ? 1 : 0;
        using var back = new Rival(server, 11);
        Assert.Equal(1, calls);
        // No dungeon id is sent: the server itself has to know which run the player belongs to.
        var again = back.Ask<S2CDungeonEnter>(ProtoIdDefine.DUNGEON_ENTER, new C2SDungeonEnter());
        Assert.Equal((map.dungeon!.id, map.birthEntityId), (again.dungeon!.id, again.birthEntityId));
    }

    private static S2CDungeonEnter Begin(Rival player, string dungeon)
    {
        player.Ask<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = { dungeon } });
        // Sent without waiting for a reply of the same id; the next step is the announcement of
        // the run, whose dungeon id is needed to enter.
        player.Send(ProtoIdDefine.TEAM_BEGIN_MATCH, new C2STeamBeginMatch());
        var run = player.Wait<S2CBeginExplorer>(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER);
        return player.Ask<S2CDungeonEnter>(ProtoIdDefine.DUNGEON_ENTER, new C2SDungeonEnter { dungeonId = run.dungeon!.id });
    }
}
