/*
 * Drives a simulated player through battles against the local server: entering from the lobby,
 * failing to load, fighting, losing the connection and returning. Each test starts a battle
 * through the Lua sortie script, the battle loader or the arena search, then advances the client
 * with the lobby rig until a state or panel appears, and checks what the player would see.
 * RunFight and BeginFight carry the missions, while PrepareArenaBattle adds a FakePlayer as
 * opponent on the same server. Managers are reached through static instances, so a test has to
 * wait for a state before it acts on it. Server data is touched under the server's lock.
 */
using System.Numerics;
using FleetClient.LocalServer;
using FleetClient.Tests.Lobby;
using FleetClient.Tests.Server;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>From the lobby into battles and back, with the content's own scripts and the local server.</summary>
public sealed class LobbyToBattleTests : IDisposable
{
    /// <summary>
    /// The emitter whose data RepeatedBattlesLeakNothing compares by reference before and after
    /// further battles.
    /// </summary>
    private const int Railgun = 210503;

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so every case starts with its
    /// own client and server, and Dispose ends them.
    /// </summary>
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void RepeatedBattlesLeakNothing()
    {
        // The first battle comes before the count because whatever is loaded once and then kept
        // would otherwise look like a leak. Only growth during the two later battles makes the
        // test fail.
        RunFight();
        var previousCounts = Count();
        var emitterData = Orv.XPlayUtility.GetEmitterData(Railgun);
        RunFight();
        RunFight();
        Assert.Equal(previousCounts, Count());
        Assert.NotSame(emitterData, Orv.XPlayUtility.GetEmitterData(Railgun)); // reloaded, as updates may change it
    }

    /// <summary>A wrong room id is ignored. An unsupported battle type shows a popup from which the player can leave.</summary>
    [Fact]
    public void FailedLoadDoesNotBlockNextBattle()
    {
        // The stored message belongs to room 1, so LoadBattle(2) doesn't match it and must have no
        // effect. LoadBattle(1) matches, but then fails because the content has no battle 1.
        BattleLoadManager.Instance.SetS2CFightEnter(new S2CFightEnter { roomId = 1, battleId = 1 });
        BattleLoadManager.Instance.LoadBattle(2);
        BattleLoadManager.Instance.LoadBattle(1);
        Assert.False(BattleLoadManager.Instance.IsEnterBattle());
        // TakeError tells whether such an error was logged and removes it, so every expected error
        // is taken right after its cause.
        Assert.True(lobby.TakeError("can not find data : battleId(1)"));
        WaitForMessage();

        // A battle without ships is cancelled, not lost.
        BattleLoadManager.Instance.SetS2CFightEnter(new S2CFightEnter { roomId = 2, battleId = 10001 });
        // Battle 10001 exists and the room matches this time, but the message names no player. The
        // load therefore gets further than before and stops at the missing side.
        BattleLoadManager.Instance.LoadBattle(2);
        Assert.False(BattleLoadManager.Instance.IsEnterBattle() || BattleRDataManager.Instance.IsInit);
        Assert.True(lobby.TakeError("the player has no side"));
        WaitForMessage();

        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 3)");
        lobby.WaitUntil(static () => UIManagerCS.Instance.IsOpen(PanelIdEnum.TopPopupPanel));
        // The popup is open while the loading screen still covers the lobby. Ending the battle
        // here must not close that screen at once, so the time is taken directly afterwards and at
        // least 3 seconds must pass.
        BattleLoadManager.Instance.EndBattle(-1);
        var startTime = Clock.RealNow;
        lobby.WaitUntil(static () => !UIManagerBase.Instance.IsOpenLoading());
        Assert.True(Clock.RealNow - startTime >= 3, "The loading screen was closed before its text could be read.");
        Assert.False(BattleLoadManager.Instance.IsEnterBattle());

        // A ship can't be created.
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 2)");
        lobby.WaitUntil(static () => BattleLoadManager.Instance.IsEnterBattle());
        // The message must be spoilt after the battle is entered, when it is stored, but before
        // the ships are created from it. Waiting for a later state would let the ship be created
        // normally.
        BattleRDataManager.Instance.GetS2CFightEnter()!.ship[0].@base = null;
        WaitForMessage();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map) && !UIManagerBase.Instance.IsOpenLoading());
        // The missing base causes two separate errors. Both must be taken, and the battle's panel
        // must not stay open over the map.
        Assert.True(lobby.TakeError(nameof(NullReferenceException)) && lobby.TakeError("MaterialPropertyPool"));
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.Battle));

        // The battle's panel can't be opened.
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 2)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInit);
        // IsInit marks the moment when the battle's data is ready. The panel's preloaded resources
        // are removed then, so that opening it fails although everything before it succeeded.
        UIManagerBase.Instance.ClearLoadingRes((int)PanelIdEnum.Battle);
        WaitForMessage();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map) && !UIManagerBase.Instance.IsOpenLoading());
        // A complete, normal battle at the end proves that none of the failures above left a state
        // behind that blocks the next one.
        RunFight();

        // Also waits until the message disappears, so that the next one must be new.
        void WaitForMessage()
        {
            lobby.WaitUntil(static () => LobbyRig.FindToast() == "战斗数据异常，战斗已中止。");
            lobby.WaitUntil(static () => LobbyRig.FindToast() is null);
        }
    }

    /// <summary>The player gets a message and returns to the arena panel, where he can search for the next opponent.</summary>
    /// <param name="isPlacingShips">True if the opponent leaves while both place their ships, false if while loading.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BattleIsCancelledWhenTheOpponentLeavesBeforeTheFight(bool isPlacingShips)
    {
        // The end of this block disposes the opponent, which is how they leave. Everything inside
        // happens while they are still connected, everything after it is the client's reaction.
        using (var opponent = new FakePlayer(lobby.Local.Game, 12))
        {
            // The opponent searches first, so the client's own search finds them waiting.
            opponent.SendRequest<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch());
            OpenArenaSearch();
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.ArenaLoading));
            if (isPlacingShips)
            {
                // The client reaches Prepare only with these two messages from the opponent.
                // Without them it is still loading when the opponent leaves, which is the case for
                // false.
                opponent.Send(ProtoIdDefine.FIGHT_RES_LOADED, new C2SFightResLoaded());
                opponent.Send(ProtoIdDefine.FIGHT_PREPARED, new C2SFightPrepared());
                lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
                AssertOpponentSeesPlacedShip(opponent);
            }
        }

        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.TopPopupPanel));
        Assert.Equal("对方已离开，战斗已取消。", LobbyRig.Find<TextCus>(PanelIdEnum.TopPopupPanel, "ContentText").Text);
        LobbyRig.Find<ButtonCus>(PanelIdEnum.TopPopupPanel, "BtnOk").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Arena) && !UIManagerBase.Instance.IsOpenLoading());
        // The loading panel must be gone and the search button visible again, otherwise the player
        // couldn't look for another opponent.
        Assert.False(LobbyRig.IsShown(PanelIdEnum.ArenaLoading));
        Assert.True(LobbyRig.Find<ButtonCus>(PanelIdEnum.Arena, "btnSearch").Owner.Active);
    }

    /// <summary>Otherwise the player would only read that the battle took 0 seconds.</summary>
    [Fact]
    public void ResultExplainsAVictoryWithoutAFight()
    {
        using var opponent = PrepareArenaBattle();
        // PrepareArenaBattle returns in the Prepare state, so this retreat reaches the server
        // before any fighting. The result must then show the reason in txtWhy.
        opponent.Send(
            ProtoIdDefine.FIGHT_OPERATE,
            new C2SFightOperate { operate = [new() { type = OperateType.Retreat, mId = -1 }] });
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        Assert.Equal("对手在开战前撤离了战场。", LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text);
    }

    [Fact]
    public void ClockRunsWhileOnlyTheOpponentPlacesShips()
    {
        // The setting must be changed before the battle is prepared, because the client has to
        // know it when the placing of ships begins.
        Player.Instance.ChangeSetting(ESettingType.Embattle, "0");
        using var opponent = PrepareArenaBattle();
        // The remaining time must lie between 1 and 29. A clock that stands still at 0, or at 30
        // or more, never meets this, and the wait fails.
        lobby.WaitUntil(static () => BattleTimeManager.Instance.GetPrepareRemainTimeInt() is > 0 and < 30);
    }

    /// <summary>Calls back players who wait for an opponent in another window.</summary>
    [Fact]
    public void ArenaBattleIsHeardIfItBeginsWhileTheWindowIsMinimised()
    {
        ((HeadlessWindow)EngineHost.Current.Window).IsMinimized = true;
        // The window is already minimised when the opponent is found. The battle must switch the
        // sound on by itself, and ending the battle must switch it off again.
        using var opponent = PrepareArenaBattle();
        Assert.True(AudioListener.HearsWhileMinimized);
        BattleLoadManager.Instance.EndBattleOnly();
        Assert.False(AudioListener.HearsWhileMinimized);
    }

    /// <summary>The server would cancel the battle only after two minutes, and both players would wait for it.</summary>
    [Fact]
    public void ArenaBattleBeginsAlthoughTheConnectionWasLostWhileLoading()
    {
        var server = lobby.Local.Game;
        using var opponent = new FakePlayer(server, 12);
        opponent.SendRequest<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch());
        OpenArenaSearch();
        // The opponent reports that they have loaded only after the match result, because there is
        // no battle to report on before it.
        opponent.Wait<S2COnlineArenaMatchResult>(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT);
        opponent.SendRequest<S2CFightResLoaded>(ProtoIdDefine.FIGHT_RES_LOADED, new C2SFightResLoaded());
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.ArenaLoading));
        // The server falls silent while the client is loading, so the client finishes without
        // getting an answer to its own report. The connection is lost right after the silence
        // ends, and the client must catch up after it has reconnected.
        server.Faults.IsSilent = true;
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.LoadComplete));
        server.Faults.IsSilent = false;
        LoseConnection();
        // The tick uses the present time, so it can't trigger the two-minute limit. The battle has
        // to begin because both players are ready.
        server.Tick(GameServer.Now);
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.OpeningEnd));
    }

    [Fact]
    public void PlayerLearnsThatTheBattleWasCancelledBecauseOfTheirConnection()
    {
        using var opponent = PrepareArenaBattle();
        LoseConnection();
        // LoseConnection returns once the server knows of the loss, and no client frame has run
        // since, so the client hasn't reconnected yet. Ticking with a time 60,000 ahead makes the
        // interruption look long without waiting for it.
        lobby.Local.Game.Tick(GameServer.Now + 60_000);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.TopPopupPanel));
        Assert.Equal("您的连接中断过久，战斗已取消。", LobbyRig.Find<TextCus>(PanelIdEnum.TopPopupPanel, "ContentText").Text);
    }

    [Fact]
    public void ArenaSearchContinuesAfterAServerRestart()
    {
        OpenArenaSearch();
        // The search button disappears while a search is running, so this wait ensures that the
        // server restarts in the middle of one.
        lobby.WaitUntil(static () => !LobbyRig.Find<ButtonCus>(PanelIdEnum.Arena, "btnSearch").Owner.Active);
        // Ending all sessions makes the server forget the players, as a restart would. The raised
        // event then makes the client notice the loss.
        lobby.Local.Game.RunUnderLock(lobby.Local.Game.Players.EndAllSessions);
        NetworkEvents.Disconnect.Raise();
        using var opponent = new FakePlayer(lobby.Local.Game, 12);
        opponent.SendRequest<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch());
        // Nothing in the test starts a second search. The new opponent can only be matched if the
        // client has resumed its search by itself.
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.ArenaLoading));
    }

    /// <summary>The server ends before it confirms that the search is cancelled.</summary>
    [Fact]
    public void CancelledArenaSearchStaysCancelledAfterAServerRestart()
    {
        OpenArenaSearch();
        lobby.WaitUntil(static () => !LobbyRig.Find<ButtonCus>(PanelIdEnum.Arena, "btnSearch").Owner.Active);
        var server = lobby.Local.Game;
        // The server still receives the cancellation but falls silent after it, so the client
        // never reads a confirmation.
        lobby.SilenceServerAfter(ProtoIdDefine.ONLINE_ARENA_CANCLE_MATCH);
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Arena, "btnStop").Click();
        // The silence proves that the cancellation has arrived. Dropping the connection earlier
        // could lose the request itself, which would be a different case.
        lobby.WaitUntil(() => server.Faults.IsSilent);
        server.DropConnections();

        // The silence ends only after the connections are dropped, so a late confirmation can't
        // get through and hide the problem.
        server.Faults.IsSilent = false;
        lobby.ClearServerSessions();
        // Half a second gives the client time to start the search again by mistake, which would
        // hide btnSearch.
        lobby.Run(0.5f);
        Assert.True(LobbyRig.Find<ButtonCus>(PanelIdEnum.Arena, "btnSearch").Owner.Active);
    }

    [Fact]
    public void ArenaBattleResumesAfterANewLogin()
    {
        using var opponent = PrepareArenaBattle();
        // The fight starts when both sides are ready: the opponent by this message, the player by
        // PreparedEnd.
        opponent.Send(ProtoIdDefine.FIGHT_READY, new C2SFightReady());
        ProcessorManager.Instance.PreparedEnd();
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        // The condition describes where the player must be after the new login: back in the
        // running fight with no loading screen over it.
        lobby.LogInAgain(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting)
            && !UIManagerBase.Instance.IsOpenLoading());
    }

    /// <summary>Accepting it during a battle would load a map over the battle.</summary>
    [Fact]
    public void InvitationIsShownAfterTheBattle()
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 2)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        // Single holds because this test has no opponent. The lock is needed because the server
        // works on its players too.
        lobby.Local.Game.RunUnderLock(() => lobby.Local.Game.Players.All.Single().Push(
            ProtoIdDefine.TEAM_PUSH_INVITE,
            new S2CTeamInvitePush { teamType = TeamType.DUNGEON, teamParams = { "13001" }, name = "Vega" }));
        // Two seconds are enough for the invitation to appear if it weren't held back. Without
        // this time, the check below would pass before the message is even handled.
        lobby.Run(2);
        Assert.False(LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        ProcessorManager.Instance.C2SFightOver();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnLeave").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
    }

    /// <summary>The battle continues after the reconnect, unless the player had paused it.</summary>
    [Fact]
    public void BattleIsPausedWhileDisconnected()
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10002, 2)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        ProcessorManager.Instance.PreparedEnd();
        // The fight's clock must already be running, otherwise the pause after the disconnect
        // couldn't be told from a fight that hasn't begun.
        lobby.WaitUntil(static () => BattleTimeManager.Instance.GetFightingCumulativeTime() > 0.5f);
        lobby.Local.Game.DropConnections();
        // Time has to stop first and then run again. Checking only the second would pass at once,
        // before the loss is noticed.
        lobby.WaitUntil(BattleTimeManager.Instance.IsStopTime);
        lobby.WaitUntil(static () => !BattleTimeManager.Instance.IsStopTime());
        Assert.True(NetworkManager.Instance.IsConnectSuccess());

        // A time scale of 0 is the player's own pause.
        BattleTimeManager.Instance.SetTimeScale(0f);
        lobby.Local.Game.DropConnections();
        // The clock already stands still here, so it can't show when the connection is lost and
        // restored. The connection itself is watched instead, and one more second would reveal a
        // battle that continues by mistake.
        lobby.WaitUntil(static () => !NetworkManager.Instance.IsConnectSuccess());
        lobby.WaitUntil(NetworkManager.Instance.IsConnectSuccess);
        lobby.Run(1);
        Assert.True(BattleTimeManager.Instance.IsStopTime());
    }

    /// <summary>
    /// A restarted server doesn't know the battle, so the player can only return to the login. The scripts must not start
    /// requests that nobody answers.
    /// </summary>
    [Fact]
    public void ServerRestartDuringABattleEndsTheSession()
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10002, 2)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        lobby.Local.Game.RunUnderLock(lobby.Local.Game.Players.EndAllSessions);
        NetworkEvents.Disconnect.Raise();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.TopPopupPanel));
        // The popup must be the only thing the player faces. A request still waiting for its reply
        // would never get one from a server that has forgotten the session.
        Assert.False(NetworkManager.Instance.IsWaitingNetMsg());
    }

    /// <summary>After a duel, one player may close the game with the server while the other still reads the result.</summary>
    [Fact]
    public void ResultStaysOpenAfterAServerRestart()
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 2)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        // The victory is reported directly instead of being fought, which brings the result at
        // once.
        NetworkManager.Instance.SendMessage(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        Assert.True(BattleTimeManager.Instance.IsStopTime()); // otherwise shots are heard behind the result
        lobby.ClearServerSessions();
        // The result must still be visible after the sessions are gone, and its button must still
        // lead to the map.
        Assert.True(LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtExp").Owner.ActiveInHierarchy);
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnBack").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map) && !UIManagerBase.Instance.IsOpenLoading());
    }

    /// <summary>The first victory in the last mission brings a film on the star map, which then leads to the Reprisal.</summary>
    [Fact]
    public void CampaignEndsWithAFilmThatPlaysOnce()
    {
        const int LastMission = 10009;
        // The first mission is marked with state 1 and the last one is added, then the changed
        // list is pushed so that client and server agree. This happens under the lock because the
        // server owns the list.
        lobby.Local.Game.RunUnderLock(() =>
        {
            var player = lobby.Local.Game.Players.All.Single();
            var missions = player.GetData<S2CGalaxyUpdateMissions>();
            missions.missionInfo[0].state = 1;
            missions.missionInfo.Add(new() { missionId = LastMission });
            player.Push(ProtoIdDefine.GALAXY_UPDATE_MISSIONS, missions);
        });
        // The push is handled in a later frame, so the script's own model is asked again until it
        // knows the mission. The answer is wrapped in a table because the test reads it as a field
        // of a global.
        lobby.WaitUntil(static () =>
        {
            LobbyRig.Run($"Last = {{ isOpen = require('Model/Missions').find({LastMission}) ~= nil }}");
            return LobbyRig.Global("Last").Get<bool>("isOpen");
        });
        Win();
        lobby.WaitUntil(static () => UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel));
        Assert.True(LobbyRig.IsShown(PanelIdEnum.Map));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.VideoPanel, "ButtonClose").Click();
        lobby.WaitUntil(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel));

        // The second victory in the same mission must bring no film. One second is allowed for it
        // to appear before the check.
        Win();
        lobby.Run(1f);
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Map, "btnNext").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.ReprisalMap));

        // Starts the last mission, reports a victory and goes back to the star map, so it can be
        // called again from where it ends.
        void Win()
        {
            LobbyRig.Run($"require('Module/Battle/Sortie').fight({LastMission}, 2)");
            lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
            NetworkManager.Instance.SendMessage(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
            LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnBack").Click();
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map) && !UIManagerBase.Instance.IsOpenLoading());
        }
    }

    /// <summary>
    /// Counts objects, tweens and event listeners after everything has settled. Closed panels are destroyed only after a minute.
    /// </summary>
    private (int Objects, int Tweens, int Listeners) Count()
    {
        // The 65 steps of one second outlast the minute after which closed panels are destroyed.
        // Short steps allow a pause for the heartbeat in between, which a single long run
        // wouldn't.
        for (var second = 0; second < 65; second++)
        {
            lobby.Run(1);
            lobby.WaitUntil(static () => HeartBeatManager.Instance.HeartbeatTimeOut < 0); // otherwise the heartbeat times out
        }

        var transforms = new List<Transform>();
        SceneObject.FindComponents(transforms);
        // Tuples compare by value, so a difference in any one of the three numbers fails the test.
        return (transforms.Count, Tweens.Count, EventManager.Instance.ListenerCount);
    }

    /// <summary>After missions the star map opens the suggested panel, after other battles the client does.</summary>
    [Theory]
    [InlineData(1000, PanelIdEnum.Dock)]
    [InlineData(0, PanelIdEnum.DungeonList)]
    public void DefeatInAnEventLeadsToThePanelThatHelps(int money, PanelIdEnum expectedPanel)
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10016, 2, nil, 1)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Battle, "BtnBegin").Click();
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        lobby.Run(1f);
        // The scripts are made to believe that the player has something to use and owns the given
        // money. With 1000 the same button leads to the dock, with 0 to the list of dungeons. The
        // doubled braces insert the C# value, single ones belong to Lua.
        LobbyRig.Run($$"""
            require("Module/Battle/Uses").any = true
            require("Model/Wallet").amount = function() return {{money}} end
            """);
        // The fight is lost by setting the structure of every own ship to 0. ToList makes a copy
        // first, so the loss of a ship can't change the list while it is being walked through.
        SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)!.ToList()
            .ForEach(static ship => ship.SetCurHp(SPHpTypeEnum.StructureHp, 0, isForce: true));
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnDock").Click();
        lobby.WaitUntil(() => LobbyRig.IsShown(expectedPanel) && !UIManagerBase.Instance.IsOpenLoading());
    }

    /// <summary>After the victory, the best ship is the one that reached the goal, not the one with the most damage.</summary>
    [Fact]
    public void LostMissionStartsAgainWithoutTheStarMap()
    {
        const int Blockade = 10006;
        LobbyRig.Run($$"""
            require("Model/Missions").find = function(id) return { missionId = id, state = 0, view = 0 } end
            require("Module/Battle/Sortie").fight({{Blockade}}, 2)
            """);
        BeginFight();
        OwnShips.ForEach(static ship => ship.SetCurHp(SPHpTypeEnum.StructureHp, 0, isForce: true));
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        // Each battle has its own room id, so a different one later proves that a new battle has
        // been entered and not the lost one kept.
        var lostRoomId = BattleRDataManager.Instance.GetS2CFightEnter()!.roomId;
        var buttonRect = UiRect.Of(LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnBack"));
        // The finger goes down where the button will be as soon as the panel is shown, and is
        // lifted a second later. This click must not count.
        lobby.Touch(buttonRect.ToScreen(buttonRect.Rect.Center, UIManagerBase.Instance.UICamera));
        lobby.Run(1f);
        lobby.LiftFinger(); // a click of the fight, which the panel has interrupted
        // Returns the button's place on the screen once it can be pressed, so the next touch is a
        // deliberate one.
        var buttonPosition = lobby.WaitForButton(PanelIdEnum.Settlement, "btnBack");
        lobby.PressKey(Key.Escape); // must not start the next battle
        Assert.True(LobbyRig.IsShown(PanelIdEnum.Settlement));
        lobby.Touch(buttonPosition);
        lobby.LiftFinger();
        lobby.WaitUntil(() => BattleRDataManager.Instance.GetS2CFightEnter() is { } fight && fight.roomId != lostRoomId);
        Assert.False(LobbyRig.IsShown(PanelIdEnum.Map));
        BeginFight();

        // The ship enters the marked circle, then flies through the gate before the result is shown.
        var (arrivingShip, mark) = (OwnShips[^1], SceneObject.Find("TargetPlace_Pre")!.Transform);
        // The position is a value, so it stays available for the check after the battle has ended.
        var gate = mark.Position;
        // Puts the ship 1 unit inside the circle's edge. With a scale of 20, the radius is 10 and
        // the ship starts 9 units from the centre.
        arrivingShip.Position = gate - new Vector3((mark.LocalScale.X / 2f) - 1f, 0f, 0f);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        // The height is ignored. A distance of at most 1 from the centre shows that the ship flew
        // on after it had entered at the edge.
        Assert.Equal(0f, Vector3.Distance(arrivingShip.Position with { Y = 0f }, gate), 1f);
        Assert.Equal("无一损失", LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtPoints").Text);
        // Looks through the slots Ship1 to Ship6 and keeps those whose "Best" mark is visible.
        var bestShips = Enumerable.Range(1, 6).Where(static index =>
            LobbyRig.Find<Transform>(PanelIdEnum.Settlement, $"Ship{index}").FindRecursive("Best")!.Owner.ActiveInHierarchy);
        // Slots count from 1 and the arriving ship is the last in the list, so with 3 ships only
        // Ship3 may be marked.
        Assert.Equal([OwnShips.Count], bestShips);

        // If the server refuses the battle, the player returns to the star map.
        LobbyRig.Run("""
            require("Model/Missions").challenge = function() return { level = 1 } end
            require("Module/Battle/Sortie").level = 1
            require("Module/Battle/Sortie").fightAgain()
            """);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        Assert.False(BattleManager.Instance.IsInit || BattleManager.Instance.IsEnterBattle);
    }

    /// <summary>
    /// Builds a new list on each access, so callers may change the ships while they iterate. It
    /// needs a loaded battle, and the tests rely on the order for the first and the last ship.
    /// </summary>
    private static List<Spaceship> OwnShips => [.. SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)!];

    /// <summary>
    /// Expects that a sortie has just been started. It returns one second into the fight, so that
    /// the ships are already in action when the caller goes on.
    /// </summary>
    private void BeginFight()
    {
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Battle, "BtnBegin").Click();
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        lobby.Run(1f);
    }

    /// <summary>
    /// Plays one whole battle from the sortie to the dock. It ends outside the battle with nothing
    /// loading, so it can be called several times in a row.
    /// </summary>
    private void RunFight()
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 2)");
        BeginFight();
        Assert.True(BattleLoadManager.Instance.IsEnterBattle());

        // If the server couldn't save the result, the client reports it again.
        var errorReply = new S2CResult { cmd = ProtoIdDefine.FIGHT_OVER, message = "" };
        // Nothing else in this method ends the fight. The pushed failure names FIGHT_OVER, the
        // client answers by sending its result, and the settlement panel follows.
        lobby.Local.Game.RunUnderLock(() => lobby.Local.Game.Players.All.Single().Push(ProtoIdDefine.COMMON_RESULT, errorReply));
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnLeave").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Dock) && !UIManagerBase.Instance.IsOpenLoading());
        Assert.False(BattleManager.Instance.IsInit || BattleManager.Instance.IsEnterBattle);
    }

    /// <summary>Loads an arena battle, in which both players can then place their ships.</summary>
    private FakePlayer PrepareArenaBattle()
    {
        // The caller owns the returned opponent and must dispose them, which also makes them leave
        // the battle.
        var opponent = new FakePlayer(lobby.Local.Game, 12);
        opponent.SendRequest<S2COnlineArenaMatch>(ProtoIdDefine.ONLINE_ARENA_MATCH, new C2SOnlineArenaMatch());
        OpenArenaSearch();
        // The messages below concern the battle, so they must wait until the match has created it.
        opponent.Wait<S2COnlineArenaMatchResult>(ProtoIdDefine.ONLINE_ARENA_MATCH_RESULT);
        opponent.Send(ProtoIdDefine.FIGHT_RES_LOADED, new C2SFightResLoaded());
        opponent.Send(ProtoIdDefine.FIGHT_PREPARED, new C2SFightPrepared());
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        return opponent;
    }

    private void AssertOpponentSeesPlacedShip(FakePlayer opponent)
    {
        var ship = OwnShips[0];
        // Selecting the ship brings up its BtnMove, which is what the finger must grab.
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        lobby.WaitUntil(static () => !UIManagerBase.Instance.IsOpenLoading());
        lobby.Run(0.5f);
        // The position on the screen depends on the camera, so it is computed only after the
        // loading screen is gone and half a second has passed.
        var touchPosition = BattleTouchRig.ToScreen(ship.Position);

        // Touches are blocked until the server's last reply.
        lobby.WaitUntil(() => Fingers.GetUiHits(touchPosition).FirstOrDefault()?.Name == "BtnMove");
        // Drags in 11 steps from the button's place to 50 pixels away, with offsets 0, 5, 10 and
        // so on. A single jump wouldn't be the movement of a finger.
        for (var i = 0; i <= 10; i++)
        {
            lobby.Touch(touchPosition - new Vector2(0, i * 5));
        }

        lobby.LiftFinger();
        // Lifting the finger ends the placing. The opponent must then receive exactly one ship,
        // with the position and direction that the client shows, apart from rounding.
        var placedShip = opponent.Wait<S2CFightEmbattle>(ProtoIdDefine.FIGHT_EMBATTLE).ship.Single();
        Assert.Equal(ship.EntityId, placedShip.entityId);
        Assert.Equal(0f, Vector3.Distance(ship.Position, PositionHelper.ToVector3(placedShip.pos)), 0.1f);
        Assert.Equal(0f, Vector3.Distance(ship.Forward, PositionHelper.ToVector3(placedShip.dir)), 0.1f);
    }

    /// <summary>Returns when the server has noticed it. The client reconnects in the next frames.</summary>
    private void LoseConnection()
    {
        using var disconnected = new ManualResetEventSlim();
        // The handler is added before the event is raised, otherwise the server could notice the
        // loss first and the wait would never end.
        lobby.Local.Game.Left += _ => disconnected.Set();
        NetworkEvents.Disconnect.Raise();
        disconnected.Wait();
    }

    /// <summary>
    /// The argument makes the panel begin searching at once, so callers wait for a match without
    /// clicking btnSearch.
    /// </summary>
    private static void OpenArenaSearch() => UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Arena, [true]);
}
