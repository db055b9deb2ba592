using PB;

namespace FleetClient;

// The roads into an area that has just opened draw themselves, each from the galaxy that could be reached before. Which
// these are is kept here until the map shows them.
public sealed partial class LegionEntranceDataMgr
{
    private readonly HashSet<int> m_newPassGalaxyIdSet = [];
    private readonly HashSet<int> m_newPassGalaxyIdCheckSet = [];
    private readonly HashSet<int> m_waitOpenGalaxyIdSet = [];

    public bool IsNeedOpenPerform() => m_newPassGalaxyIdSet.Count > 0;

    public bool IsGalaxyNeedOpenPerform(int galaxyId) => m_waitOpenGalaxyIdSet.Contains(galaxyId);

    /// <summary>Whether the road between two galaxies hasn't drawn itself yet.</summary>
    public bool IsLineNeedOpenPerform((int A, int B) key) => IsWaitingFor(key.A, key.B) || IsWaitingFor(key.B, key.A);

    /// <summary>Adds the galaxies that new roads begin at, once, and all that wait to be reached.</summary>
    public void TryGetNewOpenPassData(List<int> passList, List<int> openList)
    {
        passList.AddRange(m_newPassGalaxyIdSet);
        m_newPassGalaxyIdSet.Clear();
        openList.AddRange(m_waitOpenGalaxyIdSet);
    }

    /// <summary>A road has reached its end.</summary>
    public void OnOpenPerformFinished(int passGalaxyId, int openGalaxyId)
    {
        m_newPassGalaxyIdCheckSet.Remove(passGalaxyId);
        if (m_waitOpenGalaxyIdSet.Remove(openGalaxyId))
        {
            MapEvents.LegionGalaxyOpened.Raise(openGalaxyId);
        }
    }

    /// <summary>To be called before the galaxies of an update are opened.</summary>
    private void PrepareOpenings(List<UpdateStellers> groups)
    {
        var opened = from one in groups
                     where one.type == MapUpdateType.BIGMAP_UNLOCK_STELLAR
                     from galaxy in one.stellars
                     where galaxy.unlock && !IsGalaxyCanReach(galaxy.stellarId)
                     select galaxy.stellarId;
        foreach (var galaxy in opened)
        {
            foreach (var neighbour in GetRoads(galaxy))
            {
                if (IsGalaxyCanReach(neighbour) && GetRoads(neighbour).Contains(galaxy))
                {
                    m_newPassGalaxyIdSet.Add(neighbour);
                    m_newPassGalaxyIdCheckSet.Add(neighbour);
                    m_waitOpenGalaxyIdSet.Add(galaxy);
                }
            }
        }
    }

    private int[] GetRoads(int galaxyId) => GetGalaxyLocationData(galaxyId).m_connectGalaxyList ?? [];

    private bool IsWaitingFor(int open, int pass) =>
        m_waitOpenGalaxyIdSet.Contains(open) && m_newPassGalaxyIdCheckSet.Contains(pass);

    private void ForgetOpenings()
    {
        m_newPassGalaxyIdSet.Clear();
        m_newPassGalaxyIdCheckSet.Clear();
        m_waitOpenGalaxyIdSet.Clear();
    }
}
