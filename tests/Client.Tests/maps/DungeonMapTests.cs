/*
 * Plays through dungeon runs from the player's side: the tests press buttons of the panels or call
 * the Lua models, and a local server answers. The constructor walks through the lobby until a
 * dungeon map is open, so a test begins inside a run. From there the tests send out a fleet, give
 * it orders, or push messages from the server, and wait until the map, the panels or the Lua state
 * show the effect. Several tests drop the server's sessions to imitate a restart in the middle of
 * a run. As results arrive some frames later, a check normally follows a WaitUntil.
 */
using System.Numerics;
using FleetClient.LocalServer;
using FleetClient.Tests.Lobby;
using FleetClient.Tests.Server;
using FleetEngine;
using PB;
using static FleetClient.Tests.Lobby.LobbyRig;

namespace FleetClient.Tests.Maps;

/// <summary>The map of a dungeon, opened through the lobby's panels, with the local server.</summary>
public sealed class DungeonMapTests : IDisposable
{
    /// <summary>
    /// A dungeon's id isn't the template id of its map: dungeon 13002, for example, opens a map
    /// with template 12002.
    /// </summary>
    private const int RubbleBelt = 13001;

    private readonly LobbyRig lobby = new();

    public DungeonMapTests() => Rig.RunSetUp(this, () =>
    {
        // The next button belongs to a panel that opens after the press, so the steps must keep
        // this order and wait for the panel in between.
        Press(PanelIdEnum.Home, "btnMap");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map));
        Press(PanelIdEnum.Map, "btnDungeons");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
        LobbyRig.Find<ScrollRectCus>(PanelIdEnum.DungeonList, "list").Owner.GetComponentsInChildren<ButtonCus>()
            .First(static button => button.Name == "btnEnter").Click();
        lobby.WaitUntil(IsOpen);
    });

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void DungeonMapCanBeLeftAndEnteredAgain()
    {
        // Elements become visible some time after the map counts as open.
        lobby.WaitUntil(static () => MapElements.All(static element => element.IsVisible));
        Assert.Contains(MapElements, static gate => gate.m_entityId == DungeonRDataManager.Instance.GetOwnerGateEI());
        Assert.NotEmpty(MapFleets);
        Assert.All(MapEntities, static entity =>
        {
            // The allowed area is smaller than the screen and not symmetric: an entity at x = 0.2
            // fails, while one at x = 0.9 passes.
            var (x, y) = (GetViewportPoint(entity).X, GetViewportPoint(entity).Y);
            Assert.True(x is > 0.27f and < 0.95f && y is > 0.1f and < 0.85f, $"{entity.m_dEntityType} is seen at {x}, {y}");
        });

        var planet = MapElements.Last(static element => element.m_dEntityType == MapEntityType.RESOURCE);
        // Measured before the selection, because selecting moves the camera towards the planet
        // during the following two seconds.
        var previousDistance = Distance(planet);
        CSharpCallLuaPort.Instance.SelectDEntity(planet.m_entityId);
        Assert.Equal(planet, DungeonManager.Instance.GetSelectedEntity());
        // Lua must see the same selected entity as C#, so its id and type are copied to a global
        // that the test can read.
        LobbyRig.Run("local one = DungeonManager.Instance:GetSelectedEntity() Hint = { one.m_entityId, one.m_dEntityType }");
        Assert.Equal([planet.m_entityId, (int)MapEntityType.RESOURCE], LobbyRig.Global("Hint").GetValues<int>());
        lobby.Run(2f);
        Assert.True(Distance(planet) < previousDistance);

        // The second round shows that the first return left nothing behind that blocks leaving or
        // entering.
        for (var i = 0; i < 2; i++)
        {
            Press(PanelIdEnum.DungeonMain, "btnBack");
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
            lobby.CheckPanel(PanelIdEnum.DungeonList, "run under way");
            // Both must be reset: the manager's map and the data that says the player is in a
            // dungeon.
            Assert.False(DungeonManager.Instance.IsInit || DungeonRDataManager.Instance.IsInDungeon());
            SelectDungeon(RubbleBelt);
            lobby.WaitUntil(IsOpen);
        }
    }

    /// <summary>An expedition until its boss is defeated, with a jump, a purchase and cargo on the way.</summary>
    [Fact]
    public void ExpeditionPaysForGuardsBossAndCargo()
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        var hint = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtHint");
        SendOut();
        CSharpCallLuaPort.Instance.SelectDEntity(Own!.m_entityId);
        PressOrder("跃迁");
        // Computed once, before the jump. The lambda below reads the fleet's position anew, so the
        // distance shrinks to nearly 0 when the fleet lands.
        var destination = Own.Position + new Vector3(100f, 0f, 60f);
        // The jump order needs a place, which this click on the ground supplies.
        CSharpCallLuaPort.Instance.ClickGroundPos(destination);
        lobby.WaitUntil(() => Vector3.Distance(Own!.Position, destination) < 1f);

        AttackMarkedGuard();
        lobby.PlayMapUntil(() => hint.Text.Contains("20 枚战利币"));
        var market = MapElements.First(static element => element.m_dEntityType == MapEntityType.BLACK_MARKET);
        GiveOrder(market.m_entityId, "前往");
        // The boost is ordered after the fleet has anchored at the market, so the arrival has to
        // be awaited first.
        lobby.PlayMapUntil(() => Own!.m_dungeonFleet!.anchorEleEntityId == market.m_entityId, frameMilliseconds: 100);
        PressOrder("引擎增压");
        lobby.WaitUntil(() => hint.Text.Contains("航速提高一半"));
        lobby.CheckPanel(PanelIdEnum.DungeonMain, "boost bought");

        var planet = MapElements.First(static element => element.m_dEntityType == MapEntityType.RESOURCE);
        // One order covers loading and the way home: the test gives no other until the hint
        // reports that 6 items were delivered.
        GiveOrder(planet.m_entityId, "前往");
        lobby.PlayMapUntil(() => hint.Text == "6 件货物已送回，全队共 6 件", frameMilliseconds: 100);

        // The fleet has brought its cargo back, so it has to be sent out again before it can
        // attack the next marked guard, whose defeat ends the run.
        SendOut();
        AttackMarkedGuard();
        lobby.PlayMapUntil(static () => LobbyRig.IsShown(ResultPanel));
        lobby.CheckPanel(ResultPanel, "expedition won");

        void SendOut()
        {
            Press(PanelIdEnum.DungeonMain, "fleet1");
            // The fleet must exist on the map and also be the selected one, since the orders that
            // follow go to the selected fleet.
            lobby.PlayMapUntil(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        }

        void AttackMarkedGuard()
        {
            // The task names the kind of guard by its npcDefineId, while selecting needs an entity
            // id, so the matching fleet is looked up on the map. First throws if no such fleet is
            // there.
            var guardId = CSharpCallLuaPort.Instance.GetKillMonsterTaskTargetId();
            GiveOrder(MapFleets.First(fleet => fleet.m_dungeonFleet!.npcDefineId == guardId).m_entityId, "攻击");
        }

        void GiveOrder(int targetId, string caption)
        {
            CSharpCallLuaPort.Instance.SelectDEntity(targetId);
            PressOrder(caption);
        }

        void PressOrder(string caption)
        {
            // An order can be on either button, depending on the selection, so the button is found
            // by its caption. Comparing the beginning allows further text after the order's name.
            // If neither button offers the order, First throws and the test fails here.
            Press(PanelIdEnum.DungeonMain, new[] { "btnFirst", "btnSecond" }.First(name =>
                LobbyRig.Find<ButtonCus>(PanelIdEnum.DungeonMain, name).Caption.StartsWith(caption, StringComparison.Ordinal)));
            lobby.Run(0.6f); // the buttons ignore a double click
        }
    }

    /// <summary>Orders given on the panel reach the server, and the fleet's new state comes back.</summary>
    [Fact]
    public void DungeonFleetIsSentOutAndTakesOrders()
    {
        lobby.WaitUntil(static () => MapElements.All(static element => element.IsVisible));
        var guardFleet = MapFleets.First().m_dungeonFleet!;
        // The guard is selected while the player has no fleet on the map yet. The selection must
        // survive the dispatch, so that the new fleet can be given orders for it.
        CSharpCallLuaPort.Instance.SelectDEntity(guardFleet.entityId);
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.WaitUntil(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);

        // The fleet gets orders for the entity selected before, and the panel compares their strengths.
        var strength = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtStrength");
        lobby.CheckPanel(PanelIdEnum.DungeonMain, "guard selected");
        Press(PanelIdEnum.DungeonMain, "btnHide");
        // ActiveInHierarchy is also false if a parent is switched off, so hiding the surrounding
        // box is enough.
        Assert.False(strength.Owner.ActiveInHierarchy);

        var planet = MapElements.First(static element => element.m_dEntityType == MapEntityType.RESOURCE);
        CSharpCallLuaPort.Instance.SelectDEntity(planet.m_entityId);
        lobby.CheckPanel(PanelIdEnum.DungeonMain, "planet selected");
        Press(PanelIdEnum.DungeonMain, "btnFirst");
        CSharpCallLuaPort.Instance.ClickGroundPos(default); // second click on the button, which has disappeared
        lobby.WaitUntil(static () => Own!.m_fleetStatus == FleetStatus.MOVE);
        // The target must still be the planet. If the stray click on the ground had counted as an
        // order, the fleet would be heading for the map's origin instead.
        Assert.Equal(planet.m_entityId, Own!.m_dungeonFleet!.moveTask!.eleEntityId);
        lobby.CheckPanel(PanelIdEnum.DungeonMain, "under way");

        // After this pause, a click on the ground is meant as an order again, unlike the one right
        // after the button.
        lobby.Run(0.5f);
        CSharpCallLuaPort.Instance.ClickGroundPos(new Vector3(-500f, 0f, 100f));
        // The server's map is flat: its y is the z of the scene, so the click at (-500, 0, 100)
        // becomes (-500, 100).
        lobby.WaitUntil(static () => Own!.m_dungeonFleet!.moveTask?.toPos is { x: -500f, y: 100f });

        CSharpCallLuaPort.Instance.SelectDEntity(guardFleet.entityId);
        Press(PanelIdEnum.DungeonMain, "btnFirst");
        // A fleet that follows another one has the target in traceEntityId; for a fixed element
        // such as the planet it was eleEntityId.
        lobby.WaitUntil(() => Own!.m_dungeonFleet!.moveTask?.traceEntityId == guardFleet.entityId);
        lobby.CheckPanel(PanelIdEnum.DungeonMain, "on the way to a guard");
    }

    /// <summary>The player then decides whether to fight the guard, or to load and leave.</summary>
    [Fact]
    public void ArrivingFleetReportsCargoAndGuard()
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.WaitUntil(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        var planet = MapElements.First(static element => element.m_dEntityType == MapEntityType.RESOURCE);
        CSharpCallLuaPort.Instance.SelectDEntity(planet.m_entityId);
        Press(PanelIdEnum.DungeonMain, "btnFirst");
        var hint = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtHint");
        // Both parts must be in the same hint, because the player has to weigh the cargo against
        // the guard.
        lobby.WaitUntil(() => hint.Text.Contains("1200") && hint.Text.Contains("劫掠队"));
    }

    /// <summary>
    /// After a restart the server sends the whole map again, but doesn't know that the client has already built it.
    /// </summary>
    [Fact]
    public void DungeonMapContinuesAfterAServerRestart()
    {
        lobby.ClearServerSessions();
        // Sending out a fleet needs an answer from the server, so the fleet's appearance proves
        // that the run goes on after the restart.
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.WaitUntil(static () => Own is not null);
        // With two dollar signs, double braces insert a C# value, while single braces stay part of
        // the Lua code.
        LobbyRig.Run($$"""require("Core/Net").send("C2SLeaveFleet", { fleetEntityId = {{Own!.m_entityId}} })""");
        lobby.WaitUntil(static () => Own is null);
    }

    /// <summary>Otherwise it would be shown as under way until the next login.</summary>
    [Fact]
    public void RunThatIsGivenUpRightAfterAServerRestartStaysEnded()
    {
        // The sessions are dropped directly before the run is stopped, so the stop meets a server
        // that has no session for the player.
        lobby.ClearServerSessions();
        LobbyRig.Run("require('Model/Expedition').stop()");
        lobby.WaitUntil(static () => LobbyRig.IsShown((PanelIdEnum)304));
        // Gives the server a tick after the result is shown, so that a run it might still send
        // again would be on its way before the question below.
        lobby.Local.Game.Tick(GameServer.Now);
        // The run is examined inside the reply, after a full exchange with the server. Without
        // waiting for hasReply, the check could pass before the server had a chance to bring the
        // run back.
        LobbyRig.Run("""
            Seen = { hasReply = false }
            require("Core/Net").ask("C2SGetTeamInfo", {}, function()
              Seen.hasReply, Seen.hasRun = true, require("Model/Expedition").run ~= nil
            end)
            """);
        lobby.WaitUntil(static () => LobbyRig.Global("Seen").Get<bool>("hasReply"));
        Assert.False(LobbyRig.Global("Seen").Get<bool>("hasRun"));
    }

    /// <summary>After a replay, the player would otherwise wait in front of an empty screen.</summary>
    [Fact]
    public void RequestedMapOpensAfterAServerRestart()
    {
        Press(PanelIdEnum.DungeonMain, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
        var server = lobby.Local.Game;
        // Must be set before the dungeon is chosen, as the choice triggers the message after which
        // the server falls silent.
        lobby.SilenceServerAfter(ProtoIdDefine.DUNGEON_ENTER);
        SelectDungeon(RubbleBelt);
        lobby.WaitUntil(() => server.Faults.IsSilent);
        server.Faults.IsSilent = false;
        lobby.ClearServerSessions();
        // The test doesn't choose the dungeon again, so the map has to open from the first request
        // alone.
        lobby.WaitUntil(IsOpen);
    }

    /// <summary>An invitation to the same dungeon, which the server refuses during a run.</summary>
    [Fact]
    public void RefusedInvitationDoesNotOpenTheMapAfterAServerRestart()
    {
        Press(PanelIdEnum.DungeonMain, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
        // The listener is added before the invitation is accepted, so that the refusal can't be
        // missed.
        LobbyRig.Run("""
            Seen = { isRefused = false, isSent = false, isOpened = false }
            require("Core/Net").hear("S2CResult", function() Seen.isRefused = true end)
            """);
        var server = lobby.Local.Game;
        // The invitation is pushed straight from the server and names the dungeon as text in
        // teamParams. No player with id 12 is connected.
        server.RunUnderLock(() => server.Players.All.Single().Push(ProtoIdDefine.TEAM_PUSH_INVITE, new S2CTeamInvitePush
        {
            teamId = 1, inviter = 12, name = "Vale", teamType = TeamType.DUNGEON, teamParams = { $"{RubbleBelt}" },
        }));
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        lobby.Run(1f);
        Press(PanelIdEnum.BoxMsg, "btnYes");
        lobby.WaitUntil(static () => LobbyRig.Global("Seen").Get<bool>("isRefused"));
        // The replacement of enter goes in after the refusal and before the restart. From then on
        // it records an attempt to open the map instead of carrying it out.
        LobbyRig.Run("""
            require("Core/Events").listen("expedition", function() Seen.isSent = true end)
            require("Model/Expedition").enter = function() Seen.isOpened = true end
            """);
        lobby.ClearServerSessions();
        // That nothing was opened means something only after the "expedition" event, which shows
        // that the server's news has arrived.
        lobby.WaitUntil(static () => LobbyRig.Global("Seen").Get<bool>("isSent"));
        Assert.False(LobbyRig.Global("Seen").Get<bool>("isOpened"));
    }

    [Fact]
    public void ResultIsShownOnceIfTheServerRestartsBeforeThePayment()
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        var (server, isSettled) = (lobby.Local.Game, false);
        // The client learns that the run is over, but the server falls silent before the
        // settlement.
        lobby.SilenceServerAfter(ProtoIdDefine.DUNGEON_OVER);
        LobbyRig.Run("require('Model/Expedition').stop()");
        lobby.WaitUntil(static () => LobbyRig.IsShown(ResultPanel));
        // Subscribed before the server speaks again, so the settlement can't slip by. The |= keeps
        // the flag true when later frames are of another kind.
        server.FrameObserved += frame => isSettled |= frame is { IsFromClient: false, ProtoId: ProtoIdDefine.DUNGEON_SETTLE };
        server.Faults.IsSilent = false;
        lobby.ClearServerSessions();
        lobby.WaitUntil(() => isSettled);
        lobby.Run(0.5f);
        Press(ResultPanel, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
        // A second result would come late, so it gets a second to appear before its absence is
        // checked.
        lobby.Run(1f);
        Assert.False(LobbyRig.IsShown(ResultPanel));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyTheCommandedFleetHasARing(bool isTargetSelected)
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.WaitUntil(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        // The ring belongs to the commanded fleet whether or not a target is selected, so both
        // cases go through the same steps.
        if (isTargetSelected)
        {
            CSharpCallLuaPort.Instance.SelectDEntity(MapElements.First().m_entityId);
        }

        // The ring is a child of the fleet's scene object, which is found by a name that contains
        // the entity id.
        var ring = SceneObject.Find($"DFAHFComp_{Own!.m_entityId}")!.Transform.Find("AttackRange_Pre")!.Owner;
        lobby.WaitUntil(() => ring.Active);
        // Fleet 900 exists in Lua alone. It has its own entityId and fleetIndex and takes its
        // other fields from the player's fleet through __index.
        LobbyRig.Run($$"""
            local fleets = require("Model/Field").fleets
            fleets[900] = setmetatable({ entityId = 900, fleetIndex = 2 }, { __index = fleets[{{Own.m_entityId}}] })
            require("Module/Maps/Orders").lead(900)
            """);
        // No frame runs in between, so changing the commanded fleet must switch the old ring off
        // at once.
        Assert.False(ring.Active);
    }

    /// <summary>A fleet that was called receives the orders when it arrives, but the next tap is meant for the jump.</summary>
    [Fact]
    public void ArrivingFleetDoesNotTakeOverAJump()
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.WaitUntil(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        // Fleet 900 has index 2, the awaited one, and arrives while the player's fleet is in the
        // Teleport state. The first value of Chosen is read in this state and must be the old
        // fleet; the second is read after the return to Normal and must be 900.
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
        Assert.Equal([Own!.m_entityId, 900], LobbyRig.Global("Chosen").GetValues<int>());
    }

    /// <summary>If the replay can't be loaded, the player stays on the map and still receives its updates.</summary>
    [Fact]
    public void MapStaysOpenWhenAReplayIsMissing()
    {
        // The address points to a replay that the local web server doesn't have, so the download
        // fails while the dungeon map is open.
        LobbyRig.Run($$"""
            require("Model/Field").fight = { fightLogHttpAddress = "{{lobby.Local.Web.Address}}/replay/1.log" }
            require("Module/Maps/Dungeon"):watch()
            """);
        lobby.WaitUntil(static () => HttpRequestManager.Instance.GetAllRequestCount() == 0);
        Press(PanelIdEnum.DungeonMain, "fleet1");
        // The new fleet can appear only through an update from the server, which shows that the
        // map still receives them.
        lobby.WaitUntil(static () => Own is not null);
    }

    /// <summary>The labels are reopened some seconds after a fight, when the player may be pressing a button.</summary>
    [Fact]
    public void ReopeningTheLabelsDoesNotInterruptAPress()
    {
        var position = lobby.WaitForButton(PanelIdEnum.DungeonMain, "btnBack");
        // Makes the reopening of the labels due at once, so that it coincides with the touch that
        // follows.
        LobbyRig.Run("require('Module/Maps/Dungeon').nextHeads = 0");
        // Touch and lift are separate steps here, as the press must survive whatever the panel
        // does in between.
        lobby.Touch(position);
        lobby.LiftFinger();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
    }

    /// <summary>Events on the map are shown one after another, the bad ones first, then the next goal.</summary>
    [Fact]
    public void MapShowsEventsThenTheNextGoal()
    {
        var hint = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtHint");
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.WaitUntil(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        // The goal's text is kept before the news starts, since the hint must return to exactly
        // this text at the end.
        var (playerFleet, goalText) = (Own!.m_dungeonFleet!, hint.Text);
        // A different teamId makes this fleet an enemy. Place, type and ships are borrowed from
        // the player's fleet.
        var enemyFleet = new DungeonFleet
        {
            entityId = 9999, roleId = 99, teamId = playerFleet.teamId + 1, fleetType = playerFleet.fleetType, roleName = "Vale",
            status = FleetStatus.ANCHOR, pos = playerFleet.pos, ships = playerFleet.ships,
        };
        LobbyRig.Run("require('Core/Events').raise('map news', 'Spoils')");
        Assert.Equal("Spoils", hint.Text);
        SendUpdate(MapUpdateType.FLEET_ADD, enemyFleet);
        SendUpdate(MapUpdateType.FLEET_ADD, enemyFleet);
        // The lost fleet needs few fields: the player's roleId marks it as their own, and
        // fleetIndex 1 appears in the hint.
        SendUpdate(MapUpdateType.FIGHT_SHOW_END, new DungeonFleet
        {
            entityId = 9998, roleId = playerFleet.roleId, fleetIndex = 1, status = FleetStatus.DESTROY,
        });
        // The order of these waits is the order expected on the screen. The enemy and the lost
        // fleet go ahead of "Spoils", although that was raised first.
        lobby.WaitUntil(() => hint.Text.Contains("敌对舰队"));
        lobby.WaitUntil(() => hint.Text.Contains("第 1 舰队"));
        lobby.WaitUntil(() => hint.Text == "Spoils");
        lobby.WaitUntil(() => hint.Text == goalText);
        lobby.Local.Game.RunUnderLock(() => lobby.Local.Game.Players.All.Single().Push(
            ProtoIdDefine.DUNGEON_FLOAT_REWARDS, new S2CFloatRewards { coin = 3 }));
        lobby.WaitUntil(() => hint.Text.Contains("3 枚战利币"));
    }

    /// <summary>Hint and main button must both send a fleet home that is weaker than its target.</summary>
    [Fact]
    public void WeakFleetIsAdvisedToRetreatFromAStrongerBoss()
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.WaitUntil(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        var playerFleet = Own!.m_dungeonFleet!;
        // The player's own fleet is selected, so the first button offers the jump and the warning
        // can't come from a selected enemy.
        CSharpCallLuaPort.Instance.SelectDEntity(playerFleet.entityId);
        var firstButton = LobbyRig.Find<ButtonCus>(PanelIdEnum.DungeonMain, "btnFirst");
        Assert.Equal("跃迁", firstButton.Caption);
        // The boss stands where the fleet is and has just one point of power more, the smallest
        // lead that must trigger the warning.
        SendUpdate(MapUpdateType.FLEET_ADD, new DungeonFleet
        {
            entityId = 9999, npcDefineId = 11206, fleetType = FleetType.NPC, status = FleetStatus.IDLE, pos = playerFleet.pos,
            power = playerFleet.power + 1, ships = playerFleet.ships,
        });
        var hint = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtHint");
        lobby.WaitUntil(() => hint.Text.Contains("敌人比您的舰队更强"));
        lobby.CheckPanel(PanelIdEnum.DungeonMain, "own fleet selected, boss too strong");
    }

    /// <summary>The fleet would have been strong enough without its damage, so upgrades would be worse advice.</summary>
    [Fact]
    public void LossOfADamagedFleetIsExplainedByItsDamage()
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.WaitUntil(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        // The guard's power equals the fleet's, but the fleet's ships have 1 hp left. The
        // destroyed copy shares these ships through __index, so the client sees a damaged fleet
        // that lost to an equal one.
        LobbyRig.Run("""
            local Field, own = require("Model/Field"), require("Module/Maps/Orders").own()
            for _, ship in ipairs(own.ships) do ship.hp = 1 end
            local guard = { entityId = 900, fleetType = 2, power = own.power, ships = { { hp = 1, maxHp = 1 } } }
            local lost = setmetatable({ status = Field.Destroyed }, { __index = own })
            Field.update({ fleets = { { type = 13, fleets = { lost, guard } } }, mapElements = {} })
            """);
        var server = lobby.Local.Game;
        // The server knows nothing of the fight made up in Lua, so the end of the run has to be
        // pushed by hand.
        server.RunUnderLock(() => server.Players.All.Single().Push(
            ProtoIdDefine.DUNGEON_OVER, new S2CDungeonOver { reason = DungeonOverReason.NO_ONE }));
        lobby.WaitUntil(static () => LobbyRig.IsShown((PanelIdEnum)304));
        // The advice must be to go home for repairs first.
        Assert.Contains("先返航修复", LobbyRig.Find<TextCus>((PanelIdEnum)304, "txtWhy").Text);
    }

    /// <summary>
    /// Friends are announced, and their strength isn't compared with the player's. The leader is warned that stopping ends the
    /// run for everybody.
    /// </summary>
    [Fact]
    public void FriendJoinsTheDungeonMap()
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.WaitUntil(static () => Own is not null && CSharpCallLuaPort.Instance.GetSelectMeFleetEI() == Own.m_entityId);
        // A second player on the same server, with the id that the invitation below is addressed
        // to.
        using var friend = new FakePlayer(lobby.Local.Game, 12);
        LobbyRig.Run("require('Core/Net').send('C2SInviteToTeam', { type = 1, roleId = 12 })");
        lobby.Run(0.1f);
        var teamInvite = friend.Wait<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE);
        friend.SendRequest<S2CAcceptTeam>(
            ProtoIdDefine.TEAM_ACCEPT, new C2SAcceptTeam { teamId = teamInvite.teamId, inviter = teamInvite.inviter });
        var hint = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtHint");
        lobby.WaitUntil(() => hint.Text.Contains("加入了远征"));

        // The reply contains the entity id of the friend's new fleet, by which it can be awaited
        // on the player's own map.
        var fleetId = friend.SendRequest<S2CDispatchFleet>(
            ProtoIdDefine.DUNGEON_DISPATCH_FLEET, new C2SDispatchFleet { fleetIndex = 1 }).slots[0].fleetEntityId;
        lobby.WaitUntil(() => DEntityManager.Instance.Get(fleetId) is not null);
        CSharpCallLuaPort.Instance.SelectDEntity(fleetId);
        // The anchors admit the label and a single number. A comparison with the player's own
        // strength would add text and fail.
        Assert.Matches("^战力 \\d+$", LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtStrength").Text);

        Press(PanelIdEnum.DungeonMain, "btnStop");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        Assert.Contains("队友", LobbyRig.Find<TextCus>(PanelIdEnum.BoxMsg, "txtAsk").Text);
        // The friend leaves while the question is still open; the hint must announce it all the
        // same.
        friend.Send(ProtoIdDefine.TEAM_EXIT, new C2STeamExit());
        lobby.WaitUntil(() => hint.Text == "一位队友离开了远征");
    }

    /// <summary>After leaving while the map loads, the next dungeon must open.</summary>
    [Fact]
    public void LoadingDungeonMapCanBeLeft()
    {
        Press(PanelIdEnum.DungeonMain, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
        SelectDungeon(RubbleBelt);
        // This is true as soon as the run is entered, before the map is open, so the unloading
        // below interrupts the loading.
        lobby.WaitUntil(DungeonRDataManager.Instance.IsInDungeon);
        DungeonLoadManager.Instance.Unload(isInDungeonScene: false, isForceMap: true, isNoHandled: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map));
        // Leaves time for the interrupted loading to finish by mistake, which the next check would
        // notice.
        lobby.Run(1f);
        Assert.False(DungeonManager.Instance.IsInit || DungeonRDataManager.Instance.IsInDungeon());
        SelectDungeon(RubbleBelt);
        lobby.WaitUntil(IsOpen);
    }

    /// <summary>Otherwise it would appear again on the map of the next run, and end that one.</summary>
    [Fact]
    public void QuestionWhetherToStopClosesWithTheRun()
    {
        Press(PanelIdEnum.DungeonMain, "btnStop");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        // The run ends without an answer to the question, which therefore has to be closed by the
        // end of the run itself.
        LobbyRig.Run("require('Model/Expedition').stop()");
        lobby.WaitUntil(static () => LobbyRig.IsShown((PanelIdEnum)304));
        lobby.WaitUntil(static () => UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.BoxMsg) is null);
    }

    /// <summary>
    /// A double tap on a fleet moves the camera there. If the second tap hits another fleet, that one is only selected.
    /// </summary>
    [Fact]
    public void DoubleTapMovesTheCameraToAFleet()
    {
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.WaitUntil(static () => Own is not null);
        var (fleetId, mapData) = (Own!.m_entityId, DungeonRDataManager.Instance);
        DungeonManager.Instance.SelectDFleet(fleetId);
        // A single tap takes effect after a short delay, because a second one could still turn it
        // into a double tap. 0.4 seconds are enough for it to count as single.
        Assert.False(DFleetManager.Instance.IsSelected(fleetId));
        lobby.Run(0.4f);
        Assert.True(DFleetManager.Instance.IsSelected(fleetId));
        Assert.False(mapData.m_isCameraFollowDFleet);

        // Two calls with no frame between them count as a double tap, which selects the fleet and
        // makes the camera follow it.
        DungeonManager.Instance.SelectDFleet(fleetId);
        DungeonManager.Instance.SelectDFleet(fleetId);
        lobby.Run(0.4f);
        Assert.True(mapData.m_isCameraFollowDFleet);
        // Id 0 clears the selection and stops the camera at once, without the delay of a tap on a
        // fleet.
        DungeonManager.Instance.SelectDFleet(0);
        Assert.False(DFleetManager.Instance.IsSelected(fleetId) || mapData.m_isCameraFollowDFleet);

        // A press on the entry of a fleet that is already selected does the same.
        Press(PanelIdEnum.DungeonMain, "fleet1");
        lobby.Run(0.4f);
        Assert.True(mapData.m_isCameraFollowDFleet);
    }

    /// <summary>After a new login, the player is in the lobby and can open the dungeon again.</summary>
    [Fact]
    public void LogoutClosesTheDungeonMap()
    {
        lobby.LogInAgain();
        Assert.False(DungeonManager.Instance.IsInit || DungeonRDataManager.Instance.IsInDungeon());
        // The manager's scene object must be gone too, not just its state reset.
        Assert.Null(SceneObject.Find(nameof(DungeonManager)));
        SelectDungeon(RubbleBelt);
        lobby.WaitUntil(IsOpen);
    }

    /// <summary>A friend can invite the player while the last run's result is still open.</summary>
    [Fact]
    public void NextRunReplacesTheMapBehindTheLastResult()
    {
        LobbyRig.Run("require('Model/Expedition').stop()");
        lobby.WaitUntil(static () => LobbyRig.IsShown((PanelIdEnum)304));
        // The next run begins from Lua while the result is open, as the player hasn't pressed
        // anything on that panel.
        LobbyRig.Run("require('Model/Expedition').begin(13002)");
        // IsOpen alone could still be true for the old map, so the template id has to show that
        // the new one is there.
        lobby.WaitUntil(static () => DungeonRDataManager.Instance.GetDungeonTemplateId() == 12002 && IsOpen());
        Assert.NotEmpty(MapElements);
        // Positions that match the data they were built from show that the elements belong to the
        // map that was loaded.
        Assert.All(MapElements, static element => Assert.Equal(element.DungeonMapElement!.pos!.x, element.Position.X));
        Assert.True(UIManagerBase.Instance.IsTopPanelId(304));
    }

    /// <summary>The player gets a message and returns to the list of dungeons.</summary>
    [Fact]
    public void InvalidDungeonMapReturnsToTheList()
    {
        // Two kinds of bad message are tried: one without a map, and one whose map has a template
        // id that can't be loaded.
        var invalidMap = new DungeonMap { templateId = 1 };
        foreach (var message in new[] { new S2CDungeonEnter(), new S2CDungeonEnter { map = invalidMap } })
        {
            Press(PanelIdEnum.DungeonMain, "btnBack");
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
            var server = lobby.Local.Game;
            server.RunUnderLock(() => server.Players.All.Single().Push(ProtoIdDefine.DUNGEON_ENTER, message));
            // The error is logged some frames after the push, so taking it is repeated until it is
            // there.
            lobby.WaitUntil(() => lobby.TakeError("Dungeon Load"));
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
            // A valid dungeon must open after the failure. It also brings back the map panel whose
            // back button the next round presses.
            SelectDungeon(RubbleBelt);
            lobby.WaitUntil(IsOpen);
        }
    }

    /// <summary>
    /// Sends the client one change of one fleet as if it had happened on the server, whose own map
    /// stays as it was. Single throws unless the server has exactly one player, so this doesn't
    /// suit a test with a friend.
    /// </summary>
    private void SendUpdate(MapUpdateType type, DungeonFleet fleet)
    {
        var server = lobby.Local.Game;
        server.RunUnderLock(() => server.Players.All.Single().Push(
            ProtoIdDefine.DUNGEON_UPDATE_FLEETS,
            new S2CDungeonUpdate { fleets = [new UpdateFleets { type = type, fleets = [fleet] }] }));
    }

    /// <summary>
    /// Looked up anew at each use, so it follows what the server sends: null before a fleet is sent
    /// out and again after it has left. A fleet kept in a local variable would not show this.
    /// </summary>
    private static DFleet? Own => MapFleets.FirstOrDefault(static fleet => fleet.IsMainViewRole());

    private static IEnumerable<DungeonElementBase> MapElements => MapEntities.OfType<DungeonElementBase>();

    /// <summary>
    /// Both parts are needed: the map must be built and its panel shown before buttons can be
    /// pressed.
    /// </summary>
    private static bool IsOpen() => DungeonManager.Instance.IsInit && LobbyRig.IsShown(PanelIdEnum.DungeonMain);

    private static float Distance(DungeonElementBase element) =>
        (element.Position - DungeonCameraManager.Instance.GetCameraPosition()).Length();

    /// <summary>Position on the screen, from 0 to 1.</summary>
    private static Vector3 GetViewportPoint(BaseDEntity element) =>
        DungeonCameraManager.Instance.WorldToViewportPoint(element.Position);

    /// <summary>
    /// Calls the Lua function directly instead of pressing a button, so the list doesn't have to be
    /// on the screen. It returns before the map is loaded; callers wait for IsOpen.
    /// </summary>
    private static void SelectDungeon(int dungeonId) =>
        LobbyRig.Run($"require('Module/Maps/Dungeons').choose(DungeonSettingStorage:GetData({dungeonId}))");
}
