using Orv.Config;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>A legion war against the computer on a small map. The player has role id 7.</summary>
internal sealed class LegionRig : IDisposable
{
    private readonly MapRig map = new();

    /// <param name="sceneId">Scene id that the scripts return for the big map.</param>
    public LegionRig(SceneDefineId sceneId = SceneDefineId.LegionEntrance)
    {
        MapRig.Run($"CSharpCallLuaPort.GetCurrSceneId = function() return {(int)sceneId} end");
        ClientServicesFixture.Load<GameSettingCategory, GameSetting>(
            new GameSetting { Id = GameSettingDefine.LEGION_GVE_GALAXY_MOVE_SPEED_ID, settingValue = "2" },
            new GameSetting { Id = GameSettingDefine.LEGION_GVE_JUMP_OUT_GALAXY_TIME_ID, settingValue = "10" });
        Model.Init();
        Model.Enter();
        LegionEntranceUtil.InitLegionMapData(Model.DungeonType);
        Model.ClearLEMapData();
    }

    public static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    public MapRig Map => map;

    /// <summary>Adds a galaxy with roads to other galaxies.</summary>
    public static void Add(int areaId, int galaxyId, int row, int column, params int[] connectedGalaxies) =>
        Model.InitLEMapData(areaId, new LegionMapGalaxyLocationData(galaxyId, areaId, connectedGalaxies, row, column));

    /// <summary>Sends the data of the whole map, as the server does.</summary>
    public static void SendMap(int[] openAreas, params DungeonFleet[] fleets) => Model.S2CLDGetBigMapInfo(new S2CLDGetBigMapInfo
    {
        bornStellarId = 1,
        birthGateEntityId = 11,
        openedAreaIds = [.. openAreas],
        map = new GalaxyMap { fleets = [.. fleets] },
    });

    public static void Update(MapUpdateType type, params Stellar[] galaxies) => Model.S2CLDBigMapUpdate(
        new S2CLDBigMapUpdate { stellars = { new UpdateStellers { type = type, stellars = [.. galaxies] } } });

    public static void Update(MapUpdateType type, params DungeonFleet[] fleets) => Model.S2CLDBigMapUpdate(
        new S2CLDBigMapUpdate { fleets = { new UpdateFleets { type = type, fleets = [.. fleets] } } });

    public void Dispose()
    {
        Model.Destroy();
        map.Dispose();
    }
}
