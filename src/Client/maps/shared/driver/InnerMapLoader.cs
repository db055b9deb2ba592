using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Has the scripts load a scene for the map that the run data tells of, and has the map built when that is there.
/// </summary>
/// <param name="sceneId">What the scripts' place answers once it has begun to load the map's scene.</param>
/// <param name="build">Builds the map.</param>
/// <param name="giveUp">Told why there will be no map.</param>
internal sealed class InnerMapLoader(int sceneId, Action build, Action<string> giveUp)
{
    private readonly LoadRoutine loading = new();
    private bool hasTables;

    /// <param name="panel">The scripts' place for the map, which is told its scene.</param>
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

    /// <summary>Once a frame.</summary>
    public void Update() => loading.Update();

    public void Stop() => loading.Stop();

    /// <summary>The next session may have other tables.</summary>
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

    /// <summary>Once a session: they can't change within one.</summary>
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

    /// <summary>What maps need at once, so that nothing waits for it while they are played.</summary>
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
