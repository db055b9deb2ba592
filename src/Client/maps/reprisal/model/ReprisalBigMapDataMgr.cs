using PB;

namespace FleetClient;

/// <summary>
/// Client-side data of the Reprisal mode: positions of galaxies, which of them were reached and completed, and which layers
/// are unlocked. Also updated while the map is closed. Raises <see cref="MapEvents"/> on changes.
/// </summary>
public sealed partial class ReprisalBigMapDataMgr : BaseManager<ReprisalBigMapDataMgr>
{
    /// <summary>
    /// State of the reached galaxies by id. Most are the server's own messages, some were created by the client.
    /// </summary>
    private readonly Dictionary<int, ReprisalNodeInfo> reachedNodesById = [];
    private readonly List<ReprisalNodeInfo> reachedNodes = [];
    private List<int> passBossIdList = [];
    private int lastGalaxyId;

    public void Init()
    {
        if (!m_isInit)
        {
            AddOrRemoveListeners(isAdd: true);
            m_isInit = true;
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            AddOrRemoveListeners(isAdd: false);
            OnExitMap();
            bigMapLocationDict.Clear();
            mapLayerDict.Clear();
            mapLayerSortList.Clear();
            reachedNodesById.Clear();
            reachedNodes.Clear();
            (passBossIdList, lastGalaxyId, m_isInit) = ([], 0, false);
        }
    }

    /// <summary>Galaxy at which the player's ship is; 0 until the server has sent the map.</summary>
    public int GetLastGalaxyId() => lastGalaxyId;

    /// <summary>The player's progress in a galaxy; null if it wasn't reached.</summary>
    public ReprisalNodeInfo? GetReprisalNodeInfoById(int galaxyId) => reachedNodesById.GetValueOrDefault(galaxyId);

    /// <summary>True if the galaxy was reached and its layer is unlocked.</summary>
    public bool IsGalaxyUnlock(int galaxyId) =>
        reachedNodesById.ContainsKey(galaxyId) && GetGalaxyConfig(galaxyId) is { } row && IsReprisalLayerUnlock(row.galaxyLayer);

    public bool IsGalaxyPass(int galaxyId) => GetReprisalNodeInfoById(galaxyId)?.pass ?? false;

    public bool IsGalaxyBossPass(int galaxyId) => passBossIdList.Contains(galaxyId);

    public bool IsTwoGalaxyCanReach(int galaxyId1, int galaxyId2) =>
        IsGalaxyUnlock(galaxyId1) && IsGalaxyUnlock(galaxyId2);

    /// <summary>True if the road between two galaxies is open: both must be unlocked and at least one completed.</summary>
    public bool IsGalaxyLineUnlock(int galaxyId1, int galaxyId2) =>
        IsTwoGalaxyCanReach(galaxyId1, galaxyId2) && (IsGalaxyPass(galaxyId1) || IsGalaxyPass(galaxyId2));

    private void AddOrRemoveListeners(bool isAdd)
    {
        var network = NetworkManager.Instance;
        network.Listen<S2CEnterBigMap>(ProtoIdDefine.REPRISAL_ENTER_BIGMAP, S2CEnterBigMap, isAdd);
        network.Listen<S2CUpdateBigMap>(ProtoIdDefine.REPRISAL_UPDATE_BIGMAP_PUSH, S2CUpdateBigMap, isAdd);
        network.Listen<S2CUpdateBossData>(ProtoIdDefine.REPRISAL_UPDATE_BOSS_PUSH, S2CUpdateBossData, isAdd);
    }
}
