/*
 * Sets up the managers, configuration, prefabs and Lua functions that fleets need, so tests can
 * run them without a server. The constructor loads the data first, then starts the managers and
 * sets the clock, and last subscribes to fleet events. A test adds fleets and calls Run, which
 * advances the map frame by frame through Update; added and removed fleets are collected in News.
 * The managers are shared singletons, so Dispose must take them down before the next rig is built.
 */
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>
/// A map with fleet services, at server second 1000 and without a server. Records fleet events. <see cref="AddBoss"/> adds a boss
/// at element 90 with fleet 91.
/// </summary>
internal sealed class FleetRig : IDisposable
{
    /// <summary>
    /// In seconds, like the times in move tasks and fights. The heartbeat clock and buff expiries
    /// use milliseconds and need it times 1000.
    /// </summary>
    public const int Start = 1000;

    private readonly MapRig mapRig = new();

    public FleetRig()
    {
        // These functions stand for the Lua side that the client calls. The last two write to
        // heard, which tests read with MapRig.TakeCalls. The flagship is empty until a test sets
        // the global of that name.
        MapRig.Run("""
            function CSharpCallLuaPort:GetTeleportRadius() return 250 end
            function CSharpCallLuaPort:GetDungeonBuffValue() return 0 end
            function CSharpCallLuaPort:GetMaxFleetCostShipId() return flagship or "" end
            function CSharpCallLuaPort:UpdateFleetHP(id, share) table.insert(heard, "points") end
            function CSharpCallLuaPort:SetFleetOprState(id, state) table.insert(heard, id .. " can be led") end
            """);
        // The ship model needs both children: Hull has the renderer that IsPropertySet reads, and
        // Right is the part that GetRightModelTransform returns.
        ClientServicesFixture.AddBundle(
        [
            CreateTemplate("Battle/Misc/AttackRange_Pre"), CreateTemplate("Battle/Misc/AttackPlace_Pre"),
            CreateTemplate("Battle/Skill/Halo_0003_Pre_High", """{ "ParticleParamMC": {} }"""),
            CreateTemplate("Battle/Skill/Hit_0028_Pre_High", """{ "ParticleParamMC": { "m_duration": 2 } }"""),
            CreateTemplate("Dungeon/Skill/Dungeon_Fleet_Bat_001_Pre_High"), CreateTemplate("Home/Home_Shinning_01_Pre"),
            CreateTemplate("Dungeon/Spaceship/DSP_Pre",
                """{ "children": [{ "name": "Hull", "MeshRenderer": {} }, { "name": "Right" }] }"""),
        ]);
        // Definition 1 is what CreateFleet gives its ships, and its model name leads to the
        // DSP_Pre prefab above.
        ClientServicesFixture.Load<SpaceshipCategory, Orv.Config.Spaceship>(
            new Orv.Config.Spaceship { spaceShipId = 1, dungeonModelRN = "DSP_Pre" });
        // Element 60 is the npcDefineId of the fleet that AddBoss creates.
        ClientServicesFixture.Load<DungeonElementCategory, DungeonElement>(
            new DungeonElement { elementId = 60, anchorDistance = 200, innerDistance = 25 });
        // Seconds of protection after a fight, stored as text.
        ClientServicesFixture.Load<GameSettingCategory, GameSetting>(
            new GameSetting { Id = GameSettingDefine.DUNGEON_FIGHT_PROECT_TIME_ID, settingValue = "10" });
        UpdateTickQueueHandler.Init();
        DungeonResManager.Instance.Init();
        DSPAHFManager.Instance.Init(mapRig.Root);
        DFAHFManager.Instance.Init(mapRig.Root);
        DFleetManager.Instance.Init(mapRig.Root);
        DSPManager.Instance.Init(mapRig.Root);
        HeartBeatManager.Instance.ServerTpMsec = Start * 1000L;
        mapRig.Tick(Update, static () => { });
        Listen(isAdd: true);
    }

    /// <summary>Added (+) and removed (-) fleets, by id.</summary>
    public List<string> News { get; } = [];

    public static DFleetManager Fleets => DFleetManager.Instance;

    /// <summary>
    /// A fleet of the player with one ship that has up to 100 hit points. The ship's entity id is the fleet's id times 10.
    /// </summary>
    public static DungeonFleet CreateFleet(
        int id, float x = 0f, float y = 0f, FleetStatus status = FleetStatus.IDLE, int hp = 100) => new()
    {
        entityId = id, roleId = 7, status = status, moveSpeed = 60f, pos = new DungeonPos { x = x, y = y },
        ships = { new DungeonShip { entityId = id * 10, id = id, defineId = 1, hp = hp, maxHp = 100 } },
    };

    public static DFleet Add(DungeonFleet fleetData, bool isEntering = false)
    {
        // The fleet is looked up after adding, because AddDFleet's result isn't used. The lookup
        // yields null if no fleet with that id exists.
        Fleets.AddDFleet(fleetData, isEntering);
        return Fleets.GetDFleet(fleetData.entityId)!;
    }

    /// <summary>Adds a boss element to the map, with its fleet.</summary>
    public static DFleet AddBoss(int hp)
    {
        var fleetData = CreateFleet(91, hp: hp);
        fleetData.npcDefineId = 60;
        // The same data object serves as the boss of element 90 and as the fleet added below. The
        // element has to be known before its fleet is added.
        DungeonRDataManager.Instance.SetS2CDungeonEnter(new S2CDungeonEnter
        {
            map = new DungeonMap
            {
                elements =
                    { new DungeonMapElement { entityId = 90, type = MapEntityType.REPRISAL_BOSS, reprisalBoss = fleetData } },
            },
        });
        return Add(fleetData);
    }

    /// <summary>True if a ship's material property is set and above 0.</summary>
    public static bool IsPropertySet(DFleet fleet, string property)
    {
        var propertyBlock = new PropertyBlock();
        // Inactive objects are included, so fleets that are hidden while entering can be checked
        // as well. The model must be loaded, or there is no renderer to read.
        fleet.RootGO!.GetComponentInChildren<MeshRenderer>(includeInactive: true)!.GetPropertyBlock(propertyBlock);
        return propertyBlock.GetFloat(PropertyId.FromName(property)) > 0f;
    }

    /// <summary>
    /// Rounding matters: 1.2 / 0.1 gives 11.999999999999998, and a plain cast would run 11 frames
    /// instead of 12.
    /// </summary>
    public void Run(double seconds, double secondsPerFrame = 0.1) =>
        mapRig.Run((int)Math.Round(seconds / secondsPerFrame), secondsPerFrame);

    public void ExpectError(string messagePart) => mapRig.ExpectError(messagePart);

    public void Dispose()
    {
        // Unsubscribing comes first, so that destroying the managers adds nothing to News.
        Listen(isAdd: false);
        DFleetManager.Instance.Destroy();
        DSPManager.Instance.Destroy();
        DSPAHFManager.Instance.Destroy();
        DFAHFManager.Instance.Destroy();
        DungeonResManager.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        // The clock is shared, so it must not carry this rig's time into another test.
        HeartBeatManager.Instance.ServerTpMsec = 0;
        // The map rig goes last because the managers were given its root object.
        mapRig.Dispose();
    }

    private static (string, byte[]) CreateTemplate(string name, string json = "{ }") =>
        ($"Assets/Res/Prefab/{name}.prefab", ClientServicesFixture.Text(json));

    private static void Update()
    {
        // The clock advances first, so the managers work with this frame's time.
        HeartBeatManager.Instance.UpdateDeltaTimeAdd();
        DFleetManager.Instance.Update();
        DSPManager.Instance.Update();
        DungeonPerformManager.Instance.Update();
        UpdateTickQueueHandler.Update();
    }

    private void Listen(bool isAdd)
    {
        MapEvents.FleetAdded.Listen(OnAdded, isAdd);
        MapEvents.FleetRemoving.Listen(OnLeaves, isAdd);
    }

    private void OnAdded(int id) => News.Add($"+{id}");

    private void OnLeaves(int id) => News.Add($"-{id}");
}
