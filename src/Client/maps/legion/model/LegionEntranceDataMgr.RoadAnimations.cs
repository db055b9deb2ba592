using PB;

namespace FleetClient;

// Roads into a newly unlocked area are drawn with an animation that starts at a galaxy that was already reachable. This file
// stores the pending animations until the map plays them.
public sealed partial class LegionEntranceDataMgr
{
    private readonly HashSet<int> m_newPassGalaxyIdSet = [];
    private readonly HashSet<int> m_newPassGalaxyIdCheckSet = [];
    private readonly HashSet<int> m_waitOpenGalaxyIdSet = [];

    public bool IsNeedOpenPerform() => m_newPassGalaxyIdSet.Count > 0;

    public bool IsGalaxyNeedOpenPerform(int galaxyId) => m_waitOpenGalaxyIdSet.Contains(galaxyId);

    /// <summary>True if the road's animation hasn't finished yet.</summary>
    public bool IsLineNeedOpenPerform((int A, int B) key) => IsWaitingFor(key.A, key.B) || IsWaitingFor(key.B, key.A);

    /// <summary>
    /// Appends the galaxies at which new roads start, and those that wait for a road. The start galaxies are returned only
    /// once.
    /// </summary>
    public void TryGetNewOpenPassData(List<int> passList, List<int> openList)
    {
        passList.AddRange(m_newPassGalaxyIdSet);
        m_newPassGalaxyIdSet.Clear();
        openList.AddRange(m_waitOpenGalaxyIdSet);
    }

    /// <summary>Marks the galaxy at the end of a road as opened. Call when the animation of the road has finished.</summary>
    public void OnOpenPerformFinished(int passGalaxyId, int openGalaxyId)
    {
        m_newPassGalaxyIdCheckSet.Remove(passGalaxyId);
        if (m_waitOpenGalaxyIdSet.Remove(openGalaxyId))
        {
            MapEvents.LegionGalaxyOpened.Raise(openGalaxyId);
        }
    }

    /// <summary>Finds the roads that need an animation. Call before the galaxies of an update are unlocked.</summary>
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
