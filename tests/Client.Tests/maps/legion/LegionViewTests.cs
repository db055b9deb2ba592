/*
 * Drives the legions' big map with taps, zooming, server messages and frames of chosen length, and
 * checks the resulting scene objects, labels and calls to scripts. The constructor gives the model
 * a map message before it starts the view, then hooks the view into the engine's frame phases, so
 * the map advances while RunFrames is called. Script functions that the map calls are replaced by
 * Lua functions that write to the list heard, which tests read and empty with MapRig.TakeCalls.
 * The map is built up over several frames, so tests that need it complete run 30 frames first.
 */
using System.Numerics;
using FleetClient.Tests.Battles;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>
/// The legions' big map with the game's own tables and templates: 4 areas of 4 galaxies each. Only the first one is open.
/// </summary>
public sealed class LegionViewTests : IDisposable
{
    private const int Home = 1101, Neighbour = 1204;

    /// <summary>
    /// Entity 5, returned here as the selected fleet, is the id that the tests below give to the
    /// player's fleet. A selection is recorded as its id, whether it is a galaxy, and whether it
    /// was a double tap, so "1101 true false" is a single tap on galaxy 1101.
    /// </summary>
    private readonly BigMapRig rig = new("""
        function CSharpCallLuaPort:GetSelectMeFleetEI() return 5 end
        function CSharpCallLuaPort:GetCurrSceneId() return 12 end
        function CSharpCallLuaPort:OnSelectLegionEEntity(id, isGalaxy, isDouble)
          table.insert(heard, string.format("%d %s %s", id, isGalaxy, isDouble))
        end
        function CSharpCallLuaPort:ShowModule(panel, words) shown = words[1] end
        function CSharpCallLuaPort:OnLegionEMapBlockUnlocking(isShowing) table.insert(heard, tostring(isShowing)) end
        """);
    private readonly List<string> events = [];
    /// <summary>
    /// Set by CloseMap, so that Dispose doesn't close the map again after a test that has closed it
    /// itself.
    /// </summary>
    private bool hasLeft;

    public LegionViewTests()
    {
        Model.Init();
        Model.Enter();
        // The model gets its state before the view starts. Only area 1 is listed, so the other
        // three begin closed.
        Model.S2CLDGetBigMapInfo(new S2CLDGetBigMapInfo
        {
            bornStellarId = Home,
            openedAreaIds = { 1 },
            map = new GalaxyMap { stellars = { new Stellar { stellarId = Home, unlock = true } } },
        });
        // The listener is added before the view starts, so that it can't miss the first area.
        MapEvents.LegionAreaShown.Listen(area => events.Add($"area {area}"));
        View.Init();
        rig.Host.Engine.AddSystem(FramePhase.Update, Update);
        rig.Host.Engine.AddSystem(FramePhase.LateUpdate, View.LateUpdate);
        rig.Host.Engine.AddSystem(FramePhase.LateUpdate, UIManagerCS.Instance.LateUpdate);
    }

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    private static LegionEntranceManager View => LegionEntranceManager.Instance;

    private HeadlessInput Input => rig.Host.Input;

    public void Dispose()
    {
        CloseMap();
        Model.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void AreasAndGalaxiesAppearOnePerFrame()
    {
        // 4 areas and 16 galaxies at one per frame need 20 frames, so 19 can't be enough, while 29
        // are.
        rig.Host.RunFrames(19);
        Assert.True(Galaxies() < 16);
        rig.Host.RunFrames(10);
        Assert.Equal(16, Galaxies());
        Assert.Equal(["area 1", "area 2", "area 3", "area 4"], events);

        // Roads that start in an open area are shown, roads between two closed ones aren't.
        var roads = SceneObject.Find(nameof(LegionMapLineBaseAgent))!.Transform;
        Assert.Equal(7, roads.ChildCount);
    }

    [Fact]
    public void TapSelectsAGalaxyAndDragDeselectsIt()
    {
        rig.Host.RunFrames(30);
        Tap(Model.GetGalaxyLocationData(Home).m_position);
        // A single tap isn't reported at once, because a second one could still turn it into a
        // double tap. The report comes within the next 20 frames.
        Assert.Empty(MapRig.TakeCalls());
        rig.Host.RunFrames(20);
        Assert.Equal(["1101 true false"], MapRig.TakeCalls());
        Assert.Equal(Home, View.MapGalaxyAgent!.GetSelectGalaxyId());

        // The finger moves 40 pixels between touch and lift, which makes this a drag. Scripts hear
        // of the lost selection as id 0.
        Input.Touch(0, 300f, 300f);
        rig.Host.RunFrames();
        Input.Touch(0, 340f, 300f);
        rig.Host.RunFrames();
        Input.LiftFinger(0);
        rig.Host.RunFrames();
        Assert.Equal(["0 false false"], MapRig.TakeCalls());
        Assert.Equal(0, View.MapGalaxyAgent.GetSelectGalaxyId());

        // Two taps in a row give one report with isDouble set, and no report of a single tap
        // before it. The map doesn't select the galaxy in this case, so the selection stays 0.
        Tap(Model.GetGalaxyLocationData(Home).m_position);
        Tap(Model.GetGalaxyLocationData(Home).m_position);
        rig.Host.RunFrames(20);
        Assert.Equal(["1101 true true"], MapRig.TakeCalls());
        Assert.Equal(0, View.MapGalaxyAgent.GetSelectGalaxyId());
    }

    /// <summary>The button then acts on the tapped galaxy, not on the one selected before.</summary>
    [Fact]
    public void PressedButtonEndsTheWaitForADoubleTap()
    {
        rig.Host.RunFrames(30);
        Tap(Model.GetGalaxyLocationData(Home).m_position);
        // A panel that fills the screen catches the next touch in place of the map. Its appearance
        // alone doesn't end the wait, as the empty list one frame later shows.
        UiRect.Of(UiKit.Panel(UiKit.Canvas("buttons"))).Fill();
        rig.Host.RunFrames();
        Assert.Empty(MapRig.TakeCalls());
        Input.Touch(0, 300f, 300f);
        // Nothing had been reported just before the touch, so a report only two frames later
        // points to the press and not to the normal end of the wait.
        rig.Host.RunFrames(2);
        Assert.Equal(["1101 true false"], MapRig.TakeCalls());
    }

    /// <summary>At this zoom level galaxies are hidden, and taps select areas.</summary>
    [Fact]
    public void TapSelectsAnAreaWhenZoomedOut()
    {
        rig.Host.RunFrames(30);
        // Positive amounts zoom out: 440 leads to step 3, and -100 from there back to step 2.
        DungeonCameraMgr.Instance.ZoomCamera(440f);
        Assert.Equal(3, DungeonCameraMgr.Instance.GetZoomStep());
        rig.Host.RunFrames(10);
        // The tap hits the place of galaxy 1204, but the report names its area, 2, and says that
        // it isn't a galaxy.
        Tap(Model.GetGalaxyLocationData(Neighbour).m_position);
        rig.Host.RunFrames(20);
        Assert.Equal(["2 false false"], MapRig.TakeCalls());
        DungeonCameraMgr.Instance.ZoomCamera(-100f);
        Assert.Equal(2, DungeonCameraMgr.Instance.GetZoomStep());
    }

    [Fact]
    public void OpeningAreasAreAnimatedOneAfterAnother()
    {
        rig.Host.RunFrames(30);
        Open(2, 3);
        // TakeCalls empties the list, so the check further down sees only later calls. Both areas
        // together cause one "true" at the start and one "false" at the end.
        Assert.Equal(["true"], MapRig.TakeCalls());
        Assert.False(View.MapBlockAgent!.IsBlockUnlock(2));
        // After 75 frames the first area is open and the second still waits for its turn. Another
        // 240 are enough for the second one and for the roads.
        rig.Host.RunFrames(75);
        Assert.True(View.MapBlockAgent.IsBlockUnlock(2));
        Assert.False(View.MapBlockAgent.IsBlockUnlock(3));
        rig.Host.RunFrames(240);
        Assert.True(View.MapBlockAgent.IsBlockUnlock(3));
        Assert.Equal(["false"], MapRig.TakeCalls());

        // Their roads have been animated by now.
        Assert.False(Model.IsGalaxyNeedOpenPerform(Neighbour));
    }

    /// <summary>A galaxy that is selected by code doesn't change the selected area.</summary>
    [Fact]
    public void SelectedAreaShowsItsBorder()
    {
        rig.Host.RunFrames(30);
        var area = View.MapBlockAgent!.GetMapBlockData(2)!;
        View.MapBlockAgent.SelectBlock(area);
        List<LineRenderer> lines = [];
        SceneObject.Find(nameof(LegionGveMapBlockAgent))!.GetComponentsInChildren(lines);
        // The border is the last line below the agent. It has one point more than the polygon, so
        // its last point is left out of the comparison. The polygon's X and Y are x and z in the
        // world.
        var border = lines[^1];
        Assert.Equal(
            area.m_polygonPosArr,
            Enumerable.Range(0, border.PointCount - 1).Select(i => new Vector2(border.GetPoint(i).X, border.GetPoint(i).Z)));
        View.SelectGalaxyById(Neighbour);
        Assert.True(border.Enabled);
        View.MapBlockAgent.SelectBlock(null);
        Assert.False(border.Enabled);
    }

    /// <summary>
    /// Areas must also open if that happens before the map is visible, within one long frame, or just before the map is closed.
    /// </summary>
    [Fact]
    public void AreaOpensEvenIfItsAnimationIsInterrupted()
    {
        // No frame has run yet, so there is nothing on the map that could be animated. Area 4 must
        // count as open after two frames nonetheless.
        Open(4);
        rig.Host.RunFrames(2);
        Assert.True(View.MapBlockAgent!.IsBlockUnlock(4));
        rig.Host.RunFrames(30);
        Open(3);
        rig.Host.RunFrames(50);
        // After 50 frames the animation of area 3 is under way. One frame of 2 seconds then skips
        // the rest of it, and the area must still be opened at its end.
        rig.Host.RunFrames(1, 2.0);
        rig.Host.RunFrames();
        Assert.True(View.MapBlockAgent.IsBlockUnlock(3));
        MapRig.TakeCalls();
        // No frame runs between opening and closing. Scripts that were told "true" must still get
        // the matching "false".
        Open(2);
        CloseMap();
        Assert.Equal(["true", "false"], MapRig.TakeCalls());
    }

    /// <summary>Roads must exist even if their animation was never started, as after a reconnect, or never finished.</summary>
    [Fact]
    public void RoadsIntoAnOpenAreaExistWithoutTheirAnimation()
    {
        rig.Host.RunFrames(30);
        var roads = SceneObject.Find(nameof(LegionMapLineBaseAgent))!.Transform;
        var previousRoadCount = roads.ChildCount;
        // This sends the whole map with area 2 open, instead of an update that unlocks its
        // galaxies, so the opening animation isn't started.
        LegionRig.SendMap([1, 2]);
        rig.Host.RunFrames(10);
        Assert.True(roads.ChildCount > previousRoadCount);

        Open(3);
        // The road is marked as waiting for its animation, and no frame runs before the map is
        // closed. Closing has to remove the mark.
        Assert.True(Model.IsLineNeedOpenPerform((1103, 1304)));
        CloseMap();
        Assert.False(Model.IsLineNeedOpenPerform((1103, 1304)));
    }

    [Fact]
    public void RoadsAreAnimatedAgainInTheNextWar()
    {
        rig.Host.RunFrames(30);
        // The message at the end of the first pass starts a war in which only area 1 is open. The
        // second pass then opens area 2 anew, and its animation must run to the end once more.
        for (var war = 1; war <= 2; war++)
        {
            Open(2);
            rig.Host.RunFrames(300);
            Assert.False(Model.IsGalaxyNeedOpenPerform(Neighbour), $"war {war}");
            Model.S2CLDStart(new S2CLDStart
            {
                mapInfo = new S2CLDGetBigMapInfo { bornStellarId = Home, openedAreaIds = { 1 }, map = new GalaxyMap() },
            });
        }
    }

    [Fact]
    public void FleetOnTheBigMapFollowsTheServersTimes()
    {
        rig.Host.RunFrames(30);
        var positions = ((int[])[1103, Home, 1104]).Select(static id => Model.GetGalaxyLocationData(id).m_position).ToArray();
        var roadLengths =
            (First: Vector3.Distance(positions[0], positions[1]), Second: Vector3.Distance(positions[1], positions[2]));
        // The server's clock counts milliseconds, the task's times are seconds. 1050.5 is about
        // halfway between 1000 and 1100, so the fleet has flown about half of its route.
        HeartBeatManager.Instance.ServerTpMsec = 1_050_500;
        var moveTask = new BigMapMoveTask { fleetEntityId = 5, pathList = [1103, Home, 1104], startTime = 1000, endTime = 1100 };
        var fleet =
            new DungeonFleet { entityId = 5, roleId = BattleRig.LocalPlayerId, stellarId = 1103, bigMapMoveTask = moveTask };
        LegionRig.Update(MapUpdateType.FLEET_BEGIN_JUMPING, fleet);
        LegionRig.Update(MapUpdateType.BIGMAP_ADD_MOVE_TASK, fleet);
        // The repeated message must not create a second object for the same fleet, which the count
        // of 1 checks.
        LegionRig.Update(MapUpdateType.BIGMAP_ADD_MOVE_TASK, fleet);
        Assert.Equal(1, SceneObject.Find("RootSelf")!.Transform.ChildCount);
        var speed = (roadLengths.First + roadLengths.Second) / 100f;
        // The fleet has covered about speed * 50 of its route. Its distance from the middle galaxy
        // is the difference between that and the first road's length. The absolute value makes
        // this hold on either road.
        Assert.Equal(Math.Abs(speed * 50f - roadLengths.First), Vector3.Distance(GetFleetPosition(), positions[1]), 0.5f);
        var previousPosition = GetFleetPosition();
        // Ten frames of 0.1 seconds make one second, so the distance flown must equal the speed.
        rig.Host.RunFrames(10, 0.1);
        Assert.Equal(speed, Vector3.Distance(previousPosition, GetFleetPosition()), 0.1f);

        // Fleets that have arrived or have no route are hidden.
        rig.Host.RunFrames(50, 1.0);
        Assert.False(SceneObject.Find("RootSelf")!.Transform.GetChild(0).Owner.Active);
        (moveTask.startTime, moveTask.endTime) = (1100, 1100);
        // The task now starts and ends at 1100. A flight without duration must leave the fleet
        // hidden.
        LegionRig.Update(MapUpdateType.BIGMAP_ADD_MOVE_TASK, fleet);
        rig.Host.RunFrames();
        Assert.False(SceneObject.Find("RootSelf")!.Transform.GetChild(0).Owner.Active);
        // The heartbeat manager is a shared instance, so the time set here would otherwise carry
        // over into other tests.
        HeartBeatManager.Instance.ServerTpMsec = 0;

        static Vector3 GetFleetPosition()
        {
            Assert.True(View.MapMoveAgent!.GetMoveTaskFleetPosition(5, out var position));
            return position;
        }
    }

    /// <summary>The selected fleet's route to the selected galaxy is shown until the fleet departs.</summary>
    [Fact]
    public void SelectedFleetShowsItsRoute()
    {
        rig.Host.RunFrames(30);
        var fleet = new DungeonFleet { entityId = 5, roleId = BattleRig.LocalPlayerId, stellarId = 1103 };
        LegionRig.Update(MapUpdateType.BIGMAP_ADD_FLEET, fleet);
        View.SelectGalaxyById(1104);
        // The route 1103, 1101, 1104 has 3 points. It is drawn for this fleet because the script
        // function above names entity 5 as the selected one.
        Assert.Equal([3], GetRoutePointCounts());
        View.SelectGalaxyById(0);
        Assert.Empty(GetRoutePointCounts());

        View.SelectGalaxyById(1102);
        // From the start of the jump, the line follows the task's pathList. That has 2 galaxies
        // here and doesn't end at the selected galaxy 1102.
        fleet.bigMapMoveTask = new BigMapMoveTask { fleetEntityId = 5, pathList = [1103, Home], endTime = 100 };
        LegionRig.Update(MapUpdateType.FLEET_BEGIN_JUMPING, fleet);
        Assert.Equal([2], GetRoutePointCounts());
        LegionRig.Update(MapUpdateType.BIGMAP_ADD_MOVE_TASK, fleet);
        LegionRig.Update(MapUpdateType.BIGMAP_REMOVE_MOVE_TASK, fleet);
        Assert.Empty(GetRoutePointCounts());

        // Counts the points of enabled lines only, since a disabled line is not visible as a
        // route.
        static int[] GetRoutePointCounts()
        {
            List<LineRenderer> lines = [];
            SceneObject.Find(nameof(LegionMapPathAgent))!.GetComponentsInChildren(lines);
            return [.. lines.Where(static line => line.Enabled).Select(static line => line.PointCount)];
        }
    }

    /// <summary>Three fleets are in the home galaxy, one of them the player's, and a quarter of its resources is left.</summary>
    [Fact]
    public void GalaxyLabelsShowFleetsAndResources()
    {
        rig.Host.RunFrames(30);
        UIManagerCS.Instance.Open(PanelIdEnum.LegionEntraceHud, isAsync: false);
        rig.Host.RunFrames(40);
        LegionRig.Update(MapUpdateType.BIGMAP_ADD_FLEET, new DungeonFleet
        {
            entityId = 5, roleId = BattleRig.LocalPlayerId, stellarId = Home,
            ships = { new DungeonShip { hp = 9 }, new DungeonShip { hp = 0 }, new DungeonShip { hp = 1 } },
        });
        // Of the fleets 5, 6 and 7, only 5 was added as the player's, which makes 1 own and 2
        // others. 5 of 20 resources fill a quarter. The boss is alive, but the label of the home
        // galaxy shows the home sign and not the boss.
        LegionRig.Update(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, new Stellar
        {
            stellarId = Home, unlock = true, bossAlive = true, remainResources = 5, totalResources = 20,
            fleetEntityId = { 5, 6, 7 },
        });
        var homeGalaxy = SceneObject.Find("RootGalaxy")!.Transform.GetChild(0).GetComponent<UIReference>()!;
        Assert.Equal(("1", "2"), (GetText("txtSelfCount"), GetText("txtOtherCount")));
        Assert.Equal(0.25f, ((ImageCus)homeGalaxy.GetComponentByName("ImgFill")!).FillAmount);
        Assert.True(homeGalaxy.GetSceneObject("RootHome")!.Active);
        Assert.False(homeGalaxy.GetSceneObject("RootBoss")!.Active);

        // Two of the player's three ships are intact.
        var shipHud = SceneObject.Find("ElementHudTopItem")!.GetComponent<UIReference>()!;
        Assert.Equal("2", ((TextCus)shipHud.GetComponentByName("TxtSelfShip")!).text);

        // The number is left of the marker.
        View.MapMiscAgent!.UpdateFleet(Home);
        rig.Host.RunFrames();
        var marker = SceneObject.Find(nameof(LegionMapMiscBaseAgent))!.Transform.GetChild(0).Position;
        var offset = UiRect.Of(shipHud.Owner).AnchoredPosition - DMathfUtil.WorldToScreenPointOffset(marker);
        Assert.InRange(offset.X, -60f, -10f);
        Assert.Equal(0f, offset.Y, 1f);

        // This message lists no fleets for the galaxy, so the number of ships has to disappear.
        LegionRig.Update(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, new Stellar { stellarId = Home, unlock = true });
        Assert.False(shipHud.Owner.Active);

        // Galaxies of closed areas have no label, and labels outside the screen are hidden.
        Assert.True(homeGalaxy.Owner.Active);
        // Index 4 is the fifth label, the first one after the four galaxies of area 1.
        Assert.False(SceneObject.Find("RootGalaxy")!.Transform.GetChild(4).Owner.Active);
        DungeonCameraMgr.Instance.InitFocusPoint(new Vector3(500f, 0f, -300f));
        rig.Host.RunFrames();
        Assert.False(homeGalaxy.Owner.Active);
        UIManagerCS.Instance.Close(PanelIdEnum.LegionEntraceHud);

        string? GetText(string name) => ((TextCus)homeGalaxy.GetComponentByName(name)!).text;
    }

    /// <summary>Uses the game's own roads and speeds.</summary>
    [Fact]
    public void EveryGalaxyIsReachableWithAllAreasOpen()
    {
        // Galaxy 1204 lies in area 2, so no route leads there until that area is open.
        Assert.Empty(Model.GetFindPathList(1104, Neighbour));
        Open(2, 3, 4);
        Assert.Equal([1104, Home, 1103, Neighbour], Model.GetFindPathList(1104, Neighbour));
        Assert.Equal(28.66f, Model.GetFindPath2GalaxyTimes(1104, Neighbour), 0.01f);
        Model.GetFindPathTimesWithPassPosition(Home, 1303, out var arrival);
        Assert.Equal(new Vector3(-160f, 0f, -557f), arrival);
        List<LegionMapGalaxyDataBase> galaxies = [];
        View.MapGalaxyAgent!.GetAllMapGalaxyData(galaxies);
        // The first galaxy is the start of all these routes and is skipped, because a route from a
        // galaxy to itself is empty.
        Assert.All(galaxies.Skip(1), galaxy => Assert.NotEmpty(Model.GetFindPathList(galaxies[0].m_galaxyId, galaxy.m_galaxyId)));
    }

    [Fact]
    public void ScriptsCanUseEveryMapAgent()
    {
        rig.Host.RunFrames(30);
        // The script replaces the list heard, which drops the reports caused by its first calls.
        // There is no fleet 5, so its position gives false. The key of a road starts with the
        // lower id, 1101, although 1102 is passed first. The last false comes from InitBlockData
        // without areas, after which area 1 no longer counts as open.
        MapRig.Run("""
            local map = LegionEntranceManager.Instance
            map.MapGalaxyAgent:SelectGalaxy(1101)
            map.MapPathAgent:CheckSelectPath()
            map.MapLineAgent:PlayOpenPerform()
            map.MapMiscAgent:UpdateFleetFinish()
            map.MapMiscAgent:UpdateBornHome(1101)
            map.MapMiscAgent:OnGalaxyObjCreateFinish(1101)
            map.MapLineAgent:InitLineData(nil)
            map.MapLineAgent:UpdateData(nil)
            local areas = {}
            map.MapBlockAgent:GetAllMapBlockDataList(areas)
            heard = {
              tostring(areas[1].m_unlock), tostring(map.MapMoveAgent:GetMoveTaskFleetPosition(5)),
              tostring(map.MapGalaxyAgent:GetMapGalaxyData(1101).m_areId),
              tostring(map.MapLineAgent:GetLineKeys(1102, 1101).Item1),
              tostring(#map.MapBlockAgent:GetAllMapBlockObjIds(nil)), tostring(#map.MapGalaxyAgent:GetAllMapGalaxyObjIds(nil))
            }
            map.MapBlockAgent:InitBlockData(0, nil)
            table.insert(heard, tostring(map.MapBlockAgent:IsBlockUnlock(1)))
            """);
        Assert.Equal(["true", "false", "1", "1101", "4", "16", "false"], MapRig.TakeCalls());
        Assert.Equal(Home, View.MapGalaxyAgent!.GetSelectGalaxyId());
    }

    private void CloseMap()
    {
        if (!hasLeft)
        {
            hasLeft = true;
            // The view is destroyed first, while the model it displays is still active.
            View.Destroy();
            Model.Exit();
            Assert.Null(SceneObject.Find(nameof(LegionEntranceManager)));
        }
    }

    private static void Update()
    {
        View.Update();
        UpdateTickQueueHandler.Update();
    }

    private static int Galaxies()
    {
        List<int> ids = [];
        View.MapGalaxyAgent!.GetAllMapGalaxyObjIds(ids);
        return ids.Count;
    }

    /// <summary>
    /// One message unlocks the galaxies of all given areas, so that several areas open at the same
    /// time and have to take turns with their animations.
    /// </summary>
    private static void Open(params int[] areaIds) => LegionRig.Update(
        MapUpdateType.BIGMAP_UNLOCK_STELLAR,
        [.. areaIds.SelectMany(Model.GetGalaxiesOf).Select(static id => new Stellar { stellarId = id, unlock = true })]);

    private void Tap(Vector3 position)
    {
        // Viewport coordinates run from 0 to 1 across the screen, so the screen's size turns them
        // into pixels. Touch and lift get a frame each, so that the map sees both; a tap thus
        // takes two frames.
        var screenPoint = IMapCamera.Current.WorldToViewportPoint(position) * new Vector3(App.ScreenWidth, App.ScreenHeight, 0f);
        Input.Touch(0, screenPoint.X, screenPoint.Y);
        rig.Host.RunFrames();
        Input.LiftFinger(0);
        rig.Host.RunFrames();
    }
}
