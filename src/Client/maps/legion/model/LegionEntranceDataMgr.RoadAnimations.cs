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
    public bool IsLineNeedOpenPerform((int A, int B) key) => IsRoadPending(key.A, key.B) || IsRoadPending(key.B, key.A);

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
    private void QueueRoadAnimations(List<UpdateStellers> updates)
    {
        var openedGalaxyIds = from update in updates
                     where update.type == MapUpdateType.BIGMAP_UNLOCK_STELLAR
                     from galaxy in update.stellars
                     where galaxy.unlock && !IsGalaxyCanReach(galaxy.stellarId)
                     select galaxy.stellarId;
        foreach (var galaxyId in openedGalaxyIds)
        {
            foreach (var neighbourId in GetConnectedGalaxies(galaxyId))
            {
                if (IsGalaxyCanReach(neighbourId) && GetConnectedGalaxies(neighbourId).Contains(galaxyId))
                {
                    m_newPassGalaxyIdSet.Add(neighbourId);
                    m_newPassGalaxyIdCheckSet.Add(neighbourId);
                    m_waitOpenGalaxyIdSet.Add(galaxyId);
                }
            }
        }
    }

    private int[] GetConnectedGalaxies(int galaxyId) => GetGalaxyLocationData(galaxyId).m_connectGalaxyList ?? [];

    private bool IsRoadPending(int openGalaxyId, int passGalaxyId) =>
        m_waitOpenGalaxyIdSet.Contains(openGalaxyId) && m_newPassGalaxyIdCheckSet.Contains(passGalaxyId);

    private void ClearRoadAnimations()
    {
        m_newPassGalaxyIdSet.Clear();
        m_newPassGalaxyIdCheckSet.Clear();
        m_waitOpenGalaxyIdSet.Clear();
    }
}
