using PB;

namespace FleetClient;

/// <summary>
/// Client-side data of the legions' big maps: galaxies, unlocked areas, fleets and their flights. Also updated while no map
/// is open. The objects returned are the original server messages: don't change them.
/// </summary>
public sealed partial class LegionEntranceDataMgr : BaseManager<LegionEntranceDataMgr>, IBigMapFleets
{
    private LegionBigMapDataBase m_gveBigMapData = null!;
    private LegionBigMapDataBase m_gvgBigMapData = null!;

    /// <summary>Data of the open map. Null while no map is open.</summary>
    private LegionBigMapDataBase? m_curBigMapData;
    private LegionBigMapDataBase? lastBigMapData;

    public EDungeonType DungeonType => m_curBigMapData?.DungeonType ?? EDungeonType.None;

    public void Init()
    {
        if (!m_isInit)
        {
            Clear();
            IBigMapFleets.Current = this;
            m_isInit = true;
        }
    }

    public override void Update()
    {
        if (m_isInit && FrameOptimizeManager.Instance.m_is4Frame)
        {
            RemoveEndedMoveTasks();
        }
    }

    public override void Destroy()
    {
        Clear();
        m_isInit = false;
    }

    /// <summary>Selects the data of the map that opens. The current scene of the scripts decides which one.</summary>
    public void Enter()
    {
        var scene = (SceneDefineId)CSharpCallLuaPort.Instance.GetCurrSceneId();
        switch (scene)
        {
            case SceneDefineId.LegionEntrance:
                m_curBigMapData = m_gveBigMapData;
                break;
            case SceneDefineId.LegionEntranceGVG:
                m_curBigMapData = m_gvgBigMapData;
                break;
            default:
                Logger.LogErrorUnlimited($"#client # 程序请检查 进入内层地图失败 未定义 = 【{scene}】！！！");
                break;
        }
    }

    /// <summary>Forgets which map is open. Keeps all data except pending road animations. Call when the map closes.</summary>
    public void Exit()
    {
        (lastBigMapData, m_curBigMapData) = (m_curBigMapData ?? lastBigMapData, null);
        ClearRoadAnimations();
    }

    public int GetBornGalaxyId() => m_curBigMapData?.BornGalaxyId ?? 0;

    /// <summary>
    /// Gate at which the legion's fleets start. Still valid after the map has closed: a player who has watched a fight returns
    /// to the galaxy without opening the big map.
    /// </summary>
    public int GetBirthGateEntityId() => (m_curBigMapData ?? lastBigMapData)?.BornGateEntityId ?? 0;

    public int GetLastEnterGalaxyId() => m_curBigMapData?.LastEnterGalaxyId ?? 0;

    /// <summary>The server's data of a galaxy. Null if the server hasn't sent it.</summary>
    public Stellar? GetGalaxyData(int galaxyId) => m_galaxyDict.GetValueOrDefault(galaxyId);

    public void GetAllGalaxyList(List<Stellar> outList) => outList.AddRange(m_galaxyDict.Values);

    public bool IsGalaxyKeyNPCAlive(int galaxyId) => GetGalaxyData(galaxyId)?.keyNpcAlive ?? false;

    public DungeonFleet? GetDungeonFleet(int entityId) => m_fleetDict.GetValueOrDefault(entityId);

    public bool IsMyOwnFleet(int fleetEntityId) => GetDungeonFleet(fleetEntityId) is { } fleet && IsPlayerFleet(fleet);

    public void GetAllMyFleetList(List<DungeonFleet> outList)
    {
        foreach (var fleet in m_fleetDict.Values)
        {
            if (IsPlayerFleet(fleet))
            {
                outList.Add(fleet);
            }
        }
    }

    public int GetMyFleetCntInGalaxy(int galaxyId)
    {
        var count = 0;
        foreach (var fleetId in GetGalaxyData(galaxyId)?.fleetEntityId ?? [])
        {
            count += IsMyOwnFleet(fleetId) ? 1 : 0;
        }

        return count;
    }

    /// <summary>Number of the player's ships in a galaxy that have hit points left.</summary>
    public int GetMyShipCntInGalaxy(int galaxyId)
    {
        var count = 0;
        foreach (var fleetId in GetGalaxyData(galaxyId)?.fleetEntityId ?? [])
        {
            count += IsMyOwnFleet(fleetId) ? GetDungeonFleet(fleetId)!.ships.Count(static ship => ship.hp > 0) : 0;
        }

        return count;
    }

    private bool IsPlayerFleet(DungeonFleet fleet) => fleet.roleId == m_roleId;

    private void Clear()
    {
        m_gveBigMapData = new LegionBigMapDataBase(EDungeonType.LegionGve, bornGalaxyId: 0);
        m_gvgBigMapData = new LegionBigMapDataBase(EDungeonType.LegionGvg, bornGalaxyId: 1);
        (m_curBigMapData, lastBigMapData) = (null, null);
        ClearNetData();
        ClearLEMapData();
        ClearRoadAnimations();
        m_speeds = null;
    }
}
