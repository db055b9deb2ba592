using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Lets the scripts load the scene of an inner map, then builds the map from <see cref="DungeonRDataManager"/>.
/// </summary>
/// <param name="sceneId">Scene id that the scripts return once they have begun to load the map's scene.</param>
/// <param name="build">Called to build the map when the scene is loaded.</param>
/// <param name="giveUp">Called with the reason if the map can't be loaded.</param>
internal sealed class InnerMapLoader(int sceneId, Action build, Action<string> giveUp)
{
    private readonly LoadRoutine loading = new();
    private bool hasTables;

    /// <param name="panel">Lua panel that loads the scene; it receives the scene's name.</param>
    public void Start(PanelIdEnum panel)
    {
        var data = DungeonRDataManager.Instance;
        data.Init();
        if (data.m_dungeonTemplateRData?.m_sceneRNs is not { Length: > 0 } scenes)
        {
            giveUp($"no scene for templateId({data.GetDungeonTemplateId()})");
            return;
        }

        var scene = scenes[Random.Shared.Next(scenes.Length)];
        try
        {
            UIManagerCS.Instance.OpenLua((int)panel, [ResHelper.GetResPath(ResPathTypeEnum.DungeonScene, scene)]);
            loading.Start(LoadMap());
        }
        catch (ScriptException error)
        {
            giveUp($"{error}");
        }
    }

    /// <summary>Continues loading. Call once per frame.</summary>
    public void Update() => loading.Update();

    public void Stop() => loading.Stop();

    /// <summary>Cancels loading and reloads the tables next time, as they may differ in the next session.</summary>
    public void Forget()
    {
        Stop();
        hasTables = false;
    }

    private IEnumerable<Func<bool>> LoadMap()
    {
        yield return LoadRoutine.NextFrame();
        yield return () => CSharpCallLuaPort.Instance.GetCurrSceneId() == sceneId;
        yield return static () => CSharpCallLuaPort.Instance.IsLoadFinish();
        var scene = GameSceneManager.Instance.GetCurrSceneAssetRequest();
        yield return () => scene?.isDone ?? true;

        if (scene is not { error.Length: 0 })
        {
            giveUp($"the scene can't be loaded : {scene?.error}");
            yield break;
        }

        try
        {
            LoadTables();
            PreLoad();
            build();
        }
        catch (Exception error)
        {
            giveUp($"{error}");
        }
    }

    /// <summary>Loads the tables once per session.</summary>
    private void LoadTables()
    {
        if (!hasTables && ConfigComponent.Instance is { } tables)
        {
            tables.LoadConfig(typeof(DungeonTemplateCategory));
            tables.LoadConfig(typeof(DungeonElementCategory));
            tables.LoadConfig(typeof(SpaceshipCategory));
            tables.LoadConfig(typeof(FrameCategory));
            tables.LoadConfig(typeof(HeadPortraitsCategory));
            hasTables = true;
        }
    }

    /// <summary>Preloads assets so that the game doesn't pause for them later.</summary>
    private static void PreLoad()
    {
        var templates = DungeonResManager.Instance;
        templates.PreLoadByRN(ResDefine.RN_LSGrid, ResPathTypeEnum.BattleMisc, isFoe: false);
        templates.PreLoadByRN(ResDefine.RN_Dungeon_Planet_03_Pre, ResPathTypeEnum.DungeonPlanet, isFoe: false);
        templates.PreLoadByRN(ResDefine.RN_Dungeon_Planet_05_Pre, ResPathTypeEnum.DungeonPlanet, isFoe: false);
        templates.PreLoadByRN(ResDefine.RN_Dungeon_Mat_DMovePath_0001_Mat, ResPathTypeEnum.DungeonMat, isFoe: false);
        templates.PreLoadByRN(ResDefine.RN_BattleSPSelect, ResPathTypeEnum.BattleMisc, isFoe: false);
        templates.PreLoadByRN(ResDefine.RN_SelectedTargetHint, ResPathTypeEnum.BattleMisc, isFoe: false);
        templates.PreLoadByRN(ResDefine.RN_Dungeon_SelectLight_Pre, ResPathTypeEnum.BattleMisc, isFoe: false);
        foreach (var weapon in DungeonRDataManager.Instance.m_deviceSkillRenderTDatas)
        {
            templates.PreLoadByRN(weapon.m_skillRN, ResPathTypeEnum.DungeonSkill, isFoe: false);
            templates.PreLoadByRN(weapon.m_trailRN, ResPathTypeEnum.DungeonSkill, isFoe: false);
            templates.PreLoadByRN(weapon.m_hitEffectRN, ResPathTypeEnum.DungeonSkill, isFoe: false);
        }
    }
}
