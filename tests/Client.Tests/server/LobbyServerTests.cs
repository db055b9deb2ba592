using FleetClient.LocalServer;
using FleetClient.Tests.Net;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Lobby features of the local server, used by the real network client.</summary>
public sealed class LobbyServerTests : IDisposable
{
    private readonly NetworkRig rig = new();
    private readonly string file;
    private Store store;
    private GameServer server;
    private S2CLogin login = null!;

    public LobbyServerTests()
    {
        file = Path.Combine(rig.Host.Folders.Persistent, "players.txt");
        store = new Store(file);
        server = new GameServer(store: store);
        rig.Client.Listen<S2CLogin>(ProtoIdDefine.LOGIN_LOGIN, reply => login = reply);
        Enter();
    }

    public void Dispose()
    {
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
        Ask<S2CSaveFleets>(ProtoIdDefine.FLEET_SAVE_FLEETS, new C2SSaveFleets { fleet = { fleet } });
        fleet.pos.Add(new FleetPos { id = 2, spaceshipId = 999 });
        Assert.Equal("没有这艘战舰。", Refuse(ProtoIdDefine.FLEET_SAVE_FLEETS, new C2SSaveFleets { fleet = { fleet } }));
        Ask<S2CFleetSetUsing>(ProtoIdDefine.FLEET_SET_USING, new C2SFleetSetUsing { id = 2 });
        Ask<S2CSpaceshipRename>(
            ProtoIdDefine.SPACESHIP_RENAME, new C2SSpaceshipRename { spaceshipId = 1, newName = "Vega" });
        Ask<S2CGetAppendixes>(ProtoIdDefine.MAIL_GET_APPENDIXES, new C2SGetAppendixes { id = 1 });
        Assert.Equal("附件已经领取。", Refuse(ProtoIdDefine.MAIL_GET_APPENDIXES, new C2SGetAppendixes { id = 1 }));

        // Disposed first, so that nothing is written at shutdown, as after a crash.
        store.Dispose();
        Leave();
        server.Dispose();
        server = new GameServer(store: store = new Store(file));
        Enter();
        Assert.Equal("Vega", login.bagInfo!.spaceship[0].name);
        Assert.Equal([3], login.fleet[1].pos.Select(static place => place.spaceshipId));
        Assert.Equal(2, login.roleInfo!.usedFleet);
        Assert.Equal(1600, login.bagInfo.currency[0].num);
    }

    [Fact]
    public void DeviceAndCaptainHaveOnlyOnePlace()
    {
        var drag = Ask<S2CDragDeviceInGrid>(
            ProtoIdDefine.SPACESHIP_DRAG_DEVICE_IN_GRID,
            new C2SDragDeviceInGrid { spaceshipId = 1, deviceId = 4, row = 1, col = 1 });
        Assert.Equal([1, 4], drag.changedDevices.Select(static device => device.id));
        Ask<S2CSetCaptain>(
            ProtoIdDefine.SPACESHIP_SET_CAPTAIN, new C2SSetCaptain { spaceshipId = 1, posId = 1, captainId = 3002 });
        Leave();
        Enter();
        CheckBag();
        Assert.Equal(
            [(4, 3002), (0, 0)],
            login.bagInfo!.spaceship.Take(2).Select(static ship =>
                ((int)ship.layerGrid[0].deviceId, ship.captainPos[0].captainId)));
    }

    [Theory]
    [InlineData(3002, 1)]
    [InlineData(0, 0)]
    public void CaptainTaskCountsOnlyAppointments(int captain, int count)
    {
        const int Appoint = 102;
        Ask<S2CSetCaptain>(
            ProtoIdDefine.SPACESHIP_SET_CAPTAIN, new C2SSetCaptain { spaceshipId = 2, posId = 1, captainId = captain });
        Leave();
        Enter();
        Assert.Equal(count, login.taskData!.task.Find(static task => task.taskId == Appoint)!.schedule[0].value);
    }

    [Fact]
    public void OldAccountGetsTheMissingGunOnce()
    {
        const int Railgun = 1002;
        server.RunUnderLock(() =>
        {
            var bag = server.Players.All.Single().Own<BagInfo>();
            var grid = bag.spaceship[2].layerGrid;
            bag.device.RemoveAll(device => device.id == grid[3].deviceId);
            grid.RemoveAt(3);
            for (var place = 1; place <= grid.Count; place++)
            {
                bag.device.Find(device => device.id == grid[place - 1].deviceId)!.gridId = place;
            }
        });
        for (var i = 0; i < 2; i++)
        {
            Leave();
            Enter();
        }

        CheckBag();
        Assert.Single(login.bagInfo!.device, static device => device is { defineId: Railgun, spaceshipId: 3 });
    }

    [Fact]
    public void OldAccountGetsNewRewardsOfItsVictories()
    {
        server.RunUnderLock(() => Own<S2CGalaxyUpdateMissions>().missionInfo =
        [
            new() { missionId = 10003, state = 1 }, new() { missionId = 10004 },
            new() { missionId = 10008, state = 1 }, new() { missionId = 10009 },
        ]);
        Leave();
        Enter();
        CheckBag();
        Assert.Equal([10003, 10004, 10008, 10009, 10013], login.galaxyMission.Select(static one => one.missionId));
        Assert.Equal(2021, login.bagInfo!.spaceship[^1].defineId);
    }

    [Fact]
    public void PrizesOfEarlierVictoriesAreGivenOnce()
    {
        Leave();
        server.Dispose(); // a late request of this session would already give the prizes
        server = new GameServer(store: store);
        server.RunUnderLock(() =>
        {
            var player = server.Players.GetOrLoad(7);
            player.Own<RoleInfo>().level = 26;
            player.Own<ReprisalProgress>().Nodes = [new() { id = 14105, pass = true }, new() { id = 14204 }];
            player.Own<S2CGalaxyUpdateMissions>().missionInfo = [new() { missionId = 10009, state = 1 }];
            player.Save();
        });
        Enter();
        Leave();
        Enter();
        CheckBag();
        Assert.Equal([2012, 2022, 2032], login.bagInfo!.spaceship.Skip(3).Select(static ship => ship.defineId));
        Assert.Equal([3005], login.bagInfo.captain.Skip(4).Select(static captain => captain.id));
        var devices = login.bagInfo.device.Where(static device => device.defineId is 1103 or 1106);
        Assert.Equal([2012, 2022], devices.Select(device =>
            login.bagInfo.spaceship.Find(ship => ship.id == device.spaceshipId)!.defineId));
        var mail = login.mailList!.mail.Single(static mail => mail.content!.Contains("Cold Front"));
        Assert.Contains("Missile Storm", mail.content!);

        // Not all of them fit into one fleet.
        static C2SSaveFleets FleetOf(params List<int> ships) => new()
        {
            fleet = { new() { id = 2, name = "", pos = ships.ConvertAll(static id => new FleetPos { spaceshipId = id }) } },
        };
        Assert.Equal("舰队编成不正确。", Refuse(ProtoIdDefine.FLEET_SAVE_FLEETS, FleetOf(1, 3, 4, 5, 6)));
        Ask<S2CSaveFleets>(ProtoIdDefine.FLEET_SAVE_FLEETS, FleetOf(3, 4, 5, 6));
    }

    [Fact]
    public void UpgradesCostMoneyAndAreLimitedByThePlayersLevel()
    {
        var (raise, strengthen) = (new C2SSpaceshipUpLevel { spaceshipId = 1 }, new C2SDeviceStrengthen { id = 1 });
        var next = Ask<S2CSpaceshipNextLevelAttrs>(
            ProtoIdDefine.SPACESHIP_NEXT_LEVEL_ATTRS, new C2SSpaceshipNextLevelAttrs { spaceshipId = 1 }).nextAttrs;
        Assert.Equal(927, next.Single(static stat => stat.id == 1101).value);
        var raised = Ask<S2CSpaceshipUpLevel>(ProtoIdDefine.SPACESHIP_UP_LEVEL, raise);
        Assert.Equal((2, 954), (raised.spaceship!.level, raised.nextAttrs.Single(static stat => stat.id == 1101).value));
        Ask<S2CSpaceshipUpLevel>(ProtoIdDefine.SPACESHIP_UP_LEVEL, raise);
        Assert.Equal("指挥官等级达到 2 级后才能继续提升。", Refuse(ProtoIdDefine.SPACESHIP_UP_LEVEL, raise));
        var harm = Ask<S2CDeviceNextStrengthenAttrs>(
            ProtoIdDefine.DEVICE_NEXT_STRENGTHEN_ATTRS, new C2SDeviceNextStrengthenAttrs { id = 1 }).nextAttrs
            .Single(static stat => stat.id == 1309).value;
        Assert.Equal(2, Ask<S2CDeviceStrengthen>(ProtoIdDefine.DEVICE_STRENGTHEN, strengthen).device!.level);

        var fight = Ask<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        Assert.Contains(fight.ship[0].@base!.attrs, static stat => (stat.id, stat.value) == (1101, 954));
        Assert.Contains(fight.ship[0].device[0].@base!.attrs, stat => (stat.id, stat.value) == (1309, harm));
        Leave();
        Enter();
        Assert.Equal([300, 280], login.bagInfo!.currency.Select(static money => money.num));
    }

    [Fact]
    public void RepeatedMissionPaysLessAndGivesNoSecondShip()
    {
        List<int> paid = [];
        for (var i = 0; i < 2; i++)
        {
            Ask<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
            paid.Add(Ask<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 }).awardItem[0].num);
        }

        foreach (var battleId in (int[])[10002, 10003, 10003])
        {
            Ask<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = battleId });
            Ask<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        }

        Leave();
        Enter();
        Assert.Equal([500, 166], paid);
        Assert.Equal((3, 166L), (login.roleInfo!.level, login.roleInfo.exp));
        Assert.Equal(2021, login.bagInfo!.spaceship[3].defineId);
        CheckBag();
    }

    /// <summary>Enemies get stronger after each victory, but not after a defeat or an interruption.</summary>
    [Fact]
    public void WonMissionCanBeRepeatedAgainstStrongerEnemies()
    {
        var challenge = new C2SFightEnter { fightType = FightType.UltraChallenge, battleId = 10001 };
        server.RunUnderLock(() => Own<RoleInfo>().level = 15);
        Assert.NotNull(Refuse(ProtoIdDefine.FIGHT_ENTER, challenge)); // the mission isn't won yet
        server.RunUnderLock(() => Own<S2CGalaxyUpdateMissions>().missionInfo[0].state = 1);
        List<(int Level, int Paid)> fights = [];
        foreach (var winner in (int[])[2, 1, 1])
        {
            var level = Ask<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, challenge).eventLevel;
            Leave();
            Enter();
            var fight = FightUnderWay()!;
            Assert.Equal((FightType.PVE, level), (fight.fightType, fight.eventLevel));
            Assert.All(fight.ship.Where(static ship => ship.@base!.ownerId == 0), ship => Assert.Equal(level, ship.level));
            var award = Ask<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = winner }).awardItem;
            fights.Add((level, award.Sum(static item => item.num)));
        }

        Assert.Equal([(12, 0), (12, 560), (15, 588)], fights);
        Assert.NotNull(Refuse(ProtoIdDefine.FIGHT_ENTER, challenge)); // the commander's level is too low

        // The strongest enemies can be fought again, for a third.
        server.RunUnderLock(() => (Own<RoleInfo>().level, Own<S2CGalaxyUpdateMissions>().missionInfo[0].view) = (100, 72));
        Ask<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, challenge);
        Assert.Equal(333, Ask<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 }).awardItem[0].num);
    }

    /// <summary>A reward that can't be saved isn't announced, and the battle result can be reported again.</summary>
    [Fact]
    public void VictoryIsRewardedOnceTheDiskHasSpace()
    {
        if (!OperatingSystem.IsLinux())
        {
            return; // only Linux has a file that is always full
        }

        var paid = 0;
        var victory = new C2SFightOver { winner = 1 };
        server.FrameObserved += frame => paid += frame.ProtoId == ProtoIdDefine.CURRENCY_UPDATE_CURRENCIES ? 1 : 0;
        Ask<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        StoreTests.WithFullDisk(store, () =>
            Assert.Equal("进度无法保存，请检查磁盘空间。", Refuse(ProtoIdDefine.FIGHT_OVER, victory)));
        Assert.True(rig.Host.TakeError("account 7"));
        Assert.Equal(0, paid);
        Assert.Equal(500, Ask<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, victory).awardItem[0].num);
        Assert.Equal(1, paid);
    }

    [Fact]
    public void HiveMissionAddsAWeaponToTheDaybreak()
    {
        foreach (var battleId in (int[])[10001, 10002, 10003, 10004, 10005, 10006, 10007, 10008, 10013])
        {
            Ask<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = battleId });
            Ask<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        }

        Leave();
        Enter();
        var lance = login.bagInfo!.device.Single(static device => device.defineId == 2704512);
        var daybreak = login.bagInfo.spaceship.Single(static ship => ship.defineId == 2021);
        Assert.Equal((daybreak.id, lance.id), (lance.spaceshipId, daybreak.layerGrid[(int)lance.gridId - 1].deviceId));
        CheckBag();
    }

    [Fact]
    public void WonMissionPaysUnlocksTheNextAndCountsForTasks()
    {
        // A test flight counts for no task, even after a mission that failed to load.
        var prize = new C2STaskGetPrize { taskId = { 1 } };
        Ask<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        Ask<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER,
            new C2SFightEnter { fightType = FightType.Test, battleId = 10015, testShip = new TestShip { uid = 1 } });
        Ask<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        Assert.Equal("任务尚未完成。", Refuse(ProtoIdDefine.TASK_GET_PRIZE, prize));

        var fight = Ask<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        var entities = fight.ship.SelectMany(static ship => ship.part.Select(static part => part.entityId)
            .Concat(ship.device.Select(static device => device.@base!.entityId)).Append(ship.@base!.entityId)).ToList();
        Assert.Equal(entities.Count, entities.Distinct().Count());
        Assert.InRange(entities.Max(), 1, fight.maxEntityId);
        Assert.Equal(3, fight.ship.Count(static ship => ship.@base!.campId == (int)CampId.FriendPlayer));
        Assert.Contains(fight.ship, static ship => ship.@base!.campId == (int)CampId.EnemyRobot);
        Assert.All(fight.ship, static ship => Assert.Equal(4, ship.part.Count));

        // An unfinished battle is offered again.
        Leave();
        Enter();
        Assert.Equal(10001, FightUnderWay()?.battleId);
        var over = Ask<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        Assert.Equal(500, over.awardItem[0].num);
        Assert.Equal(300, Ask<S2CTaskGetPrize>(ProtoIdDefine.TASK_GET_PRIZE, prize).award.Single().num);
        Leave();
        Enter();
        Assert.Equal(
            [(10001, 1), (10002, 0)],
            login.galaxyMission.Select(static mission => (mission.missionId, mission.state)));
        Assert.Null(FightUnderWay());
        Assert.Equal(EntryState.Terminated, login.taskData!.task.Single(static task => task.taskId == 1).state);

        // On the next day, daily tasks start again: for players online and at the next login, also after the clock was corrected.
        // Unclaimed rewards arrive by mail.
        Ask<S2CSendMsg>(ProtoIdDefine.CHAT_SEND_MSG, new C2SSendMsg { content = "hello" });
        S2CUpdateTasks? changed = null;
        S2CPushMail? mail = null;
        rig.Client.Listen<S2CUpdateTasks>(ProtoIdDefine.TASK_UPDATE_TASKS, news => changed = news);
        rig.Client.Listen<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL, news => mail = news);
        server.Tick(GameServer.Now + 86_400_000);
        rig.Until(() => changed is not null && mail is not null);
        Assert.Equal(EntryState.Accepted, changed!.task.Single(static task => task.taskId == 1).state);
        Assert.Equal((4010002, 20), (mail!.mail[0].appendixes[0].id, mail.mail[0].appendixes[0].num));
        foreach (var next in new[] { 1, int.MaxValue })
        {
            server.RunUnderLock(() => Own<S2CUpdateTasks>().metaData.ForEach(meta => meta.nextRefreshTime = next));
            server.RunUnderLock(() => Own<S2CUpdateTasks>().task.ForEach(static task => task.state = EntryState.Completed));
            Leave();
            Enter();
            Assert.Equal(EntryState.Accepted, login.taskData!.task.Single(static task => task.taskId == 1).state);
            var awards = login.mailList!.mail[^1].appendixes;
            Assert.Equal([(4010001, 1700), (4010002, 150)], awards.Select(static award => (award.id, award.num)));
        }
    }

    /// <summary>Victories outside of missions pay like a repeated mission, and have daily tasks of their own.</summary>
    [Theory]
    [InlineData(FightType.Arena, 10010, 4)]
    [InlineData(FightType.Multiverse, 10011, 5)]
    public void VictoriesOutsideOfMissionsPay(FightType type, int battleId, int task)
    {
        Ask<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = type, battleId = battleId, fleetId = 1 });
        Assert.Equal(166, Ask<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 }).awardItem[0].num);
        Assert.Equal(500, Ask<S2CTaskGetPrize>(
            ProtoIdDefine.TASK_GET_PRIZE, new C2STaskGetPrize { taskId = { task } }).award[0].num);
    }

    [Fact]
    public void OldReportsAreDeletedButNoMailWithAttachments()
    {
        server.Replays = new ReplayStore();
        server.Replays.Keep(1025, []); // replays of other players have replaced the older ones
        server.RunUnderLock(() => Own<S2CGetMailList>().mail.AddRange(Enumerable.Range(1001, 25).Select(static id =>
            new MailInfo { id = id, type = MailType.BATTLE_LOG_MAIL, content = "10001 1 60" })));
        for (var i = 0; i < 2; i++)
        {
            Leave();
            Enter();
        }

        Assert.Equal(["10001 1 60 -", "10001 1 60"], login.mailList!.mail.TakeLast(2).Select(static mail => mail.content));
        Assert.Equal(
            Enumerable.Range(1006, 20),
            login.mailList.mail.Where(static mail => mail.id > 1000).Select(static mail => (int)mail.id));

        server.RunUnderLock(() => Own<S2CGetMailList>().mail.ForEach(static mail => mail.status = 1));
        Assert.Equal("请先领取附件。", Refuse(ProtoIdDefine.MAIL_DELETE_MAIL, new C2SDeleteMail { id = 1 }));
        Ask<S2CDeleteAllMail>(ProtoIdDefine.MAIL_DELETE_ALL_MAIL, new C2SDeleteAllMail());
        var left = Ask<S2CGetMailList>(ProtoIdDefine.MAIL_GET_LIST, new C2SGetMailList()).mail;
        Assert.NotEmpty(left);
        Assert.All(left, static mail => Assert.NotEmpty(mail.appendixes));
    }

    [Fact]
    public void PrivateMessagesReachOnlyTheirReceiver()
    {
        using var friend = new Rival(server, 11);
        using var stranger = new Rival(server, 12);
        Say("a secret", ChatType.PRIVY_CHAT);
        Say("hello", ChatType.WORLD_CHAT);
        Assert.Equal(("a secret", "hello"), (Hear(friend), Hear(stranger)));

        void Say(string text, ChatType type) => Ask<S2CSendMsg>(
            ProtoIdDefine.CHAT_SEND_MSG, new C2SSendMsg { chatType = type, receiverId = 11, content = text });

        static string? Hear(Rival player) => player.Wait<S2CPushMsg>(ProtoIdDefine.CHAT_PUSH_MSG).chat[0].content;
    }

    /// <summary>Closed games send no message. After a short absence nothing is lost.</summary>
    [Fact]
    public void DisconnectedSessionsExpire()
    {
        var friend = new Rival(server, 11);
        friend.Ask<S2CRoleRename>(ProtoIdDefine.ROLE_RENAME, new C2SRoleRename { name = "Vega" });
        friend.Ask<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
        friend.Dispose();
        rig.Until(() => IsThere(static player => player.Connection is null));
        Ask<S2CSendMsg>(ProtoIdDefine.CHAT_SEND_MSG, new C2SSendMsg { content = "hello" });
        server.Tick(GameServer.Now + 60_000);
        using (var back = friend.ComeBack(server.Port))
        {
            Assert.Equal(ReconnectResult.RECONNECT_SUCCESS, back.Return);
            Assert.Equal("hello", back.Wait<S2CPushMsg>(ProtoIdDefine.CHAT_PUSH_MSG).chat.Single().content);
        }

        rig.Until(() => IsThere(static player => player.Connection is null));
        server.Tick(GameServer.Now + 600_000);
        Assert.False(IsThere(static _ => true));
        friend.ComeBack(server.Port).Dispose(); // as if the reply was lost with the connection
        var firstPushes = 0;
        server.FrameObserved += frame => firstPushes += frame.MsgId == -1 ? 1 : 0;
        using var anew = friend.ComeBack(server.Port);
        Assert.Equal(ReconnectResult.RELOGIN_SUCCESS, anew.Return);
        server.Tick(GameServer.Now);
        server.RunUnderLock(() => Assert.Equal("Vega", server.Players.Find(11)!.Own<RoleInfo>().roleName));

        // The player hasn't left the battle that his client still shows.
        anew.Ask<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
        Assert.True(firstPushes > 1); // clients ignore the first one, which is sent before the reply to the reconnect
        var arena = anew.Ask<S2COnlineArenaInfo>(ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo());
        Assert.Equal(1000, arena.totalScore);

        bool IsThere(Func<FleetClient.LocalServer.Player, bool> isSo)
        {
            var isThere = false;
            server.RunUnderLock(() => isThere = server.Players.Find(11) is { } player && isSo(player));
            return isThere;
        }
    }

    /// <summary>The game that runs the server ends while another player is still at the title screen.</summary>
    [Fact]
    public void PlayerAtTheTitleScreenCanEnterAfterAServerRestart()
    {
        var token = "";
        server.RunUnderLock(() => token = server.Players.CreateLoginToken(12));
        using var next = new GameServer(store: store);
        Assert.True(next.Players.IsLoginTokenValid(12, token));
        Assert.False(next.Players.IsLoginTokenValid(12, ""));
        Assert.False(next.Players.IsLoginTokenValid(13, token));
    }

    [Fact]
    public void PlayTimeAndPaymentsOfMinorsAreSaved()
    {
        AntiAddictionInfo? limits = null;
        rig.Client.Listen<S2CAntiAddictionProtect>(
            ProtoIdDefine.ANTI_ADDICTION_PROTECT, message => limits = message.antiAddiction);
        Ask<S2CPaySubmitOrder>(ProtoIdDefine.PAY_SUBMIT_ORDER, new C2SPaySubmitOrder { goodsId = 1 });
        Ask<S2CPaySubmitOrder>(ProtoIdDefine.PAY_SUBMIT_ORDER, new C2SPaySubmitOrder { goodsId = 2 });
        rig.Until(() => limits?.monthPayMoney == 3_600);
        Assert.Equal("这件商品本月已经售罄。", Refuse(ProtoIdDefine.PAY_SUBMIT_ORDER, new C2SPaySubmitOrder { goodsId = 1 }));

        Leave();
        limits = null;
        Enter();
        rig.Until(() => limits is not null);
        Assert.Equal(3_600, limits!.monthPayMoney);
        Assert.Equal([1, 2], login.noFirstPayIds); // sold out
        Assert.InRange(limits.remainOnlineTime, 1, 3_599);
    }

    [Fact]
    public void LoginQueueAdvancesWhenAPlayerLeaves()
    {
        server.RunUnderLock(() => server.Players.Capacity = 1);
        using var next = new Rival(server, 11);
        server.RunUnderLock(() => Assert.Null(server.Players.Find(11)));
        Leave();
        Assert.NotEmpty(next.Wait<S2CLogin>(ProtoIdDefine.LOGIN_LOGIN).token!);
    }

    [Fact]
    public void AccountThatQueuesTwiceKeepsOneSession()
    {
        server.RunUnderLock(() => server.Players.PlayersAhead = 1);
        using var first = new Rival(server, 11);
        using var second = new Rival(server, 11);
        server.RunUnderLock(() => server.Players.PlayersAhead = 0);
        Assert.Equal(KickReason.ACCOUNT_CONFLICT, first.Wait<S2CKick>(ProtoIdDefine.LOGIN_KICK).reason);
        Assert.NotEmpty(second.Wait<S2CLogin>(ProtoIdDefine.LOGIN_LOGIN).token!);
    }

    [Fact]
    public void ArenaFindsAnOpponentAndChangesTheScore()
    {
        S2COnlineArenaMatchResult? rival = null;
        rig.Client.Listen<S2COnlineArenaMatchResult>(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT, found => rival = found);
        Ask<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = 1 });
        Assert.True(Ask<S2COnlineArenaCancleMatch>(
            ProtoIdDefine.ONLINE_ARENA_CANCLE_MATCH, new C2SOnlineArenaCancleMatch()).result);
        server.Tick(GameServer.Now + 60_000);
        Ask<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = 1 });
        Assert.Null(rival);
        server.Tick(GameServer.Now + 60_000);
        rig.Until(() => rival is not null);

        var fight = Ask<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
        Assert.Equal(
            rival!.shipIdLevels.Select(static ship => ship.id),
            fight.ship.Where(static ship => ship.@base!.campId == (int)CampId.EnemyRobot)
                .Select(static ship => ship.@base!.defineId));
        var over = Ask<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 2 });
        Assert.Equal((970, -30), (over.arenaData!.score, over.arenaData.upScore));
        var list = Ask<S2COnlineArenaRankList>(ProtoIdDefine.ONLINE_ARENA_RANK_LIST, new C2SOnlineArenaRankList());
        Assert.Equal((970, 11), (list.myRankData!.score, list.myRankData.rank));
    }

    /// <summary>The server learns of it only later, so the player is informed at the next start.</summary>
    [Fact]
    public void ClosingTheGameDuringAnArenaFightLosesIt()
    {
        using var other = new Rival(server, 11);
        Ask<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
        Leave();
        Enter();
        var letters = new List<MailInfo>();
        rig.Client.Listen<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL, push => letters.AddRange(push.mail));
        for (var i = 0; i < 2; i++)
        {
            Assert.Null(Ask<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized()).fightReenterData);
        }

        var list = Ask<S2COnlineArenaRankList>(ProtoIdDefine.ONLINE_ARENA_RANK_LIST, new C2SOnlineArenaRankList());
        Assert.Equal([(11, 11), (7, 12)], list.rankData.Where(IsReal)
            .Select(static entry => ((int)entry.player!.roleId, entry.rank)));
        Assert.Equal(970, list.myRankData!.score);
        Assert.Contains("970", Assert.Single(letters).content);
    }

    /// <summary>
    /// The game that runs the server is closed. Its own player has left the fight a moment before, which the server may not have
    /// noticed yet. Another player closes his game before it has reconnected.
    /// </summary>
    [Theory]
    [InlineData(true, 970)]
    [InlineData(false, 1000)]
    public void EndOfTheServerDuringAnArenaFightCostsOnlyItsOwnPlayerPoints(bool isOwn, int points)
    {
        using (var player = new Rival(server, 11))
        {
            player.Ask<S2CFightEnter>(
                ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Arena, battleId = 10010 });
            if (isOwn)
            {
                player.Dispose();
            }

            server.Dispose();
        }

        server = new GameServer(store: store);
        using var back = new Rival(server, 11);
        back.Ask<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
        Assert.Equal(points, back.Ask<S2COnlineArenaInfo>(
            ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo()).totalScore);
    }

    /// <summary>For players who are online, who log in later, and who don't return.</summary>
    [Fact]
    public void ArenaSeasonEndsForAllPlayers()
    {
        store.Write("player/11/ArenaRecord", new Dictionary<string, int> { ["Points"] = 1800, ["Season"] = 1 });
        foreach (var season in new[] { 0, 1 }) // 0: current season, as in data from before seasons were counted
        {
            Leave();
            store.Write("player/7/ArenaRecord", new Dictionary<string, object>
            {
                ["Points"] = 1900, ["Season"] = season, ["IsFighting"] = season == 1, // has left a fight of that season
            });
            Enter();
            Ask<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
            var info = Ask<S2COnlineArenaInfo>(ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo());
            Assert.Equal(season == 0 ? 1900 : 1000, info.totalScore);
            server.Tick(GameServer.Now + (28 * 86_400_000L));
            var list = Ask<S2COnlineArenaRankList>(ProtoIdDefine.ONLINE_ARENA_RANK_LIST, new C2SOnlineArenaRankList());
            Assert.Equal([1000, 1000], list.rankData.Where(IsReal).Select(static one => one.score));
            var mails = Ask<S2CGetMailList>(ProtoIdDefine.MAIL_GET_LIST, new C2SGetMailList()).mail;
            Assert.Equal(season + 1, mails.Count(static mail => mail.content!.Contains("1900")));
        }

        // Records from before seasons were counted are assigned to a season, also if their player doesn't return.
        store.Write("player/12/ArenaRecord", new Dictionary<string, int> { ["Points"] = 1900 });
        Leave();
        server.Dispose();
        server = new GameServer(store: store);
        Enter();
        Assert.Contains("Season", store.Read<Dictionary<string, int>>("player/12/ArenaRecord")!.Keys);
    }

    [Fact]
    public void ShipsOfAGeneratedAllyAreControlledByThePlayersClient()
    {
        var fight = Ask<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.Multiverse, battleId = 10011 });
        var owners = fight.ship.Where(static ship => ship.@base!.campId == (int)CampId.FriendPlayer)
            .Select(static ship => ship.@base!.ownerId).Distinct();
        Assert.Equal([fight.leaderId, .. fight.master!.offlineId], owners);
        Assert.Equal(2, owners.Count());
    }

    /// <summary>The visitor's remaining hit points decide. Clients don't list destroyed ships.</summary>
    [Theory]
    [InlineData(100, 1, 0)]
    [InlineData(30, 4, 300)]
    [InlineData(0, 5, 400)]
    public void DamageToTheVisitorGivesStarsAndMoney(int left, int stars, int alloy)
    {
        var fight = Ask<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10016, eventId = 1 });
        var visitor = fight.ship.Find(static ship => ship.isBoos)!.@base!.entityId;
        var result = new C2SFightOver { winner = 1 };
        if (left > 0)
        {
            result.shipEndData.Add(new ShipEndData { entityId = visitor, curHp = left, maxHp = 100 });
        }

        var over = Ask<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, result);
        Assert.Equal((stars, alloy), (over.star, over.awardItem.Sum(static award => award.num)));
    }

    [Fact]
    public void CarrierDronesHaveTheirOwnWeapons()
    {
        var fight = Ask<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10013 });
        var carrier = fight.ship.First(static ship => ship.drone.Count > 0);
        Assert.Equal([1301, 1301, 1304, 1304], carrier.drone.Select(static drone => drone.device!.@base!.defineId));
        Assert.All(carrier.drone, drone => Assert.Equal(
            (carrier.@base!.entityId, drone.@base!.entityId), (drone.@base.ownerId, drone.device!.@base!.ownerId)));
    }

    [Fact]
    public void ColonyScanTakesTimeAndSurvivesANewLogin()
    {
        var scan = Ask<S2CGalaxyColonyScan>(ProtoIdDefine.GALAXY_COLONY_SCAN, new C2SGalaxyColonyScan());
        Assert.Equal("扫描已经开始。", Refuse(ProtoIdDefine.GALAXY_COLONY_SCAN, new C2SGalaxyColonyScan()));
        Assert.Equal("报告尚未完成。", Refuse(ProtoIdDefine.GALAXY_VIEW_REPORT, new C2SGalaxyViewReport()));
        Leave();
        Enter();
        Assert.Equal((scan.beginTime, scan.endTime), (login.colonyScanBeginTime, login.colonyScanEndTime));

        store.Write("player/7/ColonyScan", new Dictionary<string, int> { ["Begin"] = 1, ["End"] = 1 });
        Leave();
        Enter();
        Ask<S2CGalaxyViewReport>(ProtoIdDefine.GALAXY_VIEW_REPORT, new C2SGalaxyViewReport());
        Assert.Equal("报告尚未完成。", Refuse(ProtoIdDefine.GALAXY_VIEW_REPORT, new C2SGalaxyViewReport()));
    }

    [Theory]
    [InlineData("11010519491231002X", 1)]
    [InlineData("110105194912310021", 0)]
    [InlineData("", 0)]
    public void IdentityCardIsCheckedButNotSaved(string card, int expected)
    {
        var reply = Ask<S2CAntiAddictionAuth>(
            ProtoIdDefine.ANTI_ADDICTION_AUTH, new C2SAntiAddictionAuth { name = "Vega Lin", idCard = card });
        Assert.Equal((expected, expected == 0), (reply.authenticated, reply.errorMsg is not null));
        store.Dispose();
        Assert.DoesNotContain("Vega Lin", File.ReadAllText(file));
    }

    /// <summary>Generated opponents have no account.</summary>
    private static bool IsReal(RankData entry) => entry.player!.roleId != 0;

    /// <summary>Checks that all ids in the bag exist in the tables, and that references match in both directions.</summary>
    private void CheckBag()
    {
        var bag = login.bagInfo!;
        Assert.All(bag.spaceship, ship => Assert.True(Exists("Spaceship", "spaceShipId", ship.defineId)));
        Assert.All(bag.device, device => Assert.True(Exists("Device", "deviceId", device.defineId)));
        Assert.All(bag.captain, captain => Assert.True(Exists("Captain", "captainId", captain.id)));
        Assert.All(bag.currency, currency => Assert.True(Exists("Currency", "currencyId", currency.defineId)));
        foreach (var ship in bag.spaceship)
        {
            var fitted = bag.device.Where(device => device.spaceshipId == ship.id).OrderBy(static one => one.gridId);
            var grids = ship.layerGrid.Select(static (grid, i) => (grid.deviceId, i + 1));
            Assert.Equal(
                fitted.Select(static device => (device.id, device.gridId)),
                grids.Where(static grid => grid.deviceId != 0));
            var crew = bag.captain.Where(captain => captain.spaceshipId == ship.id);
            var seats = ship.captainPos.Where(static seat => seat.captainId != 0);
            Assert.Equal(
                crew.Select(static captain => (captain.posId, captain.id)),
                seats.Select(static seat => (seat.id, seat.captainId)));
        }

        var ships = login.fleet.Single(fleet => fleet.id == login.roleInfo!.usedFleet).pos;
        Assert.All(ships, place => Assert.Contains(bag.spaceship, ship => ship.id == place.spaceshipId));
        var stats = Ask<S2CSpaceshipUpdateAttrs>(
            ProtoIdDefine.SPACESHIP_UPDATE_ATTRS, new C2SSpaceshipUpdateAttrs { id = { 1 } }).spaceshipAttrs.Single().attrs;
        Assert.Contains(stats, static stat => (stat.id, stat.value) == (1101, 900)); // hit points of the hull
        Assert.NotEmpty(login.taskData!.task);
        Assert.NotEmpty(login.mailList!.mail);
    }

    private static bool Exists(string table, string key, int id) => File
        .ReadAllText(Path.Combine(Repository.Root, "content", "tables", $"{table}.json")).Contains($"\"{key}\": {id}");

    private T Own<T>()
        where T : class, new() => server.Players.Find(7)!.Own<T>();

    private S2CFightEnter? FightUnderWay() =>
        Ask<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized()).fightReenterData;

    private void Enter()
    {
        server.RunUnderLock(() => rig.Neighbours.LoginToken = server.Players.CreateLoginToken(7));
        rig.Connect(server.Port);
        rig.Client.C2SLogin();
        rig.Until(() => rig.Client.m_haveLogin);
    }

    private void Leave()
    {
        NetworkEvents.DisconnectPermanently.Raise();
        rig.Host.RunFrames(2, 0);
    }

    private T Ask<T>(int protoId, object request)
        where T : class
    {
        T? answer = null;
        void Hear(T reply) => answer = reply;
        rig.Client.Listen<T>(protoId, Hear);
        Send(protoId, request);
        rig.Until(() => answer is not null);
        rig.Client.Listen<T>(protoId, Hear, isAdd: false);
        return answer!;
    }

    private string? Refuse(int protoId, object request)
    {
        S2CResult? result = null;
        void Hear(S2CResult reply) => result = reply;
        rig.Client.Listen<S2CResult>(ProtoIdDefine.COMMON_RESULT, Hear);
        Send(protoId, request);
        rig.Until(() => result is not null);
        rig.Client.Listen<S2CResult>(ProtoIdDefine.COMMON_RESULT, Hear, isAdd: false);
        return result!.message;
    }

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
