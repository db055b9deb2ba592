/*
 * Sends a player's requests to a local server and checks what the account contains after the next
 * login. Disconnect and Enter log the player out and in again, and Enter renews loginReply, so
 * stored changes are visible only after it. CheckBag is run on accounts that were new, rearranged
 * or repaired.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>The player's ships, devices, captains and fleets.</summary>
public sealed class BagTests : FeatureRig
{
    [Fact]
    public void NewPlayersFleetIsConsistent() => CheckBag();

    [Fact]
    public void ChangesPersistAndRejectedOnesChangeNothing()
    {
        const string LongestName = "Morning Star";
        var fleet = new FleetInfo { id = 2, name = "", pos = { new FleetPos { id = 1, spaceshipId = 3 } } };
        SendRequest<S2CSaveFleets>(ProtoIdDefine.FLEET_SAVE_FLEETS, new C2SSaveFleets { fleet = { fleet } });
        // The same fleet now also names a ship that the player doesn't own. The server must refuse
        // the whole request and keep the fleet saved before.
        fleet.pos.Add(new FleetPos { id = 2, spaceshipId = 999 });
        Assert.Equal("没有这艘战舰。", GetRejection(ProtoIdDefine.FLEET_SAVE_FLEETS, new C2SSaveFleets { fleet = { fleet } }));
        Assert.Contains("The server rejected FLEET_SAVE_FLEETS: 没有这艘战舰。", rig.Host.Lines);
        SendRequest<S2CFleetSetUsing>(ProtoIdDefine.FLEET_SET_USING, new C2SFleetSetUsing { id = 2 });
        SendRequest<S2CSpaceshipRename>(
            ProtoIdDefine.SPACESHIP_RENAME, new C2SSpaceshipRename { spaceshipId = 1, newName = LongestName });
        Assert.Equal(400, SendRequest<S2CGetAppendixes>(
            ProtoIdDefine.MAIL_GET_APPENDIXES, new C2SGetAppendixes { id = 1 }).awardItem[0].num);
        // An attachment can be claimed only once, and the second attempt is refused.
        Assert.Equal("附件已经领取。", GetRejection(ProtoIdDefine.MAIL_GET_APPENDIXES, new C2SGetAppendixes { id = 1 }));

        // Disposed first, so that nothing is written at shutdown, as after a crash.
        store.Dispose();
        Disconnect();
        server.Dispose();
        server = new GameServer(store: store = new Store(storeFile));
        Enter();
        Assert.Equal(LongestName, loginReply.bagInfo!.spaceship[0].name);
        // Only ship 3 is left, so nothing of the refused request was stored.
        Assert.Equal([3], loginReply.fleet[1].pos.Select(static ship => ship.spaceshipId));
        Assert.Equal(2, loginReply.roleInfo!.usedFleet);
        Assert.Equal(1000, loginReply.bagInfo.currency[0].num);
    }

    [Fact]
    public void DeviceAndCaptainHaveOnlyOnePlace()
    {
        var reply = SendRequest<S2CDragDeviceInGrid>(
            ProtoIdDefine.SPACESHIP_DRAG_DEVICE_IN_GRID,
            new C2SDragDeviceInGrid { spaceshipId = 1, deviceId = 4, row = 1, col = 1 });
        // Device 1 is reported too, because device 4 takes its place in the grid.
        Assert.Equal([1, 4], reply.changedDevices.Select(static device => device.id));
        SendRequest<S2CSetCaptain>(
            ProtoIdDefine.SPACESHIP_SET_CAPTAIN, new C2SSetCaptain { spaceshipId = 1, posId = 1, captainId = 3002 });
        Disconnect();
        Enter();
        CheckBag();
        // The first ship has the device and the captain, and the second has neither, so no id is
        // in two places after a new login.
        Assert.Equal(
            [(4, 3002), (0, 0)],
            loginReply.bagInfo!.spaceship.Take(2).Select(static ship =>
                ((int)ship.layerGrid[0].deviceId, ship.captainPos[0].captainId)));
    }

    [Fact]
    public void OldAccountGetsTheMissingGunOnce()
    {
        const int Railgun = 1002;
        // Turns the new account into an old one by taking the fourth gun from the third ship,
        // under the server's lock because this is its live data. The device goes first, as its id
        // is read from the slot that is removed next.
        server.RunUnderLock(() =>
        {
            var bag = server.Players.All.Single().GetData<BagInfo>();
            var grid = bag.spaceship[2].layerGrid;
            bag.device.RemoveAll(device => device.id == grid[3].deviceId);
            grid.RemoveAt(3);
            // Slots count from 1 without gaps. After the removal, the device that was fifth is at
            // index 3, so its gridId becomes 4.
            for (var slot = 1; slot <= grid.Count; slot++)
            {
                bag.device.Find(device => device.id == grid[slot - 1].deviceId)!.gridId = slot;
            }
        });
        // The first login adds the gun, and the second must not add another.
        for (var i = 0; i < 2; i++)
        {
            Disconnect();
            Enter();
        }

        CheckBag();
        // Fails for no gun as well as for two.
        Assert.Single(loginReply.bagInfo!.device, static device => device is { defineId: Railgun, spaceshipId: 3 });
    }
}
