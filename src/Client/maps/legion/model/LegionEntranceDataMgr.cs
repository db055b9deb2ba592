using PB;

namespace FleetClient;

/// <summary>
/// What the client knows of the legions' big maps: galaxies, open areas, and fleets with their flights. It hears the server
/// while no map is open as well. What it hands out is the server's own record, to be read only.
/// </summary>
public sealed partial class LegionEntranceDataMgr : BaseManager<LegionEntranceDataMgr>, IMapTravellers
{
    private LegionBigMapDataBase m_gveBigMapData = null!;
    private LegionBigMapDataBase m_gvgBigMapData = null!;

    /// <summary>The map that is open; none outside of one.</summary>
    private LegionBigMapDataBase? m_curBigMapData;
    private LegionBigMapDataBase? lastBigMapData;

    public EDungeonType DungeonType => m_curBigMapData?.DungeonType ?? EDungeonType.None;

    public void Init()
    {
        if (!m_isInit)
        {
            Forget();
            IMapTravellers.Current = this;
            m_isInit = true;
        }
    }

    public override void Update()
    {
        if (m_isInit && FrameOptimizeManager.Instance.m_is4Frame)
        {
            EndMoveTasks();
        }
    }

    public override void Destroy()
    {
        Forget();
        m_isInit = false;
    }

    /// <summary>A map opens: the scripts' present scene tells which.</summary>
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

    /// <summary>The map closes. All that is known stays.</summary>
    public void Exit()
    {
        (lastBigMapData, m_curBigMapData) = (m_curBigMapData ?? lastBigMapData, null);
        ForgetOpenings();
    }

    public int GetBornGalaxyId() => m_curBigMapData?.BornGalaxyId ?? 0;

    /// <summary>Outlasts the map: whoever has watched a fight enters its galaxy again without that.</summary>
    public int GetBirthGateEntityId() => (m_curBigMapData ?? lastBigMapData)?.BornGateEntityId ?? 0;

    public int GetLastEnterGalaxyId() => m_curBigMapData?.LastEnterGalaxyId ?? 0;

    /// <summary>None for one that the server hasn't told of.</summary>
    public Stellar? GetGalaxyData(int galaxyId) => m_galaxyDict.GetValueOrDefault(galaxyId);

    public void GetAllGalaxyList(List<Stellar> outList) => outList.AddRange(m_galaxyDict.Values);

    public bool IsGalaxyKeyNPCAlive(int galaxyId) => GetGalaxyData(galaxyId)?.keyNpcAlive ?? false;

    public DungeonFleet? GetDungeonFleet(int entityId) => m_fleetDict.GetValueOrDefault(entityId);

    public bool IsMyOwnFleet(int fleetEntityId) => GetDungeonFleet(fleetEntityId) is { } fleet && IsMine(fleet);

    public void GetAllMyFleetList(List<DungeonFleet> outList)
    {
        foreach (var fleet in m_fleetDict.Values)
        {
            if (IsMine(fleet))
            {
                outList.Add(fleet);
            }
        }
    }

    public int GetMyFleetCntInGalaxy(int galaxyId)
    {
        var count = 0;
        foreach (var fleet in GetGalaxyData(galaxyId)?.fleetEntityId ?? [])
        {
            count += IsMyOwnFleet(fleet) ? 1 : 0;
        }

        return count;
    }

    /// <summary>Those of the player's ships in a galaxy that still fly.</summary>
    public int GetMyShipCntInGalaxy(int galaxyId)
    {
        var count = 0;
        foreach (var fleet in GetGalaxyData(galaxyId)?.fleetEntityId ?? [])
        {
            count += IsMyOwnFleet(fleet) ? GetDungeonFleet(fleet)!.ships.Count(static ship => ship.hp > 0) : 0;
        }

        return count;
    }

    private bool IsMine(DungeonFleet fleet) => fleet.roleId == m_roleId;

    private void Forget()
    {
        m_gveBigMapData = new LegionBigMapDataBase(EDungeonType.LegionGve, bornGalaxyId: 0);
        m_gvgBigMapData = new LegionBigMapDataBase(EDungeonType.LegionGvg, bornGalaxyId: 1);
        (m_curBigMapData, lastBigMapData) = (null, null);
        ClearNetData();
        ClearLEMapData();
        ForgetOpenings();
        m_speeds = null;
    }
}
