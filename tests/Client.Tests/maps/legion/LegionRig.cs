using Orv.Config;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>A legion's war against the game on a small map. The player is role 7.</summary>
internal sealed class LegionRig : IDisposable
{
    private readonly MapRig map = new();

    /// <param name="scene">The scripts' number for the scene of the big map.</param>
    public LegionRig(SceneDefineId scene = SceneDefineId.LegionEntrance)
    {
        MapRig.Run($"CSharpCallLuaPort.GetCurrSceneId = function() return {(int)scene} end");
        ShellFixture.Load<GameSettingCategory, GameSetting>(
            new GameSetting { Id = GameSettingDefine.LEGION_GVE_GALAXY_MOVE_SPEED_ID, settingValue = "2" },
            new GameSetting { Id = GameSettingDefine.LEGION_GVE_JUMP_OUT_GALAXY_TIME_ID, settingValue = "10" });
        Model.Init();
        Model.Enter();
        LegionEntranceUtil.InitLegionMapData(Model.DungeonType);
        Model.ClearLEMapData();
    }

    public static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    public MapRig Map => map;

    /// <summary>Puts a galaxy on the map; its roads lead to those given.</summary>
    public static void Add(int area, int id, int row, int column, params int[] roads) =>
        Model.InitLEMapData(area, new LegionMapGalaxyLocationData(id, area, roads, row, column));

    /// <summary>The server tells of the whole map.</summary>
    public static void Tell(int[] openAreas, params DungeonFleet[] fleets) => Model.S2CLDGetBigMapInfo(new S2CLDGetBigMapInfo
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
