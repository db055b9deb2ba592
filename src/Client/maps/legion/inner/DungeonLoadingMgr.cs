namespace FleetClient;

/// <summary>
/// Opens and closes the inner maps of a legion's galaxies, and receives the server messages for the big map and the inner
/// maps.
/// </summary>
public sealed partial class DungeonLoadingMgr : BaseManager<DungeonLoadingMgr>
{
    private readonly InnerMapLoader loading;

    private DungeonLoadingMgr() =>
        loading = new InnerMapLoader((int)SceneDefineId.LegionDungeon, Build, GiveUp);

    /// <summary>War type of the inner map that was opened last.</summary>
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

    /// <summary>Also closes an open map: the player couldn't leave it from the title screen.</summary>
    public override void Destroy()
    {
        if (m_isInit)
        {
            ListenAll(isAdd: false);
            Close();
            m_isInit = false;
        }
    }

    /// <summary>Closes the inner map or cancels its loading.</summary>
    /// <param name="isInDungeonScene">True to return to the big map.</param>
    public void Unload(bool isInDungeonScene)
    {
        Close();
        if (isInDungeonScene)
        {
            UIManagerCS.Instance.OpenLua((int)BigMapPanel(), []);
        }
    }

    /// <summary>
    /// Destroys the big map first, because both maps use the same camera and the scripts may not have closed it.
    /// </summary>
    private static void Build()
    {
        LegionEntranceManager.Instance.Destroy();
        DungeonMgr.Instance.Init();
    }

    /// <summary>
    /// Closes the previous map before the new data is applied, because the server may send a galaxy right after another map.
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
