/*
 * Plays legion wars through the game's panels and scripts against a local server, from opening the
 * map to the end of a war. Tests press buttons by name and then wait for a state of panels, model
 * or map, since replies take time to arrive. Several call OnSelectLegionEEntity directly, which is
 * the call the map makes when something on it is tapped. Others push messages or move the server's
 * clock to cause what a player can't. The static properties at the end read their value anew on
 * each use, from the model or from scripts through a global Lua table called Answer.
 */
using FleetClient.LocalServer;
using FleetClient.Tests.Battles;
using FleetClient.Tests.Lobby;
using FleetClient.Tests.Server;
using FleetEngine;
using PB;
using static FleetClient.Tests.Lobby.LobbyRig;

namespace FleetClient.Tests.Maps;

/// <summary>A legion war from the star map into a galaxy and back, with the local server.</summary>
public sealed class LobbyToLegionWarTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void GalaxyCanBeEnteredAndLeft()
    {
        Press(PanelIdEnum.Home, "btnMap");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map));
        Press(PanelIdEnum.Map, "btnGve");
        // A shown panel isn't enough to go on: Home stays 0 until the client knows the player's
        // home galaxy.
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain) && Home != 0);

        // The nearest of the raiders' weakest galaxies is selected by default. Galaxies can be viewed without a fleet.
        lobby.WaitUntil(static () => LegionEntranceManager.Instance.MapGalaxyAgent?.GetSelectGalaxyId() == 1102);
        lobby.CheckPanel(PanelIdEnum.LegionEntraceMain, "new war");
        var homeId = Home;
        // This has the same effect as a single tap on the home galaxy, without depending on the
        // camera.
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(homeId, isGalaxy: true, isDoubleClick: false);
        Assert.True(LobbyRig.Find<ButtonCus>(PanelIdEnum.LegionEntraceMain, "btnFirst").IsInteractable);
        // The second button enters the selected galaxy, here before any fleet has been sent.
        Press(PanelIdEnum.LegionEntraceMain, "btnSecond");
        lobby.WaitUntil(static () => DungeonMgr.Instance.IsNewDungeon && LobbyRig.IsShown(PanelIdEnum.LegionDungeonMain));
        // Inside a galaxy, the fleet's button calls it there. It has been deployed once the client
        // has a fleet object with its id.
        Press(PanelIdEnum.LegionDungeonMain, "fleet1");
        lobby.WaitUntil(static () => DFleetManager.Instance.GetDFleet(Own) is not null);

        lobby.CheckPanel(PanelIdEnum.LegionDungeonMain, "fleet deployed");
        Press(PanelIdEnum.LegionDungeonMain, "btnBack");
        lobby.WaitUntil(static () => LegionEntranceManager.Instance.IsInit && LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain));
        // Neither of the two dungeon states may remain after the return to the big map.
        Assert.False(DungeonMgr.Instance.IsNewDungeon || DungeonRDataManager.Instance.IsInDungeon());
        Assert.Equal(homeId, LegionEntranceDataMgr.Instance.GetDungeonFleet(Own)?.stellarId);

        // Here the target galaxy is selected before the fleet.
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(1102, isGalaxy: true, isDoubleClick: false);
        Press(PanelIdEnum.LegionEntraceMain, "fleet1");
        Assert.True(LobbyRig.Find<ButtonCus>(PanelIdEnum.LegionEntraceMain, "btnFirst").IsInteractable);
        lobby.CheckPanel(PanelIdEnum.LegionEntraceMain, "fleet at the base, other galaxy selected");
        // The double click enters galaxy 1102 while the fleet is still at home, so the galaxy's
        // panel has to cope with a fleet that is elsewhere.
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(1102, isGalaxy: true, isDoubleClick: true);
        lobby.WaitUntil(static () => DungeonMgr.Instance.IsNewDungeon && LobbyRig.IsShown(PanelIdEnum.LegionDungeonMain));
        lobby.CheckPanel(PanelIdEnum.LegionDungeonMain, "fleet in another galaxy");
        Press(PanelIdEnum.LegionDungeonMain, "btnBack");
        lobby.WaitUntil(static () => LegionEntranceManager.Instance.IsInit && LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain));

        Press(PanelIdEnum.LegionEntraceMain, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map));
        Assert.False(LegionEntranceManager.Instance.IsInit);
        // The player has left the legion map by now, but the news that galaxy 1102 is under attack
        // must still appear, as a toast.
        lobby.Local.Game.RunUnderLock(() => lobby.Local.Game.Players.All.Single().Push(
            ProtoIdDefine.LEGION_GVE_FORTRESS_OCCUPY_UPDATE, new S2CLDFortressOccupyUpdate { stellarId = 1102 }));
        lobby.WaitUntil(static () => FindToast() == "讨伐掠夺者：浅滩遭到进攻！");
    }

    /// <summary>A fleet drives raiders away, is then destroyed at a fortress, and captures it after its repair.</summary>
    [Fact]
    public void GalaxiesAreDefendedAndCaptured()
    {
        // Raiders is the npcDefineId by which the attacking fleet is found among the fleets in the
        // galaxy.
        const int Haven = 1104, Cradle = 1101, Raiders = 11213;
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntraceMain, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain) && Home != 0);
        // The clock advances in steps of 10 seconds here, which shortens the wait until the
        // raiders attack.
        lobby.PlayMapUntil(static () => IsHint("归港遭到进攻！"), frameMilliseconds: 10_000);
        // The button selects the galaxy under attack. The fleet is sent to the selected galaxy, so
        // this has to come first.
        Press(PanelIdEnum.LegionEntraceMain, "btnFront");
        SendFleetAndEnter(Haven);
        GiveOrder(MapFleets.First(static fleet => fleet.m_dungeonFleet!.npcDefineId == Raiders).m_entityId);
        lobby.PlayMapUntil(static () => IsHint("归港守住了"));
        ReturnToBigMap();
        // The button turns the galaxy just defended into the base. The hint confirms that fleets
        // will start from there from now on.
        Press(PanelIdEnum.LegionEntraceMain, "btnBase");
        lobby.WaitUntil(static () => IsHint("今后舰队将从归港出击"));

        // Here the player enters first, and calls the fleet from there.
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(Cradle, isGalaxy: true, isDoubleClick: true);
        lobby.WaitUntil(static () => DungeonMgr.Instance.IsNewDungeon && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
        Press(PanelIdEnum.LegionDungeonMain, "fleet1");
        lobby.PlayMapUntil(static () => DFleetManager.Instance.GetDFleet(Own) is not null);
        GiveOrder(FortressId);
        // With isWon: false the battle is lost, which leads to the defeat and the repair that this
        // test needs.
        lobby.PlayMapUntil(static () => IsHint("第 1 舰队战败"), isWon: false);
        ReturnToBigMap();
        // The fleet can't be sent out again until it has been repaired, so the clock runs in steps
        // of 10 seconds until its text says that it is ready.
        lobby.PlayMapUntil(static () => GetFleetState(1) == "待命，点击出击", frameMilliseconds: 10_000);
        SendFleetAndEnter(Cradle);
        GiveOrder(FortressId);
        lobby.PlayMapUntil(static () => IsHint("我们攻下了摇篮！新的星系已经开放"));
        ReturnToBigMap();
        lobby.CheckPanel(PanelIdEnum.LegionEntraceMain, "first capital captured");

        // One button has two jobs: the first press sends the fleet to the selected galaxy, the
        // second enters that galaxy. To have arrived, the fleet must have no move task and be in
        // the expected galaxy. The missing task alone would not do, since there is none before
        // departure either.
        void SendFleetAndEnter(int galaxyId)
        {
            Press(PanelIdEnum.LegionEntraceMain, "btnFirst");
            lobby.PlayMapUntil(() => LegionEntranceDataMgr.Instance.GetDungeonFleet(Own) is { bigMapMoveTask: null } fleet
                && fleet.stellarId == galaxyId);
            lobby.Run(0.6f); // the button ignores a double click
            Press(PanelIdEnum.LegionEntraceMain, "btnFirst");
            lobby.WaitUntil(static () => DungeonMgr.Instance.IsNewDungeon && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
        }

        // The button acts on the selected entity, so the target has to be selected before the
        // press.
        void GiveOrder(int targetId)
        {
            CSharpCallLuaPort.Instance.SelectDEntity(targetId);
            Press(PanelIdEnum.LegionDungeonMain, "btnFirst");
        }

        void ReturnToBigMap()
        {
            Press(PanelIdEnum.LegionDungeonMain, "btnBack");
            lobby.WaitUntil(static () =>
                LegionEntranceManager.Instance.IsInit && LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain)
                // The button appears when the state of the war has arrived.
                && LobbyRig.Find<ButtonCus>(PanelIdEnum.LegionEntraceMain, "btnFirst").Owner.ActiveInHierarchy);
        }

        // Both the big map and a galaxy have a label for hints, so the one of the player's current
        // place is read. Only the beginning is compared, which allows for more text after it.
        static bool IsHint(string text) => LobbyRig.Find<TextCus>(
            DungeonMgr.Instance.IsNewDungeon ? PanelIdEnum.LegionDungeonMain : PanelIdEnum.LegionEntraceMain, "txtHint")
            .Text.StartsWith(text, StringComparison.Ordinal);
    }

    /// <summary>The fleet is at home, and the target galaxy is selected by default.</summary>
    [Fact]
    public void FleetIsSentToWarWithOnePress()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntraceMain, []);
        lobby.WaitUntil(static () => LegionEntranceManager.Instance.MapGalaxyAgent?.GetSelectGalaxyId() == 1102);
        // Nothing is tapped before this press. The default target and the fleet that the panel
        // picks have to be enough.
        Press(PanelIdEnum.LegionEntraceMain, "btnFirst");
        lobby.WaitUntil(static () => LegionEntranceDataMgr.Instance.GetDungeonFleet(Own)?.bigMapMoveTask is not null);

        // A moving fleet first completes its flight.
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(1103, isGalaxy: true, isDoubleClick: false);
        lobby.Run(0.6f); // the button ignores a double click
        Press(PanelIdEnum.LegionEntraceMain, "btnFirst");
        // The hint says that the fleet will continue to the next target after its arrival.
        lobby.WaitUntil(static () =>
            LobbyRig.Find<TextCus>(PanelIdEnum.LegionEntraceMain, "txtHint").Text.StartsWith("舰队抵达后将继续前往"));
    }

    /// <summary>The map leaves the border to the scripts.</summary>
    [Fact]
    public void ButtonToTheFrontRemovesTheBorderOfATappedArea()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntraceMain, []);
        lobby.WaitUntil(static () => LegionEntranceManager.Instance.MapGalaxyAgent?.GetSelectGalaxyId() == 1102);
        // Selecting area 2 turns on its border, the last line below the agent, which the button
        // then has to turn off.
        LegionEntranceManager.Instance.MapBlockAgent!.SelectBlock(2);
        List<LineRenderer> lines = [];
        SceneObject.Find(nameof(LegionGveMapBlockAgent))!.GetComponentsInChildren(lines);
        Assert.True(lines[^1].Enabled);
        Press(PanelIdEnum.LegionEntraceMain, "btnFront");
        Assert.False(lines[^1].Enabled);

        // As the nearest galaxy was selected already, this was an enemy capital. The next press leads back.
        var capital = LegionEntranceManager.Instance.MapGalaxyAgent!.GetSelectGalaxyId();
        Press(PanelIdEnum.LegionEntraceMain, "btnFront");
        Assert.Equal(1102, LegionEntranceManager.Instance.MapGalaxyAgent!.GetSelectGalaxyId());
        Assert.NotEqual(1102, capital);
    }

    /// <summary>The server rejects the second fleet, so its button must not offer to send it out.</summary>
    [Fact]
    public void FleetWhoseShipsAreOutWithAnotherOneSaysSo()
    {
        // Fleet 2 gets the second ship of fleet 1 as its only ship, so that both fleets contain
        // the same one.
        LobbyRig.Run("local f = require('Model/Fleets') f.arrange(f.all[2], { f.ships(f.all[1])[2] })");
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntraceMain, []);
        // Fleet 2 must first be shown as ready. The text then changes because fleet 1 goes out,
        // and not because of how the fleets were arranged.
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain) && GetFleetState(2) == "待命，点击出击");
        Press(PanelIdEnum.LegionEntraceMain, "fleet1");
        lobby.WaitUntil(static () => GetFleetState(2) == "部分战舰已随其他舰队出击");
    }

    /// <summary>Otherwise the next order would go to another fleet.</summary>
    [Fact]
    public void ChosenFleetStaysActiveAfterAVisitToAGalaxy()
    {
        // The last ship of fleet 1 moves to fleet 2. No ship is in both fleets, so neither one
        // prevents the other from going out.
        LobbyRig.Run("""
            local Fleets = require("Model/Fleets")
            local ships = Fleets.ships(Fleets.all[1])
            Fleets.arrange(Fleets.all[2], { table.remove(ships) })
            Fleets.arrange(Fleets.all[1], ships)
            """);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntraceMain, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain) && Home != 0);
        // Fleet 2 is pressed last and is thus the chosen one. Each press must take effect before
        // the next, or the order could get lost.
        for (var fleetNumber = 1; fleetNumber <= 2; fleetNumber++)
        {
            Press(PanelIdEnum.LegionEntraceMain, $"fleet{fleetNumber}");
            lobby.WaitUntil(() => GetActiveFleet() == fleetNumber);
        }

        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(Home, isGalaxy: true, isDoubleClick: true);
        lobby.WaitUntil(static () => DungeonMgr.Instance.IsNewDungeon && LobbyRig.IsShown(PanelIdEnum.LegionDungeonMain));
        Press(PanelIdEnum.LegionDungeonMain, "btnBack");
        lobby.WaitUntil(static () => LegionEntranceManager.Instance.IsInit && LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain));
        // After the return, the number is 0 until the scripts have picked a fleet. Waiting for any
        // fleet and then comparing reveals a wrong first choice, which waiting for fleet 2 could
        // hide.
        lobby.WaitUntil(static () => GetActiveFleet() != 0);
        Assert.Equal(2, GetActiveFleet());

        // The script module may have no fleet at the moment. It then counts as number 0, which no
        // fleet button has.
        static int GetActiveFleet()
        {
            LobbyRig.Run("Answer = { number = (require('Module/Legion/GveMap').fleet or { fleetIndex = 0 }).fleetIndex }");
            return LobbyRig.Global("Answer").Get<int>("number");
        }
    }

    /// <summary>Otherwise a press on the button would send the fleet to another galaxy.</summary>
    [Fact]
    public void SelectedTargetStaysWhenNewAreasOpen()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntraceMain, []);
        lobby.WaitUntil(static () => LegionEntranceManager.Instance.MapGalaxyAgent?.GetSelectGalaxyId() == 1102);
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(1103, isGalaxy: true, isDoubleClick: false);
        // This is the report that the animation of new areas has ended. The scripts must then keep
        // 1103, and not return to the default target 1102.
        CSharpCallLuaPort.Instance.OnLegionEMapBlockUnlocking(false);
        Assert.Equal(1103, LegionEntranceManager.Instance.MapGalaxyAgent!.GetSelectGalaxyId());
    }

    /// <summary>News then arrive without the state of the war.</summary>
    [Fact]
    public void MapOfTheWarBetweenLegionsLoadsAlthoughAReplyWasLost()
    {
        var (server, isReplyLost) = (lobby.Local.Game, false);
        server.FrameObserved += frame =>
        {
            // The client's first request sets the loss rate to 1. The reply sets it back to 0 and
            // is remembered as lost, so a repeated request no longer causes any loss and can be
            // answered.
            if (frame.ProtoId == ProtoIdDefine.LEGION_GVG_ENTER)
            {
                server.Faults.PacketLossRate = frame.IsFromClient && !isReplyLost ? 1 : 0;
                isReplyLost |= !frame.IsFromClient;
            }
        };
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntranceGVGMain, []);
        lobby.WaitUntil(() => isReplyLost);
        server.Tick(GameServer.Now); // sends the open areas before the client repeats its request
        // A galaxy is selected only when the map has its data, so this shows that the client has
        // recovered from the lost reply.
        lobby.WaitUntil(static () => LegionEntranceManager.Instance.MapGalaxyAgent?.GetSelectGalaxyId() > 0);
    }

    /// <summary>After a restart the server doesn't know which map a player has open, and would send no updates.</summary>
    [Fact]
    public void LegionMapsContinueAfterAServerRestart()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntraceMain, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain) && Home != 0);
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(Home, isGalaxy: true, isDoubleClick: true);
        lobby.WaitUntil(static () => DungeonMgr.Instance.IsNewDungeon && LobbyRig.IsShown(PanelIdEnum.LegionDungeonMain));
        // The server forgets its sessions while the player is inside a galaxy. The fleet can
        // appear only if the client makes its open map known again.
        lobby.ClearServerSessions();
        Press(PanelIdEnum.LegionDungeonMain, "fleet1");
        lobby.WaitUntil(static () => DFleetManager.Instance.GetDFleet(Own) is not null);

        Press(PanelIdEnum.LegionDungeonMain, "btnBack");
        lobby.WaitUntil(static () => LegionEntranceManager.Instance.IsInit && LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain));
        // The same is checked on the big map, where the fleet's move task is the update that must
        // arrive.
        lobby.ClearServerSessions();
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(1102, isGalaxy: true, isDoubleClick: false);
        Press(PanelIdEnum.LegionEntraceMain, "fleet1");
        Press(PanelIdEnum.LegionEntraceMain, "btnFirst");
        lobby.WaitUntil(static () => LegionEntranceDataMgr.Instance.GetDungeonFleet(Own)?.bigMapMoveTask is not null);
    }

    /// <summary>The scripts decide which ship is shown, but learn of the fleet only after the client.</summary>
    [Fact]
    public void ArrivingFleetIsShownAsItsMostExpensiveShip()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntraceMain, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain) && Home != 0);
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(Home, isGalaxy: true, isDoubleClick: true);
        lobby.WaitUntil(static () => DungeonMgr.Instance.IsNewDungeon && LobbyRig.IsShown(PanelIdEnum.LegionDungeonMain));
        // The ship to be shown is the second of three and the only one with a different defineId.
        // A choice by position, such as the first or the last ship, would therefore be noticed.
        var fleet = new DungeonFleet
        {
            entityId = 70, pos = new DungeonPos(),
            ships =
            {
                new DungeonShip { entityId = 71, id = 1, defineId = 2001, hp = 1, maxHp = 1 },
                new DungeonShip { entityId = 72, id = 2, defineId = 2031, hp = 1, maxHp = 1 },
                new DungeonShip { entityId = 73, id = 3, defineId = 2001, hp = 1, maxHp = 1 },
            },
        };
        lobby.Local.Game.RunUnderLock(() => lobby.Local.Game.Players.Find(CSharpCallLuaPort.Instance.GetRoleId())!.Push(
            ProtoIdDefine.LEGION_GVE_UPDATE_FLEETS, new S2CLDDungeonUpdate
            {
                stellarId = Home, fleets = { new UpdateFleets { type = MapUpdateType.FLEET_ADD, fleets = { fleet } } },
            }));
        lobby.WaitUntil(static () => DFleetManager.Instance.GetDFleet(70) is not null);
        // There is no further wait after the fleet has appeared: the right ship has to be there
        // from the beginning.
        Assert.NotNull(DEntityManager.Instance.Get(72));
    }

    /// <summary>A player inside a galaxy who accepts an invitation must get to the dungeon.</summary>
    [Fact]
    public void AcceptedInvitationLeadsOutOfAGalaxy()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntraceMain, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.LegionEntraceMain) && Home != 0);
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(Home, isGalaxy: true, isDoubleClick: true);
        lobby.WaitUntil(static () => DungeonMgr.Instance.IsNewDungeon && LobbyRig.IsShown(PanelIdEnum.LegionDungeonMain));

        // The message about a run in progress, as after a new login, must not move the player.
        lobby.Local.Game.RunUnderLock(() => lobby.Local.Game.Players.Find(CSharpCallLuaPort.Instance.GetRoleId())!.Push(
            ProtoIdDefine.DUNGEON_BEGIN_EXPLORER, new S2CBeginExplorer { dungeonDefineId = 13002, dungeon = new PB.Dungeon() }));
        // Half a second gives the message time to arrive, so that the check means more than that
        // nothing has happened yet.
        lobby.Run(0.5f);
        Assert.True(DungeonMgr.Instance.IsNewDungeon);

        using var friend = new FakePlayer(lobby.Local.Game, 12);
        ServerRig.StartRun(friend, TeamType.DUNGEON, 13001);
        // The friend's run must have begun before the invitation is sent, so that there is a
        // dungeon to join.
        friend.Wait<S2CBeginExplorer>(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER);
        friend.SendRequest<S2CInviteToTeam>(
            ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = CSharpCallLuaPort.Instance.GetRoleId() });
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        lobby.Run(0.5f); // the question can't be answered at once
        Press(PanelIdEnum.BoxMsg, "btnYes");
        lobby.WaitUntil(static () => DungeonManager.Instance.IsInit && LobbyRig.IsShown(PanelIdEnum.DungeonMain));
        Assert.False(DungeonMgr.Instance.IsNewDungeon);
        // The run was started with 13001, but the model holds the id of the dungeon's template,
        // which is a different number.
        Assert.Equal(12001, DungeonRDataManager.Instance.GetDungeonTemplateId());
    }

    /// <summary>After a reconnect, a repeated reply can arrive later than the message with the areas.</summary>
    [Fact]
    public void LegionMapRequestsMissingAreas()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntranceGVGMain, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.LegionEntranceGVGMain) && Areas == 4);
        lobby.CheckPanel(PanelIdEnum.LegionEntranceGVGMain, "new war");
        // This reply names no open areas and therefore empties the client's map. The client must
        // notice that and ask for them, which brings the 4 areas back.
        lobby.Local.Game.RunUnderLock(() => lobby.Local.Game.Players.Find(CSharpCallLuaPort.Instance.GetRoleId())!.Push(
            ProtoIdDefine.LEGION_GVG_ENTER, new S2CLegionGvgEnter { bornStellarId = Home, birthGateId = { 1 } }));
        // The count of 0 shows that the message has been handled. Without this step, the next wait
        // could end at once with the old areas.
        lobby.WaitUntil(static () => Areas == 0);
        lobby.WaitUntil(static () => Areas == 4);
    }

    /// <summary>Otherwise the player would give orders in a war that is over.</summary>
    [Fact]
    public void OpenMapContinuesWithTheNextWar()
    {
        // This is 345,600,000 milliseconds, enough to take the server's clock past the end of the
        // war.
        const long FourDays = 4 * 24 * 3600 * 1000;
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntranceGVGMain, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.LegionEntranceGVGMain) && Areas == 4);
        lobby.Local.Game.Tick(GameServer.Now + FourDays);
        lobby.WaitUntil(static () => IsWarOver);
        // The panel isn't closed or opened again in between, so the next war has to reach the open
        // map by itself.
        lobby.WaitUntil(static () => !IsWarOver);
    }

    /// <summary>The galaxy to which the player would return no longer exists.</summary>
    /// <param name="isReturning">True if the war ends just before the server gets the request to return.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ReplayWatchedDuringTheWarsEndReturnsToTheNextWar(bool isReturning)
    {
        const long FourDays = 4 * 24 * 3600 * 1000;
        // The replay holds just a result, the data to enter a battle and one player, which is
        // enough to start it.
        var replay = new LogData
        {
            overBytes = ProtobufNetUtil.Serialize(new S2CFightOver { winner = 1 }),
            enterData = new S2CFightEnter { fightType = FightType.LOG_DUNGEON, battleId = 10001 },
        };
        replay.enterData.player.Add(BattleRig.CreatePlayer(replay.roleId, CampId.FriendPlayer));
        // The replay is stored under number 1, which the address ending in 1.log refers to.
        lobby.Local.Web.Replays.Keep(1, ReplayFile.Write(replay));
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.LegionEntranceGVGMain, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.LegionEntranceGVGMain) && Areas == 4);
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(Home, isGalaxy: true, isDoubleClick: true);
        lobby.WaitUntil(static () => DungeonMgr.Instance.IsNewDungeon && LobbyRig.IsShown(PanelIdEnum.LegionDungeonGVGMain));
        Press(PanelIdEnum.LegionDungeonGVGMain, "fleet1");
        lobby.WaitUntil(static () => DFleetManager.Instance.GetDFleet(Own) is not null);
        // The scripts get the address as if a fight had been recorded in this galaxy, and begin to
        // watch it. In this string, single braces belong to Lua and double ones insert C# values.
        LobbyRig.Run($$"""
            require("Model/Field").fight = { fightLogHttpAddress = "{{lobby.Local.Web.Address}}/replay/1.log" }
            require("Module/Legion/GvgGalaxy"):watch()
            """);
        lobby.WaitUntil(static () => BattleManager.Instance.IsInit);
        if (isReturning)
        {
            // Both steps happen under the server's lock, so it can't handle the request to return
            // until the clock has ended the war.
            lobby.Local.Game.RunUnderLock(() =>
            {
                ReturnToMap();
                lobby.Local.Game.Tick(GameServer.Now + FourDays);
            });
        }
        else
        {
            lobby.Local.Game.Tick(GameServer.Now + FourDays);
            // In this case the client learns of the war's end while the replay is still open, and
            // returns only afterwards.
            lobby.WaitUntil(static () => IsWarOver);
            ReturnToMap();
        }

        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.LegionEntranceGVGMain));
        lobby.WaitUntil(static () => LobbyRig.IsShown(304)); // the war's result
        // 4 open areas show that the client has the map of the next war and is not stuck in the
        // one that ended.
        lobby.WaitUntil(() =>
        {
            lobby.Local.Game.Tick(GameServer.Now + FourDays); // the next war has begun at this time
            return Areas == 4;
        });

        void ReturnToMap()
        {
            // Leaving the replay starts the return to the map, and the half second lets the client
            // send its request.
            LobbyRig.Run("require('Module/Battle/Sortie').leave()");
            lobby.Run(0.5f);
        }
    }

    /// <summary>
    /// Number of open areas. The war between legions has 4 from its start, so tests take this
    /// number as the sign that its map has loaded.
    /// </summary>
    private static int Areas => LegionEntranceDataMgr.Instance.GetOpenBlockIDs().Count;

    /// <summary>
    /// The scripts keep this state, so it is copied into a global table from which C# can read it.
    /// </summary>
    private static bool IsWarOver
    {
        get
        {
            LobbyRig.Run("Answer = { yes = require('Model/War').Gvg.isOver }");
            return LobbyRig.Global("Answer").Get<bool>("yes");
        }
    }

    /// <summary>
    /// Text on the fleet's button, which tells for example whether the fleet is ready or shares
    /// ships with one that is out.
    /// </summary>
    private static string GetFleetState(int number) => LobbyRig.Find<Transform>(PanelIdEnum.LegionEntraceMain, $"fleet{number}")
        .Find("txtState")!.GetComponent<TextCus>()!.Text;

    /// <summary>Entity id of the fortress in the open galaxy that has to be captured first.</summary>
    private static int FortressId
    {
        get
        {
            LobbyRig.Run("Answer = { id = require('Model/Field').held().entityId }");
            return LobbyRig.Global("Answer").Get<int>("id");
        }
    }

    /// <summary>
    /// 0 until the client knows the home galaxy, which tests use as the sign that the state of the
    /// war has arrived.
    /// </summary>
    private static int Home => LegionEntranceDataMgr.Instance.GetBornGalaxyId();

    /// <summary>Entity id of the player's only fleet; 0 if there is none.</summary>
    private static int Own
    {
        get
        {
            // The list is read on each use, so a condition that waits for the fleet sees it as
            // soon as the model has it.
            List<DungeonFleet> playerFleets = [];
            LegionEntranceDataMgr.Instance.GetAllMyFleetList(playerFleets);
            return playerFleets.Count > 0 ? playerFleets[0].entityId : 0;
        }
    }
}
