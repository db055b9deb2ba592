using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Lets the scripts load the scene of an inner map, then builds the map from <see cref="DungeonRDataManager"/>.
/// </summary>
/// <param name="sceneId">Scene id that the scripts return once they have begun to load the map's scene.</param>
/// <param name="buildMap">Called to build the map when the scene is loaded.</param>
/// <param name="onFailed">Called with the reason if the map can't be loaded.</param>
internal sealed class InnerMapLoader(int sceneId, Action buildMap, Action<string> onFailed)
{
    private readonly LoadRoutine loadRoutine = new();
    private bool areTablesLoaded;

    /// <param name="panel">Lua panel that loads the scene; it receives the scene's name.</param>
    public void Start(PanelIdEnum panel)
    {
        var mapData = DungeonRDataManager.Instance;
        mapData.Init();
        if (mapData.m_dungeonTemplateRData?.m_sceneRNs is not { Length: > 0 } sceneNames)
        {
            onFailed($"no scene for templateId({mapData.GetDungeonTemplateId()})");
            return;
        }

        var sceneName = sceneNames[Random.Shared.Next(sceneNames.Length)];
        try
        {
            UIManagerCS.Instance.OpenLua((int)panel, [ResHelper.GetResPath(ResPathTypeEnum.DungeonScene, sceneName)]);
            loadRoutine.Start(LoadMap());
        }
        catch (ScriptException error)
        {
            onFailed($"{error}");
        }
    }

    /// <summary>Continues loading. Call once per frame.</summary>
    public void Update() => loadRoutine.Update();

    public void Stop() => loadRoutine.Stop();

    /// <summary>Cancels loading and reloads the tables next time, as they may differ in the next session.</summary>
    public void Cancel()
    {
        Stop();
        areTablesLoaded = false;
    }

    private IEnumerable<Func<bool>> LoadMap()
    {
        yield return LoadRoutine.NextFrame();
        yield return () => CSharpCallLuaPort.Instance.GetCurrSceneId() == sceneId;
        yield return static () => CSharpCallLuaPort.Instance.IsLoadFinish();
        var sceneRequest = GameSceneManager.Instance.GetCurrSceneAssetRequest();
        yield return () => sceneRequest?.isDone ?? true;

        if (sceneRequest is not { error.Length: 0 })
        {
            onFailed($"the scene can't be loaded : {sceneRequest?.error}");
            yield break;
        }

        try
        {
            LoadTables();
            PreloadAssets();
            buildMap();
        }
        catch (Exception error)
        {
            onFailed($"{error}");
        }
    }

    /// <summary>Loads the tables once per session.</summary>
    private void LoadTables()
    {
        if (!areTablesLoaded && ConfigComponent.Instance is { } tables)
        {
            tables.LoadConfig(typeof(DungeonTemplateCategory));
            tables.LoadConfig(typeof(DungeonElementCategory));
            tables.LoadConfig(typeof(SpaceshipCategory));
            tables.LoadConfig(typeof(FrameCategory));
            tables.LoadConfig(typeof(HeadPortraitsCategory));
            areTablesLoaded = true;
        }
    }

    /// <summary>Preloads assets so that the game doesn't pause for them later.</summary>
    private static void PreloadAssets()
    {
        var resManager = DungeonResManager.Instance;
        resManager.PreLoadByRN(ResDefine.RN_LSGrid, ResPathTypeEnum.BattleMisc, isFoe: false);
        resManager.PreLoadByRN(ResDefine.RN_Dungeon_Planet_03_Pre, ResPathTypeEnum.DungeonPlanet, isFoe: false);
        resManager.PreLoadByRN(ResDefine.RN_Dungeon_Planet_05_Pre, ResPathTypeEnum.DungeonPlanet, isFoe: false);
        resManager.PreLoadByRN(ResDefine.RN_Dungeon_Mat_DMovePath_0001_Mat, ResPathTypeEnum.DungeonMat, isFoe: false);
        resManager.PreLoadByRN(ResDefine.RN_BattleSPSelect, ResPathTypeEnum.BattleMisc, isFoe: false);
        resManager.PreLoadByRN(ResDefine.RN_SelectedTargetHint, ResPathTypeEnum.BattleMisc, isFoe: false);
        resManager.PreLoadByRN(ResDefine.RN_Dungeon_SelectLight_Pre, ResPathTypeEnum.BattleMisc, isFoe: false);
        foreach (var weapon in DungeonRDataManager.Instance.m_deviceSkillRenderTDatas)
        {
            resManager.PreLoadByRN(weapon.m_skillRN, ResPathTypeEnum.DungeonSkill, isFoe: false);
            resManager.PreLoadByRN(weapon.m_trailRN, ResPathTypeEnum.DungeonSkill, isFoe: false);
            resManager.PreLoadByRN(weapon.m_hitEffectRN, ResPathTypeEnum.DungeonSkill, isFoe: false);
        }
    }
}
