using PB;

namespace FleetClient;

/// <summary>
/// Opens and closes the inner maps of a legion's galaxies, and receives the server messages for the big map and the inner
/// maps. The messages are handled even while no map is open, so that the data is up to date when one opens.
/// </summary>
public sealed class DungeonLoadingMgr : BaseManager<DungeonLoadingMgr>
{
    private readonly InnerMapLoader mapLoader;

    private DungeonLoadingMgr() =>
        mapLoader = new InnerMapLoader((int)SceneDefineId.LegionDungeon, Build, ReturnToBigMap);

    /// <summary>War type of the inner map that was opened last.</summary>
    public EDungeonType DungeonType { get; private set; }

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    public void Init()
    {
        if (!m_isInit)
        {
            AddOrRemoveListeners(isAdd: true);
            mapLoader.Cancel();
            m_isInit = true;
        }
    }

    public override void Update()
    {
        if (m_isInit)
        {
            mapLoader.Update();
        }
    }

    /// <summary>Also closes an open map: the player couldn't leave it from the title screen.</summary>
    public override void Destroy()
    {
        if (m_isInit)
        {
            AddOrRemoveListeners(isAdd: false);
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
            UIManagerCS.Instance.OpenLua((int)GetBigMapPanel(), []);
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

    private static void OnFlagAdded(S2CLDAddFlag message) => MapEvents.LegionFlagAdded.Raise(message.stellarId);

    private static void OnFlagRemoved(S2CLDRemoveFlag message) => MapEvents.LegionFlagRemoved.Raise(message.stellarId);

    /// <summary>Updates the inner map first: it needs the old data to find fleets that are leaving the galaxy.</summary>
    private static void OnUpdate(S2CLDDungeonUpdate message)
    {
        DungeonMessageHandleMgr.Instance.DungeonUpdate(message.fleets, message.mapElements, message.stellarId);
        Model.S2CLDDungeonUpdate(message);
    }

    /// <inheritdoc cref="OnUpdate(S2CLDDungeonUpdate)"/>
    private static void OnUpdate(S2CLegionGvgUpdateStellar message)
    {
        DungeonMessageHandleMgr.Instance.DungeonUpdate(message.fleets, message.mapElements, message.stellarId);
        Model.S2CLegionGvgUpdateStellar(message);
    }

    /// <summary>
    /// Closes the previous map before the new data is applied, because the server may send a galaxy right after another map.
    /// </summary>
    private void Open(EDungeonType type, Action applyMap)
    {
        Close();
        if (DungeonRDataManager.Instance.IsInDungeon())
        {
            DungeonLoadManager.Instance.Unload(isInDungeonScene: false, isForceMap: false, isNoHandled: true);
        }

        applyMap();
        DungeonType = type;
        mapLoader.Start(type == EDungeonType.LegionGvg ? PanelIdEnum.LegionDungeonGVGMain : PanelIdEnum.LegionDungeonMain);
    }

    private void Close()
    {
        mapLoader.Stop();
        if (DungeonMgr.Instance.IsNewDungeon || DungeonRDataManager.Instance.GetCurGalaxyId() > 0)
        {
            DungeonMgr.Instance.Destroy();
            DungeonRDataManager.Instance.Destroy();
        }
    }

    private PanelIdEnum GetBigMapPanel()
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

    private void ReturnToBigMap(string reason)
    {
        Logger.LogErrorUnlimited($"Legion Dungeon Load : {reason}");
        Unload(isInDungeonScene: true);
        UIManagerCS.Instance.OpenLua(
            (int)PanelIdEnum.Notify, [LanguageManager.Instance.GetText(TextIdDefine.Id_Dungeon_Net_Text_0)]);
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        var network = NetworkManager.Instance;
        network.Listen<S2CLDStart>(ProtoIdDefine.LEGION_GVE_START, Model.S2CLDStart, isAdd);
        network.Listen<S2CLDGetBigMapInfo>(ProtoIdDefine.LEGION_GVE_BIG_MAP_INFO, Model.S2CLDGetBigMapInfo, isAdd);
        network.Listen<S2CLDBigMapUpdate>(ProtoIdDefine.LEGION_GVE_UPDATE_BIG_MAP_PUSH, Model.S2CLDBigMapUpdate, isAdd);
        network.Listen<S2CLDGetInnerMapInfo>(ProtoIdDefine.LEGION_GVE_INNER_MAP_INFO, OnInnerMapReceived, isAdd);
        network.Listen<S2CLDMoveFromPassGate>(
            ProtoIdDefine.LEGION_GVE_MOVE_FROM_PASS_GATE, Model.S2CLDMoveFromPassGate, isAdd);
        network.Listen<S2CLDDungeonUpdate>(ProtoIdDefine.LEGION_GVE_UPDATE_FLEETS, OnUpdate, isAdd);
        network.Listen<S2CLDAddFlag>(ProtoIdDefine.LEGION_GVE_ADD_FLAG, OnFlagAdded, isAdd);
        network.Listen<S2CLDRemoveFlag>(ProtoIdDefine.LEGION_GVE_SET_REMOVE_FLAG, OnFlagRemoved, isAdd);
        network.Listen<S2CLDSetBornStellar>(ProtoIdDefine.LEGION_GVE_SET_BORN_STELLAR, Model.S2CLDSetBornStellar, isAdd);
        network.Listen<S2CLegionGvgEnter>(ProtoIdDefine.LEGION_GVG_ENTER, Model.S2CLegionGvgEnter, isAdd);
        network.Listen<S2CLegionGvgUpdateBigMap>(
            ProtoIdDefine.LEGION_GVG_UPDATE_BIG_MAP, Model.S2CLegionGvgUpdateBigMap, isAdd);
        network.Listen<S2CLegionGvgInnerMapInfo>(ProtoIdDefine.LEGION_GVG_INNER_MAP_INFO, OnInnerMapReceived, isAdd);
        network.Listen<S2CLegionGvgUpdateStellar>(ProtoIdDefine.LEGION_GVG_UPDATE_STELLAR, OnUpdate, isAdd);
        network.Listen<S2CLegionGvgSetBornStellar>(
            ProtoIdDefine.LEGION_GVG_SET_BORN_STELLAR, Model.S2CLegionGvgSetBornStellar, isAdd);
    }

    private void OnInnerMapReceived(S2CLDGetInnerMapInfo message) => Open(EDungeonType.LegionGve, () =>
    {
        DungeonRDataManager.Instance.SetS2CLDGetInnerMapInfo(message);
        Model.S2CLDGetInnerMapInfo(message);
    });

    private void OnInnerMapReceived(S2CLegionGvgInnerMapInfo message) => Open(EDungeonType.LegionGvg, () =>
    {
        DungeonRDataManager.Instance.S2CLegionGvgInnerMapInfo(message);
        Model.S2CLegionGvgInnerMapInfo(message);
    });
}
