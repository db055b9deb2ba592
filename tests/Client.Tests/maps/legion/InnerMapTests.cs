/*
 * Drives the real DungeonMgr through engine frames, from opening an inner map to closing it. The
 * constructor prepares scripts, tables and managers, and sends a big map on which the player has a
 * fleet in the tested galaxy. Each test then calls Open, which sends the inner map and initialises
 * DungeonMgr, and runs frames or taps to make things happen. The managers are singletons, so
 * Dispose destroys them in the reverse order of their set-up, the map first.
 */
using System.Numerics;
using FleetClient.Tests.Battles;
using FleetEngine;
using Orv;
using Orv.Config;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>The inner map of a galaxy in a legion war, with the game's own tables and templates.</summary>
public sealed class InnerMapTests : System.IDisposable
{
    /// <summary>
    /// The galaxy is matched against stellarId; the others are entity ids, with 10 to 12 for map
    /// elements and 20 and 21 for fleets.
    /// </summary>
    private const int Galaxy = 1101, Gate = 10, Planet = 11, Fortress = 12, Mine = 20, Other = 21;

    private readonly BattleRig rig = new();

    public InnerMapTests()
    {
        // The metatable answers a port function that is missing with one that returns 0, so the
        // map can call functions that are not listed here. Functions defined directly on the table
        // take precedence, as `__index` is consulted for missing keys only. MapRig.TakeCalls reads
        // `heard`.
        MapRig.Run("""
            heard = {}
            setmetatable(CSharpCallLuaPort, { __index = function() return function() return 0 end end })
            function CSharpCallLuaPort:GetCurrSceneId() return 12 end
            function CSharpCallLuaPort:GetTeleportRadius() return 250 end
            function CSharpCallLuaPort:ClickGroundPos(pos) table.insert(heard, string.format("%.0f %.0f", pos.x, pos.z)) end
            """);
        ConfigComponent.Instance!.LoadConfig(typeof(DungeonTemplateCategory));
        ConfigComponent.Instance!.LoadConfig(typeof(DungeonElementCategory));
        new SceneObject("UIRoot").AddComponent<Canvas>();
        SceneFitManager.Instance.Init();
        UpdateTickQueueHandler.Init();
        DungeonResManager.Instance.Init();
        LegionEntranceDataMgr.Instance.Init();
        LegionEntranceDataMgr.Instance.Enter();
        LegionEntranceDataMgr.Instance.S2CLDGetBigMapInfo(new S2CLDGetBigMapInfo
        {
            bornStellarId = Galaxy, birthGateEntityId = Gate, map =
                new GalaxyMap { fleets = { CreateFleet(Mine, BattleRig.LocalPlayerId) } },
        });
        // The map's updates are registered once, before a map is open, and go on running after it
        // is closed. Map.Update and Map.LateUpdate therefore have to cope with having no map.
        rig.Host.Engine.AddSystem(FramePhase.Update, Map.Update);
        rig.Host.Engine.AddSystem(FramePhase.LateUpdate, Map.LateUpdate);
    }

    private static DungeonMgr Map => DungeonMgr.Instance;

    public void Dispose()
    {
        Map.Destroy();
        LegionEntranceDataMgr.Instance.Destroy();
        DungeonResManager.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        SceneFitManager.Instance.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void InnerMapCameraStartsAtAFleetOfThePlayer()
    {
        Open();
        rig.Host.RunFrames(60);
        var camera = DungeonCameraMgr.Instance.CameraTransform!;
        // The fleet's position x = 300, y = 200 becomes (300, 0, 200) in the world, as the map's y
        // is the world's z. Going 2100 units along the view direction must end within 5 units of
        // it.
        var focusPoint = camera.Position + camera.Forward * 2100f;
        Assert.True(Vector3.Distance(new Vector3(300f, 0f, 200f), focusPoint) < 5f, $"{focusPoint}");
        // An unknown id gives the zero vector rather than an exception.
        Assert.Equal(default, Map.GetEntityPos(99));
        // The left and right points lie equally far from the centre: with centre 500 and distance
        // d, (500 - d) + (500 + d) = 1000.
        Assert.Equal(Map.GetEntityPos(Planet).X * 2f, Map.GetEntityLeftPos(Planet).X + Map.GetEntityRightPos(Planet).X, 0.1f);
    }

    [Fact]
    public void UpdatesOfOtherGalaxiesAreIgnored()
    {
        Open();
        Update(stellarId: 1102, MapUpdateType.FLEET_REMOVE_ON_LEAVE);
        Assert.NotNull(DFleetManager.Instance.GetDFleet(Other));
        Update(Galaxy, MapUpdateType.FLEET_REMOVE_ON_MOVE);
        Assert.Null(DFleetManager.Instance.GetDFleet(Other));
    }

    [Fact]
    public void GarrisonIsHiddenInItsFortress()
    {
        Open();
        var garrison = CreateFleet(30, roleId: 0);
        (garrison.fleetType, garrison.anchorEleEntityId) = (FleetType.NPC, Fortress);
        // Fleet 30 is an NPC fleet anchored to the fortress, while fleet 31 has no anchor and is
        // not taken for a garrison. The assignment precedes AddDFleet, so the fleet is known as a
        // garrison when its map object is made.
        DungeonRDataManager.Instance.AssignGarrisons([garrison, CreateFleet(31, roleId: 8)]);
        DFleetManager.Instance.AddDFleet(garrison, isPlayDFEnterPerform: false);
        Assert.True(DFleetManager.Instance.GetDFleet(30)!.IsNoRenderFleet);
        Assert.False(DungeonRDataManager.Instance.IsFortressFleet(31));
        DFleetManager.Instance.ExplosionDFleet(30);
        // The fleet is gone as soon as the call returns, without a frame in between.
        Assert.Null(DFleetManager.Instance.GetDFleet(30));
    }

    /// <summary>A jumping fleet lands in front of the tapped position, if that is within its range.</summary>
    [Fact]
    public void FleetJumpIsLimitedToItsRange()
    {
        Open();
        // Makes the player's own fleet, id 20, the selected one in place of the default answer 0.
        MapRig.Run("function CSharpCallLuaPort:GetSelectMeFleetEI() return 20 end");
        Map.RefreshFleetOprState(Mine, (int)FleetOprStateEnum.Teleport);
        rig.Host.RunFrames(60);
        // The fleet stands at z = 200 and the scripts give a radius of 250, so the limit is z =
        // 450. The tap at 440 is 240 away and is reported; the one at 460 is 260 away and is not.
        Tap(new Vector3(300f, 0.5f, 440f));
        Tap(new Vector3(300f, 0.5f, 460f));
        Assert.Equal(["300 440"], MapRig.TakeCalls());
    }

    [Fact]
    public void ClosedInnerMapLeaksNoObjects()
    {
        Open();
        rig.Host.RunFrames(30);
        Map.Destroy();
        rig.Host.RunFrames();
        // The first round is a warm-up: objects that outlive a closed map on purpose are already
        // in this count. Later rounds must add nothing to it, including the camera object that
        // Open creates each time.
        var previousCount = Count();
        for (var i = 0; i < 5; i++)
        {
            Open();
            rig.Host.RunFrames(30);
            Map.Destroy();
            rig.Host.RunFrames();
        }

        Assert.Equal(previousCount, Count());
        Assert.Null(InnerMap.Current);
    }

    /// <summary>
    /// A scene object has one Transform, so counting transforms counts the objects.
    /// </summary>
    private static int Count()
    {
        List<Transform> transforms = [];
        SceneObject.FindComponents(transforms);
        return transforms.Count;
    }

    /// <summary>
    /// The order matters: the camera and the map data have to be there before Map.Init builds the
    /// map from them. Close an open map with Map.Destroy before calling this again.
    /// </summary>
    private static void Open()
    {
        MapRig.AddCamera();
        DungeonRDataManager.Instance.SetS2CLDGetInnerMapInfo(new S2CLDGetInnerMapInfo
        {
            stellarId = Galaxy,
            map = new DungeonMap
            {
                templateId = 12001, length = 2000, width = 2000,
                elements =
                {
                    new DungeonMapElement
                    {
                        entityId = Gate, defineId = 11001, type = MapEntityType.GATE, pos = new DungeonPos { x = -500f },
                    },
                    new DungeonMapElement
                    {
                        entityId = Planet, defineId = 11101, type = MapEntityType.RESOURCE, pos = new DungeonPos { x = 500f },
                    },
                    new DungeonMapElement
                    {
                        entityId = Fortress, defineId = 11302, type = MapEntityType.FORTRESS, pos = new DungeonPos { y = -600f },
                        fortress = new PB.DungeonFortress(),
                    },
                },
            },
            fleetlist = { CreateFleet(Mine, BattleRig.LocalPlayerId), CreateFleet(Other, roleId: 8) },
        });
        DungeonRDataManager.Instance.Init();
        Map.Init();
    }

    /// <summary>
    /// CreateFleet puts the tested galaxy on the fleet itself, so an update for another galaxy can
    /// be told only by the stellarId argument.
    /// </summary>
    private static void Update(int stellarId, MapUpdateType type) => DungeonMessageHandleMgr.Instance.DungeonUpdate(
        [new UpdateFleets { type = type, fleets = { CreateFleet(Other, roleId: 8) } }], [], stellarId);

    /// <summary>
    /// Only the player's fleet stands at x = 300; the others share x = -300. Ship ids are derived
    /// from the fleet id to keep them distinct, so fleet 20 has ship 2000.
    /// </summary>
    private static DungeonFleet CreateFleet(int id, long roleId) => new()
    {
        entityId = id,
        roleId = roleId,
        stellarId = Galaxy,
        status = FleetStatus.IDLE,
        pos = new DungeonPos { x = id == Mine ? 300f : -300f, y = 200f },
        ships = { new DungeonShip { entityId = id * 100, defineId = 2001, hp = 10, maxHp = 10 } },
    };

    /// <summary>
    /// Unlike MapRig.Tap, this runs 30 frames after the finger lifts, so a reaction that takes
    /// several frames is complete before the next tap or check.
    /// </summary>
    private void Tap(Vector3 position)
    {
        var screenPoint = IMapCamera.Current.WorldToViewportPoint(position) * new Vector3(App.ScreenWidth, App.ScreenHeight, 0f);
        rig.Host.Input.Touch(0, screenPoint.X, screenPoint.Y);
        rig.Host.RunFrames();
        rig.Host.Input.LiftFinger(0);
        rig.Host.RunFrames(30);
    }
}
