/*
 * Checks that a login adds the prizes of missions won earlier to the bag, and that it adds them
 * once. The tests change the saved progress under the server's lock, or win the battles with
 * requests, then log in again and examine the bag, missions and mail of the login reply. The old
 * session must be out of the way before its data is replaced, since its late requests could give
 * prizes too.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Ships, captains and devices that players win once.</summary>
public sealed class PrizeTests : FeatureRig
{
    [Fact]
    public void OldAccountGetsNewRewardsOfItsVictories()
    {
        // State 1 marks a victory, so this account has won two of four missions.
        server.RunUnderLock(() => GetData<S2CGalaxyUpdateMissions>().missionInfo =
        [
            new() { missionId = 10003, state = 1 }, new() { missionId = 10004 },
            new() { missionId = 10008, state = 1 }, new() { missionId = 10009 },
        ]);
        Disconnect();
        Enter();
        CheckBag();
        // The login itself adds 10013, which the list above lacks.
        Assert.Equal([10003, 10004, 10008, 10009, 10013], loginReply.galaxyMission.Select(static mission => mission.missionId));
        Assert.Equal(2021, loginReply.bagInfo!.spaceship[^1].defineId);
    }

    [Fact]
    public void PrizesOfEarlierVictoriesAreGivenOnce()
    {
        Disconnect();
        server.Dispose(); // a late request of this session would already give the prizes
        server = new GameServer(store: store);
        server.RunUnderLock(() =>
        {
            var player = server.Players.GetOrLoad(7);
            player.GetData<RoleInfo>().level = 26;
            // Only the first node is passed; the second must not lead to a prize.
            player.GetData<ReprisalProgress>().Nodes = [new() { id = 14105, pass = true }, new() { id = 14204 }];
            player.GetData<S2CGalaxyUpdateMissions>().missionInfo =
                [new() { missionId = 10007, state = 1 }, new() { missionId = 10009, state = 1 }];
            player.Save();
        });
        // This login gives the prizes. The exact lists after the next login would show any that
        // were given twice.
        Enter();
        Disconnect();

        // As if a version without the record of prizes had awarded this one
        const int MissionPrize = 2704512;
        server.RunUnderLock(() =>
        {
            server.Players.EndAllSessions(); // a late request would give the prize, too
            var player = server.Players.GetOrLoad(7);
            player.GetData<S2CGalaxyUpdateMissions>().missionInfo.Add(new() { missionId = 10013, state = 1 });
            // The bag already holds the prize of mission 10013, so the login must recognise it
            // instead of adding another.
            player.GetData<BagInfo>().device.Add(new() { id = 1000, defineId = MissionPrize, num = 1, level = 1 });
            player.Save();
        });
        Enter();
        CheckBag();
        Assert.Single(loginReply.bagInfo!.device, static device => device.defineId == MissionPrize);
        // The first three ships, and below the first four captains, are skipped because they
        // aren't prizes.
        Assert.Equal([2012, 2022, 2032], loginReply.bagInfo.spaceship.Skip(3).Select(static ship => ship.defineId));
        Assert.Equal([3005], loginReply.bagInfo.captain.Skip(4).Select(static captain => captain.id));
        var devices = loginReply.bagInfo.device.Where(static device => device.defineId is 1103 or 1106);
        // A device refers to the id of a ship in this bag, not to its defineId, so the ship has to
        // be looked up first.
        Assert.Equal([2012, 2022], devices.Select(device =>
            loginReply.bagInfo.spaceship.Find(ship => ship.id == device.spaceshipId)!.defineId));
        var mail = loginReply.mailList!.mail.Single(static mail => mail.content!.Contains("Cold Front"));
        Assert.Contains("Missile Storm", mail.content!);

        // Not all of them fit into one fleet.
        static C2SSaveFleets CreateFleetRequest(params List<int> shipIds) => new()
        {
            fleet = { new() { id = 2, name = "", pos = shipIds.ConvertAll(static id => new FleetPos { spaceshipId = id }) } },
        };
        // The two requests differ only in ship 1: with it the fleet is refused, without it the
        // other four are accepted.
        Assert.Equal("舰队编成不正确。", GetRejection(ProtoIdDefine.FLEET_SAVE_FLEETS, CreateFleetRequest(1, 3, 4, 5, 6)));
        SendRequest<S2CSaveFleets>(ProtoIdDefine.FLEET_SAVE_FLEETS, CreateFleetRequest(3, 4, 5, 6));
    }

    [Fact]
    public void HiveMissionAddsAWeaponToTheDaybreak()
    {
        // Here the victories come from fights that are entered and won by request, not from edited
        // data.
        foreach (var battleId in SeededBattle.Missions)
        {
            SendRequest<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = battleId });
            SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        }

        Disconnect();
        Enter();
        var lance = loginReply.bagInfo!.device.Single(static device => device.defineId == 2704512);
        var daybreak = loginReply.bagInfo.spaceship.Single(static ship => ship.defineId == 2021);
        // Ship and device refer to each other, and both links must agree. Grids count from 1 but
        // the list from 0, so gridId 3 is layerGrid[2].
        Assert.Equal((daybreak.id, lance.id), (lance.spaceshipId, daybreak.layerGrid[(int)lance.gridId - 1].deviceId));
        CheckBag();
    }
}
