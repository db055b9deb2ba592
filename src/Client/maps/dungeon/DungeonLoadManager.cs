using PB;

namespace FleetClient;

/// <summary>
/// The door of every dungeon. The game server's message opens it: the scripts load a scene for the map, and the map is
/// built when that is there. Whatever goes wrong on the way leaves nothing that could keep the next dungeon away, and
/// leads the player back to the list.
/// </summary>
public sealed class DungeonLoadManager : BaseManager<DungeonLoadManager>
{
    /// <summary>The id that the scripts' place answers once it has begun to load the map's scene.</summary>
    private const int SceneId = 7;

    private readonly InnerMapLoader loading;

    /// <summary>Id of the run whose map was opened last.</summary>
    private long runId;

    private DungeonLoadManager() => loading = new InnerMapLoader(SceneId, DungeonManager.Instance.Init, GiveUp);

    public void Init()
    {
        if (!m_isInit)
        {
            DungeonResManager.Instance.Init();
            NetworkManager.Instance.Listen<S2CDungeonEnter>(ProtoIdDefine.DUNGEON_ENTER, OnEnter);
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
            NetworkManager.Instance.Listen<S2CDungeonEnter>(ProtoIdDefine.DUNGEON_ENTER, OnEnter, isAdd: false);
            Close();
            DungeonResManager.Instance.Destroy();
            m_isInit = false;
        }
    }

    /// <summary>Begins to load the map that the run data tells of.</summary>
    public void Load() => loading.Start(PanelIdEnum.DungeonMain);

    /// <summary>Leaves the map, also one that still loads.</summary>
    /// <param name="isInDungeonScene">Whether to open the map of the lobby that leads to such dungeons.</param>
    /// <param name="isForceMap">Whether to open the star map, whatever kind of dungeon it was.</param>
    /// <param name="isNoHandled">Whether the caller opens what follows.</param>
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
            OpenOrigin();
        }
    }

    private static void OpenOrigin()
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
    /// One that comes while a dungeon is open brings that one up to date: the line was broken. A galaxy that is open
    /// closes, and so does the map of an earlier run, which stays open behind its result.
    /// </summary>
    private void OnEnter(S2CDungeonEnter message)
    {
        var data = DungeonRDataManager.Instance;
        if (data.GetCurGalaxyId() > 0)
        {
            DungeonLoadingMgr.Instance.Unload(isInDungeonScene: false);
        }

        if (message.dungeon is { id: var id } && id != runId)
        {
            Close();
            runId = id;
        }

        var isOpen = data.IsInDungeon();
        if (message.map is null)
        {
            GiveUp($"no map : dungeonId({message.dungeon?.defineId})");
            return;
        }

        data.SetS2CDungeonEnter(message);
        if (!isOpen)
        {
            Load();
        }
        else if (DungeonManager.Instance.IsInit)
        {
            DungeonManager.Instance.Renew();
        }
    }

    /// <summary>A galaxy that has taken the place of the dungeon stays.</summary>
    private void Close()
    {
        loading.Stop();
        DungeonManager.Instance.Destroy();
        if (DungeonRDataManager.Instance.GetCurGalaxyId() == 0)
        {
            DungeonRDataManager.Instance.Destroy();
        }
    }

    /// <summary>The player reads that the dungeon has closed, in front of the list of those that are open.</summary>
    private void GiveUp(string reason)
    {
        Logger.LogErrorUnlimited($"Dungeon Load : {reason}");
        Unload(isInDungeonScene: true, isForceMap: false, isNoHandled: false);
        UIManagerCS.Instance.OpenLua(
            (int)PanelIdEnum.Notify, [LanguageManager.Instance.GetText(TextIdDefine.Id_Dungeon_Net_Text_0)]);
    }
}
