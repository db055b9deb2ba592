namespace FleetClient;

/// <summary>
/// The door between the legions' big map and the inner maps of its galaxies, and the ear for all that the server tells of
/// both.
/// </summary>
public sealed partial class DungeonLoadingMgr : BaseManager<DungeonLoadingMgr>
{
    private readonly InnerMapLoader loading;

    private DungeonLoadingMgr() =>
        loading = new InnerMapLoader((int)SceneDefineId.LegionDungeon, Build, GiveUp);

    /// <summary>The war that the inner map opened last belongs to.</summary>
    public EDungeonType DungeonType { get; private set; }

    public void Init()
    {
        if (!m_isInit)
        {
            ListenAll(isAdd: true);
            loading.Forget();
            m_isInit = true;
        }
    }

    public override void Update()
    {
        if (m_isInit)
        {
            loading.Update();
        }
    }

    /// <summary>Closes an open map too: behind the title nobody could leave it any more.</summary>
    public override void Destroy()
    {
        if (m_isInit)
        {
            ListenAll(isAdd: false);
            Close();
            m_isInit = false;
        }
    }

    /// <summary>Leaves the inner map, also one that still loads.</summary>
    /// <param name="isInDungeonScene">Whether to go back to the big map.</param>
    public void Unload(bool isInDungeonScene)
    {
        Close();
        if (isInDungeonScene)
        {
            UIManagerCS.Instance.OpenLua((int)BigMapPanel(), []);
        }
    }

    /// <summary>Both maps have the same camera, so the big one must be gone, whatever the scripts have done.</summary>
    private static void Build()
    {
        LegionEntranceManager.Instance.Destroy();
        DungeonMgr.Instance.Init();
    }

    /// <summary>
    /// A galaxy may follow another one or a dungeon at once, so nothing of the map before is left when it is taken.
    /// </summary>
    private void Open(EDungeonType type, Action takeMap)
    {
        Close();
        if (DungeonRDataManager.Instance.IsInDungeon())
        {
            DungeonLoadManager.Instance.Unload(isInDungeonScene: false, isForceMap: false, isNoHandled: true);
        }

        takeMap();
        DungeonType = type;
        loading.Start(type == EDungeonType.LegionGvg ? PanelIdEnum.LegionDungeonGVGMain : PanelIdEnum.LegionDungeonMain);
    }

    private void Close()
    {
        loading.Stop();
        if (DungeonMgr.Instance.IsNewDungeon || DungeonRDataManager.Instance.GetCurGalaxyId() > 0)
        {
            DungeonMgr.Instance.Destroy();
            DungeonRDataManager.Instance.Destroy();
        }
    }

    private PanelIdEnum BigMapPanel()
    {
        switch (DungeonType)
        {
            case EDungeonType.LegionGvg:
                return PanelIdEnum.LegionEntranceGVGMain;
            case EDungeonType.LegionGve:
                return PanelIdEnum.LegionEntraceMain;
            default:
                Logger.LogErrorUnlimited($"#client # 程序请检查 退出副本失败 未定义 = 【{DungeonType}】！！！");
                return PanelIdEnum.Home;
        }
    }

    private void GiveUp(string reason)
    {
        Logger.LogErrorUnlimited($"Legion Dungeon Load : {reason}");
        Unload(isInDungeonScene: true);
        UIManagerCS.Instance.OpenLua(
            (int)PanelIdEnum.Notify, [LanguageManager.Instance.GetText(TextIdDefine.Id_Dungeon_Net_Text_0)]);
    }
}
