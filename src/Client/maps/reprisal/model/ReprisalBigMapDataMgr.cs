using PB;

namespace FleetClient;

/// <summary>
/// What the client knows of the Reprisal: where its galaxies stand, which of them the player has reached and passed, and
/// which layers are open. It hears the server while the map is closed as well, and tells of changes by
/// <see cref="MapEvents"/>.
/// </summary>
public sealed partial class ReprisalBigMapDataMgr : BaseManager<ReprisalBigMapDataMgr>
{
    /// <summary>The server's own records, and some that the client made. A galaxy that has one is reached.</summary>
    private readonly Dictionary<int, ReprisalNodeInfo> nodeNetDict = [];
    private readonly List<ReprisalNodeInfo> nodeNetList = [];
    private List<int> passBossIdList = [];
    private int lastGalaxyId;

    public void Init()
    {
        if (!m_isInit)
        {
            ListenAll(isAdd: true);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            ListenAll(isAdd: false);
            OnExitMap();
            bigMapLocationDict.Clear();
            mapLayerDict.Clear();
            mapLayerSortList.Clear();
            nodeNetDict.Clear();
            nodeNetList.Clear();
            (passBossIdList, lastGalaxyId, m_isInit) = ([], 0, false);
        }
    }

    /// <summary>Where the player's ship stands; 0 before the server has told.</summary>
    public int GetLastGalaxyId() => lastGalaxyId;

    /// <summary>How far the player is in a galaxy; none for one that isn't reached.</summary>
    public ReprisalNodeInfo? GetReprisalNodeInfoById(int galaxyId) => nodeNetDict.GetValueOrDefault(galaxyId);

    /// <summary>Whether the galaxy is reached and its layer open.</summary>
    public bool IsGalaxyUnlock(int galaxyId) =>
        nodeNetDict.ContainsKey(galaxyId) && GetConfig(galaxyId) is { } row && IsReprisalLayerUnlock(row.galaxyLayer);

    public bool IsGalaxyPass(int galaxyId) => GetReprisalNodeInfoById(galaxyId)?.pass ?? false;

    public bool IsGalaxyBossPass(int galaxyId) => passBossIdList.Contains(galaxyId);

    public bool IsTwoGalaxyCanReach(int galaxyId1, int galaxyId2) =>
        IsGalaxyUnlock(galaxyId1) && IsGalaxyUnlock(galaxyId2);

    /// <summary>Whether the road between two galaxies is open: one of them has to be passed.</summary>
    public bool IsGalaxyLineUnlock(int galaxyId1, int galaxyId2) =>
        IsTwoGalaxyCanReach(galaxyId1, galaxyId2) && (IsGalaxyPass(galaxyId1) || IsGalaxyPass(galaxyId2));

    private void ListenAll(bool isAdd)
    {
        var network = NetworkManager.Instance;
        network.Listen<S2CEnterBigMap>(ProtoIdDefine.REPRISAL_ENTER_BIGMAP, S2CEnterBigMap, isAdd);
        network.Listen<S2CUpdateBigMap>(ProtoIdDefine.REPRISAL_UPDATE_BIGMAP_PUSH, S2CUpdateBigMap, isAdd);
        network.Listen<S2CUpdateBossData>(ProtoIdDefine.REPRISAL_UPDATE_BOSS_PUSH, S2CUpdateBossData, isAdd);
    }
}
