/*
 * Plays arena fights between two fake clients, accounts 11 and 12, on a GameServer that decides
 * the result. StartMatch pairs the players and lets both enter, Start leads them through loading
 * and preparing until the fight runs, and Fire orders a shot and reports its hits as a client
 * would. This order matters, as each step waits for the message that ends the one before. Tests
 * then cut connections, reconnect, call Tick, or open a second server on the same store, where
 * GetArenaScore reads the saved outcome through a new login.
 */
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
    private readonly string packagePath = SampleContent.Package;
    private readonly TestHost host = TestHost.Create();
    /// <summary>
    /// Created by the test rather than by the server, so that a second GameServer can read what the
    /// first one has saved.
    /// </summary>
    private readonly Store store = new();
    private readonly GameServer server;
    private readonly FakePlayer leftPlayer;
    private readonly FakePlayer rightPlayer;

    public MatchTests()
    {
        server = new GameServer(store: store);
        server.Matches.PackageFolder = packagePath;
        (leftPlayer, rightPlayer) = (new FakePlayer(server, 11), new FakePlayer(server, 12));
    }

    /// <summary>
    /// Some tests have already disposed a player or the server, so a second Dispose has to be
    /// harmless.
    /// </summary>
    public void Dispose()
    {
        leftPlayer.Dispose();
        rightPlayer.Dispose();
        server.Dispose();
        host.Dispose();
    }

    /// <summary>Each player also gets a replay in which he is on his own side.</summary>
    [Fact]
    public void BothPlayersSeeTheSameFight()
    {
        // The reports arrive some time after the result, so the test takes them from a blocking
        // collection with a time limit.
        var battleReports = new BlockingCollection<BattleNews>();
        server.Matches.OnBattleEnded = battleReports.Add;
        var fight = StartMatch();
        var (leftShips, rightShips) = (GetShips(fight, leftPlayer), GetShips(fight, rightPlayer));
        var position = new XYZPos { xyz = [-200_00, 0, 120_00] };
        // Sent before the fight starts, so both replays have to show the ship at this place from
        // the beginning.
        leftPlayer.Send(ProtoIdDefine.FIGHT_EMBATTLE, new C2SFightEmbattle
        {
            ship = { new EntityData { entityId = leftShips[0].@base!.entityId, pos = position,
                dir = new XYZPos { xyz = [100, 0, 0] } } },
        });
        Start();

        // A player can neither fire with the opponent's ships nor report their hits.
        OrderShot(rightPlayer, leftShips[0], rightShips[0]);
        // If the opponent's order above were accepted, its result could arrive here first and fail
        // the id check in FireShot.
        var shotId = FireShot(leftPlayer, leftShips[1], rightShips[0]);
        // The shot is real, but it belongs to the left player. Hits that the right player reports
        // for it must not appear in either client's list, which is checked below.
        ReportHits(rightPlayer, leftShips[1], rightShips[0], shotId, hitCount: 10);
        Fire(leftPlayer, leftShips[0], rightShips[0]);
        Assert.Equal(WaitForTraitEffects(leftPlayer), WaitForTraitEffects(rightPlayer));
        // The first target has already been hit by the Fire call above. With the remaining ones
        // the right player has no ship left, which ends the fight.
        rightShips.Skip(1).ToList().ForEach(target => Fire(leftPlayer, leftShips[0], target));
        Assert.Equal(
            (BattleResultTypeEnum.Victory, BattleResultTypeEnum.Failure),
            (WaitForResult(leftPlayer), WaitForResult(rightPlayer)));
        Assert.Equal(leftPlayer.Hits, rightPlayer.Hits);
        // Each target was hit by the left player's first ship until 2101 fell to 0.
        Assert.All(rightShips, ship => Assert.Contains(
            $"{leftShips[0].@base!.entityId} > {ship.@base!.entityId}: 2101=0", leftPlayer.Hits));
        Assert.DoesNotContain(
            leftPlayer.Hits, hit => hit.StartsWith($"{leftShips[1].@base!.entityId} >", StringComparison.Ordinal));
        var reports = new BattleNews[2];
        // One report comes for each player, in no fixed order; the dictionary below sorts them by
        // player.
        for (var i = 0; i < reports.Length; i++)
        {
            Assert.True(battleReports.TryTake(out reports[i]!, TimeSpan.FromSeconds(40)), "No replay has arrived.");
        }

        Assert.All(
            reports, report => Assert.Equal(position.xyz[2], Find(report.Battle!.enterData, leftShips[0]).@base!.pos!.xyz[2]));
        var results = reports.ToDictionary(
            static report => report.Player, static report => ProtobufNetUtil.Decode<S2CFightOver>(report.Battle!.overBytes));
        Assert.Equal(BattleResultTypeEnum.Victory, (BattleResultTypeEnum)results[leftPlayer.AccountId].winner);
        // The winner is stated from the view of the replay's own player, so the same fight is a
        // victory in one replay and a failure in the other.
        Assert.Equal(BattleResultTypeEnum.Failure, (BattleResultTypeEnum)results[rightPlayer.AccountId].winner);
        Assert.Equal(MissionType.MT_PlayerAllDead, (MissionType)results[rightPlayer.AccountId].lastMissionType);
    }

    /// <summary>Otherwise a client that hangs for a moment would end the fight first, and show destroyed ships.</summary>
    [Fact]
    public void ResultFollowsTheLastHits()
    {
        var (ticks, hasEnded) = (0, false);
        // The flag stays set once a result has been sent to anyone, so a later check can't miss an
        // early one.
        server.FrameObserved += frame => hasEnded |= frame.ProtoId == ProtoIdDefine.FIGHT_OVER;
        server.Ticked += _ => ticks++;
        var fight = StartMatch();
        // Opens the left player's battle channel by hand, so that the test decides when the hits
        // sent through it are confirmed.
        using var socket = new UdpClient();
        socket.Connect(IPAddress.Loopback, fight.kcpPort);
        var kcpSession = new KcpSession((uint)fight.kcpConv, datagram => socket.Send(datagram));
        var serverEndPoint = new IPEndPoint(IPAddress.Any, 0);
        StayConnected();
        // Blocks until the server answers, so the channel is open before the fight starts. The
        // datagram isn't passed to the session and therefore stays unconfirmed.
        socket.Receive(ref serverEndPoint);

        Start();
        var targets = GetShips(fight, leftPlayer);
        foreach (var target in targets)
        {
            StayConnected();
            Fire(rightPlayer, GetShips(fight, rightPlayer)[0], target);
        }

        List<HitTargetResult> hits;
        // Skips the results for the earlier ships until the last target has reached 0. From here
        // on the fight is decided, but the left client hasn't confirmed what it was sent.
        do
        {
            hits = rightPlayer.Wait<S2CFightHitTarget>(ProtoIdDefine.FIGHT_HIT_TARGET).result;
        }
        while (!hits.Exists(hit => hit.targetId == targets[^1].@base!.entityId
            && hit.hitItem.Exists(static item => (item.id, item.value) == (2101, 0))));

        // Lets the server tick three more times. If ticks is 7 here, the loop ends at 10. The
        // result must still be held back then, as the left client has confirmed nothing.
        for (var lastTick = ticks + 3; ticks < lastTick;)
        {
            var tick = ticks;
            StayConnected();
            // Waits for the next tick before sending again, so the channel gets about one message
            // per tick.
            SpinWait.SpinUntil(() => ticks > tick);
        }

        Assert.False(hasEnded);
        // ReadHits returns true each time, so it runs again on every pass until the result has
        // been sent. Now that the hits are confirmed, the server may send it.
        SpinWait.SpinUntil(() => ReadHits() && hasEnded, TimeSpan.FromSeconds(40));
        Assert.Equal(BattleResultTypeEnum.Victory, WaitForResult(rightPlayer));

        // The server closes silent channels. This confirms no hits.
        void StayConnected()
        {
            kcpSession.Send(Frame.CreateForKcp(ProtoIdDefine.FIGHT_TIME_SYNC, ProtobufNetUtil.Serialize(new C2SFightTimeSync())));
            kcpSession.Flush(0);
        }

        bool ReadHits()
        {
            while (socket.Available > 0)
            {
                // Hands the waiting datagrams to the session, which notes what it has to confirm.
                kcpSession.Receive(socket.Receive(ref serverEndPoint), 0);
            }

            while (kcpSession.TryTake(out _))
            {
                // Makes room for the next ones.
            }

            // Sends the confirmations for the datagrams received above. Without it the server
            // would go on holding back the result.
            kcpSession.Flush(0);
            return true;
        }
    }

    /// <summary>The judge would declare the first side the winner.</summary>
    [Fact]
    public void FightIsATieWhenBothLoseTheirLastShipsAtOnce()
    {
        var fight = StartMatch();
        Start();
        rightPlayer.Dispose(); // so that one client controls all ships
        // Only after this message does the left client control the opponent's ships too, so an
        // earlier order for them could be refused.
        leftPlayer.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER);
        // A single message makes the ships of both sides retreat, so that neither side loses its
        // last ship before the other.
        leftPlayer.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate =
            [
                .. fight.ship.Select(static ship => new FightOperate { type = OperateType.Retreat, mId = ship.@base!.entityId }),
            ],
        });
        Assert.Equal(BattleResultTypeEnum.Dogfall, WaitForResult(leftPlayer));
        using var reconnected = new FakePlayer(server, rightPlayer.AccountId);
        reconnected.SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
        var mails = reconnected.SendRequest<S2CGetMailList>(ProtoIdDefine.MAIL_GET_LIST, new C2SGetMailList()).mail;
        Assert.DoesNotContain(mails, static mail => mail.title!.Contains("判负")); // the disconnected player has lost nothing
    }

    /// <summary>The client places a ship only when the server confirms it.</summary>
    [Fact]
    public void PlacedShipsAreSentToBothPlayers()
    {
        // This player has chosen another fleet for the match than the one in use.
        rightPlayer.SendRequest<S2CSaveFleets>(ProtoIdDefine.FLEET_SAVE_FLEETS, new C2SSaveFleets
        {
            fleet = { new FleetInfo { id = 2, name = "", pos = { new FleetPos { id = 1, spaceshipId = 3 } } } },
        });
        var fight = StartMatch(rightFleetId: 2);
        // The enter request in StartMatch names fleet 1 for both players. Ship 3 therefore shows
        // that the fleet chosen in the search counts.
        Assert.Equal([3], GetShips(fight, rightPlayer).Select(static ship => ship.uid));
        var (leftShip, rightShip) =
            (GetShips(fight, leftPlayer)[0].@base!.entityId, GetShips(fight, rightPlayer)[0].@base!.entityId);
        // The player also tries to place a ship of the opponent. The server has to drop that one
        // and send only his own to both.
        leftPlayer.Send(ProtoIdDefine.FIGHT_EMBATTLE, new C2SFightEmbattle
        {
            ship = { new EntityData { entityId = leftShip }, new EntityData { entityId = rightShip } },
        });
        foreach (var player in new[] { leftPlayer, rightPlayer })
        {
            var reply = player.Wait<S2CFightEmbattle>(ProtoIdDefine.FIGHT_EMBATTLE);
            Assert.Equal(leftShip, Assert.Single(reply.ship).entityId);
        }
    }

    /// <summary>The opponent's client shows the ship with a delay, so the server sends a predicted position.</summary>
    [Fact]
    public void OpponentReceivesPredictedShipPositions()
    {
        var fight = StartMatch();
        Start();
        leftPlayer.Send(ProtoIdDefine.FIGHT_UP_RAPID_DATA, new C2SFightUpRapidData
        {
            rapidData =
            {
                new RapidData
                {
                    entityId = GetShips(fight, leftPlayer)[0].@base!.entityId, speed = 400_000,
                    pos = new XYZPos { xyz = [1000, 0, 2000] }, dir = new XYZPos { xyz = [100, 0, 0] },
                },
            },
        });
        var shipData = rightPlayer.Wait<S2CFightUpRapidData>(ProtoIdDefine.FIGHT_UP_RAPID_DATA).rapidData.Single();
        // The ship moves along x only: with a speed of 400,000 the server adds 5000 to the
        // reported 1000, and z stays at 2000.
        Assert.Equal([6000, 0, 2000], shipData.pos!.xyz);
    }

    /// <summary>Otherwise a third player would be matched with a player who is still in a fight.</summary>
    [Fact]
    public void PlayerInAFightCannotSearchForAnother()
    {
        StartMatch();
        leftPlayer.Send(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = 1 });
        // The refusal comes as a general result message that says the previous fight isn't over
        // yet.
        Assert.Equal("您的上一场战斗还没有结束。", leftPlayer.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT).message);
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
        var fight = StartMatch();
        FakePlayer? newLogin = null;
        if (isInFight)
        {
            Start();
            rightPlayer.Dispose();
            // Waits until the server has noticed the lost connection. Otherwise the new login or
            // the shots could come before it.
            leftPlayer.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER);
            // In the third case the player has already logged in again but hasn't reported that
            // his client is initialized. The fight is decided in between, and the mail still has
            // to reach him.
            newLogin = isLoggingIn ? new FakePlayer(server, rightPlayer.AccountId) : null;
            GetShips(fight, rightPlayer).ForEach(target => Fire(leftPlayer, GetShips(fight, leftPlayer)[0], target));
        }
        else
        {
            // A player who ends the match before the fight has started loses it.
            rightPlayer.Send(ProtoIdDefine.FIGHT_OVER, new C2SFightOver());
        }

        Assert.Equal(BattleResultTypeEnum.Victory, WaitForResult(leftPlayer));
        if (isInFight)
        {
            using var reconnected = newLogin ?? new FakePlayer(server, rightPlayer.AccountId);
            reconnected.Send(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
            // The mail states the loser's new score: 30 points less than 1000.
            Assert.Contains("970", reconnected.Wait<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL).mail.Single().content);
        }

        // Ends the sessions first, so that the scores below come from the saved data and not from
        // a session that is still open.
        server.RunUnderLock(server.Players.EndAllSessions);
        Assert.Equal((1030L, 970L), (GetArenaScore(leftPlayer), GetArenaScore(rightPlayer)));
    }

    [Fact]
    public void RetreatWithAllShipsLosesTheFight()
    {
        StartMatch();
        Start();
        // An mId of -1 stands for all ships of the sender.
        rightPlayer.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate = { new FightOperate { type = OperateType.Retreat, mId = -1 } },
        });
        Assert.Equal(
            (BattleResultTypeEnum.Victory, BattleResultTypeEnum.Failure),
            (WaitForResult(leftPlayer), WaitForResult(rightPlayer)));

        // Before the next match, each player sees the new score of the other.
        var (leftOpponent, rightOpponent) = FindOpponents();
        // Each side receives the other's score, so the winner on the left sees 970 and the loser
        // on the right sees 1030.
        Assert.Equal((970, 1030), (leftOpponent.score, rightOpponent.score));
    }

    [Fact]
    public void LogoutRemovesThePlayersShipsFromTheFight()
    {
        var fight = StartMatch();
        Start();
        // A logout is a message of its own, unlike the closed connection in other tests. The
        // opponent learns who has left and wins without a shot.
        rightPlayer.Send(ProtoIdDefine.LOGIN_LOGOUT, new C2SLogOut());
        Assert.Equal([rightPlayer.AccountId], leftPlayer.Wait<S2CFightPlayerExit>(ProtoIdDefine.FIGHT_PLAYER_EXIT).roleId);
        var result = leftPlayer.Wait<S2CFightOver>(ProtoIdDefine.FIGHT_OVER);
        Assert.Equal(BattleResultTypeEnum.Victory, (BattleResultTypeEnum)result.winner);
        // All ships of the left player are still listed in the result, as none was lost.
        Assert.Equal(GetShips(fight, leftPlayer).Count, result.shipEndData.Count(ship => ship.ownerId == leftPlayer.AccountId));
    }

    [Fact]
    public void JammedShipCannotRetreat()
    {
        const int JammingNet = 1205;
        // Turns each device of the left player into the net. This has to happen before the match,
        // as the fight takes its ships' devices from this data.
        server.RunUnderLock(() => server.Players.Find(leftPlayer.AccountId)!.GetData<BagInfo>().device.ForEach(static device =>
            device.defineId = JammingNet));
        var fight = StartMatch();
        Start();
        // The retreat is ordered first, because the net has to interrupt one that is already under
        // way.
        rightPlayer.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate = { new FightOperate { type = OperateType.Retreat, mId = -1 } },
        });

        // The net has a limited range, so the ship first has to come nearer. Chance decides on which side the opponent starts.
        var jammingShip = GetShips(fight, leftPlayer)[0];
        // The opponent starts at negative x if he is on the FriendPlayer side and at positive x
        // otherwise, so the ship moves to the matching side.
        var x = GetShips(fight, rightPlayer)[0].@base!.campId == (int)CampId.FriendPlayer ? -400_00 : 400_00;
        for (var frame = 0; frame < 10; frame++)
        {
            // Like a client, repeat the position: ships ignore it in the first frames of a fight.
            leftPlayer.Send(ProtoIdDefine.FIGHT_UP_RAPID_DATA, new C2SFightUpRapidData
            {
                rapidData = { new RapidData { entityId = jammingShip.@base!.entityId, pos = new XYZPos { xyz = [x, 0, 0] } } },
            });
            leftPlayer.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
            {
                operate = { new FightOperate { type = OperateType.CastSkill, mId = jammingShip.device[0].@base!.entityId } },
            });
            // Ends each round only when the server has answered the use of the device, so the next
            // position isn't sent too early.
            leftPlayer.Wait<S2CFightUpdateDevices>(ProtoIdDefine.FIGHT_UPDATE_DEVICES);
        }

        var jammedShip = GetShips(fight, rightPlayer)[0].@base!.entityId;
        Assert.Contains(
            jammedShip, rightPlayer.Wait<S2CInterruptRetreat>(ProtoIdDefine.FIGHT_INTERRUPT_RETREAT).entityIds);

        // Nor does it after a new login.
        rightPlayer.Dispose();
        // The server has to notice the disconnection before the new login, or the player would not
        // return to the fight as someone who was away.
        leftPlayer.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER);
        using var reconnected = new FakePlayer(server, rightPlayer.AccountId);
        reconnected.SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
        LoadBattle(reconnected);
        // On return the server lists the ships that are still retreating. The jammed one must not
        // be among them.
        Assert.DoesNotContain(
            jammedShip, reconnected.Wait<S2CForceRetreat>(ProtoIdDefine.FIGHT_FORCE_RETREAT).entityIds);
    }

    /// <summary>The opponent is informed once his client has loaded the battle.</summary>
    [Fact]
    public void LeavingBeforeTheFightCancelsIt()
    {
        StartMatch();
        rightPlayer.Dispose();
        leftPlayer.Send(ProtoIdDefine.FIGHT_RES_LOADED, new C2SFightResLoaded());
        // The left player first learns who is missing, and then that the fight is over before it
        // began.
        Assert.Equal(
            [rightPlayer.AccountId],
            leftPlayer.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER).master.offlineId);
        leftPlayer.Wait<S2CFightFinished>(ProtoIdDefine.FIGHT_FINISHED);
    }

    /// <summary>Otherwise the opponent would fight against ships without a commander.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FightDoesNotStartWhileAPlayerIsDisconnected(bool isReturning)
    {
        var hasStarted = false;
        // Watches the frames that the server handles, so a start is noticed even if no client
        // waits for it.
        server.FrameObserved += frame => hasStarted |= frame.ProtoId == ProtoIdDefine.FIGHT_START;
        StartMatch();
        // Stops one step before the start, so that the test can send the ready messages one by
        // one.
        Prepare();
        rightPlayer.SendRequest<S2CFightReady>(ProtoIdDefine.FIGHT_READY, new C2SFightReady());
        using var disconnected = new ManualResetEventSlim();
        server.Left += _ => disconnected.Set();
        rightPlayer.Dispose();
        // The server has to know of the loss before the second ready message arrives. Otherwise
        // both would count as present and ready, and the fight could start.
        disconnected.Wait();
        leftPlayer.SendRequest<S2CFightReady>(ProtoIdDefine.FIGHT_READY, new C2SFightReady());
        if (isReturning)
        {
            using var reconnected = rightPlayer.Reconnect(server.Port);
            // Both players had reported ready before, so the return alone has to start the fight.
            leftPlayer.Wait<S2CFightStart>(ProtoIdDefine.FIGHT_START);
        }
        else
        {
            leftPlayer.Wait<S2CFightFinished>(ProtoIdDefine.FIGHT_FINISHED);
            Assert.False(hasStarted);
        }
    }

    /// <summary>Both connections are lost at once, so neither player has left the other.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void InterruptedFightChangesNoScore(bool isServerClosing)
    {
        StartMatch();
        Start();
        using var disconnected = new CountdownEvent(2);
        server.Left += _ => disconnected.Signal();
        leftPlayer.Dispose();
        rightPlayer.Dispose();
        // Waits for both losses. If the server knew of only one, it would see a player who has
        // left his opponent, and change the scores.
        disconnected.Wait();
        if (isServerClosing)
        {
            server.Dispose();
        }
        else
        {
            // Lets the server deal with the fight that both have left, without closing it.
            server.Tick(GameServer.Now);
        }

        using var nextServer = new GameServer(store: store);
        Assert.Equal((1000L, 1000L), (GetArenaScore(leftPlayer, nextServer), GetArenaScore(rightPlayer, nextServer)));
    }

    /// <summary>Clients that were in standby reconnect at the same time.</summary>
    [Fact]
    public void FightContinuesWhenBothPlayersReconnect()
    {
        StartMatch();
        Start();
        server.Tick(GameServer.Now);
        using var disconnected = new CountdownEvent(2);
        server.Left += _ => disconnected.Signal();
        server.DropConnections();
        disconnected.Wait();
        // At the current time the server still has to wait for the two players, although neither
        // is connected.
        server.Tick(GameServer.Now);
        using var reconnected = leftPlayer.Reconnect(server.Port);
        using var otherReconnected = rightPlayer.Reconnect(server.Port);
        // The retreat and the victory that follows it show that the same fight goes on after both
        // have reconnected.
        otherReconnected.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate = { new FightOperate { type = OperateType.Retreat, mId = -1 } },
        });
        Assert.Equal(BattleResultTypeEnum.Victory, WaitForResult(reconnected));
    }

    /// <summary>
    /// The game that runs the server is closed by its player, or crashes. The opponent closes before reconnecting. If all ships
    /// of the opponent were already retreating, the player hasn't left him alone and loses nothing.
    /// </summary>
    [Theory]
    [InlineData(false, false, 970)]
    [InlineData(false, true, 1000)]
    [InlineData(true, false, 1000)]
    public void EndOfTheServerCostsTheOpponentNoPoints(bool isCrash, bool isRetreating, long expectedHostScore)
    {
        // The left player is the host. If he leaves, he loses 30 points (970), unless the opponent
        // is already retreating (1000). A crash decides nothing, so both keep 1000.
        StartMatch();
        Start();
        if (isRetreating)
        {
            rightPlayer.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
            {
                operate = { new FightOperate { type = OperateType.Retreat, mId = -1 } },
            });
            // The left player has to leave after the server has handled the retreat. This message
            // proves that it has.
            leftPlayer.Wait<S2CFightOperate>(ProtoIdDefine.FIGHT_OPERATE);
        }

        if (!isCrash)
        {
            leftPlayer.Dispose();
            // Waits until the server has noticed that the host is gone, so that its closing finds
            // a player who has left the other.
            rightPlayer.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER);
            server.Dispose();
        }

        // After a crash the first server has saved nothing on closing, so the new one finds only
        // what was already in the store. The test leaves it running for this.
        using var nextServer = new GameServer(store: store);
        Assert.Equal((expectedHostScore, 1000L), (GetArenaScore(leftPlayer, nextServer), GetArenaScore(rightPlayer, nextServer)));
    }

    /// <summary>The result is sent with a delay, and the game that runs the server may be closed before that.</summary>
    [Fact]
    public void DecidedFightCountsAlthoughTheServerCloses()
    {
        StartMatch();
        rightPlayer.Send(ProtoIdDefine.FIGHT_OVER, new C2SFightOver());
        // both are handled
        rightPlayer.SendRequest<S2COnlineArenaInfo>(ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo());
        // The score has to be saved by now, although the players haven't received the result yet.
        server.Dispose();
        using var nextServer = new GameServer(store: store);
        Assert.Equal((1030L, 970L), (GetArenaScore(leftPlayer, nextServer), GetArenaScore(rightPlayer, nextServer)));
    }

    /// <summary>A loading client ignores the first message, and would wait for the opponent forever.</summary>
    [Fact]
    public void CancelledFightIsReportedAgainAfterLoading()
    {
        StartMatch();
        using var disconnected = new CountdownEvent(2);
        server.Left += _ => disconnected.Signal();
        server.DropConnections();
        disconnected.Wait();
        server.Tick(GameServer.Now + 5_000); // no longer waits for them
        using var reconnected = leftPlayer.Reconnect(server.Port); // has received the message before the reply
        reconnected.Send(ProtoIdDefine.FIGHT_RES_LOADED, new C2SFightResLoaded());
        reconnected.Wait<S2CFightFinished>(ProtoIdDefine.FIGHT_FINISHED);
    }

    [Fact]
    public void ReturningPlayerReceivesTheStateOfTheFight()
    {
        var fight = StartMatch();
        Start();
        var (attacker, target) = (GetShips(fight, leftPlayer)[0], GetShips(fight, rightPlayer)[0]);
        var hits = new List<HitTargetResult>();
        do
        {
            const int HitCount = 10;
            // Fires ten hits at a time until 2104 reaches 0 on the target, which breaks a part
            // while the ship survives.
            Fire(leftPlayer, attacker, target, HitCount);
            // Collects all ten results before the next shot. The list starts empty each time, so
            // the loop condition looks only at the latest batch.
            for (hits.Clear(); hits.Count < HitCount;) // or too many shots would destroy the ship
            {
                hits.AddRange(leftPlayer.Wait<S2CFightHitTarget>(ProtoIdDefine.FIGHT_HIT_TARGET).result);
            }
        }
        while (!hits.Exists(static hit => hit.hitItem.Exists(static item => (item.id, item.value) == (2104, 0))));
        // Takes a device that can be used fewer than 100 times, so that the count can be seen to
        // fall by one.
        var limitedDevice = GetShips(fight, leftPlayer).SelectMany(static ship => ship.device)
            .First(static device => Get(device.@base!, AttributeTypeEnum.Device_UseNum) < 100).@base!;
        // Creates two things the returning player has to learn: a device with one use less, and a
        // ship that has left the fight.
        leftPlayer.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate =
            {
                new FightOperate { type = OperateType.CastSkill, mId = limitedDevice.entityId, tId = target.@base!.entityId },
                new FightOperate { type = OperateType.Retreat, mId = attacker.@base!.entityId },
            },
        });
        leftPlayer.Wait<S2CFightUpdateDevices>(ProtoIdDefine.FIGHT_UPDATE_DEVICES);
        var automaticShips = GetShips(fight, rightPlayer).Take(2).Select(static ship => ship.@base!.entityId).ToList();
        automaticShips.ForEach(ship => rightPlayer.Send(
            ProtoIdDefine.FIGHT_SELF_DISCIPLINE, new C2SSelfDiscipline { spaceshipId = ship, selfDiscipline = true }));
        // The server answers once for each ship, in the order in which they were switched.
        Assert.Equal(automaticShips, automaticShips.ConvertAll(_ => WaitForAutomaticShip(rightPlayer)));
        rightPlayer.Dispose();
        Assert.Equal(
            [rightPlayer.AccountId],
            leftPlayer.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER).master.offlineId);

        using var reconnected = new FakePlayer(server, rightPlayer.AccountId);
        S2CFightEnter battle;
        var stopwatch = Stopwatch.StartNew();
        do
        {
            // The server updates the ships' state once a second.
            battle =
                reconnected.SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized()).fightReenterData!;
            // Ends the loop with a failure if the ship hasn't retreated after 40 seconds.
            Assert.InRange(stopwatch.Elapsed.TotalSeconds, 0, 40);
        }
        while (Get(Find(battle, attacker).@base!, AttributeTypeEnum.SP_StructureHp) > 0); // until it has retreated
        Assert.True(battle.reenter);
        // the opponent controls the ships while this client loads
        Assert.Equal([rightPlayer.AccountId], battle.master!.offlineId);
        Assert.Equal(0, Get(Find(battle, target).@base!, AttributeTypeEnum.SP_ShieldHp));
        Assert.NotEmpty(Find(battle, target).@base!.buffData); // buff of the broken part
        LoadBattle(reconnected);
        reconnected.Wait<S2CFightEmbattle>(ProtoIdDefine.FIGHT_EMBATTLE); // updates before it contain only some of the ships
        var shipStates = reconnected.Wait<S2CFightUpdateEntities>(ProtoIdDefine.FIGHT_UPDATE_ENTITIES).entityData;
        // Ships that have left are included. Only the received ids are sorted, so the ships of the
        // fight have to be in ascending order already.
        Assert.Equal(
            fight.ship.Select(static ship => ship.@base!.entityId), shipStates.Select(static ship => ship.entityId).Order());
        reconnected.Wait<S2CFightStart>(ProtoIdDefine.FIGHT_START);
        var fightTime = reconnected.Wait<S2CFightTimeSync>(ProtoIdDefine.FIGHT_TIME_SYNC).fightTime!;
        // A start time above 0 tells the client that the fight is already running.
        Assert.InRange(fightTime.startTime, 1, long.MaxValue);
        var devices = reconnected.Wait<S2CFightUpdateDevices>(ProtoIdDefine.FIGHT_UPDATE_DEVICES).device;
        // Contains the devices of both sides, not only those of the returning player.
        Assert.Equal(fight.ship.Sum(static ship => ship.device.Count), devices.Count);
        var usedDevice = devices.Single(device => device.@base!.entityId == limitedDevice.entityId);
        Assert.Equal(Get(limitedDevice, AttributeTypeEnum.Device_UseNum) - 1, usedDevice.remainUseNum);
        // The device was used after the start, so it can't be ready before the start time plus its
        // cooldown.
        Assert.InRange(
            usedDevice.nextUseTime, fightTime.startTime + Get(limitedDevice, AttributeTypeEnum.Device_CoolDown), long.MaxValue);
        Assert.Empty(reconnected.Wait<S2CForceRetreat>(ProtoIdDefine.FIGHT_FORCE_RETREAT).entityIds); // it has left already
        // The list is empty again, so the returned player controls his own ships from here on.
        Assert.Empty(reconnected.Wait<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER).master.offlineId);
    }

    /// <summary>A client that hung opens its battle channel anew, and the messages of the previous one are lost.</summary>
    [Fact]
    public void ReopenedChannelIsFollowedByTheStateOfAllShips()
    {
        var fight = StartMatch();
        using var firstChannel = OpenChannel(fight);
        Start();
        // Uses the same conversation id from another port, as a client does that opens its channel
        // again. The first socket stays open meanwhile.
        using var secondChannel = OpenChannel(fight);
        // The update has to contain the ships of both sides, because the new channel knows nothing
        // of what the first one was sent.
        Assert.Equal(
            fight.ship.Count, leftPlayer.Wait<S2CFightUpdateEntities>(ProtoIdDefine.FIGHT_UPDATE_ENTITIES).entityData.Count);
    }

    /// <summary>Returns the arena score after a new login.</summary>
    private long GetArenaScore(FakePlayer player, GameServer? nextServer = null)
    {
        // Without another server, the login goes to the one of the test.
        using var newSession = new FakePlayer(nextServer ?? server, player.AccountId);
        newSession.SendRequest<S2CInitialized>(ProtoIdDefine.LOGIN_INITIALIZED, new C2SInitialized());
        return newSession.SendRequest<S2COnlineArenaInfo>(ProtoIdDefine.ONLINE_ARENA_INFO, new C2SOnlineArenaInfo()).totalScore;
    }

    /// <summary>
    /// Single also fails the test if the fight lacks the ship or lists it twice. Ids stay the same
    /// between the first entry and a return, so a ship from one can be found in the other.
    /// </summary>
    private static FightShip Find(S2CFightEnter fight, FightShip ship) =>
        fight.ship.Single(candidate => candidate.@base!.entityId == ship.@base!.entityId);

    private static int Get(FightObject fightObject, AttributeTypeEnum type) =>
        fightObject.attrs.Single(attribute => attribute.id == (int)type).value;

    private static List<FightShip> GetShips(S2CFightEnter fight, FakePlayer player) =>
        fight.ship.FindAll(ship => ship.@base!.ownerId == player.AccountId);

    /// <summary>Returns the next captain skills or ship traits that took effect.</summary>
    private static IEnumerable<(CharacterType Type, int ShipId)> WaitForTraitEffects(FakePlayer player) =>
        player.Wait<S2CTriggerCharacter>(ProtoIdDefine.FIGHT_TRIGGER_CHARACTER).data
            .Select(static effect => (effect.type, effect.spaceshipId));

    private static BattleResultTypeEnum WaitForResult(FakePlayer player) =>
        (BattleResultTypeEnum)player.Wait<S2CFightOver>(ProtoIdDefine.FIGHT_OVER).winner;

    /// <summary>Waits for the next ship that switches to automatic device use.</summary>
    private static int WaitForAutomaticShip(FakePlayer player) =>
        player.Wait<S2CSelfDiscipline>(ProtoIdDefine.FIGHT_SELF_DISCIPLINE).spaceshipId;

    /// <summary>
    /// Both players enter with the same request, and equal room ids prove that they are in one
    /// fight. The returned data is the left player's.
    /// </summary>
    private S2CFightEnter StartMatch(int rightFleetId = 1)
    {
        FindOpponents(rightFleetId);
        var enterRequest = new C2SFightEnter { fightType = FightType.Arena, battleId = 10010, fleetId = 1 };
        var fight = leftPlayer.SendRequest<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, enterRequest);
        Assert.Equal(fight.roomId, rightPlayer.SendRequest<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, enterRequest).roomId);
        return fight;
    }

    /// <summary>Lets both players search for a match, and returns what each learns about the other.</summary>
    private (S2COnlineArenaMatchResult Left, S2COnlineArenaMatchResult Right) FindOpponents(int rightFleetId = 1)
    {
        // Waits for the reply before the right player searches, so the left one is already waiting
        // for an opponent. The result for both comes only after the second search.
        leftPlayer.SendRequest<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = 1 });
        rightPlayer.Send(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch { fleetId = rightFleetId });
        return (leftPlayer.Wait<S2COnlineArenaMatchResult>(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT),
            rightPlayer.Wait<S2COnlineArenaMatchResult>(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT));
    }

    /// <summary>Opens the left player's battle channel from a new port, and waits for the reply.</summary>
    private static UdpClient OpenChannel(S2CFightEnter fight)
    {
        // Each call gets a socket with a port of its own, so a second channel looks to the server
        // like a new connection.
        var socket = new UdpClient();
        socket.Connect(IPAddress.Loopback, fight.kcpPort);
        var kcpSession = new KcpSession((uint)fight.kcpConv, datagram => socket.Send(datagram));
        kcpSession.Send(Frame.CreateForKcp(ProtoIdDefine.FIGHT_TIME_SYNC, ProtobufNetUtil.Serialize(new C2SFightTimeSync())));
        kcpSession.Flush(0);
        var serverEndPoint = new IPEndPoint(IPAddress.Any, 0);
        // Blocks until the server answers, so the channel is in use when the method returns.
        socket.Receive(ref serverEndPoint);
        return socket;
    }

    private void Start()
    {
        Prepare();
        // The server starts the fight only when both are ready, and that comes after both have
        // finished preparing.
        CompleteStep(ProtoIdDefine.FIGHT_READY, ProtoIdDefine.FIGHT_START);
    }

    /// <summary>Lets both clients load the battle, until the players can position their ships.</summary>
    private void Prepare()
    {
        CompleteStep(ProtoIdDefine.FIGHT_RES_LOADED, ProtoIdDefine.FIGHT_ALL_RES_LOADED);
        CompleteStep(ProtoIdDefine.FIGHT_PREPARED, ProtoIdDefine.FIGHT_ALL_PREPARED);
    }

    /// <summary>Lets the client of a returning player load the battle.</summary>
    private static void LoadBattle(FakePlayer player)
    {
        player.Send(ProtoIdDefine.FIGHT_RES_LOADED, new C2SFightResLoaded());
        player.Wait<S2CFightAllResLoaded>(ProtoIdDefine.FIGHT_ALL_RES_LOADED);
        // Doesn't wait for a reply. The caller reads the messages that follow, which carry the
        // state of the fight.
        player.Send(ProtoIdDefine.FIGHT_PREPARED, new C2SFightPrepared());
    }

    /// <summary>
    /// Both players send before either waits, because the server answers only when both have
    /// finished the step. Waiting after the first message would block. The id alone tells the steps
    /// apart, so the same message type serves for all of them.
    /// </summary>
    private void CompleteStep(int sentProtoId, int expectedProtoId)
    {
        leftPlayer.Send(sentProtoId, new C2SFightReady());
        rightPlayer.Send(sentProtoId, new C2SFightReady());
        leftPlayer.Wait<S2CFightReady>(expectedProtoId);
        rightPlayer.Wait<S2CFightReady>(expectedProtoId);
    }

    /// <param name="hitCount">Number of hits; the default destroys the target.</param>
    private static void Fire(FakePlayer player, FightShip ship, FightShip target, int hitCount = 500) =>
        ReportHits(player, ship, target, FireShot(player, ship, target), hitCount);

    /// <summary>Fires a ship's first weapon, and returns the id of the shot.</summary>
    private static int FireShot(FakePlayer player, FightShip ship, FightShip target)
    {
        OrderShot(player, ship, target);
        // Takes the next result of an order that this player receives, so no other one may be
        // waiting, such as that of a retreat. The id check below would fail on it.
        var shot = player.Wait<S2CFightOperate>(ProtoIdDefine.FIGHT_OPERATE).results.Single();
        Assert.Equal(ship.device[0].@base!.entityId, shot.mId);
        // Hits have to be reported with the id of this bullet, not with that of the weapon.
        return shot.bullets[0].@base!.entityId;
    }

    private static void OrderShot(FakePlayer player, FightShip ship, FightShip target) =>
        player.Send(ProtoIdDefine.FIGHT_OPERATE, new C2SFightOperate
        {
            operate =
            {
                new FightOperate
                {
                    // The order names the weapon and not the ship that carries it; ReportHits
                    // names the ship.
                    type = OperateType.CastSkill, mId = ship.device[0].@base!.entityId, tId = target.@base!.entityId,
                },
            },
        });

    private static void ReportHits(FakePlayer player, FightShip ship, FightShip target, int shotId, int hitCount)
    {
        // Sends one message per hit, all for the same shot, so ten hits need a single order.
        for (var i = 0; i < hitCount; i++)
        {
            player.Send(ProtoIdDefine.FIGHT_HIT_TARGET, new C2SFightHitTarget
            {
                request =
                {
                    new HitTargetRequest
                    {
                        // The id of the shot goes into skillId. Through it the server can connect
                        // the hit with the order that it has accepted.
                        atkShipId = ship.@base!.entityId, targetId = target.@base!.entityId, skillId = shotId,
                        collisionType = CollisionType.CT_ShipPart, hitPart = ShipPart.SP_Left,
                        hitPos = new XYZPos { xyz = [0, 0, 0] },
                    },
                },
            });
        }
    }
}
