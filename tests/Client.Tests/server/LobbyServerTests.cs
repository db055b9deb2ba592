/*
 * The real network client, logged in as account 7, plays against a local server whose data lies in
 * a file of the test's own folder. The constructor builds store, server and client and calls
 * Enter; requests then run through SendRequest or GetRejection, which wait for the callback. Tests
 * reach a later state by moving the server's time with Tick, by changing player data under its
 * lock, or by writing records to the store. Restarts are played by replacing the server, and
 * sometimes the store, on the same file. FakePlayer supplies further accounts where one client
 * isn't enough.
 */
using FleetClient.LocalServer;
using FleetClient.Tests.Net;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Lobby features of the local server, used by the real network client.</summary>
public sealed class LobbyServerTests : IDisposable
{
    private readonly NetworkRig rig = new();
    private readonly string storeFile;
    /// <summary>
    /// Not readonly, as is the server, because tests replace them to imitate a restart. Dispose
    /// closes the current ones; the test has to close those it replaced.
    /// </summary>
    private Store store;
    private GameServer server;
    /// <summary>
    /// The latest login reply, a snapshot. Changes made after it, by requests or directly on the
    /// server, can be checked here only after Disconnect and Enter.
    /// </summary>
    private S2CLogin loginReply = null!;

    public LobbyServerTests()
    {
        storeFile = Path.Combine(rig.Host.Folders.Persistent, "players.txt");
        store = new Store(storeFile);
        server = new GameServer(store: store);
        server.RunUnderLock(server.CreateFeatures); // now, so that a broken feature fails the test with its own exception
        // The listener outlives reconnects, so each Enter in a test refreshes loginReply. It has
        // to be registered before the first one.
        rig.Client.Listen<S2CLogin>(ProtoIdDefine.LOGIN_LOGIN, reply => loginReply = reply);
        Enter();
    }

    public void Dispose()
    {
        // The client is closed before the server it talks to, and the store last, since the server
        // is built on it.
        rig.Dispose();
        server.Dispose();
        store.Dispose();
    }

    [Fact]
    public void NewPlayersFleetIsConsistent() => CheckBag();

    [Fact]
    public void ChangesPersistAndRejectedOnesChangeNothing()
    {
        var fleet = new FleetInfo { id = 2, name = "", pos = { new FleetPos { id = 1, spaceshipId = 3 } } };
        SendRequest<S2CSaveFleets>(ProtoIdDefine.FLEET_SAVE_FLEETS, new C2SSaveFleets { fleet = { fleet } });
        // The same fleet object is sent again with a ship that the player doesn't own. One wrong
        // ship must make the server refuse the request as a whole.
        fleet.pos.Add(new FleetPos { id = 2, spaceshipId = 999 });
        Assert.Equal("没有这艘战舰。", GetRejection(ProtoIdDefine.FLEET_SAVE_FLEETS, new C2SSaveFleets { fleet = { fleet } }));
        Assert.Contains("The server rejected FLEET_SAVE_FLEETS: 没有这艘战舰。", rig.Host.Lines);
        // The rejected request must not keep later ones from working, so the test goes on with
        // valid changes in other areas.
        SendRequest<S2CFleetSetUsing>(ProtoIdDefine.FLEET_SET_USING, new C2SFleetSetUsing { id = 2 });
        SendRequest<S2CSpaceshipRename>(
            ProtoIdDefine.SPACESHIP_RENAME, new C2SSpaceshipRename { spaceshipId = 1, newName = "Vega" });
        SendRequest<S2CGetAppendixes>(ProtoIdDefine.MAIL_GET_APPENDIXES, new C2SGetAppendixes { id = 1 });
        Assert.Equal("附件已经领取。", GetRejection(ProtoIdDefine.MAIL_GET_APPENDIXES, new C2SGetAppendixes { id = 1 }));

        // Disposed first, so that nothing is written at shutdown, as after a crash.
        store.Dispose();
        Disconnect();
        server.Dispose();
        // A new store reads the file from the start, so the values below come from the disk and
        // not from memory of the old server.
        server = new GameServer(store: store = new Store(storeFile));
        Enter();
        Assert.Equal("Vega", loginReply.bagInfo!.spaceship[0].name);
        // Ship 3 alone shows two things: the valid fleet was saved, and the rejected version with
        // ship 999 left no trace in it.
        Assert.Equal([3], loginReply.fleet[1].pos.Select(static ship => ship.spaceshipId));
        Assert.Equal(2, loginReply.roleInfo!.usedFleet);
        Assert.Equal(1000, loginReply.bagInfo.currency[0].num);
    }

    /// <summary>
    /// A device or captain that is moved must leave its former place. The test moves one of each to
    /// ship 1 and then looks at both ships after a new login.
    /// </summary>
    [Fact]
    public void DeviceAndCaptainHaveOnlyOnePlace()
    {
        var reply = SendRequest<S2CDragDeviceInGrid>(
            ProtoIdDefine.SPACESHIP_DRAG_DEVICE_IN_GRID,
            new C2SDragDeviceInGrid { spaceshipId = 1, deviceId = 4, row = 1, col = 1 });
        // The reply has to name both devices: 4, which moved in, and 1, which had to give way, so
        // that the client can redraw both.
        Assert.Equal([1, 4], reply.changedDevices.Select(static device => device.id));
        SendRequest<S2CSetCaptain>(
            ProtoIdDefine.SPACESHIP_SET_CAPTAIN, new C2SSetCaptain { spaceshipId = 1, posId = 1, captainId = 3002 });
        Disconnect();
        Enter();
        CheckBag();
        // The pairs are the first device and the first captain of ships 1 and 2. Zeros for ship 2
        // mean that nothing there still refers to what was moved.
        Assert.Equal(
            [(4, 3002), (0, 0)],
            loginReply.bagInfo!.spaceship.Take(2).Select(static ship =>
                ((int)ship.layerGrid[0].deviceId, ship.captainPos[0].captainId)));
    }

    [Theory]
    [InlineData(3002, 1)]
    [InlineData(0, 0)]
    public void CaptainTaskCountsOnlyAppointments(int captainId, int expectedCount)
    {
        const int AppointCaptainTask = 102;
        // Captain id 0 empties the seat. That is a valid request with a normal reply, but it must
        // not advance the task for appointing a captain.
        SendRequest<S2CSetCaptain>(
            ProtoIdDefine.SPACESHIP_SET_CAPTAIN, new C2SSetCaptain { spaceshipId = 2, posId = 1, captainId = captainId });
        Disconnect();
        Enter();
        // Find returns null for a task that the player doesn't have, so the test also needs task
        // 102 to exist from the beginning.
        Assert.Equal(
            expectedCount, loginReply.taskData!.task.Find(static task => task.taskId == AppointCaptainTask)!.schedule[0].value);
    }

    [Fact]
    public void OldAccountGetsTheMissingGunOnce()
    {
        const int Railgun = 1002;
        // Turns the new account into one without the fourth device of ship 3. The bag has to
        // remain consistent, or CheckBag would fail for reasons that have nothing to do with the
        // upgrade.
        server.RunUnderLock(() =>
        {
            var bag = server.Players.All.Single().GetData<BagInfo>();
            var grid = bag.spaceship[2].layerGrid;
            // The device has to go before its grid is removed, because its id is read from that
            // grid.
            bag.device.RemoveAll(device => device.id == grid[3].deviceId);
            grid.RemoveAt(3);
            // Grid numbers start at 1 and have to follow the list's order, so the devices behind
            // the gap are renumbered.
            for (var slot = 1; slot <= grid.Count; slot++)
            {
                bag.device.Find(device => device.id == grid[slot - 1].deviceId)!.gridId = slot;
            }
        });
        // The first login should add the gun, and the second must recognise that it is there and
        // not add another.
        for (var i = 0; i < 2; i++)
        {
            Disconnect();
            Enter();
        }

        CheckBag();
        Assert.Single(loginReply.bagInfo!.device, static device => device is { defineId: Railgun, spaceshipId: 3 });
    }

    [Fact]
    public void OldAccountGetsNewRewardsOfItsVictories()
    {
        // State 1 means won. The list ends with 10009, so mission 10013 is missing although 10008
        // is won, and the login has to add it.
        server.RunUnderLock(() => GetData<S2CGalaxyUpdateMissions>().missionInfo =
        [
            new() { missionId = 10003, state = 1 }, new() { missionId = 10004 },
            new() { missionId = 10008, state = 1 }, new() { missionId = 10009 },
        ]);
        Disconnect();
        Enter();
        CheckBag();
        // Exactly one mission is added, at the end, and those already listed keep their order.
        Assert.Equal([10003, 10004, 10008, 10009, 10013], loginReply.galaxyMission.Select(static mission => mission.missionId));
        Assert.Equal(2021, loginReply.bagInfo!.spaceship[^1].defineId);
    }

    /// <summary>
    /// An account with earlier victories receives the prizes for them at login. A second round then
    /// adds a victory whose prize is already in the bag, and the login must not give it again.
    /// </summary>
    [Fact]
    public void PrizesOfEarlierVictoriesAreGivenOnce()
    {
        Disconnect();
        server.Dispose(); // a late request of this session would already give the prizes
        // Uses the same open store, so the new server has no session but finds the saved player.
        server = new GameServer(store: store);
        server.RunUnderLock(() =>
        {
            // Nobody is logged in now, so Find wouldn't do; the player is loaded from the store,
            // changed and saved again.
            var player = server.Players.GetOrLoad(7);
            player.GetData<RoleInfo>().level = 26;
            // Only the first node is passed; the second is merely listed.
            player.GetData<ReprisalProgress>().Nodes = [new() { id = 14105, pass = true }, new() { id = 14204 }];
            player.GetData<S2CGalaxyUpdateMissions>().missionInfo =
                [new() { missionId = 10007, state = 1 }, new() { missionId = 10009, state = 1 }];
            player.Save();
        });
        // This login gives the prizes of the first round. Disconnecting right away leaves the
        // account ready for the next change.
        Enter();
        Disconnect();

        // As if a version without the record of prizes had awarded this one
        const int MissionPrize = 2704512;
        server.RunUnderLock(() =>
        {
            server.Players.EndAllSessions(); // a late request would give the prize, too
            var player = server.Players.GetOrLoad(7);
            player.GetData<S2CGalaxyUpdateMissions>().missionInfo.Add(new() { missionId = 10013, state = 1 });
            // The prize is put into the bag by hand while nothing notes that it was given. The bag
            // itself must therefore be enough to prevent a second one.
            player.GetData<BagInfo>().device.Add(new() { id = 1000, defineId = MissionPrize, num = 1, level = 1 });
            player.Save();
        });
        Enter();
        CheckBag();
        Assert.Single(loginReply.bagInfo!.device, static device => device.defineId == MissionPrize);
        // The three ships of a new player are skipped; what follows are the prizes, in the order
        // in which they were added.
        Assert.Equal([2012, 2022, 2032], loginReply.bagInfo.spaceship.Skip(3).Select(static ship => ship.defineId));
        Assert.Equal([3005], loginReply.bagInfo.captain.Skip(4).Select(static captain => captain.id));
        // Two of the devices must come already fitted, one on ship type 2012 and one on 2022. The
        // lookup goes from device to ship and throws if a device is in no ship.
        var devices = loginReply.bagInfo.device.Where(static device => device.defineId is 1103 or 1106);
        Assert.Equal([2012, 2022], devices.Select(device =>
            loginReply.bagInfo.spaceship.Find(ship => ship.id == device.spaceshipId)!.defineId));
        // Single demands one message that covers several prizes, so the second name has to appear
        // in the same mail.
        var mail = loginReply.mailList!.mail.Single(static mail => mail.content!.Contains("Cold Front"));
        Assert.Contains("Missile Storm", mail.content!);

        // Not all of them fit into one fleet.
        static C2SSaveFleets CreateFleetRequest(params List<int> shipIds) => new()
        {
            fleet = { new() { id = 2, name = "", pos = shipIds.ConvertAll(static id => new FleetPos { spaceshipId = id }) } },
        };
        // Five ships are refused, while the same request without ship 1 is accepted on the next
        // line. This shows that the size or make-up of the fleet is at fault and not one of the
        // new ships.
        Assert.Equal("舰队编成不正确。", GetRejection(ProtoIdDefine.FLEET_SAVE_FLEETS, CreateFleetRequest(1, 3, 4, 5, 6)));
        SendRequest<S2CSaveFleets>(ProtoIdDefine.FLEET_SAVE_FLEETS, CreateFleetRequest(3, 4, 5, 6));
    }

    /// <summary>
    /// Follows hull points and gun damage from the preview through the purchase into a battle. All
    /// three must agree, or players would get something other than what they were shown.
    /// </summary>
    [Fact]
    public void UpgradesCostMoneyAndAreLimitedByThePlayersLevel()
    {
        var (upgradeShip, upgradeDevice) = (new C2SSpaceshipUpLevel { spaceshipId = 1 }, new C2SDeviceStrengthen { id = 1 });
        // Enough for two ship upgrades and one device upgrade, which together cost 400: the
        // balance at the end is 700.
        server.RunUnderLock(() => server.Players.All.Single().GetData<BagInfo>().currency[0].num = 1100);
        var nextAttributes = SendRequest<S2CSpaceshipNextLevelAttrs>(
            ProtoIdDefine.SPACESHIP_NEXT_LEVEL_ATTRS, new C2SSpaceshipNextLevelAttrs { spaceshipId = 1 }).nextAttrs;
        // The preview for level 2: 972 is 8 percent more than the 900 of level 1. Nothing is
        // bought yet.
        Assert.Equal(972, nextAttributes.Single(static stat => stat.id == 1101).value);
        var upgradedShip = SendRequest<S2CSpaceshipUpLevel>(ProtoIdDefine.SPACESHIP_UP_LEVEL, upgradeShip);
        // The ship now has level 2, and the reply already contains the preview for level 3, which
        // saves the client another request.
        Assert.Equal(
            (2, 1035), (upgradedShip.spaceship!.level, upgradedShip.nextAttrs.Single(static stat => stat.id == 1101).value));
        SendRequest<S2CSpaceshipUpLevel>(ProtoIdDefine.SPACESHIP_UP_LEVEL, upgradeShip);
        // The second purchase has brought the ship to level 3. A commander of level 1 can't go
        // further; the message says that he needs level 2.
        Assert.Equal("指挥官等级达到 2 级后才能继续提升。", GetRejection(ProtoIdDefine.SPACESHIP_UP_LEVEL, upgradeShip));
        // Read before the gun is upgraded, so that the damage in the battle can be compared with
        // what was promised.
        var damage = SendRequest<S2CDeviceNextStrengthenAttrs>(
            ProtoIdDefine.DEVICE_NEXT_STRENGTHEN_ATTRS, new C2SDeviceNextStrengthenAttrs { id = 1 }).nextAttrs
            .Single(static stat => stat.id == 1309).value;
        Assert.Equal(2, SendRequest<S2CDeviceStrengthen>(ProtoIdDefine.DEVICE_STRENGTHEN, upgradeDevice).device!.level);

        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        // The hull has the 1035 points that were announced for level 3.
        Assert.Contains(fight.ship[0].@base!.attrs, static stat => (stat.id, stat.value) == (1101, 1035));
        Assert.Contains(fight.ship[0].device[0].@base!.attrs, stat => (stat.id, stat.value) == (1309, damage));
        Disconnect();
        Enter();
        Assert.Equal([700, 240], loginReply.bagInfo!.currency.Select(static money => money.num));
    }

    /// <summary>Guards and arena opponents are balanced for this, whatever players gain with their first levels.</summary>
    [Fact]
    public void NpcShipsGainTheSameWithEachLevel() => Assert.Equal(
        [900, 927, 1035, 1683, 2493], new[] { 1, 2, 6, 30, 60 }.Select(static level =>
            FleetShips.GetStats(2001, level).Single(static stat => stat.id == (int)AttributeTypeEnum.SP_StructureMaxHp).value));

    /// <summary>Players compare the level of enemies with that of their own ships.</summary>
    [Fact]
    public void EnemiesHaveTheLevelAtWhichPlayersShipsAreAsStrong()
    {
        // Device bonuses of a player stop growing at this level while the ship goes on, so above
        // it the comparison uses a stronger ship with an unchanged gun.
        const int MaxDeviceLevel = 20;
        var (ship, gun) = (FightTables.FindShip(2021)!, FightTables.FindDevice(1001)!);
        double GetOwnStrength(int level) => GetStrength(
            [.. FightTables.FindLevel(ship, level)!.attrEffect, .. ShipBonuses.GetBonuses(gun, Math.Min(level, MaxDeviceLevel))]);
        // For each enemy level the test searches for the lowest level at which a player's ship is
        // at least as strong, and expects the table function to display that one. If none of the
        // 30 levels were enough, First would throw.
        for (var level = 1; level <= 30; level++)
        {
            var strength = GetStrength([.. ShipBonuses.GetNpcBonuses(ship, level), .. ShipBonuses.GetNpcBonuses(gun, level)]);
            Assert.Equal(
                Enumerable.Range(1, 30).First(ownLevel => GetOwnStrength(ownLevel) >= strength),
                FightTables.GetDisplayedLevel(ship.spaceShipId, level));
        }

        // Bonuses are in ten-thousandths and multiply: 2000 and 1000 give 1.2 * 1.1 = 1.32. Other
        // attributes are ignored, and with no bonus at all the strength is 1.
        static double GetStrength(IEnumerable<int[]> bonuses) => bonuses
            .Where(static bonus => (AttributeTypeEnum)bonus[0] is AttributeTypeEnum.SP_StructureMaxHp
                or AttributeTypeEnum.SP_DamagePromoteRate or AttributeTypeEnum.Device_MaxDamage)
            .Aggregate(1.0, static (product, bonus) => product * (1 + (bonus[1] / 10_000.0)));
    }

    [Fact]
    public void RepeatedMissionPaysLessAndGivesNoSecondShip()
    {
        // Collects what the same mission pays the first and the second time; the expected 233 is
        // 700 / 3 without the remainder.
        List<int> rewards = [];
        for (var i = 0; i < 2; i++)
        {
            SendRequest<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
            rewards.Add(SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 }).awardItem[0].num);
        }

        // The repeated 10003 is the case of interest: it may pay money and experience again but
        // must not upset the ships, which are checked after the new login.
        foreach (var battleId in (int[])[10002, 10003, 10003])
        {
            SendRequest<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = battleId });
            SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        }

        Disconnect();
        Enter();
        Assert.Equal([700, 233], rewards);
        Assert.Equal((3, 166L), (loginReply.roleInfo!.level, loginReply.roleInfo.exp));
        Assert.Equal(2021, loginReply.bagInfo!.spaceship[3].defineId);
        CheckBag();
    }

    /// <summary>Enemies get stronger after each victory, but not after a defeat or an interruption.</summary>
    [Fact]
    public void WonMissionCanBeRepeatedAgainstStrongerEnemies()
    {
        var challenge = new C2SFightEnter { fightType = FightType.UltraChallenge, battleId = 10001 };
        server.RunUnderLock(() => GetData<RoleInfo>().level = 9);
        Assert.NotNull(GetRejection(ProtoIdDefine.FIGHT_ENTER, challenge)); // the mission isn't won yet
        // The challenge refers to mission 10001, the first entry, so marking this entry as won
        // unlocks it.
        server.RunUnderLock(() => GetData<S2CGalaxyUpdateMissions>().missionInfo[0].state = 1);
        List<(int Level, int Paid)> fights = [];
        // A defeat, then two victories. The level stays at 13 after the defeat and rises to 15
        // only after the first victory.
        foreach (var winner in (int[])[2, 1, 1])
        {
            var level = SendRequest<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, challenge).eventLevel;
            // Each fight is interrupted before its result is reported, to show that a reconnect
            // neither changes the level nor counts as an end of the fight.
            Disconnect();
            Enter();
            var fight = GetCurrentFight()!;
            // The reopened battle is an ordinary PVE fight with the raised level, not the type
            // that was requested.
            Assert.Equal((FightType.PVE, level), (fight.fightType, fight.eventLevel));
            Assert.All(
                fight.ship.Where(static ship => ship.@base!.ownerId == 0),
                ship => Assert.Equal(FightTables.GetDisplayedLevel(ship.@base!.defineId, level), ship.level));
            var awards = SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = winner }).awardItem;
            fights.Add((level, awards.Sum(static item => item.num)));
        }

        // The defeat pays nothing. The victories pay 836 and 950, so the reward grows with the
        // level.
        Assert.Equal([(13, 0), (13, 836), (15, 950)], fights);
        Assert.NotNull(GetRejection(ProtoIdDefine.FIGHT_ENTER, challenge)); // the commander's level is too low

        // The strongest enemies can be fought again, for a third.
        server.RunUnderLock(
            () => (GetData<RoleInfo>().level, GetData<S2CGalaxyUpdateMissions>().missionInfo[0].view) = (100, 72));
        SendRequest<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, challenge);
        Assert.Equal(466, SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 }).awardItem[0].num);
    }

    /// <summary>A reward that can't be saved isn't announced, and the battle result can be reported again.</summary>
    [Fact]
    public void VictoryIsRewardedOnceTheDiskHasSpace()
    {
        if (!OperatingSystem.IsLinux())
        {
            return; // only Linux has a file that is always full
        }

        var updateCount = 0;
        var victory = new C2SFightOver { winner = 1 };
        // Watches what the server sends, so that an announcement is noticed even if the client
        // ignores it.
        server.FrameObserved += frame => updateCount += frame.ProtoId == ProtoIdDefine.CURRENCY_UPDATE_CURRENCIES ? 1 : 0;
        SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        // While the disk is full, the report of the victory must be refused with a message about
        // saving, and the log must name the account.
        StoreTests.WithFullDisk(store, () =>
            Assert.Equal("进度无法保存，请检查磁盘空间。", GetRejection(ProtoIdDefine.FIGHT_OVER, victory)));
        Assert.True(rig.Host.TakeError("account 7"));
        Assert.Equal(0, updateCount);
        // The same report is sent again. It pays the amount of a first victory, so the failed
        // attempt has changed neither the money nor the mission.
        Assert.Equal(700, SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, victory).awardItem[0].num);
        Assert.Equal(1, updateCount);
    }

    [Fact]
    public void HiveMissionAddsAWeaponToTheDaybreak()
    {
        // The missions are won in the order in which they unlock each other; 10013 follows after
        // 10008 and gives the weapon.
        foreach (var battleId in (int[])[10001, 10002, 10003, 10004, 10005, 10006, 10007, 10008, 10013])
        {
            SendRequest<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = battleId });
            SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        }

        Disconnect();
        Enter();
        var lance = loginReply.bagInfo!.device.Single(static device => device.defineId == 2704512);
        var daybreak = loginReply.bagInfo.spaceship.Single(static ship => ship.defineId == 2021);
        // Checks both directions: the weapon names the ship, and the ship's grid names the weapon.
        // Grid ids start at 1, hence the subtraction for the list index.
        Assert.Equal((daybreak.id, lance.id), (lance.spaceshipId, daybreak.layerGrid[(int)lance.gridId - 1].deviceId));
        CheckBag();
    }

    /// <summary>
    /// Goes through a whole first day: a test flight that must not count, the first mission with an
    /// interruption, the reward and the task, and then the change to the next day in several
    /// variants.
    /// </summary>
    [Fact]
    public void WonMissionPaysUnlocksTheNextAndCountsForTasks()
    {
        // A test flight counts for no task, even after a mission that failed to load.
        var prizeRequest = new C2STaskGetPrize { taskId = { 1 } };
        // This mission is started but never ended. The test flight after it must not inherit its
        // battle when the result arrives.
        SendRequest<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER,
            new C2SFightEnter { fightType = FightType.Test, battleId = 10015, testShip = new TestShip { uid = 1 } });
        SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        Assert.Equal("任务尚未完成。", GetRejection(ProtoIdDefine.TASK_GET_PRIZE, prizeRequest));

        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        // Parts, devices and ships share one range of ids. A duplicate would make two objects of
        // the battle indistinguishable, and an id above maxEntityId could collide with ids that
        // are given out later.
        var entityIds = fight.ship.SelectMany(static ship => ship.part.Select(static part => part.entityId)
            .Concat(ship.device.Select(static device => device.@base!.entityId)).Append(ship.@base!.entityId)).ToList();
        Assert.Equal(entityIds.Count, entityIds.Distinct().Count());
        Assert.InRange(entityIds.Max(), 1, fight.maxEntityId);
        Assert.Equal(3, fight.ship.Count(static ship => ship.@base!.campId == (int)CampId.FriendPlayer));
        Assert.Contains(fight.ship, static ship => ship.@base!.campId == (int)CampId.EnemyRobot);
        Assert.All(fight.ship, static ship => Assert.Equal(4, ship.part.Count));

        // An unfinished battle is offered again.
        Disconnect();
        Enter();
        Assert.Equal(10001, GetCurrentFight()?.battleId);
        var result = SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        Assert.Equal(700, result.awardItem[0].num);
        // The same prize request was refused after the test flight; now that a real mission is
        // won, it pays.
        Assert.Equal(300, SendRequest<S2CTaskGetPrize>(ProtoIdDefine.TASK_GET_PRIZE, prizeRequest).award.Single().num);
        Disconnect();
        Enter();
        // Winning mission 10001 also adds 10002, not yet won, and nothing beyond it.
        Assert.Equal(
            [(10001, 1), (10002, 0)],
            loginReply.galaxyMission.Select(static mission => (mission.missionId, mission.state)));
        // A battle with a reported result must not be offered again.
        Assert.Null(GetCurrentFight());
        // The state after the prize was taken, as opposed to merely completed.
        Assert.Equal(EntryState.Terminated, loginReply.taskData!.task.Single(static task => task.taskId == 1).state);

        // On the next day, daily tasks start again: for players online and at the next login, also after the clock was corrected.
        // Unclaimed rewards arrive by mail.
        SendRequest<S2CSendMsg>(ProtoIdDefine.CHAT_SEND_MSG, new C2SSendMsg { content = "hello" });
        S2CUpdateTasks? changedTasks = null;
        S2CPushMail? pushedMail = null;
        // Both messages come without a request, so the listeners have to exist before the clock
        // moves.
        rig.Client.Listen<S2CUpdateTasks>(ProtoIdDefine.TASK_UPDATE_TASKS, update => changedTasks = update);
        rig.Client.Listen<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL, update => pushedMail = update);
        // 86,400,000 milliseconds are one day.
        server.Tick(GameServer.Now + 86_400_000);
        rig.WaitUntil(() => changedTasks is not null && pushedMail is not null);
        Assert.Equal(EntryState.Accepted, changedTasks!.task.Single(static task => task.taskId == 1).state);
        Assert.Equal((4010002, 20), (pushedMail!.mail[0].appendixes[0].id, pushedMail.mail[0].appendixes[0].num));
        // The stored time of the next refresh is far in the past or far in the future, as after a
        // wrong clock. Both must lead to a refresh; waiting for the second one would block daily
        // tasks for years.
        foreach (var refreshTime in new[] { 1, int.MaxValue })
        {
            server.RunUnderLock(() => GetData<S2CUpdateTasks>().metaData.ForEach(meta => meta.nextRefreshTime = refreshTime));
            // With all tasks completed but unpaid, the mail of the next login has to contain the
            // sum of their rewards.
            server.RunUnderLock(() => GetData<S2CUpdateTasks>().task.ForEach(static task => task.state = EntryState.Completed));
            Disconnect();
            Enter();
            Assert.Equal(EntryState.Accepted, loginReply.taskData!.task.Single(static task => task.taskId == 1).state);
            // The newest mail is the last one in the list.
            var awards = loginReply.mailList!.mail[^1].appendixes;
            Assert.Equal([(4010001, 1700), (4010002, 150)], awards.Select(static award => (award.id, award.num)));
        }
    }

    /// <summary>Victories outside of missions pay like a repeated mission, and have daily tasks of their own.</summary>
    [Theory]
    [InlineData(FightType.Arena, 10010, 4)]
    [InlineData(FightType.Multiverse, 10011, 5)]
    public void VictoriesOutsideOfMissionsPay(FightType type, int battleId, int taskId)
    {
        SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = type, battleId = battleId, fleetId = 1 });
        // Equals the reward for a repeated mission 10001, even though this is the first victory
        // here.
        Assert.Equal(233, SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 }).awardItem[0].num);
        Assert.Equal(500, SendRequest<S2CTaskGetPrize>(
            ProtoIdDefine.TASK_GET_PRIZE, new C2STaskGetPrize { taskId = { taskId } }).award[0].num);
    }

    /// <summary>
    /// Battle reports are limited to the newest 20, and one whose replay is gone is marked. Mail
    /// with attachments must survive deletion, whether it is requested for one or for all.
    /// </summary>
    [Fact]
    public void OldReportsAreDeletedButNoMailWithAttachments()
    {
        server.Replays = new ReplayStore();
        // Only report 1025 has a replay, so 1024 is an example of a report without one.
        server.Replays.Keep(1025, []); // replays of other players have replaced the older ones
        // Adds 25 reports with ids 1001 to 1025. The oldest five, 1001 to 1005, should disappear
        // at login.
        server.RunUnderLock(() => GetData<S2CGetMailList>().mail.AddRange(Enumerable.Range(1001, 25).Select(static id =>
            new MailInfo { id = id, type = MailType.BATTLE_LOG_MAIL, content = "10001 1 60" })));
        // The second login makes sure that the mark for a missing replay isn't appended twice.
        for (var i = 0; i < 2; i++)
        {
            Disconnect();
            Enter();
        }

        // Report 1024 has received the mark " -", while 1025 still has its replay and keeps its
        // text.
        Assert.Equal(["10001 1 60 -", "10001 1 60"], loginReply.mailList!.mail.TakeLast(2).Select(static mail => mail.content));
        Assert.Equal(
            Enumerable.Range(1006, 20),
            loginReply.mailList.mail.Where(static mail => mail.id > 1000).Select(static mail => (int)mail.id));

        server.RunUnderLock(() => GetData<S2CGetMailList>().mail.ForEach(static mail => mail.status = 1));
        // Mail 1 still has its attachments, so deleting it is refused even though it has been
        // marked like the others.
        Assert.Equal("请先领取附件。", GetRejection(ProtoIdDefine.MAIL_DELETE_MAIL, new C2SDeleteMail { id = 1 }));
        SendRequest<S2CDeleteAllMail>(ProtoIdDefine.MAIL_DELETE_ALL_MAIL, new C2SDeleteAllMail());
        var remainingMails = SendRequest<S2CGetMailList>(ProtoIdDefine.MAIL_GET_LIST, new C2SGetMailList()).mail;
        // Without this check, an empty list would satisfy the next one and hide that too much was
        // deleted.
        Assert.NotEmpty(remainingMails);
        Assert.All(remainingMails, static mail => Assert.NotEmpty(mail.appendixes));
    }

    [Fact]
    public void PrivateMessagesReachOnlyTheirReceiver()
    {
        using var friend = new FakePlayer(server, 11);
        using var otherPlayer = new FakePlayer(server, 12);
        // Both messages name account 11 as receiver, so only the chat type decides who gets them.
        // The private one is sent first; if it reached account 12, that player would see it before
        // "hello".
        SendChat("a secret", ChatType.PRIVY_CHAT);
        SendChat("hello", ChatType.WORLD_CHAT);
        Assert.Equal(("a secret", "hello"), (WaitForChat(friend), WaitForChat(otherPlayer)));

        void SendChat(string text, ChatType type) => SendRequest<S2CSendMsg>(
            ProtoIdDefine.CHAT_SEND_MSG, new C2SSendMsg { chatType = type, receiverId = 11, content = text });

        static string? WaitForChat(FakePlayer player) => player.Wait<S2CPushMsg>(ProtoIdDefine.CHAT_PUSH_MSG).chat[0].content;
    }

    [Fact]
    public void ComputerOpponentAnswersOnlyTheFirstGreeting()
    {
        // Two greetings of role 7 get a single answer of role 0. After the third one the list ends
        // with that earlier answer and the new greeting.
        Assert.Equal([7, 7, 0], Greet(2).TakeLast(3));
        Assert.Equal([0, 7], Greet(1).TakeLast(2));

        IEnumerable<long> Greet(int count)
        {
            for (var i = 0; i < count; i++)
            {
                SendRequest<S2CSendMsg>(ProtoIdDefine.CHAT_SEND_MSG, new C2SSendMsg { content = "hello" });
            }

            // The answer isn't sent at once, so the clock moves on by a minute before the chat
            // list is read.
            server.Tick(GameServer.Now + 60_000);
            return SendRequest<S2CGetList>(ProtoIdDefine.CHAT_GET_LIST, new C2SGetList { chatType = [ChatType.WORLD_CHAT] })
                .channelMessage.Single().chatInfo.Select(static chat => chat.sender!.roleId);
        }
    }

    /// <summary>Closed games send no message. After a short absence nothing is lost.</summary>
    [Fact]
    public void DisconnectedSessionsExpire()
    {
        var friend = new FakePlayer(server, 11);
        friend.SendRequest<S2CRoleRename>(ProtoIdDefine.ROLE_RENAME, new C2SRoleRename { name = "Vega" });
        friend.SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
        friend.Dispose();
        // The server notices a closed socket only after a while. Without this wait the chat
        // message could still go to the old connection.
        rig.WaitUntil(() => Matches(static player => player.Connection is null));
        SendRequest<S2CSendMsg>(ProtoIdDefine.CHAT_SEND_MSG, new C2SSendMsg { content = "hello" });
        server.Tick(GameServer.Now + 60_000);
        // After one minute the session still exists, so the new connection resumes it and receives
        // the message that was sent in between. A disposed player can be used here because only
        // its account, token and message number are read.
        using (var reconnected = friend.Reconnect(server.Port))
        {
            Assert.Equal(ReconnectResult.RECONNECT_SUCCESS, reconnected.Return);
            Assert.Equal("hello", reconnected.Wait<S2CPushMsg>(ProtoIdDefine.CHAT_PUSH_MSG).chat[0].content);
        }

        rig.WaitUntil(() => Matches(static player => player.Connection is null));
        // Ten minutes are too long, and the session must be gone from the server.
        server.Tick(GameServer.Now + 600_000);
        Assert.False(Matches(static _ => true));
        friend.Reconnect(server.Port).Dispose(); // as if the reply was lost with the connection
        var firstPushes = 0;
        server.FrameObserved += frame => firstPushes += frame.MsgId == -1 ? 1 : 0;
        // Uses the same old token once more. It must still be accepted, since a client that never
        // got the reply can't know a newer one.
        using var newSession = friend.Reconnect(server.Port);
        // The session can't be continued, so the account is logged in anew without going through
        // the title screen.
        Assert.Equal(ReconnectResult.RELOGIN_SUCCESS, newSession.Return);
        server.Tick(GameServer.Now);
        // The name was changed in the session that has ended; it must have been saved with it.
        server.RunUnderLock(() => Assert.Equal("Vega", server.Players.Find(11)!.GetData<RoleInfo>().roleName));

        // The player hasn't left the battle that his client still shows.
        newSession.SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
        Assert.True(firstPushes > 1); // clients ignore the first one, which is sent before the reply to the reconnect
        var arenaInfo = newSession.SendRequest<S2COnlineArenaInfo>(ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo());
        // The score is still 1000, so the arena fight wasn't counted as lost: this client never
        // left it.
        Assert.Equal(1000, arenaInfo.totalScore);

        // Reads the player under the server's lock and gives false if the server doesn't have him.
        // With a condition that is true for everyone, it tells whether the session exists.
        bool Matches(Func<FleetClient.LocalServer.Player, bool> condition)
        {
            var isMatch = false;
            server.RunUnderLock(() => isMatch = server.Players.Find(11) is { } player && condition(player));
            return isMatch;
        }
    }

    /// <summary>The game that runs the server ends while another player is still at the title screen.</summary>
    [Fact]
    public void PlayerAtTheTitleScreenCanEnterAfterAServerRestart()
    {
        var token = "";
        server.RunUnderLock(() => token = server.Players.CreateLoginToken(12));
        // Shares the store but has no session or token in memory from the first server, so a valid
        // token must be recognised by something both have.
        using var nextServer = new GameServer(store: store);
        Assert.True(nextServer.Players.IsLoginTokenValid(12, token));
        Assert.False(nextServer.Players.IsLoginTokenValid(12, ""));
        // A token belongs to one account and must not admit another.
        Assert.False(nextServer.Players.IsLoginTokenValid(13, token));
    }

    [Fact]
    public void PlayTimeAndPaymentsOfMinorsAreSaved()
    {
        AntiAddictionInfo? limits = null;
        rig.Client.Listen<S2CAntiAddictionProtect>(
            ProtoIdDefine.ANTI_ADDICTION_PROTECT, message => limits = message.antiAddiction);
        // Goods 1 cost 600, as the test of a new month shows, so goods 2 make up the remaining
        // 3,000 of the total.
        SendRequest<S2CPaySubmitOrder>(ProtoIdDefine.PAY_SUBMIT_ORDER, new C2SPaySubmitOrder { goodsId = 1 });
        SendRequest<S2CPaySubmitOrder>(ProtoIdDefine.PAY_SUBMIT_ORDER, new C2SPaySubmitOrder { goodsId = 2 });
        rig.WaitUntil(() => limits?.monthPayMoney == 3_600);
        Assert.Equal(
            "这件商品本月已经售罄。", GetRejection(ProtoIdDefine.PAY_SUBMIT_ORDER, new C2SPaySubmitOrder { goodsId = 1 }));

        Disconnect();
        // Cleared so that the wait below ends with the message of the new login and not with the
        // old value.
        limits = null;
        Enter();
        rig.WaitUntil(() => limits is not null);
        Assert.Equal(3_600, limits!.monthPayMoney);
        Assert.Equal([1, 2], loginReply.noFirstPayIds); // sold out
        // The upper bound lies just below 3,600, so a full, unused allowance would fail.
        Assert.InRange(limits.remainOnlineTime, 1, 3_599);
    }

    /// <summary>Minors can also spend as much again. The same month of the previous year is another one.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(-12)]
    public void GoodsCanBeOrderedAgainInANewMonth(int months)
    {
        Disconnect();
        server.RunUnderLock(server.Players.EndAllSessions); // or the next login keeps the data of the session
        // An order of goods 1 in an earlier month. The year is part of the month's text, so twelve
        // months ago isn't mistaken for the current month.
        store.Write("player/7/Orders", new Dictionary<string, object>
        {
            ["Month"] = $"{DateTime.Today.AddMonths(months):yyyy-MM}", ["Paid"] = 600, ["Bought"] = new[] { 1 },
        });
        AntiAddictionInfo? limits = null;
        rig.Client.Listen<S2CAntiAddictionProtect>(
            ProtoIdDefine.ANTI_ADDICTION_PROTECT, message => limits = message.antiAddiction);
        Enter();
        Assert.Empty(loginReply.noFirstPayIds); // nothing is sold out
        SendRequest<S2CPaySubmitOrder>(ProtoIdDefine.PAY_SUBMIT_ORDER, new C2SPaySubmitOrder { goodsId = 1 });
        // Only the new order counts. If the old payment were still included, the sum would be
        // 1,200.
        rig.WaitUntil(() => limits?.monthPayMoney == 600);
    }

    [Fact]
    public void LoginQueueAdvancesWhenAPlayerLeaves()
    {
        // Account 7 is already playing and takes the only place.
        server.RunUnderLock(() => server.Players.Capacity = 1);
        // The constructor waits for just one login reply, which here belongs to the queue. The
        // player isn't logged in yet when it returns.
        using var next = new FakePlayer(server, 11);
        server.RunUnderLock(() => Assert.Null(server.Players.Find(11)));
        Disconnect();
        // When the place is free, the server sends a second login message without being asked,
        // this time with the token of a session.
        Assert.NotEmpty(next.Wait<S2CLogin>(ProtoIdDefine.LOGIN_LOGIN).token!);
    }

    [Fact]
    public void AccountThatQueuesTwiceKeepsOneSession()
    {
        // One player is said to be ahead, so both logins have to wait in the queue, although there
        // is room on the server.
        server.RunUnderLock(() => server.Players.PlayersAhead = 1);
        using var first = new FakePlayer(server, 11);
        using var second = new FakePlayer(server, 11);
        // Now the queue may advance. The older of the two logins is dismissed as a conflict, and
        // the newer one gets the session.
        server.RunUnderLock(() => server.Players.PlayersAhead = 0);
        Assert.Equal(KickReason.ACCOUNT_CONFLICT, first.Wait<S2CKick>(ProtoIdDefine.LOGIN_KICK).reason);
        Assert.NotEmpty(second.Wait<S2CLogin>(ProtoIdDefine.LOGIN_LOGIN).token!);
    }

    [Fact]
    public void ArenaFindsAnOpponentAndChangesTheScore()
    {
        S2COnlineArenaMatchResult? match = null;
        rig.Client.Listen<S2COnlineArenaMatchResult>(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT, reply => match = reply);
        // This search is cancelled at once. The minute that passes afterwards must bring no
        // opponent, or a cancelled search would still lead to a fight.
        SendRequest<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = 1 });
        Assert.True(SendRequest<S2COnlineArenaCancleMatch>(
            ProtoIdDefine.ONLINE_ARENA_CANCLE_MATCH, new C2SOnlineArenaCancleMatch()).result);
        server.Tick(GameServer.Now + 60_000);
        SendRequest<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = 1 });
        // Checked after another request and reply, which would have given a late result of the
        // cancelled search time to arrive.
        Assert.Null(match);
        server.Tick(GameServer.Now + 60_000);
        rig.WaitUntil(() => match is not null);

        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
        // The fight must be against the ships that were announced, in the same order, and not
        // against a newly generated fleet.
        Assert.Equal(
            match!.shipIdLevels.Select(static ship => ship.id),
            fight.ship.Where(static ship => ship.@base!.campId == (int)CampId.EnemyRobot)
                .Select(static ship => ship.@base!.defineId));
        // Winner 2 is a defeat and costs 30 of the initial 1000 points.
        var result = SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 2 });
        Assert.Equal((970, -30), (result.arenaData!.score, result.arenaData.upScore));
        var rankList = SendRequest<S2COnlineArenaRankList>(ProtoIdDefine.ONLINE_ARENA_RANK_LIST, new C2SOnlineArenaRankList());
        Assert.Equal((970, 11), (rankList.myRankData!.score, rankList.myRankData.rank));
    }

    /// <summary>The server learns of it only later, so the player is informed at the next start.</summary>
    [Fact]
    public void ClosingTheGameDuringAnArenaFightLosesIt()
    {
        // A second real player with an unchanged score, so that the loss is visible in the
        // ranking.
        using var other = new FakePlayer(server, 11);
        SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
        Disconnect();
        Enter();
        var mails = new List<MailInfo>();
        // The message is pushed after the login, so it is collected by a listener and not taken
        // from the login reply.
        rig.Client.Listen<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL, push => mails.AddRange(push.mail));
        // The first round settles the abandoned fight and may inform the player; the second must
        // not do so again, since a single mail is expected at the end.
        for (var i = 0; i < 2; i++)
        {
            Assert.Null(SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized()).fightReenterData);
        }

        var rankList = SendRequest<S2COnlineArenaRankList>(ProtoIdDefine.ONLINE_ARENA_RANK_LIST, new C2SOnlineArenaRankList());
        // Account 11 still has its full score and rank 11; account 7 has 970 points and comes
        // directly behind it. Generated opponents are left out, as they would make up the rest of
        // the list.
        Assert.Equal([(11, 11), (7, 12)], rankList.rankData.Where(IsReal)
            .Select(static entry => ((int)entry.player!.roleId, entry.rank)));
        Assert.Equal(970, rankList.myRankData!.score);
        Assert.Contains("970", Assert.Single(mails).content);
    }

    /// <summary>
    /// The game that runs the server is closed. Its own player has left the fight a moment before, which the server may not have
    /// noticed yet. Another player closes his game before it has reconnected.
    /// </summary>
    [Theory]
    [InlineData(true, 970)]
    [InlineData(false, 1000)]
    public void EndOfTheServerDuringAnArenaFightCostsOnlyItsOwnPlayerPoints(bool isServerOwner, int expectedScore)
    {
        using (var player = new FakePlayer(server, 11))
        {
            player.SendRequest<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
            if (isServerOwner)
            {
                // Closed just before the server, without waiting until the server has noticed.
                // This player has left the fight and pays 30 points.
                player.Dispose();
            }

            // In the other case the player is still connected at this moment, so the end of the
            // server isn't his fault and his score stays at 1000.
            server.Dispose();
        }

        // The decision has to come from the store, the only thing that the two servers share.
        server = new GameServer(store: store);
        using var reconnected = new FakePlayer(server, 11);
        reconnected.SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
        Assert.Equal(expectedScore, reconnected.SendRequest<S2COnlineArenaInfo>(
            ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo()).totalScore);
    }

    /// <summary>For players who are online, who log in later, and who don't return.</summary>
    [Fact]
    public void ArenaSeasonEndsForAllPlayers()
    {
        // Account 11 never logs in during this test, yet its score has to be reset and shown in
        // the ranking.
        store.Write("player/11/ArenaRecord", new Dictionary<string, int> { ["Points"] = 1800, ["Season"] = 1 });
        foreach (var season in new[] { 0, 1 }) // 0: current season, as in data from before seasons were counted
        {
            Disconnect();
            server.RunUnderLock(server.Players.EndAllSessions); // or the next login saves the old record again
            store.Write("player/7/ArenaRecord", new Dictionary<string, object>
            {
                ["Points"] = 1900, ["Season"] = season, ["IsFighting"] = season == 1, // has left a fight of that season
            });
            Enter();
            SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
            var arenaInfo = SendRequest<S2COnlineArenaInfo>(ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo());
            // A record of the current season keeps its 1900 points at login. One of season 1,
            // which is over by the second round, is reset to 1000 at once.
            Assert.Equal(season == 0 ? 1900 : 1000, arenaInfo.totalScore);
            // 28 days are the length that takes the server past the end of a season.
            server.Tick(GameServer.Now + (28 * 86_400_000L));
            var rankList =
                SendRequest<S2COnlineArenaRankList>(ProtoIdDefine.ONLINE_ARENA_RANK_LIST, new C2SOnlineArenaRankList());
            // Account 7 and the absent account 11 both start again with 1000 points.
            Assert.Equal([1000, 1000], rankList.rankData.Where(IsReal).Select(static row => row.score));
            var mails = SendRequest<S2CGetMailList>(ProtoIdDefine.MAIL_GET_LIST, new C2SGetMailList()).mail;
            // Each round adds one mail about the 1900 points: one in total after the first, two
            // after the second. The second season's end must not repeat the message.
            Assert.Equal(season + 1, mails.Count(static mail => mail.content!.Contains("1900")));
        }

        // Records from before seasons were counted are assigned to a season, also if their player doesn't return.
        store.Write("player/12/ArenaRecord", new Dictionary<string, int> { ["Points"] = 1900 });
        // Only a new server is started and account 7 enters; account 12 stays away, so its record
        // has to be completed without a login.
        Disconnect();
        server.Dispose();
        server = new GameServer(store: store);
        Enter();
        Assert.Contains("Season", store.Read<Dictionary<string, int>>("player/12/ArenaRecord")!.Keys);
    }

    [Fact]
    public void ShipsOfAGeneratedAllyAreControlledByThePlayersClient()
    {
        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Multiverse, battleId = 10011 });
        var owners = fight.ship.Where(static ship => ship.@base!.campId == (int)CampId.FriendPlayer)
            .Select(static ship => ship.@base!.ownerId).Distinct();
        // The player leads and comes first; the generated ally is listed as offline, which hands
        // its ships to this client.
        Assert.Equal([fight.leaderId, .. fight.master!.offlineId], owners);
        Assert.Equal(2, owners.Count());
    }

    /// <summary>The visitor's remaining hit points decide. Clients don't list destroyed ships.</summary>
    [Theory]
    [InlineData(100, 1, 0)]
    [InlineData(30, 4, 900)]
    [InlineData(0, 5, 1200)]
    public void DamageToTheVisitorGivesStarsAndMoney(int remainingHp, int stars, int alloy)
    {
        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10016, eventId = 1 });
        var visitor = fight.ship.Find(static ship => ship.isBoos)!.@base!.entityId;
        var result = new C2SFightOver { winner = 1 };
        // The case of 0 leaves the list empty, as a client does for a destroyed ship, and must
        // give the highest result: 5 stars and 1200. An undamaged visitor gives 1 star and no
        // money.
        if (remainingHp > 0)
        {
            result.shipEndData.Add(new ShipEndData { entityId = visitor, curHp = remainingHp, maxHp = 100 });
        }

        var reply = SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, result);
        Assert.Equal((stars, alloy), (reply.star, reply.awardItem.Sum(static award => award.num)));
    }

    [Fact]
    public void CarrierDronesHaveTheirOwnWeapons()
    {
        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10013 });
        var carrier = fight.ship.First(static ship => ship.drone.Count > 0);
        Assert.Equal([1301, 1301, 1304, 1304], carrier.drone.Select(static drone => drone.device!.@base!.defineId));
        // The drone's owner is the carrier, and the weapon's owner is the drone. Both are entity
        // ids of this battle, not player ids.
        Assert.All(carrier.drone, drone => Assert.Equal(
            (carrier.@base!.entityId, drone.@base!.entityId), (drone.@base.ownerId, drone.device!.@base!.ownerId)));
    }

    [Fact]
    public void ColonyScanTakesTimeAndSurvivesANewLogin()
    {
        var scanReply = SendRequest<S2CGalaxyColonyScan>(ProtoIdDefine.GALAXY_COLONY_SCAN, new C2SGalaxyColonyScan());
        Assert.Equal("扫描已经开始。", GetRejection(ProtoIdDefine.GALAXY_COLONY_SCAN, new C2SGalaxyColonyScan()));
        Assert.Equal("报告尚未完成。", GetRejection(ProtoIdDefine.GALAXY_VIEW_REPORT, new C2SGalaxyViewReport()));
        Disconnect();
        Enter();
        // The times in the login reply must be those of the first request. A scan that started
        // again at login would have later ones.
        Assert.Equal((scanReply.beginTime, scanReply.endTime), (loginReply.colonyScanBeginTime, loginReply.colonyScanEndTime));

        // Begins and ends long ago, so the scan is finished without moving the clock.
        store.Write("player/7/ColonyScan", new Dictionary<string, int> { ["Begin"] = 1, ["End"] = 1, ["Finished"] = 99 });
        Disconnect();
        Enter();
        // The report can be fetched once. The same request directly after it is refused like one
        // for a scan that isn't finished.
        SendRequest<S2CGalaxyViewReport>(ProtoIdDefine.GALAXY_VIEW_REPORT, new C2SGalaxyViewReport());
        Assert.Equal("报告尚未完成。", GetRejection(ProtoIdDefine.GALAXY_VIEW_REPORT, new C2SGalaxyViewReport()));
    }

    [Theory]
    [InlineData("11010519491231002X", 1)]
    [InlineData("110105194912310021", 0)]
    [InlineData("", 0)]
    public void IdentityCardIsCheckedButNotSaved(string idCard, int expected)
    {
        // The first two numbers differ only in the check character at the end. The weighted digits
        // of the first add up to 167, and 167 mod 11 = 2 requires an X, so the one ending in 1 is
        // refused.
        var reply = SendRequest<S2CAntiAddictionAuth>(
            ProtoIdDefine.ANTI_ADDICTION_AUTH, new C2SAntiAddictionAuth { name = "Vega Lin", idCard = idCard });
        // An error text must be present exactly when the card is refused.
        Assert.Equal((expected, expected == 0), (reply.authenticated, reply.errorMsg is not null));
        // The store is closed before its file is read. The class's Dispose closes it a second
        // time, which has to be harmless.
        store.Dispose();
        Assert.DoesNotContain("Vega Lin", File.ReadAllText(storeFile));
    }

    /// <summary>Generated opponents have no account.</summary>
    private static bool IsReal(RankData entry) => entry.player!.roleId != 0;

    /// <summary>Checks that all ids in the bag exist in the tables, and that references match in both directions.</summary>
    private void CheckBag()
    {
        // Works on the last login reply, so a test that has changed something must log in again
        // before calling this.
        var bag = loginReply.bagInfo!;
        Assert.All(bag.spaceship, ship => Assert.True(HasTableRow("Spaceship", "spaceShipId", ship.defineId)));
        Assert.All(bag.device, device => Assert.True(HasTableRow("Device", "deviceId", device.defineId)));
        Assert.All(bag.captain, captain => Assert.True(HasTableRow("Captain", "captainId", captain.id)));
        Assert.All(bag.currency, currency => Assert.True(HasTableRow("Currency", "currencyId", currency.defineId)));
        foreach (var ship in bag.spaceship)
        {
            var fittedDevices = bag.device.Where(device => device.spaceshipId == ship.id).OrderBy(static item => item.gridId);
            // The position in the list plus one is the grid number, which must match the gridId
            // that the device itself states.
            var grids = ship.layerGrid.Select(static (grid, i) => (grid.deviceId, i + 1));
            // Compares both views of a ship as ordered pairs. A device that is in two places, or
            // that only one side knows, makes the sequences differ.
            Assert.Equal(
                fittedDevices.Select(static device => (device.id, device.gridId)),
                grids.Where(static grid => grid.deviceId != 0));
            // The crew keeps the bag's order and the seats keep the ship's, so captains have to be
            // listed in the order of their seats.
            var crew = bag.captain.Where(captain => captain.spaceshipId == ship.id);
            var seats = ship.captainPos.Where(static seat => seat.captainId != 0);
            Assert.Equal(
                crew.Select(static captain => (captain.posId, captain.id)),
                seats.Select(static seat => (seat.id, seat.captainId)));
        }

        // The fleet in use must exist exactly once and may contain only ships that the player has.
        var ships = loginReply.fleet.Single(fleet => fleet.id == loginReply.roleInfo!.usedFleet).pos;
        Assert.All(ships, slot => Assert.Contains(bag.spaceship, ship => ship.id == slot.spaceshipId));
        var stats = SendRequest<S2CSpaceshipUpdateAttrs>(
            ProtoIdDefine.SPACESHIP_UPDATE_ATTRS, new C2SSpaceshipUpdateAttrs { id = { 1 } }).spaceshipAttrs.Single().attrs;
        Assert.Contains(stats, static stat => (stat.id, stat.value) == (1101, 900)); // hit points of the hull
        Assert.NotEmpty(loginReply.taskData!.task);
        Assert.NotEmpty(loginReply.mailList!.mail);
    }

    /// <summary>
    /// A plain text search for the key, a colon, one space and the number. Tables written with
    /// other spacing wouldn't match.
    /// </summary>
    private static bool HasTableRow(string table, string key, int id) => File
        .ReadAllText(Path.Combine(Repository.Root, "content", "tables", $"{table}.json")).Contains($"\"{key}\": {id}");

    /// <summary>
    /// Works only while account 7 has a session; without one, as after a restart, tests load the
    /// player themselves.
    /// </summary>
    private T GetData<T>()
        where T : class, new() => server.Players.Find(7)!.GetData<T>();

    /// <summary>
    /// Reports the client as initialized and returns the battle that the server offers to resume,
    /// or null if there is none.
    /// </summary>
    private S2CFightEnter? GetCurrentFight() =>
        SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized()).fightReenterData;

    private void Enter()
    {
        // The client takes its token from the fake ports, so a fresh one has to be there before
        // the login is sent.
        server.RunUnderLock(() => rig.FakePorts.LoginToken = server.Players.CreateLoginToken(7));
        rig.Connect(server.Port);
        rig.Client.C2SLogin();
        rig.WaitUntil(() => rig.Client.m_haveLogin);
    }

    /// <summary>
    /// Ends the connection on the client's side only. The server may keep the session for a while,
    /// and tests that need it gone wait or end it themselves.
    /// </summary>
    private void Disconnect()
    {
        NetworkEvents.DisconnectPermanently.Raise();
        rig.Host.RunFrames(2, 0);
    }

    private T SendRequest<T>(int protoId, object request)
        where T : class
    {
        T? result = null;
        void OnReply(T reply) => result = reply;
        // Registered before sending so that the reply can't be missed. The same local function is
        // passed for removal, which otherwise wouldn't find the listener.
        rig.Client.Listen<T>(protoId, OnReply);
        Send(protoId, request);
        rig.WaitUntil(() => result is not null);
        rig.Client.Listen<T>(protoId, OnReply, isAdd: false);
        return result!;
    }

    /// <summary>
    /// For requests that should fail: waits for the general result message, not for the reply type
    /// of the request, and returns its text.
    /// </summary>
    private string? GetRejection(int protoId, object request)
    {
        S2CResult? result = null;
        void OnResult(S2CResult reply) => result = reply;
        rig.Client.Listen<S2CResult>(ProtoIdDefine.COMMON_RESULT, OnResult);
        Send(protoId, request);
        rig.WaitUntil(() => result is not null);
        rig.Client.Listen<S2CResult>(ProtoIdDefine.COMMON_RESULT, OnResult, isAdd: false);
        return result!.message;
    }

    /// <summary>
    /// Sends the initialized message before the actual request, unless the request is that message;
    /// sending it twice would give GetCurrentFight two replies.
    /// </summary>
    private void Send(int protoId, object request)
    {
        // Replies with protocol ids from 200 are delivered only after this.
        if (protoId != ProtoIdDefine.LOGIN_INITIALIZED)
        {
            rig.Client.C2SInitialized();
        }

        rig.Client.SendMessageForLua(protoId, ProtobufNetUtil.Serialize(request));
    }
}
