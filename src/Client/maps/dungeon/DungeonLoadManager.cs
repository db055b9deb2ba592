using PB;

namespace FleetClient;

/// <summary>
/// Opens and closes dungeon maps. When the server sends a dungeon, the scripts load its scene, and the map is built after
/// that. If loading fails, everything is cleaned up and the player returns to the list of dungeons.
/// </summary>
public sealed class DungeonLoadManager : BaseManager<DungeonLoadManager>
{
    /// <summary>Scene id that the scripts return once they have begun to load the dungeon scene.</summary>
    private const int DungeonSceneId = 7;

    private readonly InnerMapLoader mapLoader;

    /// <summary>Id of the dungeon run whose map was opened last.</summary>
    private long lastRunId;

    private DungeonLoadManager() => mapLoader = new InnerMapLoader(DungeonSceneId, DungeonManager.Instance.Init, ReturnToList);

    public void Init()
    {
        if (!m_isInit)
        {
            DungeonResManager.Instance.Init();
            NetworkManager.Instance.Listen<S2CDungeonEnter>(ProtoIdDefine.DUNGEON_ENTER, OnEnter);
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
            NetworkManager.Instance.Listen<S2CDungeonEnter>(ProtoIdDefine.DUNGEON_ENTER, OnEnter, isAdd: false);
            Close();
            DungeonResManager.Instance.Destroy();
            m_isInit = false;
        }
    }

    /// <summary>Starts loading the map described by <see cref="DungeonRDataManager"/>.</summary>
    public void Load() => mapLoader.Start(PanelIdEnum.DungeonMain);

    /// <summary>Closes the map or cancels its loading.</summary>
    /// <param name="isInDungeonScene">True to open the lobby panel that leads to this kind of dungeon.</param>
    /// <param name="isForceMap">True to open the star map, whatever the kind of dungeon.</param>
    /// <param name="isNoHandled">True if the caller opens the next panel itself.</param>
    public void Unload(bool isInDungeonScene, bool isForceMap, bool isNoHandled)
    {
        Close();
        if (isNoHandled)
        {
            return;
        }

        if (isForceMap)
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        }
        else if (isInDungeonScene)
        {
            OpenPreviousPanel();
        }
    }

    private static void OpenPreviousPanel()
    {
        if (DungeonRDataManager.Instance.SubType() is 41 or 42 or 43)
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.ReprisalMap, []);
        }
        else
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, ["Dungeon"]);
        }
    }

    /// <summary>
    /// Handles a dungeon that the server has sent. If that dungeon is already open, this is a resync after a reconnect.
    /// Otherwise closes an open galaxy and the map of an earlier run, which stays open behind its result panel.
    /// </summary>
    private void OnEnter(S2CDungeonEnter message)
    {
        var dungeonData = DungeonRDataManager.Instance;
        if (dungeonData.GetCurGalaxyId() > 0)
        {
            DungeonLoadingMgr.Instance.Unload(isInDungeonScene: false);
        }

        if (message.dungeon is { id: var id } && id != lastRunId)
        {
            Close();
            lastRunId = id;
        }

        var isOpen = dungeonData.IsInDungeon();
        if (message.map is null)
        {
            ReturnToList($"no map : dungeonId({message.dungeon?.defineId})");
            return;
        }

        dungeonData.SetS2CDungeonEnter(message);
        if (!isOpen)
        {
            Load();
        }
        else if (DungeonManager.Instance.IsInit)
        {
            DungeonManager.Instance.Resync();
        }
    }

    /// <summary>Closes the map. Keeps the map data if it already belongs to a galaxy that has replaced the dungeon.</summary>
    private void Close()
    {
        mapLoader.Stop();
        DungeonManager.Instance.Destroy();
        if (DungeonRDataManager.Instance.GetCurGalaxyId() == 0)
        {
            DungeonRDataManager.Instance.Destroy();
        }
    }

    /// <summary>Returns to the list of dungeons and shows a message that the dungeon has closed.</summary>
    private void ReturnToList(string reason)
    {
        Logger.LogErrorUnlimited($"Dungeon Load : {reason}");
        Unload(isInDungeonScene: true, isForceMap: false, isNoHandled: false);
        UIManagerCS.Instance.OpenLua(
            (int)PanelIdEnum.Notify, [LanguageManager.Instance.GetText(TextIdDefine.Id_Dungeon_Net_Text_0)]);
    }
}
