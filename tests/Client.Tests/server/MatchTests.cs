using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Matches between two players, with the server as judge.</summary>
public sealed class MatchTests : IDisposable
{
    /// <summary>First, because the content check needs the engine, of which only one may exist.</summary>
    private readonly string package = SampleContent.Package;
    private readonly TestHost host = TestHost.Create();
    private readonly Store store = new();
    private readonly GameServer server;
    private readonly Rival left;
    private readonly Rival right;

    public MatchTests()
    {
        server = new GameServer(store: store);
        server.Matches.PackageFolder = package;
        (left, right) = (new Rival(server, 11), new Rival(server, 12));
    }

    public void Dispose()
    {
        left.Dispose();
        right.Dispose();
        server.Dispose();
        host.Dispose();
    }

    /// <summary>Each player also gets a replay in which he is on his own side.</summary>
    [Fact]
    public void BothPlayersSeeTheSameFight()
    {
        var reports = new BlockingCollection<BattleNews>();
        server.Matches.OnBattleEnded = reports.Add;
        var fight = Meet();
        var (own, theirs) = (ShipsOf(fight, left), ShipsOf(fight, right));
        var place = new XYZPos { xyz = [-200_00, 0, 120_00] };
        left.Send(ProtoIdDefine.FIGHT_EMBATTLE, new C2SFightEmbattle
        {
            ship = { new EntityData { entityId = own[0].@base!.entityId, pos = place, dir = new XYZPos { xyz = [100, 0, 0] } } },
        });
        Start();

        // A player can't fire with the opponent's ships.
        Fire(right, own[0], theirs[0]);
        Fire(left, own[0], theirs[0]);
        Assert.Equal(WaitForMoments(left), WaitForMoments(right));
        theirs.Skip(1).ToList().ForEach(target => Fire(left, own[0], target));
        Assert.Equal(
            (BattleResultTypeEnum.Victory, BattleResultTypeEnum.Failure), (WaitForResult(left), WaitForResult(right)));
        Assert.Equal(left.Hits, right.Hits);
        Assert.All(theirs, ship => Assert.Contains(
            $"{own[0].@base!.entityId} > {ship.@base!.entityId}: 2101=0", left.Hits));
        var records = new[] { reports.Take(), reports.Take() };
        Assert.All(records, record => Assert.Equal(place.xyz[2], Find(record.Battle!.enterData, own[0]).@base!.pos!.xyz[2]));
        var results = records.ToDictionary(
            static report => report.Player, static report => ProtobufNetUtil.Decode<S2CFightOver>(report.Battle!.overBytes));
        Assert.Equal(BattleResultTypeEnum.Victory, (BattleResultTypeEnum)results[left.AccountId].winner);
        Assert.Equal(BattleResultTypeEnum.Failure, (BattleResultTypeEnum)results[right.AccountId].winner);
        Assert.Equal(MissionType.MT_PlayerAllDead, (MissionType)results[right.AccountId].lastMissionType);
    }

    /// <summary>Otherwise a client that hangs for a moment would end the fight first, and show destroyed ships.</summary>
    [Fact]
    public void ResultFollowsTheLastHits()
    {
        var (ticks, isOver) = (0, false);
        server.FrameObserved += frame => isOver |= frame.ProtoId == ProtoIdDefine.FIGHT_OVER;
        server.Ticked += _ => ticks++;
        var fight = Meet();
        using var socket = new UdpClient();
        socket.Connect(IPAddress.Loopback, fight.kcpPort);
        var channel = new KcpSession((uint)fight.kcpConv, datagram => socket.Send(datagram));
        var from = new IPEndPoint(IPAddress.Any, 0);
        StayConnected();
        socket.Receive(ref from);

        Start();
        var targets = ShipsOf(fight, left);
        foreach (var target in targets)
        {
            StayConnected();
            Fire(right, ShipsOf(fight, right)[0], target);
        }

        List<HitTargetResult> hits;
        do
        {
            hits = right.Wait<S2CFightHitTarget>(ProtoIdDefine.FIGHT_HIT_TARGET).result;
        }
        while (!hits.Exists(hit => hit.targetId == targets[^1].@base!.entityId
            && hit.hitItem.Exists(static item => (item.id, item.value) == (2101, 0))));

        for (var end = ticks + 3; ticks < end;)
        {
            var tick = ticks;
            StayConnected();
            SpinWait.SpinUntil(() => ticks > tick);
        }

        Assert.False(isOver);
        SpinWait.SpinUntil(() => ReadHits() && isOver, TimeSpan.FromSeconds(40));
        Assert.Equal(BattleResultTypeEnum.Victory, WaitForResult(right));

        // The server closes silent channels. This confirms no hits.
        void StayConnected()
        {
            channel.Send(Frame.CreateForKcp(ProtoIdDefine.FIGHT_TIME_SYNC, ProtobufNetUtil.Serialize(new C2SFightTimeSync())));
            channel.Flush(0);
        }

        bool ReadHits()
        {
            while (socket.Available > 0)
            {
                channel.Receive(socket.Receive(ref from), 0);
            }

            while (channel.TryTake(out _))
            {
                // Makes room for the next ones.
            }

            channel.Flush(0);
            return true;
        }
    }

    /// <summary>The judge would declare the first side the winner.</summary>
    [Fact]
    public void FightIsATieWhenBothLoseTheirLastShipsAtOnce()
    {
        var fight = Meet();
        Start();
        right.Dispose(); // so that one client controls all ships
        left.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER);
        left.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate =
            [
                .. fight.ship.Select(static ship => new FightOperate { type = OperateType.Retreat, mId = ship.@base!.entityId }),
            ],
        });
        Assert.Equal(BattleResultTypeEnum.Dogfall, WaitForResult(left));
        using var back = new Rival(server, right.AccountId);
        back.Ask<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
        var mails = back.Ask<S2CGetMailList>(ProtoIdDefine.MAIL_GET_LIST, new C2SGetMailList()).mail;
        Assert.DoesNotContain(mails, static mail => mail.title!.Contains("判负")); // the disconnected player has lost nothing
    }

    /// <summary>The client places a ship only when the server confirms it.</summary>
    [Fact]
    public void PlacedShipsAreSentToBothPlayers()
    {
        var fight = Meet();
        var (own, theirs) = (ShipsOf(fight, left)[0].@base!.entityId, ShipsOf(fight, right)[0].@base!.entityId);
        left.Send(ProtoIdDefine.FIGHT_EMBATTLE, new C2SFightEmbattle
        {
            ship = { new EntityData { entityId = own }, new EntityData { entityId = theirs } },
        });
        foreach (var player in new[] { left, right })
        {
            var answer = player.Wait<S2CFightEmbattle>(ProtoIdDefine.FIGHT_EMBATTLE);
            Assert.Equal(own, Assert.Single(answer.ship).entityId);
        }
    }

    /// <summary>The opponent's client shows the ship with a delay, so the server sends a predicted position.</summary>
    [Fact]
    public void OpponentReceivesPredictedShipPositions()
    {
        var fight = Meet();
        Start();
        left.Send(ProtoIdDefine.FIGHT_UP_RAPID_DATA, new C2SFightUpRapidData
        {
            rapidData =
            {
                new RapidData
                {
                    entityId = ShipsOf(fight, left)[0].@base!.entityId, speed = 400_000,
                    pos = new XYZPos { xyz = [1000, 0, 2000] }, dir = new XYZPos { xyz = [100, 0, 0] },
                },
            },
        });
        var heard = right.Wait<S2CFightUpRapidData>(ProtoIdDefine.FIGHT_UP_RAPID_DATA).rapidData.Single();
        Assert.Equal([6000, 0, 2000], heard.pos!.xyz);
    }

    /// <summary>Otherwise a third player would be matched with a player who is still in a fight.</summary>
    [Fact]
    public void PlayerInAFightCannotSearchForAnother()
    {
        Meet();
        left.Send(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = 1 });
        Assert.Equal("您的上一场战斗还没有结束。", left.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT).message);
    }

    /// <summary>
    /// The match ends before or during the fight. A disconnected player gets the result by mail at the next login.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void MatchResultIsSavedAtOnce(bool isInFight, bool isLoggingIn)
    {
        var fight = Meet();
        Rival? early = null;
        if (isInFight)
        {
            Start();
            right.Dispose();
            left.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER);
            early = isLoggingIn ? new Rival(server, right.AccountId) : null;
            ShipsOf(fight, right).ForEach(target => Fire(left, ShipsOf(fight, left)[0], target));
        }
        else
        {
            right.Send(ProtoIdDefine.FIGHT_OVER, new C2SFightOver());
        }

        Assert.Equal(BattleResultTypeEnum.Victory, WaitForResult(left));
        if (isInFight)
        {
            using var back = early ?? new Rival(server, right.AccountId);
            back.Send(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
            Assert.Contains("970", back.Wait<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL).mail.Single().content);
        }

        server.RunUnderLock(server.Players.EndAllSessions);
        Assert.Equal((1030L, 970L), (PointsOf(left), PointsOf(right)));
    }

    [Fact]
    public void RetreatWithAllShipsLosesTheFight()
    {
        Meet();
        Start();
        right.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate = { new FightOperate { type = OperateType.Retreat, mId = -1 } },
        });
        Assert.Equal(
            (BattleResultTypeEnum.Victory, BattleResultTypeEnum.Failure), (WaitForResult(left), WaitForResult(right)));
    }

    [Fact]
    public void LogoutRemovesThePlayersShipsFromTheFight()
    {
        var fight = Meet();
        Start();
        right.Send(ProtoIdDefine.LOGIN_LOGOUT, new C2SLogOut());
        Assert.Equal([right.AccountId], left.Wait<S2CFightPlayerExit>(ProtoIdDefine.FIGHT_PLAYER_EXIT).roleId);
        var over = left.Wait<S2CFightOver>(ProtoIdDefine.FIGHT_OVER);
        Assert.Equal(BattleResultTypeEnum.Victory, (BattleResultTypeEnum)over.winner);
        Assert.Equal(ShipsOf(fight, left).Count, over.shipEndData.Count(ship => ship.ownerId == left.AccountId));
    }

    [Fact]
    public void JammedShipCannotRetreat()
    {
        const int JammingNet = 1205;
        server.RunUnderLock(() => server.Players.Find(left.AccountId)!.Own<BagInfo>().device.ForEach(static device =>
            device.defineId = JammingNet));
        var fight = Meet();
        Start();
        right.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate = { new FightOperate { type = OperateType.Retreat, mId = -1 } },
        });

        // The net has a limited range, so the ship first has to come nearer. Chance decides on which side the opponent starts.
        var jammer = ShipsOf(fight, left)[0];
        var x = ShipsOf(fight, right)[0].@base!.campId == (int)CampId.FriendPlayer ? -400_00 : 400_00;
        for (var frames = 0; frames < 10; frames++)
        {
            // Like a client, repeat the position: ships ignore it in the first frames of a fight.
            left.Send(ProtoIdDefine.FIGHT_UP_RAPID_DATA, new C2SFightUpRapidData
            {
                rapidData = { new RapidData { entityId = jammer.@base!.entityId, pos = new XYZPos { xyz = [x, 0, 0] } } },
            });
            left.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
            {
                operate = { new FightOperate { type = OperateType.CastSkill, mId = jammer.device[0].@base!.entityId } },
            });
            left.Wait<S2CFightUpdateDevices>(ProtoIdDefine.FIGHT_UPDATE_DEVICES);
        }

        Assert.Contains(
            ShipsOf(fight, right)[0].@base!.entityId,
            right.Wait<S2CInterruptRetreat>(ProtoIdDefine.FIGHT_INTERRUPT_RETREAT).entityIds);
    }

    /// <summary>The opponent is informed once his client has loaded the battle.</summary>
    [Fact]
    public void LeavingBeforeTheFightCancelsIt()
    {
        Meet();
        right.Dispose();
        left.Send(ProtoIdDefine.FIGHT_RES_LOADED, new C2SFightResLoaded());
        Assert.Equal(
            [right.AccountId],
            left.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER).master.offlineId);
        left.Wait<S2CFightFinished>(ProtoIdDefine.FIGHT_FINISHED);
    }

    /// <summary>Both connections are lost at once, so neither player has left the other.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void InterruptedFightChangesNoScore(bool isServerClosing)
    {
        Meet();
        Start();
        using var gone = new CountdownEvent(2);
        server.Left += _ => gone.Signal();
        left.Dispose();
        right.Dispose();
        gone.Wait();
        if (isServerClosing)
        {
            server.Dispose();
        }
        else
        {
            server.Tick(GameServer.Now);
        }

        using var next = new GameServer(store: store);
        Assert.Equal((1000L, 1000L), (PointsOf(left, next), PointsOf(right, next)));
    }

    /// <summary>Clients that were in standby reconnect at the same time.</summary>
    [Fact]
    public void FightContinuesWhenBothPlayersReconnect()
    {
        Meet();
        Start();
        server.Tick(GameServer.Now);
        using var gone = new CountdownEvent(2);
        server.Left += _ => gone.Signal();
        server.DropConnections();
        gone.Wait();
        server.Tick(GameServer.Now);
        using var back = left.ComeBack(server.Port);
        using var other = right.ComeBack(server.Port);
        other.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate = { new FightOperate { type = OperateType.Retreat, mId = -1 } },
        });
        Assert.Equal(BattleResultTypeEnum.Victory, WaitForResult(back));
    }

    /// <summary>
    /// The game that runs the server is closed by its player, or crashes. The opponent closes before reconnecting. If all ships
    /// of the opponent were already retreating, the player hasn't left him alone and loses nothing.
    /// </summary>
    [Theory]
    [InlineData(false, false, 970)]
    [InlineData(false, true, 1000)]
    [InlineData(true, false, 1000)]
    public void EndOfTheServerCostsTheOpponentNoPoints(bool isCrash, bool isRetreating, long pointsOfHost)
    {
        Meet();
        Start();
        if (isRetreating)
        {
            right.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
            {
                operate = { new FightOperate { type = OperateType.Retreat, mId = -1 } },
            });
            left.Wait<S2CFightOperate>(ProtoIdDefine.FIGHT_OPERATE);
        }

        if (!isCrash)
        {
            left.Dispose();
            right.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER);
            server.Dispose();
        }

        using var next = new GameServer(store: store);
        Assert.Equal((pointsOfHost, 1000L), (PointsOf(left, next), PointsOf(right, next)));
    }

    /// <summary>The result is sent with a delay, and the game that runs the server may be closed before that.</summary>
    [Fact]
    public void DecidedFightCountsAlthoughTheServerCloses()
    {
        Meet();
        right.Send(ProtoIdDefine.FIGHT_OVER, new C2SFightOver());
        right.Ask<S2COnlineArenaInfo>(ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo()); // both are handled
        server.Dispose();
        using var next = new GameServer(store: store);
        Assert.Equal((1030L, 970L), (PointsOf(left, next), PointsOf(right, next)));
    }

    /// <summary>A loading client ignores the first message, and would wait for the opponent forever.</summary>
    [Fact]
    public void CancelledFightIsReportedAgainAfterLoading()
    {
        Meet();
        using var gone = new CountdownEvent(2);
        server.Left += _ => gone.Signal();
        server.DropConnections();
        gone.Wait();
        server.Tick(GameServer.Now);
        using var back = left.ComeBack(server.Port); // has received the message before the reply
        back.Send(ProtoIdDefine.FIGHT_RES_LOADED, new C2SFightResLoaded());
        back.Wait<S2CFightFinished>(ProtoIdDefine.FIGHT_FINISHED);
    }

    [Fact]
    public void ReturningPlayerReceivesTheStateOfTheFight()
    {
        var fight = Meet();
        Start();
        var (own, target) = (ShipsOf(fight, left)[0], ShipsOf(fight, right)[0]);
        var hits = new List<HitTargetResult>();
        do
        {
            const int Hits = 10;
            Fire(left, own, target, Hits);
            for (hits.Clear(); hits.Count < Hits;) // or too many shots would destroy the ship
            {
                hits.AddRange(left.Wait<S2CFightHitTarget>(ProtoIdDefine.FIGHT_HIT_TARGET).result);
            }
        }
        while (!hits.Exists(static hit => hit.hitItem.Exists(static item => (item.id, item.value) == (2104, 0))));
        var scarce = ShipsOf(fight, left).SelectMany(static ship => ship.device)
            .First(static device => Get(device.@base!, AttributeTypeEnum.Device_UseNum) < 100).@base!;
        left.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate =
            {
                new FightOperate { type = OperateType.CastSkill, mId = scarce.entityId, tId = target.@base!.entityId },
                new FightOperate { type = OperateType.Retreat, mId = own.@base!.entityId },
            },
        });
        left.Wait<S2CFightUpdateDevices>(ProtoIdDefine.FIGHT_UPDATE_DEVICES);
        var automatic = ShipsOf(fight, right).Take(2).Select(static ship => ship.@base!.entityId).ToList();
        automatic.ForEach(ship => right.Send(
            ProtoIdDefine.FIGHT_SELF_DISCIPLINE, new C2SSelfDiscipline { spaceshipId = ship, selfDiscipline = true }));
        Assert.Equal(automatic, automatic.ConvertAll(_ => WaitForAutomatic(right)));
        right.Dispose();
        Assert.Equal(
            [right.AccountId],
            left.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER).master.offlineId);

        using var back = new Rival(server, right.AccountId);
        S2CFightEnter battle;
        var patience = Stopwatch.StartNew();
        do
        {
            // The server updates the ships' state once a second.
            battle = back.Ask<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized()).fightReenterData!;
            Assert.InRange(patience.Elapsed.TotalSeconds, 0, 40);
        }
        while (Get(Find(battle, own).@base!, AttributeTypeEnum.SP_StructureHp) > 0); // until it has retreated
        Assert.True(battle.reenter);
        Assert.Equal([right.AccountId], battle.master!.offlineId); // the opponent controls the ships while this client loads
        Assert.Equal(0, Get(Find(battle, target).@base!, AttributeTypeEnum.SP_ShieldHp));
        Assert.NotEmpty(Find(battle, target).@base!.buffData); // buff of the broken part
        back.Send(ProtoIdDefine.FIGHT_RES_LOADED, new C2SFightResLoaded());
        back.Wait<S2CFightAllResLoaded>(ProtoIdDefine.FIGHT_ALL_RES_LOADED);
        back.Send(ProtoIdDefine.FIGHT_PREPARED, new C2SFightPrepared());
        back.Wait<S2CFightEmbattle>(ProtoIdDefine.FIGHT_EMBATTLE); // updates before it contain only some of the ships
        var state = back.Wait<S2CFightUpdateEntities>(ProtoIdDefine.FIGHT_UPDATE_ENTITIES).entityData;
        Assert.Equal(fight.ship.Select(static ship => ship.@base!.entityId), state.Select(static ship => ship.entityId).Order());
        back.Wait<S2CFightStart>(ProtoIdDefine.FIGHT_START);
        var time = back.Wait<S2CFightTimeSync>(ProtoIdDefine.FIGHT_TIME_SYNC).fightTime!;
        Assert.InRange(time.startTime, 1, long.MaxValue);
        var devices = back.Wait<S2CFightUpdateDevices>(ProtoIdDefine.FIGHT_UPDATE_DEVICES).device;
        Assert.Equal(fight.ship.Sum(static ship => ship.device.Count), devices.Count);
        var usedOnce = devices.Single(device => device.@base!.entityId == scarce.entityId);
        Assert.Equal(Get(scarce, AttributeTypeEnum.Device_UseNum) - 1, usedOnce.remainUseNum);
        Assert.InRange(
            usedOnce.nextUseTime, time.startTime + Get(scarce, AttributeTypeEnum.Device_CoolDown), long.MaxValue);
        Assert.Empty(back.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER).master.offlineId);
    }

    /// <summary>Returns the arena score after a new login.</summary>
    private long PointsOf(Rival player, GameServer? next = null)
    {
        using var anew = new Rival(next ?? server, player.AccountId);
        anew.Ask<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
        return anew.Ask<S2COnlineArenaInfo>(ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo()).totalScore;
    }

    private static FightShip Find(S2CFightEnter fight, FightShip ship) =>
        fight.ship.Single(one => one.@base!.entityId == ship.@base!.entityId);

    private static int Get(FightObject thing, AttributeTypeEnum type) =>
        thing.attrs.Single(attribute => attribute.id == (int)type).value;

    private static List<FightShip> ShipsOf(S2CFightEnter fight, Rival player) =>
        fight.ship.FindAll(ship => ship.@base!.ownerId == player.AccountId);

    /// <summary>Returns the next captain skills or ship traits that took effect.</summary>
    private static IEnumerable<(CharacterType Type, int ShipId)> WaitForMoments(Rival player) =>
        player.Wait<S2CTriggerCharacter>(ProtoIdDefine.FIGHT_TRIGGER_CHARACTER).data
            .Select(static moment => (moment.type, moment.spaceshipId));

    private static BattleResultTypeEnum WaitForResult(Rival player) =>
        (BattleResultTypeEnum)player.Wait<S2CFightOver>(ProtoIdDefine.FIGHT_OVER).winner;

    /// <summary>Waits for the next ship that switches to automatic device use.</summary>
    private static int WaitForAutomatic(Rival player) =>
        player.Wait<S2CSelfDiscipline>(ProtoIdDefine.FIGHT_SELF_DISCIPLINE).spaceshipId;

    private S2CFightEnter Meet()
    {
        left.Ask<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = 1 });
        right.Send(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = 1 });
        left.Wait<S2COnlineArenaMatchResult>(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT);
        right.Wait<S2COnlineArenaMatchResult>(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT);
        var enter = new C2SFightEnter { fightType = FightType.Arena, battleId = 10010, fleetId = 1 };
        var fight = left.Ask<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, enter);
        Assert.Equal(fight.roomId, right.Ask<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, enter).roomId);
        return fight;
    }

    private void Start()
    {
        foreach (var (done, next) in new[]
            {
                (ProtoIdDefine.FIGHT_RES_LOADED, ProtoIdDefine.FIGHT_ALL_RES_LOADED),
                (ProtoIdDefine.FIGHT_PREPARED, ProtoIdDefine.FIGHT_ALL_PREPARED),
                (ProtoIdDefine.FIGHT_READY, ProtoIdDefine.FIGHT_START),
            })
        {
            left.Send(done, new C2SFightReady());
            right.Send(done, new C2SFightReady());
            left.Wait<S2CFightReady>(next);
            right.Wait<S2CFightReady>(next);
        }
    }

    /// <param name="hits">Number of hits; the default destroys the target.</param>
    private static void Fire(Rival player, FightShip ship, FightShip target, int hits = 500)
    {
        player.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate =
            {
                new FightOperate
                {
                    type = OperateType.CastSkill, mId = ship.device[0].@base!.entityId, tId = target.@base!.entityId,
                },
            },
        });
        if (player.AccountId != ship.@base!.ownerId)
        {
            return;
        }

        var shot = player.Wait<S2CFightOperate>(ProtoIdDefine.FIGHT_OPERATE).results.Single().bullets[0];
        for (var i = 0; i < hits; i++)
        {
            player.Send(ProtoIdDefine.FIGHT_HIT_TARGET, new C2SFightHitTarget
            {
                request =
                {
                    new HitTargetRequest
                    {
                        atkShipId = ship.@base.entityId, targetId = target.@base.entityId,
                        skillId = shot.@base!.entityId, collisionType = CollisionType.CT_ShipPart,
                        hitPart = ShipPart.SP_Left, hitPos = new XYZPos { xyz = [0, 0, 0] },
                    },
                },
            });
        }
    }
}
