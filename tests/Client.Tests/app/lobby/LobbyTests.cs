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
        foreach (var id in LobbyRig.Panels.ToList())
        {
            UIManagerCS.Instance.Open(id, isAsync: false);
            lobby.Until(() => LobbyRig.IsShown(id));
            UIManagerCS.Instance.Close(id);
            lobby.Until(() => UIManagerBase.Instance.GetPanelCtrl(id) is not { IsActve: true });
        }
    }

    /// <summary>These panels open and close by themselves, when the player may be pressing a button.</summary>
    [Theory]
    [InlineData(PanelIdEnum.WeakGuide)]
    [InlineData(PanelIdEnum.PlotEffect)]
    public void FadeOfHintsAndFilmBarsDoesNotInterruptAPress(PanelIdEnum panel)
    {
        var place = lobby.Reach(PanelIdEnum.Home, "btnTasks");
        UIManagerCS.Instance.Open(panel, isAsync: false);
        lobby.Touch(place);
        lobby.Lift();
        lobby.Until(static () => LobbyRig.IsShown(302));
    }

    /// <summary>The client saves the progress of the tutorial by itself, often in the middle of a fight.</summary>
    [Fact]
    public void SavingALessonDoesNotInterruptAPress()
    {
        var place = lobby.Reach(PanelIdEnum.Home, "btnTasks");
        lobby.Local.Game.Faults.IsSilent = true;
        LobbyRig.Run("require('Core/Net').send('C2SNoviceGuideRecord', { step = 1 })");
        lobby.Touch(place);
        lobby.Lift();
        lobby.Until(static () => LobbyRig.IsShown(302));
    }

    /// <summary>An invitation appears while the player clicks elsewhere. A click beside it refuses it.</summary>
    [Fact]
    public void ClicksMadeAsADialogOpensDoNotCloseIt()
    {
        LobbyRig.Run("require('Core/Panels').open(PanelIdEnum.BoxMsg, { asks = true, isSudden = true, text = '' })");
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        var box = UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.BoxMsg)!;
        box.MaskClickCallback();
        LobbyRig.Find<ButtonCus>(PanelIdEnum.BoxMsg, "btnClose").Click();
        lobby.Run(0.5f);
        Assert.True(LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        box.MaskClickCallback();
        lobby.Until(static () => !LobbyRig.IsShown(PanelIdEnum.BoxMsg));
    }

    [Fact]
    public void HomeShowsThePlayersOwnFleetAndMoney()
    {
        lobby.Until(static () => SceneObject.Find("Scene/Fleet/Place3")?.Transform.ChildCount == 1);
        lobby.Until(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == "600");
        Assert.Equal(0, SceneObject.Find("Scene/Fleet/Place4")!.Transform.ChildCount);
        Assert.Equal("启航", LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtMission").Text);
    }

    /// <summary>Scenes contain all details; those too expensive for the quality level are removed after loading.</summary>
    [Fact]
    public void LowQualitySimplifiesScenesAndDisablesBloom()
    {
        Player.Instance.QualityLevel = EQualityLevel.Low;
        UIManagerCS.Instance.Open(PanelIdEnum.Dock, isAsync: false);
        lobby.Until(static () => IsPrepared() && SceneObject.Find("Scene/Fleet") is null);
        UIManagerCS.Instance.Open(PanelIdEnum.Home, isAsync: false);
        lobby.Until(static () => IsPrepared() && SceneObject.Find("Scene/Fleet") is not null);
        Assert.Null(SceneObject.Find("Scene/Traffic"));

        foreach (var map in (PanelIdEnum[])[PanelIdEnum.LegionEntraceMain, PanelIdEnum.ReprisalMap])
        {
            UIManagerCS.Instance.Open(map, isAsync: false);
            lobby.Until(static () => IsPrepared() && SceneObject.Find("BattleCamera") is not null);
            Assert.False(SceneObject.Find("BattleCamera")!.GetComponent<PostProcessing>()!.Enabled, $"{map}");
            UIManagerCS.Instance.Open(PanelIdEnum.Home, isAsync: false);
            lobby.Until(static () => IsPrepared() && SceneObject.Find("BattleCamera") is null);
        }

        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 1)");
        lobby.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        Assert.False(SceneObject.Find("BattleCamera")!.GetComponent<PostProcessing>()!.Enabled);
        BattleLoadManager.Instance.EndBattleOnly();

        static bool IsPrepared() => CSharpCallLuaPort.Instance.IsCurScenePrepaired();
    }

    [Fact]
    public void MailRewardIsClaimedAfterReconnect()
    {
        lobby.Local.Game.DropConnections();
        LobbyRig.Run("local mails = require('Model/Mails') mails.take(mails.find(1))");
        lobby.Until(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == "1600");
    }

    /// <summary>The server ends after saving a purchase, before its reply. Then the player opens a panel.</summary>
    [Fact]
    public void RestartedServerSendsWhatTheClientHasMissed()
    {
        var server = lobby.Local.Game;
        server.FrameObserved += frame =>
            server.Faults.IsSilent |= frame is { IsFromClient: true, ProtoId: ProtoIdDefine.PAY_SUBMIT_ORDER };
        LobbyRig.Run("require('Core/Net').send('C2SPaySubmitOrder', { goodsId = 1 })");
        lobby.Until(() => server.Faults.IsSilent);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Arena, []);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Arena));

        server.Faults.IsSilent = false;
        lobby.OpenServerAnew();
        lobby.Until(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == "2100");
        lobby.Until(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Arena, "txtRank").Text != "");
    }

    [Fact]
    public void ScriptsReceiveTheVerificationResult()
    {
        LobbyRig.Run("""
            Heard = {}
            require('Core/Events').listen(EventIdDefine.S2CAntiAddictionCheck, function(isVerified) Heard.answer = isVerified end)
            AntiAddictionManager2.Instance:C2SAntiAddictionCheck(0)
            """);
        lobby.Until(static () => LobbyRig.Global("Heard").Get<bool?>("answer") is not null);
    }

    [Fact]
    public void LogoutReleasesShipsAndPicturesOfTheLobby()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Dock, isAsync: false);
        lobby.Until(static () => SceneObject.Find("Scene/Stand/Ship") is { Transform.ChildCount: > 0 });
        UIManagerCS.Instance.Open(PanelIdEnum.Home, isAsync: false);
        lobby.Until(static () => SceneObject.Find("Scene/Fleet/Place1") is { Transform.ChildCount: > 0 });
        Assert.Contains(Held(), static path => path.Contains("/Home/"));
        UIManagerCS.Instance.Open(PanelIdEnum.LegionEntranceGVGMain, isAsync: false);
        lobby.Until(static () => Held().Any(static path => path.Contains("LegionLogo")));
        BackToLogin.Go(isLogout: false);
        lobby.Until(static () => !StartRig.IsInGame);
        lobby.Until(static () => StartRig.IsInGame);
        Assert.DoesNotContain(Held(), static path => path.Contains("/Home/") || path.EndsWith(".png"));

        static IEnumerable<string> Held() =>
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
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        Press(PanelIdEnum.MapStarInfo, "btnFight");
        lobby.Until(static () => LobbyRig.Global("Battles").Get<long>("loaded") != 0);

        Assert.Equal(2, BattleRDataManager.Instance.GetS2CFightEnter()!.ship[0].uid); // ship of the active fleet

        // The client requests the battle scene in this way, and then waits until it is loaded.
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Battle, ["Assets/Res/Scene/Dock_001_Sce.scene"]);
        Assert.Equal("Dock_001_Sce", GameSceneManager.Instance.GetCurrSceneName());
        Assert.Equal((int)PanelIdEnum.Battle, CSharpCallLuaPort.Instance.GetCurrSceneId());
        lobby.Until(CSharpCallLuaPort.Instance.IsLoadFinish);
        lobby.Until(CSharpCallLuaPort.Instance.IsCurScenePrepaired);
        Assert.False(SceneCameraManager.Instance.m_camera!.IsActiveAndEnabled);

        var told = LobbyRig.Global("Told").Get<long>("count");
        LobbyRig.Run("require('Core/Net').send('C2SFightOver', { winner = 1, useTime = 95 })");
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.Until(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtAlloy").Text == "500");
        Assert.Equal(told, LobbyRig.Global("Told").Get<long>("count")); // the task message waits
        Press(PanelIdEnum.Settlement, "btnBack");
        Assert.Equal(-1, LobbyRig.Global("Battles").Get<long>("left"));
        UIManagerCS.Instance.Open(PanelIdEnum.Map, isAsync: false);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Map) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
        Assert.True(SceneCameraManager.Instance.m_camera.IsActiveAndEnabled);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        Assert.Equal("不速之客", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtName").Text);
        Assert.InRange(LobbyRig.Global("Told").Get<long>("count"), told + 1, long.MaxValue);
    }

    [Fact]
    public void MissionPanelKeepsStrongerEnemiesUntilTheyAreBeaten()
    {
        LobbyRig.Run("""
            BattleLoadManager = { Instance = { LoadBattle = function() end, IsEnterBattle = function() return true end } }
            """);
        Open(beaten: 0);
        Assert.DoesNotContain("级", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtEnemies").Text);
        Press(PanelIdEnum.MapStarInfo, "btnStronger");
        Press(PanelIdEnum.MapStarInfo, "btnFight");
        lobby.Until(static () => BattleRDataManager.Instance.GetS2CFightEnter()?.eventLevel == 12);

        Open(beaten: 0);
        Assert.StartsWith("12 级", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtEnemies").Text);
        Assert.True(LobbyRig.Find<ButtonCus>(PanelIdEnum.MapStarInfo, "btnFight").IsInteractable);
        Open(beaten: 12);
        Assert.StartsWith("15 级", LobbyRig.Find<TextCus>(PanelIdEnum.MapStarInfo, "txtEnemies").Text);
        Assert.False(LobbyRig.Find<ButtonCus>(PanelIdEnum.MapStarInfo, "btnFight").IsInteractable); // needs a higher level

        void Open(int beaten)
        {
            UIManagerCS.Instance.Close(PanelIdEnum.MapStarInfo);
            lobby.Local.Game.RunUnderLock(() =>
            {
                var player = lobby.Local.Game.Players.All.Single();
                var missions = player.Own<S2CGalaxyUpdateMissions>();
                (missions.missionInfo[0].state, missions.missionInfo[0].view) = (1, beaten);
                player.Own<RoleInfo>().level = 14;
                player.Push(ProtoIdDefine.ROLE_UPDATE, new S2CRoleUpdate { level = 14 });
                player.Push(ProtoIdDefine.GALAXY_UPDATE_MISSIONS, missions);
            });
            lobby.Until(() =>
            {
                LobbyRig.Run("local won = require('Model/Missions').find(10001) Won = { state = won.state, view = won.view }");
                return LobbyRig.Global("Won").Get<long>("state") == 1 && LobbyRig.Global("Won").Get<long>("view") == beaten;
            });
            LobbyRig.Run("require('Core/Panels').open(PanelIdEnum.MapStarInfo, 10001)");
            lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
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
    public void ReprisalSuggestsTheNextBoss(string reached, long next)
    {
        LobbyRig.Run($$"""
            local campaign = require('Model/Campaign')
            campaign.nodes = { [14001] = { id = 14001, pass = true } }
            for id, mark in ('{{reached}}'):gmatch('(%d+)(%+?)') do
              campaign.nodes[tonumber(id)] = { id = tonumber(id), pass = mark == '+' }
            end
            Goal = { id = campaign.next() }
            """);
        Assert.Equal(next, LobbyRig.Global("Goal").Get<long>("id"));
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
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.ReprisalMap));
        Press(PanelIdEnum.ReprisalMap, "btnNext");
        Assert.True(LobbyRig.Global("Way").Get<bool>("isTaken"));
    }

    /// <summary>The map of the Reprisal stays visible until the next place has loaded.</summary>
    [Fact]
    public void ShipThatArrivesWhileThePlayerLeavesDoesNotOpenItsGalaxy()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.ReprisalMap, []);
        lobby.Until(static () => ReprisalBigMapManager.Instance.IsInit
            && ReprisalBigMapDataMgr.Instance.GetReprisalNodeInfoById(14001) is not null);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        ReprisalBigMapManager.Instance.MapMoveAgent!.MoveShipToGalaxy(14001);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Map));
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.ReprisalEntrance));
    }

    /// <summary>After the first answer, a second question could only fail or tell the friend something wrong.</summary>
    [Fact]
    public void RepeatedInvitationIsAskedOnce()
    {
        var invitations = 0;
        NetworkManager.Instance.Listen<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE, Count);
        using var friend = new Rival(lobby.Local.Game, 12);
        friend.Ask<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = ["13001"] });
        Invite();
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        Press(PanelIdEnum.BoxMsg, "btnNo"); // too early to be meant
        Invite();
        lobby.Until(() => invitations == 2);

        // Another member of the team invites the player as well.
        using var other = new Rival(lobby.Local.Game, 13);
        friend.Ask<S2CInviteToTeam>(ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = 13 });
        var call = other.Wait<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE);
        other.Ask<S2CAcceptTeam>(
            ProtoIdDefine.TEAM_ACCEPT, new C2SAcceptTeam { teamId = call.teamId, inviter = call.inviter });
        Invite(other);
        lobby.Until(() => invitations == 3);

        // The friend has left that team.
        friend.Ask<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = ["13002"] });
        Invite();
        lobby.Until(() => invitations == 4);
        lobby.Run(1f);
        Assert.Contains("冰原", LobbyRig.Find<TextCus>(PanelIdEnum.BoxMsg, "txtAsk").Text);
        Press(PanelIdEnum.BoxMsg, "btnNo");
        lobby.Run(1f);
        Assert.False(LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        friend.Wait<S2CTeamRejectPush>(ProtoIdDefine.TEAM_REJECT_INVITE_PUSH);
        NetworkManager.Instance.Listen<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE, Count, isAdd: false);

        void Count(S2CTeamInvitePush invitation) => invitations++;

        void Invite(Rival? inviter = null) => (inviter ?? friend).Ask<S2CInviteToTeam>(
            ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = CSharpCallLuaPort.Instance.GetRoleId() });
    }

    /// <summary>The question stays open when the search in the arena finds an opponent.</summary>
    [Fact]
    public void InvitationAcceptedInBattleLeadsToTheMapAfterwards()
    {
        using var friend = new Rival(lobby.Local.Game, 12);
        friend.Ask<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = ["13001"] });
        friend.Send(ProtoIdDefine.TEAM_BEGIN_MATCH, new C2STeamBeginMatch());
        friend.Ask<S2CInviteToTeam>(
            ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = CSharpCallLuaPort.Instance.GetRoleId() });
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10010, 4)");
        lobby.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        Press(PanelIdEnum.BoxMsg, "btnYes");
        lobby.Run(3f);
        Assert.Equal((int)PanelIdEnum.Battle, CSharpCallLuaPort.Instance.GetCurrSceneId());

        BattleLoadManager.Instance.EndBattle(-1);
        lobby.Until(static () => DungeonManager.Instance.IsInit);
    }

    /// <summary>The result stays open as well, and one of its buttons leads to the dock.</summary>
    [Fact]
    public void ResultClosedInBattleLeadsToTheDockAfterwards()
    {
        const PanelIdEnum Outcome = (PanelIdEnum)304;
        LobbyRig.Run($$"""
            require("Core/Panels").open({{(int)Outcome}}, {
              name = "", reason = 7, reprisalGalaxyId = 0, dungeonCoin = 0, fallen = 1,
            })
            require("Module/Battle/Sortie").fight(10010, 4)
            """);
        lobby.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        Press(Outcome, "btnDock");
        lobby.Run(1f);
        Assert.Equal((int)PanelIdEnum.Battle, CSharpCallLuaPort.Instance.GetCurrSceneId());

        BattleLoadManager.Instance.EndBattle(-1);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Dock));
    }

    /// <summary>The arena panel covers the whole screen and would hide a battle that was started from it.</summary>
    [Theory]
    [InlineData(PanelIdEnum.Home)]
    [InlineData(PanelIdEnum.Map)]
    public void BattleClosesTheArenaPanel(PanelIdEnum place)
    {
        UIManagerCS.Instance.OpenLua((int)place, []);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Arena, []);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Arena));

        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.ArenaLoading, []);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Battle, ["Assets/Res/Scene/Dock_001_Sce.scene"]);
        lobby.Until(static () => UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.Arena) is not { IsActve: true });
        lobby.Until(CSharpCallLuaPort.Instance.IsCurScenePrepaired);
        Assert.True(LobbyRig.IsShown(PanelIdEnum.ArenaLoading));
    }

    /// <summary>When a dungeon has closed, the map panel is opened again while it is still open.</summary>
    [Fact]
    public void ReopenedMapKeepsNoOldMarks()
    {
        Assert.Equal(CountMarks(), CountMarks());

        int CountMarks()
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
            lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Map) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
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
        lobby.Until(() => marks.ChildCount > 1);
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
        var usual = Open();
        LobbyRig.Run("""
            local expedition = require("Model/Expedition")
            expedition.run = { dungeonDefineId = expedition.all()[1].dungeonId }
            """);
        Assert.NotEqual(usual, Open());
        Assert.NotEqual(usual, Open());
        LobbyRig.Run("require('Model/Expedition').run = nil require('Core/Events').raise('expedition')");
        Assert.Equal(usual, Read());

        static string Read() =>
            LobbyRig.Find<Transform>(PanelIdEnum.Map, "btnDungeons").Find("About")!.GetComponent<TextCus>()!.Text;

        string Open()
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
            lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Map) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
            return Read();
        }
    }

    [Fact]
    public void PanelsPlayTheirOwnMusicAlsoAfterABattle()
    {
        lobby.Until(static () => IsHeard("Home_0001_Aud_Bgm"));
        Assert.InRange(AudioManager.Instance.GetAudioMixerGroup(AudioMixerTypeEnum.Sound)!.Decibels, -59f, -0.1f);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.Until(static () => IsHeard("Map_0001_Aud_Bgm"));

        AudioManager.Instance.PlayAudio(10001); // like the client while it loads a battle
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Battle, ["Assets/Res/Scene/Dock_001_Sce.scene"]);
        lobby.Until(static () => IsHeard("Battle_0001_Aud_Bgm"));
        lobby.Until(CSharpCallLuaPort.Instance.IsCurScenePrepaired);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.Until(static () => IsHeard("Map_0001_Aud_Bgm"));

        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Activity, []);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Activity));
        LobbyRig.Find<Transform>(PanelIdEnum.Activity, "Reel").Owner.GetComponentInChildren<ButtonCus>()!.Click();
        lobby.Until(static () => UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel));
        Assert.False(IsHeard("Map_0001_Aud_Bgm"));
        VideoCtrl.CloseVideo();
        lobby.Until(static () => IsHeard("Map_0001_Aud_Bgm"));

        // Fading music is no longer looped.
        static bool IsHeard(string music) => SceneObject.Find(nameof(AudioManager))!.GetComponentsInChildren<AudioSource>()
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
        lobby.Until(static () => Heard().Any());
        Assert.Equal(["UI_Victory_001_Aud_2DS"], Heard());

        static IEnumerable<string> Heard() => SceneObject.Find(nameof(AudioManager))!.GetComponentsInChildren<AudioSource>()
            .Where(static source => source is { Loop: false, IsPlaying: true }).Select(static source => source.Clip!.Name);
    }

    [Fact]
    public void TapOutsideAPopupClosesIt()
    {
        var beside = new Vector2(12f, 300f);
        UIControlManager.Instance.GetUICtrl(PanelIdEnum.NoticePanel)!.SetParm(new[] { new ClusterNotice() });
        UIManagerCS.Instance.Open(PanelIdEnum.NoticePanel, isAsync: false);
        lobby.Run(0.7f);
        lobby.Until(() => Fingers.GetUiHits(beside).FirstOrDefault()?.Name == "MaskBlur");
        lobby.Touch(beside);
        lobby.Lift();
        lobby.Until(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.NoticePanel));
    }

    /// <summary>The cached panel container was faded out when the panel closed.</summary>
    [Fact]
    public void PanelReopenedBelowTheLoadingScreenIsVisible()
    {
        OpenChat();
        UIManagerCS.Instance.Close(PanelIdEnum.MiniChat);
        lobby.Until(static () => !LobbyRig.IsShown(PanelIdEnum.MiniChat));
        UIManagerCS.Instance.Open(PanelIdEnum.Loading, isAsync: false);
        OpenChat();
        lobby.Run(0.5f);
        var panel = UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.MiniChat)!;
        Assert.Equal(1f, panel.RootTran.Owner.GetComponent<CanvasGroup>()!.Alpha);

        void OpenChat()
        {
            UIManagerCS.Instance.Open(PanelIdEnum.MiniChat, isAsync: false);
            lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.MiniChat));
        }
    }

    /// <summary>A battle can begin while the player is writing, and the panel is only cached for a minute.</summary>
    [Fact]
    public void UnsentChatMessageIsThereWhenTheChatReopens()
    {
        const int CacheTime = 60;
        Write("Hello");
        UIManagerCS.Instance.Close(PanelIdEnum.MiniChat);
        lobby.Run(CacheTime + 1);
        Assert.Null(UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.MiniChat));
        Assert.Equal("Hello", Write("Hello again"));

        // The reply arrives when the chat is already closing.
        LobbyRig.Find<ButtonCus>(PanelIdEnum.MiniChat, "btnSend").Click();
        UIManagerCS.Instance.Close(PanelIdEnum.MiniChat);
        lobby.Run(1f);
        lobby.Until(static () => !NetworkManager.Instance.IsWaitingNetMsg());
        Assert.Equal("", Write(""));

        string Write(string text)
        {
            UIManagerCS.Instance.Open(PanelIdEnum.MiniChat, isAsync: false);
            lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.MiniChat));
            var input = LobbyRig.Find<TextMeshInputField>(PanelIdEnum.MiniChat, "inputText");
            var before = input.Text;
            input.Text = text;
            return before;
        }
    }

    /// <summary>Markup in messages must not enlarge them, hide words or push the newest message out of view.</summary>
    [Fact]
    public void ChatScrollsToTheNewestMessageWithoutFormatting()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.MiniChat, isAsync: false);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.MiniChat));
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
        var view = LobbyRig.Find<ScrollRectCus>(PanelIdEnum.MiniChat, "chat");
        lobby.Until(() =>
        {
            LobbyRig.Run("Say(1)"); // works only once the server's chat history has arrived
            return view.Content!.Transform.ChildCount > 1;
        });
        LobbyRig.Run("Say(30)");
        lobby.Run(0.1f);
        var last = view.Content!.Transform.GetChild(view.Content.Transform.ChildCount - 1);
        Assert.Equal(0f, view.VerticalPosition, 0.01f);
        Assert.InRange(UiRect.Of(last).Height, 60f, 200f);
        Assert.False(last.FindRecursive("txtName")!.GetComponent<TextCus>()!.IsRich);

        // Older messages stay in place while the player reads them.
        view.VerticalPosition = 200f / (view.Content.Size.Y - view.Viewport.Size.Y);
        lobby.Run(0.1f);
        var place = last.Position.Y;
        LobbyRig.Run("Say(100)");
        lobby.Run(0.1f);
        Assert.Equal(place, last.Position.Y, 0.01f);

        var field = LobbyRig.Find<TextMeshInputField>(PanelIdEnum.MiniChat, "inputText");
        field.BeginEdit();
        lobby.Input.TypeText("hello");
        lobby.Run(0.1f);
        lobby.Input.Press(FleetEngine.Key.Enter);
        lobby.Until(() => field is { Text: "", IsEditing: true });
    }

    [Fact]
    public void LostBattleShowsTheReasonAndAdvice()
    {
        const int AllShipsLost = 2002;
        const string Lost = "舰队全军覆没，战舰会修好归队。";
        LobbyRig.Run($"require('Core/Net').send('C2SFightOver', {{ winner = 2, lastMissionType = {AllShipsLost} }})");
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.Until(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text == Lost);

        // The advice depends on whether the player has used devices. If only an ally has left the battlefield, the reason
        // is the same.
        foreach (var (hasUsedDevices, reason, help) in new[] { (false, AllShipsLost, "重温教学"), (true, 0, "前往船坞") })
        {
            LobbyRig.Run($$"""
                require("Module/Battle/Uses").any = {{(hasUsedDevices ? "true" : "false")}}
                require("Module/Battle/Sortie").mission = { missionId = 10001 }
                local ship = { ownerId = Session.role.roleId, defineId = 2001, level = 1, maxHp = 1 }
                require("Core/Net").send("C2SFightOver", {
                  winner = 2, lastMissionType = {{reason}}, shipEndData = { ship } })
                """);
            lobby.Until(() => LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnDock") is { } button
                && button.Owner.ActiveInHierarchy && button.Caption == help);
            Assert.StartsWith(Lost, LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);
        }

        // A ship left in the dock is mentioned first.
        LobbyRig.Run("""
            local Fleets = require("Model/Fleets")
            Fleets.arrange(Fleets.current(), { Fleets.ships(Fleets.current())[1] })
            require("Module/Battle/Sortie").mission = { missionId = 10004 }
            """);
        lobby.Until(static () =>
        {
            LobbyRig.Run("require('Core/Events').raise('result')");
            return LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text.Contains("长戟还停在船坞", StringComparison.Ordinal);
        });
    }

    /// <summary>Players must be able to follow the advice at once.</summary>
    [Fact]
    public void AdviceAfterADefeatDependsOnWhatThePlayerCanPay()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        foreach (var (commander, level, alloy, crystal, advice) in new[]
        {
            (1, 1, 100, 0, "战舰还没升级过"), (1, 1, 0, 0, "远征能带回合金"), (5, 2, 9999, 0, "合金充足"),
            (5, 7, 9999, 9999, "晶体充足"), (5, 7, 9999, 0, "赢得远征可获得经验"), (5, 7, 0, 0, "赢得远征可获得经验"),
        })
        {
            LobbyRig.Run($$"""
                local Wallet, Ships = require("Model/Wallet"), require("Model/Ships")
                Wallet.amount = function(id) return id == Wallet.Alloy and {{alloy}} or {{crystal}} end
                require("Model/Role").level = {{commander}}
                for _, ship in ipairs(Ships.all()) do ship.level = {{level}} end
                require("Module/Battle/Uses").any = true
                require("Model/Results").last = { winner = 2, useTime = 1, awardItem = {}, star = 0, shipEndData = { {
                  ownerId = Session.role.roleId, campId = 100, defineId = 2001, level = {{level}}, curHp = 0, maxHp = 1,
                  totalDamage = 0, killNum = 0 } } }
                require("Core/Events").raise("result")
                """);
            Assert.Contains(advice, LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);
        }
    }

    /// <summary>Ships and devices are awarded only for the first victory.</summary>
    [Theory]
    [InlineData(10003, 0, "晨曦")]
    [InlineData(10013, 0, "破晓之矛")]
    [InlineData(10003, 1, null)]
    [InlineData(10002, 0, null)]
    public void FirstVictoryShowsTheNewShipOrDevice(int mission, int state, string? prize)
    {
        LobbyRig.Run($$"""
            require("Module/Battle/Sortie").mission = { missionId = {{mission}}, state = {{state}} }
            require("Core/Net").send("C2SFightOver", { winner = 1 })
            """);
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.Until(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtTitle").Text == "胜利");
        var name = LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtPrize");
        Assert.Equal(prize, name.Owner.ActiveInHierarchy ? name.Text : null);
    }

    [Fact]
    public void UpgradedWeaponShowsMoreDamage()
    {
        static int Damage() => int.Parse(LobbyRig.Find<Transform>(PanelIdEnum.DeviceInfo, "Damage")
            .FindRecursive("txtNumber")!.GetComponent<TextCus>()!.Text, CultureInfo.InvariantCulture);

        LobbyRig.Run("""
            local device = require("Model/Ships").all()[1].layerGrid[1].deviceId
            require("Core/Net").ask("C2SDeviceStrengthen", { id = device }, function()
              require("Core/Panels").open(PanelIdEnum.DeviceInfo)
            end)
            """);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.DeviceInfo));
        var before = Damage();
        Press(PanelIdEnum.DeviceInfo, "btnRaise");
        lobby.Until(() => Damage() > before);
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
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Teach));
        var list = LobbyRig.Find<ScrollRectCus>(PanelIdEnum.Teach, "list");
        Assert.Equal(list.Content!.Size.Y - list.Viewport!.Size.Y, list.Content.AnchoredPosition.Y);
    }

    /// <summary>Happens to a player who was offline while an expedition and a war ended.</summary>
    [Fact]
    public void SimultaneousResultsAreShownOneAfterAnother()
    {
        const PanelIdEnum Outcome = (PanelIdEnum)304;
        LobbyRig.Run($$"""
            for _, name in ipairs { "One", "Other" } do
              require("Core/Panels").open({{(int)Outcome}}, {
                name = name, reason = 1, reprisalGalaxyId = 0, dungeonCoin = 0, fallen = 0,
              })
            end
            """);
        foreach (var name in new[] { "One", "Other" })
        {
            lobby.Until(() => LobbyRig.IsShown(Outcome)
                && LobbyRig.Find<TextCus>(Outcome, "txtTitle").Text == name);
            Press(Outcome, "btnBack");
        }
    }

    /// <summary>These galaxies have no cargo that could have come home.</summary>
    [Theory]
    [InlineData(14001, "nil", "时间到了，还有守军未被击败。")]
    [InlineData(14004, "0.999", "首领还剩 99%，损伤不会恢复。再来一次！")]
    [InlineData(14105, "0.5", "首领仍在原处，损伤不会恢复。")] // not reached, so the player can't try again alone
    public void EndOfTimeInACampaignGalaxyTellsWhatIsLeft(int galaxy, string boss, string why)
    {
        const PanelIdEnum Outcome = (PanelIdEnum)304;
        LobbyRig.Run($$"""
            require("Model/Campaign").nodes = { [14004] = { id = 14004 } }
            require("Core/Panels").open({{(int)Outcome}}, {
              reason = 1, reprisalGalaxyId = {{galaxy}}, dungeonCoin = 0, fallen = 0, boss = {{boss}}, name = "" })
            """);
        lobby.Until(static () => LobbyRig.IsShown(Outcome));
        Assert.Equal(why, LobbyRig.Find<TextCus>(Outcome, "txtWhy").Text);
    }

    /// <summary>A result can arrive when the player has already opened the next map.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ResultClosesOnlyItsOwnMap(bool isNextOpen)
    {
        const PanelIdEnum Outcome = (PanelIdEnum)304;
        LobbyRig.Run($$"""
            Maps = { closed = 0 }
            DungeonManager = { Instance = { IsInit = true } }
            DungeonLoadManager = { Instance = { Unload = function() Maps.closed = Maps.closed + 1 end } }
            local Field = require("Model/Field")
            Field.finish()
            require("Core/Panels").open({{(int)Outcome}}, { reason = 1, reprisalGalaxyId = 0, dungeonCoin = 0, fallen = 0 })
            if {{(isNextOpen ? "true" : "false")}} then Field.open({}, {}, {}, 0, {}) end
            """);
        lobby.Until(static () => LobbyRig.IsShown(Outcome));
        Press(Outcome, "btnBack");
        lobby.Until(static () => UIManagerBase.Instance.GetPanelCtrl((int)Outcome) is not { IsActve: true });
        Assert.Equal(isNextOpen ? 0 : 1, LobbyRig.Global("Maps").Get<long>("closed"));
    }

    [Theory]
    [InlineData(4, 0, 9, "这里已经采空：去别处装载，或从星门返航")]
    [InlineData(6, 0, 9, "货舱已满，从星门返航")]
    [InlineData(0, 0, 9, "目标")]
    [InlineData(4, 2, 9, "目标")]
    [InlineData(4, 2, 4, "舰队受损严重：从星门返航，立即修好，可马上再出击")]
    public void FleetAtAPlanetShowsTheNextStep(int cargo, int left, int points, string next)
    {
        LobbyRig.Run($$"""
            local Field, Orders = require("Model/Field"), require("Module/Maps/Orders")
            local fleet = {
              entityId = 1, roleId = Session.role.roleId, status = Field.Anchored, anchorEleEntityId = 2, volume = {{cargo}},
              maxVolume = 6, ships = { { hp = {{points}}, maxHp = 10 } } }
            local pieces = {}
            for i = 1, {{left}} do pieces[i] = { entityId = 10 + i } end
            Field.open({ { entityId = 2, type = 1, resources = pieces } }, { fleet }, {}, 0, {})
            Orders.fleet = 1
            Hint = { text = require("Module/Maps/About").next({ goal = function() return "目标" end }) }
            """);
        Assert.Equal(next, LobbyRig.Global("Hint").Get<string>("text"));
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
        Assert.Equal([false, true, false], LobbyRig.Global("Hidden").Values<bool>());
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
            new[] { "atFirst", "during", "after" }.Select(static name => LobbyRig.Global("Bar").Get<double>(name)));
    }

    /// <summary>Cargo is only mentioned if there was any. A rival takes it.</summary>
    [Theory]
    [InlineData(1, 1, "敌人击败了您的舰队，夺走了货物。")]
    [InlineData(1, 0, "敌人击败了您的舰队。")]
    [InlineData(2, 1, "最后一支舰队也被击溃了，舱中货物全部丢失。")]
    [InlineData(2, 0, null)]
    public void LossOfAFleetNamesRivalAndCargo(int enemyType, int cargo, string? told)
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
        Assert.Equal(told, LobbyRig.Global("Loss").Get<string?>("text"));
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
        lobby.Until(static () => LobbyRig.Global("Replies").Get<string>("text") == "1=1 2=2 3=3 4 refused");
    }

    [Fact]
    public void RejectionLevelDecidesBetweenLogAndDialog()
    {
        static void Refuse(ResultType type, string message) => NetworkManager.Instance.AddNetMsg(new NetMsg(
            0, ProtoIdDefine.COMMON_RESULT, ProtobufNetUtil.Serialize(new S2CResult { type = type, message = message })));

        Refuse(ResultType.ERR_LEVEL_LOG, "for the log");
        lobby.Until(() => lobby.TakeError("for the log"));
        Refuse(ResultType.ERR_LEVEL_DIALOG, "维护");
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        Assert.Equal("维护", LobbyRig.Find<TextCus>(PanelIdEnum.BoxMsg, "txtAsk").Text);
    }

    /// <summary>The setting is changed in the client's settings panel and read by the scripts.</summary>
    [Fact]
    public void InvitationSettingIsAppliedToScripts()
    {
        Press(PanelIdEnum.Home, "btnSettings");
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Setting));
        foreach (var declines in new[] { true, false })
        {
            var pressed = LobbyRig.Find<ToggleCus>(PanelIdEnum.Setting, declines ? "tglInvite1" : "tglInvite0");
            pressed.Set(true);
            Assert.True(pressed.IsOn);
            Assert.Equal(declines, CSharpCallLuaPort.Instance.IsInviteReject());
        }
    }

    /// <summary>For example if the player accepts an invitation there. They would stay open over the next map.</summary>
    [Fact]
    public void SettingsCloseWithTheHomeScreen()
    {
        Press(PanelIdEnum.Home, "btnSettings");
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Setting));
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.Until(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.Setting));
    }

    [Fact]
    public void LateNoticesDoNotCoverTheNextPlace()
    {
        Press(PanelIdEnum.Home, "btnNotice");
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.Until(static () => HttpRequestManager.Instance.GetAllRequestCount() == 0);
        lobby.Run(1f);
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.NoticePanel));
    }

    private static void Press(PanelIdEnum panel, string button) => LobbyRig.Find<ButtonCus>(panel, button).Click();
}
