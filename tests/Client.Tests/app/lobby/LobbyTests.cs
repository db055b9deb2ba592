using System.Globalization;
using System.Numerics;
using FleetClient.Tests.Boot;
using FleetClient.Tests.Server;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Lobby;

/// <summary>The content's own lobby scripts with the local server.</summary>
public sealed class LobbyTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>Script errors and missing widgets are logged as errors, which fail the test.</summary>
    [Fact]
    public void EveryScriptPanelOpensAndCloses()
    {
        foreach (var panelId in LobbyRig.ScriptPanelIds.ToList())
        {
            UIManagerCS.Instance.Open(panelId, isAsync: false);
            lobby.WaitUntil(() => LobbyRig.IsShown(panelId));
            UIManagerCS.Instance.Close(panelId);
            lobby.WaitUntil(() => UIManagerBase.Instance.GetPanelCtrl(panelId) is not { IsActve: true });
        }
    }

    /// <summary>These panels open and close by themselves, when the player may be pressing a button.</summary>
    [Theory]
    [InlineData(PanelIdEnum.WeakGuide)]
    [InlineData(PanelIdEnum.PlotEffect)]
    public void FadeOfHintsAndFilmBarsDoesNotInterruptAPress(PanelIdEnum panel)
    {
        var position = lobby.WaitForButton(PanelIdEnum.Home, "btnTasks");
        UIManagerCS.Instance.Open(panel, isAsync: false);
        lobby.Touch(position);
        lobby.LiftFinger();
        lobby.WaitUntil(static () => LobbyRig.IsShown(302));
    }

    /// <summary>The client saves the progress of the tutorial by itself, often in the middle of a fight.</summary>
    [Fact]
    public void SavingALessonDoesNotInterruptAPress()
    {
        var position = lobby.WaitForButton(PanelIdEnum.Home, "btnTasks");
        lobby.Local.Game.Faults.IsSilent = true;
        LobbyRig.Run("require('Core/Net').send('C2SNoviceGuideRecord', { step = 1 })");
        lobby.Touch(position);
        lobby.LiftFinger();
        lobby.WaitUntil(static () => LobbyRig.IsShown(302));
    }

    /// <summary>An invitation appears while the player clicks elsewhere. A click beside it refuses it.</summary>
    [Fact]
    public void ClicksMadeAsADialogOpensDoNotCloseIt()
    {
        LobbyRig.Run("require('Core/Panels').open(PanelIdEnum.BoxMsg, { asks = true, isSudden = true, text = '' })");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        var dialog = UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.BoxMsg)!;
        dialog.MaskClickCallback();
        LobbyRig.Find<ButtonCus>(PanelIdEnum.BoxMsg, "btnClose").Click();
        lobby.Run(0.5f);
        Assert.True(LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        dialog.MaskClickCallback();
        lobby.WaitUntil(static () => !LobbyRig.IsShown(PanelIdEnum.BoxMsg));
    }

    /// <summary>The dock leads back to the mission from which it was opened.</summary>
    [Fact]
    public void EscapeClosesTheFrontmostWindowAndThenLeavesTheScreen()
    {
        const PanelIdEnum captains = (PanelIdEnum)303;
        Press(PanelIdEnum.Home, "btnFight");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        Press(PanelIdEnum.MapStarInfo, "btnDock");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Dock) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
        Press(PanelIdEnum.Dock, "btnCaptain");
        PressEscape(captains, "btnClose");
        lobby.WaitUntil(static () => !LobbyRig.IsShown(captains));
        Assert.True(LobbyRig.IsShown(PanelIdEnum.Dock));

        PressEscape(PanelIdEnum.Dock, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        PressEscape(PanelIdEnum.MapStarInfo, "btnClose");
        lobby.WaitUntil(static () => !LobbyRig.IsShown(PanelIdEnum.MapStarInfo) && LobbyRig.IsShown(PanelIdEnum.Map));
        PressEscape(PanelIdEnum.Map, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Home));

        Press(PanelIdEnum.Home, "btnSettings");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Setting));
        Press(PanelIdEnum.Setting, "BtnQuit");
        PressEscape(PanelIdEnum.TopPopupPanel, "BtnCancle");
        lobby.WaitUntil(static () => !LobbyRig.IsShown(PanelIdEnum.TopPopupPanel));
        Assert.True(LobbyRig.IsShown(PanelIdEnum.Setting));

        void PressEscape(PanelIdEnum panel, string expectedButton)
        {
            lobby.WaitUntil(() => LobbyRig.IsShown(panel));
            lobby.WaitForButton(panel, expectedButton);
            lobby.PressKey(Key.Escape);
        }
    }

    [Fact]
    public void HomeShowsThePlayersOwnFleetAndMoney()
    {
        lobby.WaitUntil(static () => SceneObject.Find("Scene/Fleet/Place3")?.Transform.ChildCount == 1);
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == "600");
        Assert.Equal(0, SceneObject.Find("Scene/Fleet/Place4")!.Transform.ChildCount);
        Assert.Equal("启航", LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtMission").Text);
    }

    /// <summary>Scenes contain all details; those too expensive for the quality level are removed after loading.</summary>
    [Fact]
    public void LowQualitySimplifiesScenesAndDisablesBloom()
    {
        Player.Instance.QualityLevel = EQualityLevel.Low;
        UIManagerCS.Instance.Open(PanelIdEnum.Dock, isAsync: false);
        lobby.WaitUntil(static () => IsPrepared() && SceneObject.Find("Scene/Fleet") is null);
        UIManagerCS.Instance.Open(PanelIdEnum.Home, isAsync: false);
        lobby.WaitUntil(static () => IsPrepared() && SceneObject.Find("Scene/Fleet") is not null);
        Assert.Null(SceneObject.Find("Scene/Traffic"));

        foreach (var mapPanel in (PanelIdEnum[])[PanelIdEnum.LegionEntraceMain, PanelIdEnum.ReprisalMap])
        {
            UIManagerCS.Instance.Open(mapPanel, isAsync: false);
            lobby.WaitUntil(static () => IsPrepared() && SceneObject.Find("BattleCamera") is not null);
            Assert.False(SceneObject.Find("BattleCamera")!.GetComponent<PostProcessing>()!.Enabled, $"{mapPanel}");
            UIManagerCS.Instance.Open(PanelIdEnum.Home, isAsync: false);
            lobby.WaitUntil(static () => IsPrepared() && SceneObject.Find("BattleCamera") is null);
        }

        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 1)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        Assert.False(SceneObject.Find("BattleCamera")!.GetComponent<PostProcessing>()!.Enabled);
        BattleLoadManager.Instance.EndBattleOnly();

        static bool IsPrepared() => CSharpCallLuaPort.Instance.IsCurScenePrepaired();
    }

    [Fact]
    public void MailRewardIsClaimedAfterReconnect()
    {
        lobby.Local.Game.DropConnections();
        LobbyRig.Run("local mails = require('Model/Mails') mails.take(mails.find(1))");
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == "1000");
    }

    /// <summary>The server ends after saving a purchase, before its reply. Then the player opens a panel.</summary>
    [Fact]
    public void RestartedServerSendsWhatTheClientHasMissed()
    {
        var server = lobby.Local.Game;
        server.FrameObserved += frame =>
            server.Faults.IsSilent |= frame is { IsFromClient: true, ProtoId: ProtoIdDefine.PAY_SUBMIT_ORDER };
        LobbyRig.Run("require('Core/Net').send('C2SPaySubmitOrder', { goodsId = 1 })");
        lobby.WaitUntil(() => server.Faults.IsSilent);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Arena, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Arena));

        server.Faults.IsSilent = false;
        lobby.ClearServerSessions();
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == "2100");
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Arena, "txtRank").Text != "");
    }

    [Fact]
    public void ScriptsReceiveTheVerificationResult()
    {
        LobbyRig.Run("""
            Heard = {}
            require('Core/Events').listen(EventIdDefine.S2CAntiAddictionCheck, function(isVerified) Heard.answer = isVerified end)
            AntiAddictionManager2.Instance:C2SAntiAddictionCheck(0)
            """);
        lobby.WaitUntil(static () => LobbyRig.Global("Heard").Get<bool?>("answer") is not null);
    }

    [Fact]
    public void LogoutReleasesShipsAndPicturesOfTheLobby()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Dock, isAsync: false);
        lobby.WaitUntil(static () => SceneObject.Find("Scene/Stand/Ship") is { Transform.ChildCount: > 0 });
        UIManagerCS.Instance.Open(PanelIdEnum.Home, isAsync: false);
        lobby.WaitUntil(static () => SceneObject.Find("Scene/Fleet/Place1") is { Transform.ChildCount: > 0 });
        Assert.Contains(GetUsedAssetPaths(), static path => path.Contains("/Home/"));
        UIManagerCS.Instance.Open(PanelIdEnum.LegionEntranceGVGMain, isAsync: false);
        lobby.WaitUntil(static () => GetUsedAssetPaths().Any(static path => path.Contains("LegionLogo")));
        BackToLogin.EndSession(isLogout: false);
        lobby.WaitUntil(static () => !StartRig.IsInGame);
        lobby.WaitUntil(static () => StartRig.IsInGame);
        Assert.DoesNotContain(GetUsedAssetPaths(), static path => path.Contains("/Home/") || path.EndsWith(".png"));

        static IEnumerable<string> GetUsedAssetPaths() =>
            vorpack.Asset.Cache.Values.Where(static asset => asset.referenceCount > 0).Select(static asset => asset.pathOrURL);
    }

    [Fact]
    public void MissionStartsItsBattleAndReturnsToTheMap()
    {
        LobbyRig.Run("""
            Battles = { loaded = 0, left = 0 }
            BattleLoadManager = { Instance = {
              LoadBattle = function(_, room) Battles.loaded = room end,
              EndBattle = function(_, panel) Battles.left = panel end,
              IsEnterBattle = function() return false end,
              IsLoadingScreenTimed = function() return false end, GetFightType = function() return 2 end,
            } }
            Told = { count = 0 }
            LuaCallFunc = setmetatable(
              { ShowTips = function() Told.count = Told.count + 1 end }, { __index = LuaCallFunc })
            """);
        LobbyRig.Run("local f = require('Model/Fleets') f.arrange(f.all[2], { f.ships(f.all[1])[2] }) f.use(f.all[2])");
        Press(PanelIdEnum.Home, "btnFight");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        Press(PanelIdEnum.MapStarInfo, "btnFight");
        lobby.WaitUntil(static () => LobbyRig.Global("Battles").Get<long>("loaded") != 0);

        Assert.Equal(2, BattleRDataManager.Instance.GetS2CFightEnter()!.ship[0].uid); // ship of the active fleet

        // The client requests the battle scene in this way, and then waits until it is loaded.
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Battle, ["Assets/Res/Scene/Dock_001_Sce.scene"]);
        Assert.Equal("Dock_001_Sce", GameSceneManager.Instance.GetCurrSceneName());
        Assert.Equal((int)PanelIdEnum.Battle, CSharpCallLuaPort.Instance.GetCurrSceneId());
        lobby.WaitUntil(CSharpCallLuaPort.Instance.IsLoadFinish);
        lobby.WaitUntil(CSharpCallLuaPort.Instance.IsCurScenePrepaired);
        Assert.False(SceneCameraManager.Instance.m_camera!.IsActiveAndEnabled);

        var messageCount = LobbyRig.Global("Told").Get<long>("count");
        LobbyRig.Run("require('Core/Net').send('C2SFightOver', { winner = 1, useTime = 95 })");
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtAlloy").Text == "700");
        Assert.Equal(messageCount, LobbyRig.Global("Told").Get<long>("count")); // the task message waits
        Press(PanelIdEnum.Settlement, "btnBack");
        Assert.Equal(-1, LobbyRig.Global("Battles").Get<long>("left"));
        UIManagerCS.Instance.Open(PanelIdEnum.Map, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
        Assert.True(SceneCameraManager.Instance.m_camera.IsActiveAndEnabled);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        Assert.Equal("不速之客", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtName").Text);
        Assert.InRange(LobbyRig.Global("Told").Get<long>("count"), messageCount + 1, long.MaxValue);
    }

    [Fact]
    public void MissionPanelKeepsStrongerEnemiesUntilTheyAreBeaten()
    {
        LobbyRig.Run("""
            BattleLoadManager = { Instance = { LoadBattle = function() end, IsEnterBattle = function() return true end } }
            """);
        OpenMission(beatenLevel: 0);
        Assert.DoesNotContain("级", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtEnemyTitle").Text);
        Press(PanelIdEnum.MapStarInfo, "btnStronger");
        Press(PanelIdEnum.MapStarInfo, "btnFight");
        lobby.WaitUntil(static () => BattleRDataManager.Instance.GetS2CFightEnter()?.eventLevel == 13);

        OpenMission(beatenLevel: 0);
        Assert.EndsWith(" 9 级", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtEnemyTitle").Text);
        Assert.True(LobbyRig.Find<ButtonCus>(PanelIdEnum.MapStarInfo, "btnFight").IsInteractable);
        OpenMission(beatenLevel: 13);
        Assert.EndsWith("11 级", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtEnemyTitle").Text);
        Assert.False(LobbyRig.Find<ButtonCus>(PanelIdEnum.MapStarInfo, "btnFight").IsInteractable); // needs a higher level

        void OpenMission(int beatenLevel)
        {
            UIManagerCS.Instance.Close(PanelIdEnum.MapStarInfo);
            lobby.Local.Game.RunUnderLock(() =>
            {
                var player = lobby.Local.Game.Players.All.Single();
                var missions = player.GetData<S2CGalaxyUpdateMissions>();
                (missions.missionInfo[0].state, missions.missionInfo[0].view) = (1, beatenLevel);
                player.GetData<RoleInfo>().level = 8;
                player.Push(ProtoIdDefine.ROLE_UPDATE, new S2CRoleUpdate { level = 8 });
                player.Push(ProtoIdDefine.GALAXY_UPDATE_MISSIONS, missions);
            });
            lobby.WaitUntil(() =>
            {
                LobbyRig.Run("local won = require('Model/Missions').find(10001) Won = { state = won.state, view = won.view }");
                return LobbyRig.Global("Won").Get<long>("state") == 1 && LobbyRig.Global("Won").Get<long>("view") == beatenLevel;
            });
            LobbyRig.Run("require('Core/Panels').open(PanelIdEnum.MapStarInfo, 10001)");
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        }
    }

    /// <summary>
    /// Reachable bosses come first, then the outermost galaxy, so that players aren't sent back. In the last case the player has
    /// helped a friend further out, but can't enter that galaxy alone. "+" marks cleared galaxies.
    /// </summary>
    [Theory]
    [InlineData("14002 14003", 14002)]
    [InlineData("14003 14004", 14004)]
    [InlineData("14003 14004+ 14102 14103 14105", 14105)]
    [InlineData("14102 14105+ 14201 14202", 14201)]
    [InlineData("14002 14101+ 14103 14105", 14002)]
    public void ReprisalSuggestsTheNextBoss(string reachedGalaxies, long expectedGalaxy)
    {
        LobbyRig.Run($$"""
            local campaign = require('Model/Campaign')
            campaign.nodes = { [14001] = { id = 14001, pass = true } }
            for id, mark in ('{{reachedGalaxies}}'):gmatch('(%d+)(%+?)') do
              campaign.nodes[tonumber(id)] = { id = tonumber(id), pass = mark == '+' }
            end
            Goal = { id = campaign.next() }
            """);
        Assert.Equal(expectedGalaxy, LobbyRig.Global("Goal").Get<long>("id"));
    }

    /// <summary>The galaxies of the Reprisal can be won only once.</summary>
    [Fact]
    public void StarMapSuggestsStrongerEnemiesAfterTheReprisal()
    {
        LobbyRig.Run("""
            local Missions, Campaign = require("Model/Missions"), require("Model/Campaign")
            Missions.next = function() end
            Missions.nextChallenge = function() return Missions.all()[1] end
            Campaign.count = function() return WonGalaxies or 1, 2 end
            """);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map));
        var (button, title) = (Find<ButtonCus>("btnNext"), Find<TextCus>("txtNext"));
        Assert.Equal((Find<ButtonCus>("btnReprisal").Caption, false), (button.Caption, title.Owner.Active));

        LobbyRig.Run("WonGalaxies = 2 require('Core/Events').raise('campaign')");
        Assert.Equal(("启航", "再次出战", true), (button.Caption, title.Text, title.Owner.Active));

        static T Find<T>(string name) where T : class => LobbyRig.Find<T>(PanelIdEnum.Map, name);
    }

    /// <summary>A player who was invited to a friend's galaxy may not be able to reach it with his own ship.</summary>
    [Fact]
    public void ReprisalMapLeadsBackIntoFriendsGalaxy()
    {
        LobbyRig.Run("""
            local expedition = require('Model/Expedition')
            expedition.run = { dungeonDefineId = 13122 }
            Way = { isTaken = false }
            expedition.enter = function() Way.isTaken = true end
            """);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.ReprisalMap, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.ReprisalMap));
        Press(PanelIdEnum.ReprisalMap, "btnNext");
        Assert.True(LobbyRig.Global("Way").Get<bool>("isTaken"));
    }

    /// <summary>The map of the Reprisal stays visible until the next place has loaded.</summary>
    [Fact]
    public void ShipThatArrivesWhileThePlayerLeavesDoesNotOpenItsGalaxy()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.ReprisalMap, []);
        lobby.WaitUntil(static () => ReprisalBigMapManager.Instance.IsInit
            && ReprisalBigMapDataMgr.Instance.GetReprisalNodeInfoById(14001) is not null);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        ReprisalBigMapManager.Instance.MapMoveAgent!.MoveShipToGalaxy(14001);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map));
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.ReprisalEntrance));
    }

    /// <summary>After the first answer, a second question could only fail or tell the friend something wrong.</summary>
    [Fact]
    public void RepeatedInvitationIsAskedOnce()
    {
        var invitationCount = 0;
        NetworkManager.Instance.Listen<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE, OnInvitation);
        using var friend = new FakePlayer(lobby.Local.Game, 12);
        friend.SendRequest<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = ["13001"] });
        Invite();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        Press(PanelIdEnum.BoxMsg, "btnNo"); // too early to be meant
        Invite();
        lobby.WaitUntil(() => invitationCount == 2);

        // Another member of the team invites the player as well.
        using var teammate = new FakePlayer(lobby.Local.Game, 13);
        friend.SendRequest<S2CInviteToTeam>(ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = 13 });
        var teamInvite = teammate.Wait<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE);
        teammate.SendRequest<S2CAcceptTeam>(
            ProtoIdDefine.TEAM_ACCEPT, new C2SAcceptTeam { teamId = teamInvite.teamId, inviter = teamInvite.inviter });
        Invite(teammate);
        lobby.WaitUntil(() => invitationCount == 3);

        // The friend has left that team.
        friend.SendRequest<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = ["13002"] });
        Invite();
        lobby.WaitUntil(() => invitationCount == 4);
        lobby.Run(1f);
        Assert.Contains("冰原", LobbyRig.Find<TextCus>(PanelIdEnum.BoxMsg, "txtAsk").Text);
        Press(PanelIdEnum.BoxMsg, "btnNo");
        lobby.Run(1f);
        Assert.False(LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        friend.Wait<S2CTeamRejectPush>(ProtoIdDefine.TEAM_REJECT_INVITE_PUSH);
        NetworkManager.Instance.Listen<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE, OnInvitation, isAdd: false);

        void OnInvitation(S2CTeamInvitePush invitation) => invitationCount++;

        void Invite(FakePlayer? inviter = null) => (inviter ?? friend).SendRequest<S2CInviteToTeam>(
            ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = CSharpCallLuaPort.Instance.GetRoleId() });
    }

    /// <summary>The question stays open when the search in the arena finds an opponent.</summary>
    [Fact]
    public void InvitationAcceptedInBattleLeadsToTheMapAfterwards()
    {
        using var friend = new FakePlayer(lobby.Local.Game, 12);
        friend.SendRequest<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = ["13001"] });
        friend.Send(ProtoIdDefine.TEAM_BEGIN_MATCH, new C2STeamBeginMatch());
        friend.SendRequest<S2CInviteToTeam>(
            ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = CSharpCallLuaPort.Instance.GetRoleId() });
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10010, 4)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        Press(PanelIdEnum.BoxMsg, "btnYes");
        lobby.Run(3f);
        Assert.Equal((int)PanelIdEnum.Battle, CSharpCallLuaPort.Instance.GetCurrSceneId());

        BattleLoadManager.Instance.EndBattle(-1);
        lobby.WaitUntil(static () => DungeonManager.Instance.IsInit);
    }

    /// <summary>The result stays open as well, and one of its buttons leads to the dock.</summary>
    [Fact]
    public void ResultClosedInBattleLeadsToTheDockAfterwards()
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        LobbyRig.Run($$"""
            require("Core/Panels").open({{(int)ResultPanel}}, {
              name = "", reason = 7, reprisalGalaxyId = 0, dungeonCoin = 0, fallen = 1,
            })
            require("Module/Battle/Sortie").fight(10010, 4)
            """);
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        Press(ResultPanel, "btnDock");
        lobby.Run(1f);
        Assert.Equal((int)PanelIdEnum.Battle, CSharpCallLuaPort.Instance.GetCurrSceneId());

        BattleLoadManager.Instance.EndBattle(-1);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Dock));
    }

    /// <summary>The arena panel covers the whole screen and would hide a battle that was started from it.</summary>
    [Theory]
    [InlineData(PanelIdEnum.Home)]
    [InlineData(PanelIdEnum.Map)]
    public void BattleClosesTheArenaPanel(PanelIdEnum panel)
    {
        UIManagerCS.Instance.OpenLua((int)panel, []);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Arena, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Arena));

        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.ArenaLoading, []);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Battle, ["Assets/Res/Scene/Dock_001_Sce.scene"]);
        lobby.WaitUntil(static () => UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.Arena) is not { IsActve: true });
        lobby.WaitUntil(CSharpCallLuaPort.Instance.IsCurScenePrepaired);
        Assert.True(LobbyRig.IsShown(PanelIdEnum.ArenaLoading));
    }

    /// <summary>After a fight, the client opens the star map behind the arena.</summary>
    [Fact]
    public void ArenaAlwaysLeadsBackToTheHomeScreen()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Arena, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Arena));
        Press(PanelIdEnum.Arena, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Home));
    }

    /// <summary>When a dungeon has closed, the map panel is opened again while it is still open.</summary>
    [Fact]
    public void ReopenedMapKeepsNoOldMarks()
    {
        Assert.Equal(CountMarks(), CountMarks());

        int CountMarks()
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
            lobby.Run(0.1f);
            return LobbyRig.Find<Transform>(PanelIdEnum.Map, "Marks").ChildCount;
        }
    }

    /// <summary>The camera moves in the map's first frames. The panel slides in, which may shift names by some units.</summary>
    [Fact]
    public void NamesOnTheStarMapNeverLeaveTheirPlanets()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        var marks = LobbyRig.Find<Transform>(PanelIdEnum.Map, "Marks");
        lobby.WaitUntil(() => marks.ChildCount > 1);
        for (var frame = 0; frame < 5; frame++)
        {
            LobbyRig.Run("""
                local Chart, Map = require "Module/Map/Chart", require "Module/Map/Map"
                Farthest = { distance = 0 }
                for id, mark in pairs(Map.marks) do
                  local name, planet = mark.rectTransform.AnchoredPosition, Map.ui.Marks:ScreenToUnits(Chart.pointOf(id))
                  Farthest.distance = math.max(Farthest.distance, math.abs(name.x - planet.x), math.abs(name.y - planet.y))
                end
                """);
            Assert.InRange(LobbyRig.Global("Farthest").Get<double>("distance"), 0.0, 20.0);
            lobby.Run(0.02f);
        }
    }

    [Fact]
    public void ReopenedMapRestoresItsDefaultText()
    {
        var defaultText = OpenMapAndGetText();
        LobbyRig.Run("""
            local expedition = require("Model/Expedition")
            expedition.run = { dungeonDefineId = expedition.all()[1].dungeonId }
            """);
        Assert.NotEqual(defaultText, OpenMapAndGetText());
        Assert.NotEqual(defaultText, OpenMapAndGetText());
        LobbyRig.Run("require('Model/Expedition').run = nil require('Core/Events').raise('expedition')");
        Assert.Equal(defaultText, GetDungeonText());

        static string GetDungeonText() =>
            LobbyRig.Find<Transform>(PanelIdEnum.Map, "btnDungeons").Find("About")!.GetComponent<TextCus>()!.Text;

        string OpenMapAndGetText()
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
            return GetDungeonText();
        }
    }

    [Fact]
    public void PanelsPlayTheirOwnMusicAlsoAfterABattle()
    {
        lobby.WaitUntil(static () => IsPlaying("Home_0001_Aud_Bgm"));
        Assert.InRange(AudioManager.Instance.GetAudioMixerGroup(AudioMixerTypeEnum.Sound)!.Decibels, -59f, -0.1f);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.WaitUntil(static () => IsPlaying("Map_0001_Aud_Bgm"));

        AudioManager.Instance.PlayAudio(10001); // like the client while it loads a battle
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Battle, ["Assets/Res/Scene/Dock_001_Sce.scene"]);
        lobby.WaitUntil(static () => IsPlaying("Battle_0001_Aud_Bgm"));
        lobby.WaitUntil(CSharpCallLuaPort.Instance.IsCurScenePrepaired);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.WaitUntil(static () => IsPlaying("Map_0001_Aud_Bgm"));

        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Activity, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Activity));
        LobbyRig.Find<Transform>(PanelIdEnum.Activity, "Reel").Owner.GetComponentInChildren<ButtonCus>()!.Click();
        lobby.WaitUntil(static () => UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel));
        Assert.False(IsPlaying("Map_0001_Aud_Bgm"));
        VideoCtrl.CloseVideo();
        lobby.WaitUntil(static () => IsPlaying("Map_0001_Aud_Bgm"));

        // Fading music is no longer looped.
        static bool IsPlaying(string music) => SceneObject.Find(nameof(AudioManager))!.GetComponentsInChildren<AudioSource>()
            .Any(source => source is { Loop: true, IsPlaying: true } && source.Clip?.Name == music);
    }

    /// <summary>Rewards often arrive together, or with the result of a battle.</summary>
    [Fact]
    public void OnlyTheMostImportantOfSeveralResultsIsHeard()
    {
        LobbyRig.Run("""
            local Sounds = require("Core/Sounds")
            for _, name in ipairs { "Reward", "Victory", "Reward", "Upgrade" } do Sounds.play(Sounds[name]) end
            """);
        lobby.WaitUntil(static () => GetPlayingSounds().Any());
        Assert.Equal(["UI_Victory_001_Aud_2DS"], GetPlayingSounds());

        static IEnumerable<string> GetPlayingSounds() =>
            SceneObject.Find(nameof(AudioManager))!.GetComponentsInChildren<AudioSource>()
            .Where(static source => source is { Loop: false, IsPlaying: true }).Select(static source => source.Clip!.Name);
    }

    [Fact]
    public void TapOutsideAPopupClosesIt()
    {
        var outsidePosition = new Vector2(12f, 300f);
        UIControlManager.Instance.GetUICtrl(PanelIdEnum.NoticePanel)!.SetParm(new[] { new ClusterNotice() });
        UIManagerCS.Instance.Open(PanelIdEnum.NoticePanel, isAsync: false);
        lobby.Run(0.7f);
        lobby.WaitUntil(() => Fingers.GetUiHits(outsidePosition).FirstOrDefault()?.Name == "MaskBlur");
        lobby.Touch(outsidePosition);
        lobby.LiftFinger();
        lobby.WaitUntil(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.NoticePanel));
    }

    /// <summary>The cached panel container was faded out when the panel closed.</summary>
    [Fact]
    public void PanelReopenedBelowTheLoadingScreenIsVisible()
    {
        OpenChat();
        UIManagerCS.Instance.Close(PanelIdEnum.MiniChat);
        lobby.WaitUntil(static () => !LobbyRig.IsShown(PanelIdEnum.MiniChat));
        UIManagerCS.Instance.Open(PanelIdEnum.Loading, isAsync: false);
        OpenChat();
        lobby.Run(0.5f);
        var panel = UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.MiniChat)!;
        Assert.Equal(1f, panel.RootTran.Owner.GetComponent<CanvasGroup>()!.Alpha);

        void OpenChat()
        {
            UIManagerCS.Instance.Open(PanelIdEnum.MiniChat, isAsync: false);
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MiniChat));
        }
    }

    /// <summary>A battle can begin while the player is writing, and the panel is only cached for a minute.</summary>
    [Fact]
    public void UnsentChatMessageIsThereWhenTheChatReopens()
    {
        const int CacheSeconds = 60;
        ReplaceChatDraft("Hello");
        UIManagerCS.Instance.Close(PanelIdEnum.MiniChat);
        lobby.Run(CacheSeconds + 1);
        Assert.Null(UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.MiniChat));
        Assert.Equal("Hello", ReplaceChatDraft("Hello again"));

        // The reply arrives when the chat is already closing.
        LobbyRig.Find<ButtonCus>(PanelIdEnum.MiniChat, "btnSend").Click();
        UIManagerCS.Instance.Close(PanelIdEnum.MiniChat);
        lobby.Run(1f);
        lobby.WaitUntil(static () => !NetworkManager.Instance.IsWaitingNetMsg());
        Assert.Equal("", ReplaceChatDraft(""));

        string ReplaceChatDraft(string text)
        {
            UIManagerCS.Instance.Open(PanelIdEnum.MiniChat, isAsync: false);
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MiniChat));
            var input = LobbyRig.Find<TextMeshInputField>(PanelIdEnum.MiniChat, "inputText");
            var previousText = input.Text;
            input.Text = text;
            return previousText;
        }
    }

    /// <summary>Markup in messages must not enlarge them, hide words or push the newest message out of view.</summary>
    [Fact]
    public void ChatScrollsToTheNewestMessageWithoutFormatting()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.MiniChat, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MiniChat));
        LobbyRig.Run("""
            function Say(count)
              local said = {}
              for i = 1, count do
                said[i] = {
                  chatType = 0, visible = true, time = 0, sender = { roleId = 7, roleName = "<i>x</i>" },
                  content = "<size=999>" .. i .. "</size>" }
              end
              require("Core/Events").raise("chats", said)
            end
            """);
        var chatView = LobbyRig.Find<ScrollRectCus>(PanelIdEnum.MiniChat, "chat");
        lobby.WaitUntil(() =>
        {
            LobbyRig.Run("Say(1)"); // works only once the server's chat history has arrived
            return chatView.Content!.Transform.ChildCount > 1;
        });
        LobbyRig.Run("Say(30)");
        lobby.Run(0.1f);
        var lastMessage = chatView.Content!.Transform.GetChild(chatView.Content.Transform.ChildCount - 1);
        Assert.Equal(0f, chatView.VerticalPosition, 0.01f);
        Assert.InRange(UiRect.Of(lastMessage).Height, 60f, 200f);
        Assert.False(lastMessage.FindRecursive("txtName")!.GetComponent<TextCus>()!.IsRich);

        // Older messages stay in place while the player reads them.
        chatView.VerticalPosition = 200f / (chatView.Content.Size.Y - chatView.Viewport.Size.Y);
        lobby.Run(0.1f);
        var positionY = lastMessage.Position.Y;
        LobbyRig.Run("Say(100)");
        lobby.Run(0.1f);
        Assert.Equal(positionY, lastMessage.Position.Y, 0.01f);

        var inputField = LobbyRig.Find<TextMeshInputField>(PanelIdEnum.MiniChat, "inputText");
        inputField.BeginEdit();
        lobby.Input.TypeText("hello");
        lobby.Run(0.1f);
        lobby.Input.Press(FleetEngine.Key.Enter);
        lobby.WaitUntil(() => inputField is { Text: "", IsEditing: true });
    }

    [Fact]
    public void LostBattleShowsTheReasonAndAdvice()
    {
        const int AllShipsLost = 2002;
        const string DefeatText = "舰队全军覆没，战舰会修好归队。";
        LobbyRig.Run($"require('Core/Net').send('C2SFightOver', {{ winner = 2, lastMissionType = {AllShipsLost} }})");
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text == DefeatText);

        // The advice depends on whether the player has used devices. If only an ally has left the battlefield, the reason
        // is the same.
        foreach (var (hasUsedDevices, reason, buttonText) in new[] { (false, AllShipsLost, "重温教学"), (true, 0, "前往船坞") })
        {
            LobbyRig.Run($$"""
                require("Module/Battle/Uses").any = {{(hasUsedDevices ? "true" : "false")}}
                require("Module/Battle/Sortie").mission = { missionId = 10001 }
                local ship = { ownerId = Session.role.roleId, defineId = 2001, level = 1, maxHp = 1 }
                require("Core/Net").send("C2SFightOver", {
                  winner = 2, lastMissionType = {{reason}}, shipEndData = { ship } })
                """);
            lobby.WaitUntil(() => LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnDock") is { } button
                && button.Owner.ActiveInHierarchy && button.Caption == buttonText);
            Assert.StartsWith(
                DefeatText, LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);
        }

        // The Old Butcher outlasts players who fire at his hecklers, also if they focus their fire.
        LobbyRig.Run("""
            require("Module/Battle/Sortie").mission = { missionId = 10005 }
            local result = require("Model/Results").last
            result.lastMissionType, result.shipEndData[1].level = 1001, 2
            require("Core/Events").raise("result")
            """);
        Assert.EndsWith(
            "重型武器留到嘲讽结束后再用。", LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnDock").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Teach));
        Assert.Equal("嘲讽", LobbyRig.Find<TextCus>(PanelIdEnum.Teach, "txtName").Text);

        // A ship left in the dock is mentioned first. Later missions also say how they are won.
        LobbyRig.Run("""
            local Fleets = require("Model/Fleets")
            Fleets.arrange(Fleets.current(), { Fleets.ships(Fleets.current())[1] })
            require("Module/Battle/Sortie").mission = { missionId = 10007 }
            require("Model/Results").last.lastMissionType = 2002
            """);
        lobby.WaitUntil(static () =>
        {
            LobbyRig.Run("require('Core/Events').raise('result')");
            return LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text.Contains(
                "长戟还停在船坞", StringComparison.Ordinal);
        });
        Assert.StartsWith(
            "冰里藏着伏兵", LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);

        // If time ran out, the hint follows this reason.
        LobbyRig.Run("""
            require("Module/Battle/Sortie").mission = { missionId = 10005 }
            require("Model/Results").last.lastMissionType = 1001
            require("Core/Events").raise("result")
            """);
        Assert.StartsWith(
            "时间到了。叫阵者", LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);
    }

    /// <summary>Players must be able to follow the advice at once.</summary>
    [Fact]
    public void AdviceAfterADefeatDependsOnWhatThePlayerCanPay()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        foreach (var (commanderLevel, shipLevel, deviceLevel, alloy, crystal, advice) in new[]
        {
            (1, 1, 1, 300, 0, "战舰还没升级过"), (1, 1, 1, 0, 0, "远征能带回合金"), (5, 2, 1, 9999, 0, "合金充足"),
            (5, 4, 1, 0, 60, "远征能带回合金"), // enough for a single device
            (5, 7, 1, 9999, 9999, "晶体充足"), (5, 7, 1, 9999, 0, "赢得任务或远征"), (5, 7, 1, 0, 0, "赢得任务或远征"),
            (40, 30, 20, 9999, 9999, "集中火力"),
        })
        {
            LobbyRig.Run($$"""
                local Wallet, Ships = require("Model/Wallet"), require("Model/Ships")
                Wallet.amount = function(id) return id == Wallet.Alloy and {{alloy}} or {{crystal}} end
                require("Model/Role").level = {{commanderLevel}}
                for _, ship in ipairs(Ships.all()) do
                  ship.level = {{shipLevel}}
                  for _, device in ipairs(require("Model/Devices").aboard(ship)) do device.level = {{deviceLevel}} end
                end
                require("Module/Battle/Uses").any = true
                require("Model/Results").last = { winner = 2, useTime = 1, awardItem = {}, star = 0, shipEndData = { {
                  ownerId = Session.role.roleId, campId = 100, defineId = 2001, level = {{shipLevel}}, curHp = 0, maxHp = 1,
                  totalDamage = 0, killNum = 0 } } }
                require("Core/Events").raise("result")
                """);
            Assert.Contains(advice, LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);
        }
    }

    /// <summary>Only ships count as the enemy's losses, so the kills would seem wrong.</summary>
    [Fact]
    public void ResultExplainsKillsOfDrones()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        foreach (var killCount in new[] { 1, 2 })
        {
            LobbyRig.Run($$"""
                local function Ship(role, camp, hp)
                  return { ownerId = role, campId = camp, defineId = 2001, level = 1, curHp = hp, maxHp = 1, totalDamage = 0,
                    killNum = {{killCount}} }
                end
                require("Model/Results").last = { winner = 1, useTime = 1, awardItem = {}, star = 0, shipEndData = {
                  Ship(Session.role.roleId, 100, 1), Ship(0, 200, 0), Ship(0, 200, 1) } }
                require("Core/Events").raise("result")
                """);
            var text = LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtEnemy").Text;
            Assert.Contains("1/2 艘被击毁", text, StringComparison.Ordinal);
            Assert.Equal(killCount > 1, text.Contains("包括无人机", StringComparison.Ordinal));
        }
    }

    /// <summary>Devices have fewer levels than ships, and both have fewer than commanders.</summary>
    [Fact]
    public void NewCommanderLevelPromisesOnlyUpgradesThatExist()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        foreach (var (level, text) in new[]
        {
            (18, "指挥官 18 级！战舰与装备可升至 20 级"), (19, "指挥官 19 级！战舰可升至 21 级"), (29, "指挥官 29 级！"),
        })
        {
            LobbyRig.Run($$"""
                local Role = require("Model/Role")
                Role.level, Role.gained, Role.exp = {{level}}, 2, 1
                require("Model/Results").last = { winner = 1, useTime = 1, awardItem = {}, star = 0, shipEndData = {} }
                require("Core/Events").raise("result")
                """);
            Assert.Equal(text, LobbyRig.Find<UiRect>(PanelIdEnum.Settlement, "Growth").Transform.FindRecursive("txtLevel")!
                .GetComponent<TextCus>()!.Text);
        }
    }

    /// <summary>Ships and devices are awarded only for the first victory.</summary>
    [Theory]
    [InlineData(10003, 0, "晨曦", "查看新战舰")]
    [InlineData(10007, 0, "寒潮", "查看新战舰")]
    [InlineData(10013, 0, "破晓之矛", "下一关")]
    [InlineData(10003, 1, null, "下一关")]
    [InlineData(10002, 0, null, "下一关")]
    public void FirstVictoryShowsTheNewShipOrDevice(
        int missionId, int missionState, string? expectedPrize, string expectedButton)
    {
        LobbyRig.Run($$"""
            require("Module/Battle/Sortie").mission = { missionId = {{missionId}}, state = {{missionState}} }
            require("Core/Net").send("C2SFightOver", { winner = 1 })
            """);
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtTitle").Text == "胜利");
        var prizeLabel = LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtPrize");
        Assert.Equal(expectedPrize, prizeLabel.Owner.ActiveInHierarchy ? prizeLabel.Text : null);
        Assert.Equal(expectedButton, LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnBack").Caption);
    }

    /// <summary>Another ship that isn't in the fleet either may be larger.</summary>
    [Fact]
    public void ResultLeadsToTheShipThatWasWon()
    {
        const int Daybreak = 2021, ColdFront = 2012, MissionOfColdFront = 10007;
        lobby.Local.Game.RunUnderLock(() =>
        {
            var player = lobby.Local.Game.Players.All.Single();
            LocalServer.Bag.GiveShip(player, new LocalServer.Bag.ShipAward(Daybreak, 1, [0]));
            LocalServer.Bag.GiveShip(player, new LocalServer.Bag.ShipAward(ColdFront, 1, [0]));
            player.Save();
        });
        LobbyRig.Run($$"""
            local Sortie, Settlement = require("Module/Battle/Sortie"), require("Module/Battle/Settlement")
            Sortie.mission = { missionId = {{MissionOfColdFront}}, state = 0 }
            Sortie.leave = function(_, _, ship) Shown = { class = ship and ship.defineId or 0 } end
            function Leave() Settlement:leave() end
            require("Core/Net").send("C2SFightOver", { winner = 1 })
            """);
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtTitle").Text == "胜利");
        LobbyRig.Run("Leave()");
        Assert.Equal(ColdFront, LobbyRig.Global("Shown").Get<int>("class"));
    }

    [Fact]
    public void UpgradedWeaponGainsTheDamageThatWasShown()
    {
        static int GetShownDamage(string label) => int.Parse(LobbyRig.Find<Transform>(PanelIdEnum.DeviceInfo, "Damage")
            .FindRecursive(label)!.GetComponent<TextCus>()!.Text, CultureInfo.InvariantCulture);

        LobbyRig.Run("""
            local device = require("Model/Ships").all()[1].layerGrid[1].deviceId
            require("Core/Net").ask("C2SDeviceStrengthen", { id = device }, function()
              require("Core/Panels").open(PanelIdEnum.DeviceInfo)
            end)
            """);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DeviceInfo));
        var expectedDamage = GetShownDamage("txtNumber") + GetShownDamage("txtChange");
        Press(PanelIdEnum.DeviceInfo, "btnRaise");
        lobby.WaitUntil(() => GetShownDamage("txtNumber") == expectedDamage);
    }

    [Fact]
    public void EveryDeviceLevelChangesTheShownValues()
    {
        LobbyRig.Run("""
            require("Core/Panels").open(PanelIdEnum.DeviceInfo)
            local ui, Widgets = require("Module/Dock/DeviceInfo").ui, require("Core/Widgets")
            Unseen = { levels = "" }
            for _, row in ipairs(require("Data/Device")) do
              local before
              for level = 1, row.display == 1 and 20 or 0 do
                require("Module/Dock/Facts")(ui, { id = -level, defineId = row.deviceId, level = level })
                local now = Widgets(ui.Damage).txtNumber.Text .. ", " .. Widgets(ui.CoolDown).txtNumber.Text
                if now == before then Unseen.levels = Unseen.levels .. row.deviceId .. " to " .. level .. "; " end
                before = now
              end
            end
            """);
        Assert.Equal("", LobbyRig.Global("Unseen").Get<string>("levels"));
    }

    /// <summary>
    /// Weapons of the same price do about the same damage in a fight. A number that says otherwise would mislead players.
    /// </summary>
    [Fact]
    public void ShownDamageAndCooldownMatchThePriceOfWeapons()
    {
        LobbyRig.Run("""
            require("Core/Panels").open(PanelIdEnum.DeviceInfo)
            local ui, Widgets = require("Module/Dock/DeviceInfo").ui, require("Core/Widgets")
            Shown = { least = math.huge, most = 0 }
            for _, row in ipairs(require("Data/Device")) do
              local weapon = DeviceTypeWeaponStorage:GetDataByDeviceId(row.deviceId)
              if row.display == 1 and weapon and weapon.enemy[1] == 1 and weapon.bufferRate == 0 then
                require("Module/Dock/Facts")(ui, { id = -row.deviceId, defineId = row.deviceId, level = 1 })
                local value = tonumber(Widgets(ui.Damage).txtNumber.Text) / row.coolDown / row.cpu * 1000000
                Shown.least, Shown.most = math.min(Shown.least, value), math.max(Shown.most, value)
              end
            end
            """);
        Assert.InRange(LobbyRig.Global("Shown").Get<double>("most") / LobbyRig.Global("Shown").Get<double>("least"), 1, 3);
    }

    /// <summary>After a defeat, "Read the lesson" may open one far down in the list.</summary>
    [Fact]
    public void OpenedLessonIsVisibleInTheList()
    {
        LobbyRig.Run("""
            local Lessons, rows = require("Model/Lessons"), require("Data/GuideBook")
            Lessons.reach(rows[#rows])
            local had = Lessons.had()
            require("Core/Panels").open(PanelIdEnum.Teach, had[#had])
            """);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Teach));
        var lessonList = LobbyRig.Find<ScrollRectCus>(PanelIdEnum.Teach, "list");
        Assert.Equal(lessonList.Content!.Size.Y - lessonList.Viewport!.Size.Y, lessonList.Content.AnchoredPosition.Y);

        // An error in the log, such as for a missing picture, fails the test.
        LobbyRig.Run("""
            for _, lesson in ipairs(require("Model/Lessons").had()) do require("Module/Guide/Teach"):choose(lesson) end
            """);
    }

    /// <summary>Happens to a player who was offline while an expedition and a war ended.</summary>
    [Fact]
    public void SimultaneousResultsAreShownOneAfterAnother()
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        LobbyRig.Run($$"""
            for _, name in ipairs { "One", "Other" } do
              require("Core/Panels").open({{(int)ResultPanel}}, {
                name = name, reason = 1, reprisalGalaxyId = 0, dungeonCoin = 0, fallen = 0,
              })
            end
            """);
        foreach (var title in new[] { "One", "Other" })
        {
            lobby.WaitUntil(() => LobbyRig.IsShown(ResultPanel)
                && LobbyRig.Find<TextCus>(ResultPanel, "txtTitle").Text == title);
            Press(ResultPanel, "btnBack");
        }
    }

    /// <summary>Only the reply with the reward names a run that has ended while the game was closed.</summary>
    [Fact]
    public void ResultNamesTheExpeditionThatEndedWhileThePlayerWasAway()
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        LobbyRig.Run("""
            require("Core/Net").ask = function(_, _, answered)
              answered({ defineId = 13002, reprisalGalaxyId = 0, awards = {}, fleetStatus = {} })
            end
            """);
        var server = lobby.Local.Game;
        server.RunUnderLock(() => server.Players.All.Single().Push(ProtoIdDefine.DUNGEON_OVER, new PB.S2CDungeonOver()));
        lobby.WaitUntil(static () => LobbyRig.IsShown(ResultPanel)
            && LobbyRig.Find<TextCus>(ResultPanel, "txtTitle").Text == "冰原");
    }

    /// <summary>These galaxies have no cargo that could have come home.</summary>
    [Theory]
    [InlineData(14001, "nil", "时间到了，还有守军未被击败。")]
    [InlineData(14004, "0.999", "首领还剩 99%，损伤不会恢复。再来一次！")]
    [InlineData(14105, "0.5", "首领仍在原处，损伤不会恢复。")] // not reached, so the player can't try again alone
    public void EndOfTimeInACampaignGalaxyTellsWhatIsLeft(int galaxyId, string bossHealth, string expectedText)
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        LobbyRig.Run($$"""
            require("Model/Campaign").nodes = { [14004] = { id = 14004 } }
            require("Core/Panels").open({{(int)ResultPanel}}, {
              reason = 1, reprisalGalaxyId = {{galaxyId}}, dungeonCoin = 0, fallen = 0, boss = {{bossHealth}}, name = "" })
            """);
        lobby.WaitUntil(static () => LobbyRig.IsShown(ResultPanel));
        Assert.Equal(expectedText, LobbyRig.Find<TextCus>(ResultPanel, "txtWhy").Text);
    }

    /// <summary>A result can arrive when the player has already opened the next map.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ResultClosesOnlyItsOwnMap(bool isNextMapOpen)
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        LobbyRig.Run($$"""
            Maps = { closed = 0 }
            DungeonManager = { Instance = { IsInit = true } }
            DungeonLoadManager = { Instance = { Unload = function() Maps.closed = Maps.closed + 1 end } }
            local Field = require("Model/Field")
            Field.finish()
            require("Core/Panels").open({{(int)ResultPanel}}, { reason = 1, reprisalGalaxyId = 0, dungeonCoin = 0, fallen = 0 })
            if {{(isNextMapOpen ? "true" : "false")}} then Field.open({}, {}, {}, 0, {}) end
            """);
        lobby.WaitUntil(static () => LobbyRig.IsShown(ResultPanel));
        Press(ResultPanel, "btnBack");
        lobby.WaitUntil(static () => UIManagerBase.Instance.GetPanelCtrl((int)ResultPanel) is not { IsActve: true });
        Assert.Equal(isNextMapOpen ? 0 : 1, LobbyRig.Global("Maps").Get<long>("closed"));
    }

    [Theory]
    [InlineData(4, 0, 9, "这里已经采空：去别处装载，或从星门返航")]
    [InlineData(6, 0, 9, "货舱已满，从星门返航")]
    [InlineData(0, 0, 9, "目标")]
    [InlineData(4, 2, 9, "目标")]
    [InlineData(4, 2, 4, "舰队受损严重：从星门返航，立即修好，可马上再出击")]
    public void FleetAtAPlanetShowsTheNextStep(int cargo, int remainingCargo, int hitPoints, string expectedHint)
    {
        LobbyRig.Run($$"""
            local Field, Orders = require("Model/Field"), require("Module/Maps/Orders")
            local fleet = {
              entityId = 1, roleId = Session.role.roleId, status = Field.Anchored, anchorEleEntityId = 2, volume = {{cargo}},
              maxVolume = 6, ships = { { hp = {{hitPoints}}, maxHp = 10 } } }
            local pieces = {}
            for i = 1, {{remainingCargo}} do pieces[i] = { entityId = 10 + i } end
            Field.open({ { entityId = 2, type = 1, resources = pieces } }, { fleet }, {}, 0, {})
            Orders.fleet = 1
            Hint = { text = require("Module/Maps/About").next({ goal = function() return "目标" end }) }
            """);
        Assert.Equal(expectedHint, LobbyRig.Global("Hint").Get<string>("text"));
    }

    /// <summary>Only the beginning of a fight hides the details, because they may cover it.</summary>
    [Fact]
    public void FleetSelectedDuringItsFightShowsItsDetails()
    {
        LobbyRig.Run("""
            local Events, Field, Orders = require("Core/Events"), require("Model/Field"), require("Module/Maps/Orders")
            local fleets = {}
            for id = 1, 2 do
              fleets[id] = { entityId = id, roleId = Session.role.roleId, status = Field.Flying, ships = {}, volume = 0 }
            end
            Field.open({}, fleets, {}, 0, {})
            Orders.choose(1)
            fleets[2].status = Field.Fighting
            Orders.choose(2)
            Events.raise("field")
            Hidden = { Orders.isHidden }
            Orders.choose(1)
            fleets[1].status = Field.Fighting
            Events.raise("field")
            Hidden[2] = Orders.isHidden
            fleets[2].status = Field.Flying
            Orders.choose(3) -- a target
            fleets[1].status = Field.Flying
            Events.raise("field")
            fleets[1].status = Field.Fighting
            Events.raise("field")
            Orders.lead(2) -- has just arrived and needs orders
            Hidden[3] = Orders.isHidden
            """);
        Assert.Equal([false, true, false], LobbyRig.Global("Hidden").GetValues<bool>());
    }

    /// <summary>The server already knows the result of a fight that clients still show.</summary>
    [Fact]
    public void MapOpenedDuringAFightHidesItsResult()
    {
        LobbyRig.Run("""
            local Field = require("Model/Field")
            local boss = { entityId = 1, power = 100, ships = { { entityId = 2, hp = 0, maxHp = 10 } },
              showInfo = { shipsBeforeFight = { { entityId = 2, hp = 10, maxHp = 10 } } } }
            Field.open({}, { boss }, {}, 0, {})
            Hint = { strength = Field.strength(boss) }
            """);
        Assert.Equal(100, LobbyRig.Global("Hint").Get<long>("strength"));
    }

    /// <summary>
    /// Galaxies show a fleet's losses step by step. The player may leave before the last step, or open a map during the fight.
    /// </summary>
    [Fact]
    public void FleetShowsTheResultOfAFightOnlyAfterItsEnd()
    {
        LobbyRig.Run("""
            local Field = require("Model/Field")
            local fight = { shipsBeforeFight = { { entityId = 2, hp = 8 } } }
            local fleet = {
              entityId = 1, status = Field.Fighting, showInfo = fight, ships = { { entityId = 2, hp = 1, maxHp = 10 } },
            }
            Bar = { atFirst = Field.share(fleet) }
            Field.setShare(1, 0.5)
            Bar.during = Field.share(fleet)
            fleet.status = Field.Idle
            Bar.after = Field.share(fleet)
            """);
        Assert.Equal(
            [0.8, 0.5, 0.1],
            new[] { "atFirst", "during", "after" }.Select(static key => LobbyRig.Global("Bar").Get<double>(key)));
    }

    /// <summary>Cargo is only mentioned if there was any. A rival takes it.</summary>
    [Theory]
    [InlineData(1, 1, "敌人击败了您的舰队，夺走了货物。")]
    [InlineData(1, 0, "敌人击败了您的舰队。")]
    [InlineData(2, 1, "最后一支舰队也被击溃了，舱中货物全部丢失。")]
    [InlineData(2, 0, null)]
    public void LossOfAFleetNamesRivalAndCargo(int enemyType, int cargo, string? expectedMessage)
    {
        LobbyRig.Run($$"""
            local Field = require("Model/Field")
            local function own(status, cargo)
              local pieces = {}
              for i = 1, cargo do pieces[i] = { entityId = 10 + i } end
              return { entityId = 1, roleId = Session.role.roleId, fleetIndex = 1, fleetType = 1, status = status,
                ships = {}, resources = pieces, npcDefineId = 0 }
            end
            local enemy = { entityId = 2, roleId = 0, fleetType = {{enemyType}}, status = Field.Idle, roleName = "敌人",
              ships = {}, resources = {}, npcDefineId = 0 }
            Field.open({}, { own(Field.Fighting, {{cargo}}), enemy }, {}, 0, {})
            Field.update({ fleets = { { type = 13, fleets = { own(Field.Destroyed, 0), enemy } } }, mapElements = {} })
            Loss = { text = Field.downfall }
            """);
        Assert.Equal(expectedMessage, LobbyRig.Global("Loss").Get<string?>("text"));
    }

    /// <summary>Players may click several ships or mails before the first reply has arrived.</summary>
    [Fact]
    public void ConcurrentRequestsGetTheirOwnReplies()
    {
        LobbyRig.Run("""
            local Net = require("Core/Net")
            Replies = { text = "" }
            for id = 1, 4 do
              Net.ask("C2SSpaceshipNextLevelAttrs", { spaceshipId = id },
                function(reply) Replies.text = Replies.text .. id .. "=" .. reply.spaceshipId .. " " end,
                function() Replies.text = Replies.text .. id .. " refused" end)
            end
            """);
        lobby.WaitUntil(static () => LobbyRig.Global("Replies").Get<string>("text") == "1=1 2=2 3=3 4 refused");
    }

    [Fact]
    public void RejectionLevelDecidesBetweenLogAndDialog()
    {
        static void RaiseError(ResultType type, string message) => NetworkManager.Instance.AddNetMsg(new NetMsg(
            0, ProtoIdDefine.COMMON_RESULT, ProtobufNetUtil.Serialize(new S2CResult { type = type, message = message })));

        RaiseError(ResultType.ERR_LEVEL_LOG, "for the log");
        lobby.WaitUntil(() => lobby.TakeError("for the log"));
        RaiseError(ResultType.ERR_LEVEL_DIALOG, "维护");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        Assert.Equal("维护", LobbyRig.Find<TextCus>(PanelIdEnum.BoxMsg, "txtAsk").Text);
    }

    /// <summary>The setting is changed in the client's settings panel and read by the scripts.</summary>
    [Fact]
    public void InvitationSettingIsAppliedToScripts()
    {
        Press(PanelIdEnum.Home, "btnSettings");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Setting));
        foreach (var declinesInvitations in new[] { true, false })
        {
            var toggle = LobbyRig.Find<ToggleCus>(PanelIdEnum.Setting, declinesInvitations ? "tglInvite1" : "tglInvite0");
            toggle.Set(true);
            Assert.True(toggle.IsOn);
            Assert.Equal(declinesInvitations, CSharpCallLuaPort.Instance.IsInviteReject());
        }
    }

    /// <summary>Older versions saved the setting for all accounts together.</summary>
    [Fact]
    public void InvitationSettingSurvivesAnUpdate()
    {
        PlayerPrefsUtil.SetInt("RejectsInvitations", 1);
        lobby.LogInAgain();
        Assert.True(CSharpCallLuaPort.Instance.IsInviteReject());
        PlayerPrefsUtil.SetAccountKey("another");
        Assert.False(CSharpCallLuaPort.Instance.IsInviteReject());
    }

    /// <summary>For example if the player accepts an invitation there. They would stay open over the next map.</summary>
    [Fact]
    public void SettingsCloseWithTheHomeScreen()
    {
        Press(PanelIdEnum.Home, "btnSettings");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Setting));
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.WaitUntil(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.Setting));
    }

    [Fact]
    public void LateNoticesDoNotCoverTheNextPlace()
    {
        Press(PanelIdEnum.Home, "btnNotice");
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.WaitUntil(static () => HttpRequestManager.Instance.GetAllRequestCount() == 0);
        lobby.Run(1f);
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.NoticePanel));
    }

    private static void Press(PanelIdEnum panel, string button) => LobbyRig.Find<ButtonCus>(panel, button).Click();
}
