using System.Numerics;
using FleetClient.LocalServer;
using FleetClient.Tests.Lobby;
using FleetClient.Tests.Server;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>The map of a dungeon, opened through the lobby's panels, with the local server.</summary>
public sealed class DungeonMapTests : IDisposable
{
    private const int RubbleBelt = 13001;

    private readonly LobbyRig lobby = new();

    public DungeonMapTests() => Rig.Start(this, () =>
    {
        Press(PanelIdEnum.Home, "btnMap");
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Map));
        Press(PanelIdEnum.Map, "btnDungeons");
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
        Choose(RubbleBelt);
        lobby.Until(IsOpen);
    });

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void DungeonMapCanBeLeftAndEnteredAgain()
    {
        lobby.Until(static () => Elements.All(static element => element.IsVisible));
        Assert.Contains(Elements, static gate => gate.m_entityId == DungeonRDataManager.Instance.GetOwnerGateEI());
        Assert.Contains(All, static one => one is DFleet);
        Assert.All(All, static one =>
        {
            var (x, y) = (PointOf(one).X, PointOf(one).Y);
            Assert.True(x is > 0.27f and < 0.95f && y is > 0.1f and < 0.85f, $"{one.m_dEntityType} is seen at {x}, {y}");
        });

        var planet = Elements.Last(static element => element.m_dEntityType == MapEntityType.RESOURCE);
        var before = Distance(planet);
        CSharpCallLuaPort.Instance.SelectDEntity(planet.m_entityId);
        Assert.Equal(planet, DungeonManager.Instance.GetSelectedEntity());
        LobbyRig.Run("local one = DungeonManager.Instance:GetSelectedEntity() Hint = { one.m_entityId, one.m_dEntityType }");
        Assert.Equal([planet.m_entityId, (int)MapEntityType.RESOURCE], LobbyRig.Global("Hint").Values<int>());
        lobby.Run(2f);
        Assert.True(Distance(planet) < before);

        for (var i = 0; i < 2; i++)
        {
            Press(PanelIdEnum.DungeonMain, "btnBack");
            lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
            Assert.False(DungeonManager.Instance.IsInit || DungeonRDataManager.Instance.IsInDungeon());
            Choose(RubbleBelt);
            lobby.Until(IsOpen);
        }
    }

    /// <summary>Orders given on the panel reach the server, and the fleet's new state comes back.</summary>
    [Fact]
    public void DungeonFleetIsSentOutAndTakesOrders()
    {
        lobby.Until(static () => Elements.All(static element => element.IsVisible));
        var guard = All.OfType<DFleet>().First().m_dungeonFleet!;
        CSharpCallLuaPort.Instance.SelectDEntity(guard.entityId);
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Until(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);

        // The fleet gets orders for the entity selected before, and the panel compares their strengths.
        var strength = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtStrength");
        Assert.Matches($"{guard.power}\\D+{Own!.m_dungeonFleet!.power}", strength.Text);
        Press(PanelIdEnum.DungeonMain, "btnHide");
        Assert.False(strength.Owner.ActiveInHierarchy);

        var planet = Elements.First(static element => element.m_dEntityType == MapEntityType.RESOURCE);
        CSharpCallLuaPort.Instance.SelectDEntity(planet.m_entityId);
        Press(PanelIdEnum.DungeonMain, "btnFirst");
        lobby.Until(static () => Own!.m_fleetStatus == FleetStatus.MOVE);
        Assert.Equal(planet.m_entityId, Own!.m_dungeonFleet!.moveTask!.eleEntityId);

        CSharpCallLuaPort.Instance.ClickGroundPos(new Vector3(-500f, 0f, 100f));
        lobby.Until(static () => Own!.m_dungeonFleet!.moveTask?.toPos is { x: -500f, y: 100f });
    }

    /// <summary>The player then decides whether to fight the guard, or to load and leave.</summary>
    [Fact]
    public void ArrivingFleetReportsCargoAndGuard()
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Until(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        var planet = Elements.First(static element => element.m_dEntityType == MapEntityType.RESOURCE);
        CSharpCallLuaPort.Instance.SelectDEntity(planet.m_entityId);
        Press(PanelIdEnum.DungeonMain, "btnFirst");
        var hint = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtHint");
        lobby.Until(() => hint.Text.Contains("1200") && hint.Text.Contains("劫掠队"));
    }

    /// <summary>
    /// After a restart the server sends the whole map again, but doesn't know that the client has already built it.
    /// </summary>
    [Fact]
    public void DungeonMapContinuesAfterAServerRestart()
    {
        lobby.OpenServerAnew();
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Until(static () => Own is not null);
        LobbyRig.Run($$"""require("Core/Net").send("C2SLeaveFleet", { fleetEntityId = {{Own!.m_entityId}} })""");
        lobby.Until(static () => Own is null);
    }

    /// <summary>After a replay, the player would otherwise wait in front of an empty screen.</summary>
    [Fact]
    public void RequestedMapOpensAfterAServerRestart()
    {
        Press(PanelIdEnum.DungeonMain, "btnBack");
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
        var server = lobby.Local.Game;
        server.FrameObserved += StopAtTheRequest;
        Choose(RubbleBelt);
        lobby.Until(() => server.Faults.IsSilent);
        server.FrameObserved -= StopAtTheRequest;
        server.Faults.IsSilent = false;
        lobby.OpenServerAnew();
        lobby.Until(IsOpen);

        void StopAtTheRequest(ObservedFrame frame) => server.Faults.IsSilent |= frame.ProtoId == ProtoIdDefine.DUNGEON_ENTER;
    }

    [Fact]
    public void ResultIsShownOnceIfTheServerRestartsBeforeThePayment()
    {
        const PanelIdEnum Outcome = (PanelIdEnum)304;
        var (server, isPaid) = (lobby.Local.Game, false);
        server.FrameObserved += StopAtTheEnd;
        LobbyRig.Run("require('Model/Expedition').stop()");
        lobby.Until(static () => LobbyRig.IsShown(Outcome));
        server.FrameObserved -= StopAtTheEnd;
        server.FrameObserved += frame => isPaid |= frame is { IsFromClient: false, ProtoId: ProtoIdDefine.DUNGEON_SETTLE };
        server.Faults.IsSilent = false;
        lobby.OpenServerAnew();
        lobby.Until(() => isPaid);
        lobby.Run(0.5f);
        Press(Outcome, "btnBack");
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
        lobby.Run(1f);
        Assert.False(LobbyRig.IsShown(Outcome));

        void StopAtTheEnd(ObservedFrame frame) => server.Faults.IsSilent |= frame.ProtoId == ProtoIdDefine.DUNGEON_OVER;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyTheCommandedFleetHasARing(bool isTargetSelected)
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Until(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        if (isTargetSelected)
        {
            CSharpCallLuaPort.Instance.SelectDEntity(Elements.First().m_entityId);
        }

        var ring = SceneObject.Find($"DFAHFComp_{Own!.m_entityId}")!.Transform.Find("AttackRange_Pre")!.Owner;
        lobby.Until(() => ring.Active);
        LobbyRig.Run($$"""
            local fleets = require("Model/Field").fleets
            fleets[900] = setmetatable({ entityId = 900, fleetIndex = 2 }, { __index = fleets[{{Own.m_entityId}}] })
            require("Module/Maps/Orders").lead(900)
            """);
        Assert.False(ring.Active);
    }

    /// <summary>A fleet that was called receives the orders when it arrives, but the next tap is meant for the jump.</summary>
    [Fact]
    public void ArrivingFleetDoesNotTakeOverAJump()
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Until(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        LobbyRig.Run($$"""
            local Events, Field, Orders = require("Core/Events"), require("Model/Field"), require("Module/Maps/Orders")
            Orders.setState(Orders.own(), FleetOprStateEnum.Teleport)
            Field.fleets[900] = setmetatable({ entityId = 900, fleetIndex = 2 }, { __index = Orders.own() })
            require("Module/Maps/Dungeon").awaited = 2
            Events.raise("field")
            Chosen = { Orders.fleet }
            Orders.setState(Orders.own(), FleetOprStateEnum.Normal)
            Chosen[2] = Orders.fleet
            """);
        Assert.Equal([Own!.m_entityId, 900], LobbyRig.Global("Chosen").Values<int>());
    }

    /// <summary>If the replay can't be loaded, the player stays on the map and still receives its updates.</summary>
    [Fact]
    public void MapStaysOpenWhenAReplayIsMissing()
    {
        LobbyRig.Run($$"""
            require("Model/Field").fight = { fightLogHttpAddress = "{{lobby.Local.Web.Address}}/replay/1.log" }
            require("Module/Maps/Dungeon"):watch()
            """);
        lobby.Until(static () => HttpRequestManager.Instance.GetAllRequestCount() == 0);
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Until(static () => Own is not null);
    }

    /// <summary>The labels are reopened some seconds after a fight, when the player may be pressing a button.</summary>
    [Fact]
    public void ReopeningTheLabelsDoesNotInterruptAPress()
    {
        var place = lobby.Reach(PanelIdEnum.DungeonMain, "btnBack");
        LobbyRig.Run("require('Module/Maps/Dungeon').nextHeads = 0");
        lobby.Touch(place);
        lobby.Lift();
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
    }

    /// <summary>Events on the map are shown one after another, then the next goal.</summary>
    [Fact]
    public void MapShowsEventsThenTheNextGoal()
    {
        var hint = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtHint");
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Until(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        var (own, goal) = (Own!.m_dungeonFleet!, hint.Text);
        var rival = new DungeonFleet
        {
            entityId = 9999, roleId = 99, teamId = own.teamId + 1, fleetType = own.fleetType, roleName = "Vale",
            status = FleetStatus.ANCHOR, pos = own.pos, ships = own.ships,
        };
        Tell(MapUpdateType.FLEET_ADD, rival);
        Tell(MapUpdateType.FLEET_ADD, rival);
        Tell(MapUpdateType.FIGHT_SHOW_END, new DungeonFleet
        {
            entityId = 9998, roleId = own.roleId, fleetIndex = 1, status = FleetStatus.DESTROY,
        });
        lobby.Until(() => hint.Text.Contains("敌对舰队"));
        lobby.Until(() => hint.Text.Contains("第 1 舰队"));
        lobby.Until(() => hint.Text == goal);
    }

    /// <summary>Hint and main button must both send a fleet home that is weaker than its target.</summary>
    [Fact]
    public void WeakFleetIsAdvisedToRetreatFromAStrongerBoss()
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Until(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        var own = Own!.m_dungeonFleet!;
        CSharpCallLuaPort.Instance.SelectDEntity(own.entityId);
        var first = LobbyRig.Find<ButtonCus>(PanelIdEnum.DungeonMain, "btnFirst");
        Assert.Equal("跃迁", first.Caption);
        Tell(MapUpdateType.FLEET_ADD, new DungeonFleet
        {
            entityId = 9999, npcDefineId = 11206, fleetType = FleetType.NPC, status = FleetStatus.IDLE, pos = own.pos,
            power = own.power + 1, ships = own.ships,
        });
        var hint = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtHint");
        lobby.Until(() => hint.Text.Contains("敌人比您的舰队更强"));
        Assert.Equal("返航", first.Caption);
    }

    /// <summary>
    /// Friends are announced, and their strength isn't compared with the player's. The leader is warned that stopping ends the
    /// run for everybody.
    /// </summary>
    [Fact]
    public void FriendJoinsTheDungeonMap()
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Until(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        using var friend = new Rival(lobby.Local.Game, 12);
        LobbyRig.Run("require('Core/Net').send('C2SInviteToTeam', { type = 1, roleId = 12 })");
        lobby.Run(0.1f);
        var call = friend.Wait<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE);
        friend.Ask<S2CAcceptTeam>(ProtoIdDefine.TEAM_ACCEPT, new C2SAcceptTeam { teamId = call.teamId, inviter = call.inviter });
        var hint = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtHint");
        lobby.Until(() => hint.Text.Contains("加入了远征"));

        var fleet = friend.Ask<S2CDispatchFleet>(
            ProtoIdDefine.DUNGEON_DISPATCH_FLEET, new C2SDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;
        lobby.Until(() => DEntityManager.Instance.Get(fleet) is not null);
        CSharpCallLuaPort.Instance.SelectDEntity(fleet);
        Assert.Matches("^战力 \\d+$", LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtStrength").Text);

        Press(PanelIdEnum.DungeonMain, "btnStop");
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        Assert.Contains("队友", LobbyRig.Find<TextCus>(PanelIdEnum.BoxMsg, "txtAsk").Text);
    }

    /// <summary>After leaving while the map loads, the next dungeon must open.</summary>
    [Fact]
    public void LoadingDungeonMapCanBeLeft()
    {
        Press(PanelIdEnum.DungeonMain, "btnBack");
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
        Choose(RubbleBelt);
        lobby.Until(DungeonRDataManager.Instance.IsInDungeon);
        DungeonLoadManager.Instance.Unload(isInDungeonScene: false, isForceMap: true, isNoHandled: false);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Map));
        lobby.Run(1f);
        Assert.False(DungeonManager.Instance.IsInit || DungeonRDataManager.Instance.IsInDungeon());
        Choose(RubbleBelt);
        lobby.Until(IsOpen);
    }

    /// <summary>Otherwise it would appear again on the map of the next run, and end that one.</summary>
    [Fact]
    public void QuestionWhetherToStopClosesWithTheRun()
    {
        Press(PanelIdEnum.DungeonMain, "btnStop");
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        LobbyRig.Run("require('Model/Expedition').stop()");
        lobby.Until(static () => LobbyRig.IsShown((PanelIdEnum)304));
        lobby.Until(static () => UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.BoxMsg) is null);
    }

    /// <summary>
    /// A double tap on a fleet moves the camera there. If the second tap hits another fleet, that one is only selected.
    /// </summary>
    [Fact]
    public void DoubleTapMovesTheCameraToAFleet()
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Until(static () => Own is not null);
        var (fleet, data) = (Own!.m_entityId, DungeonRDataManager.Instance);
        DungeonManager.Instance.SelectDFleet(fleet);
        Assert.False(DFleetManager.Instance.IsSelected(fleet));
        lobby.Run(0.4f);
        Assert.True(DFleetManager.Instance.IsSelected(fleet));
        Assert.False(data.m_isCameraFollowDFleet);

        DungeonManager.Instance.SelectDFleet(fleet);
        DungeonManager.Instance.SelectDFleet(fleet);
        lobby.Run(0.4f);
        Assert.True(data.m_isCameraFollowDFleet);
        DungeonManager.Instance.SelectDFleet(0);
        Assert.False(DFleetManager.Instance.IsSelected(fleet) || data.m_isCameraFollowDFleet);

        // A press on the entry of a fleet that is already selected does the same.
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Run(0.4f);
        Assert.True(data.m_isCameraFollowDFleet);
    }

    /// <summary>After a new login, the player is in the lobby and can open the dungeon again.</summary>
    [Fact]
    public void LogoutClosesTheDungeonMap()
    {
        lobby.LogInAgain();
        Assert.False(DungeonManager.Instance.IsInit || DungeonRDataManager.Instance.IsInDungeon());
        Assert.Null(SceneObject.Find(nameof(DungeonManager)));
        Choose(RubbleBelt);
        lobby.Until(IsOpen);
    }

    /// <summary>A friend can invite the player while the last run's result is still open.</summary>
    [Fact]
    public void NextRunReplacesTheMapBehindTheLastResult()
    {
        LobbyRig.Run("require('Model/Expedition').stop()");
        lobby.Until(static () => LobbyRig.IsShown((PanelIdEnum)304));
        LobbyRig.Run("require('Model/Expedition').begin(13002)");
        lobby.Until(static () => DungeonRDataManager.Instance.GetDungeonTemplateId() == 12002 && IsOpen());
        Assert.NotEmpty(Elements);
        Assert.All(Elements, static one => Assert.Equal(one.DungeonMapElement!.pos!.x, one.Position.X));
        Assert.True(UIManagerBase.Instance.IsTopPanelId(304));
    }

    /// <summary>The player gets a message and returns to the list of dungeons.</summary>
    [Fact]
    public void InvalidDungeonMapReturnsToTheList()
    {
        var map = new DungeonMap { templateId = 1 };
        foreach (var message in new[] { new S2CDungeonEnter(), new S2CDungeonEnter { map = map } })
        {
            Press(PanelIdEnum.DungeonMain, "btnBack");
            lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
            var server = lobby.Local.Game;
            server.RunUnderLock(() => server.Players.All.Single().Push(ProtoIdDefine.DUNGEON_ENTER, message));
            lobby.Until(() => lobby.TakeError("Dungeon Load"));
            lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
            Choose(RubbleBelt);
            lobby.Until(IsOpen);
        }
    }

    private void Tell(MapUpdateType type, DungeonFleet fleet)
    {
        var server = lobby.Local.Game;
        server.RunUnderLock(() => server.Players.All.Single().Push(
            ProtoIdDefine.DUNGEON_UPDATE_FLEETS,
            new S2CDungeonUpdate { fleets = [new UpdateFleets { type = type, fleets = [fleet] }] }));
    }

    private static DFleet? Own => All.OfType<DFleet>().FirstOrDefault(static fleet => fleet.IsMainViewRole());

    private static IEnumerable<DungeonElementBase> Elements => All.OfType<DungeonElementBase>();

    private static List<BaseDEntity> All
    {
        get
        {
            List<BaseDEntity> all = [];
            DEntityManager.Instance.GetAllDEntityData(all);
            return all;
        }
    }

    private static bool IsOpen() => DungeonManager.Instance.IsInit && LobbyRig.IsShown(PanelIdEnum.DungeonMain);

    private static float Distance(DungeonElementBase element) =>
        (element.Position - DungeonCameraManager.Instance.GetCameraPosition()).Length();

    /// <summary>Position on the screen, from 0 to 1.</summary>
    private static Vector3 PointOf(BaseDEntity element) =>
        DungeonCameraManager.Instance.WorldToViewportPoint(element.Position);

    private static void Choose(int dungeonId) =>
        LobbyRig.Run($"require('Module/Maps/Dungeons').choose(DungeonSettingStorage:GetData({dungeonId}))");

    private static void Press(PanelIdEnum panel, string button) => LobbyRig.Find<ButtonCus>(panel, button).Click();
}
