namespace FleetClient;

// Roads to newly reached galaxies are drawn with an animation that starts at a newly completed galaxy. This file stores the
// pending animations until the map plays them.
public sealed partial class ReprisalBigMapDataMgr
{
    private readonly HashSet<int> newPassGalaxyIdSet = [];

    /// <summary>Galaxies that look locked until the road animation has reached them.</summary>
    private readonly HashSet<int> waitOpenGalaxyIdSet = [];

    public bool IsNeedOpenPerform() => newPassGalaxyIdSet.Count > 0;

    public bool IsGalaxyNeedOpenPerform(int galaxyId) => waitOpenGalaxyIdSet.Contains(galaxyId);

    /// <summary>True if the road's animation hasn't finished yet.</summary>
    public bool IsLineNeedOpenPerform((int A, int B) key) =>
        IsGalaxyNeedOpenPerform(key.A) || IsGalaxyNeedOpenPerform(key.B);

    /// <summary>
    /// Appends the galaxies at which new roads start, and those that wait for a road. The start galaxies are returned only
    /// once.
    /// </summary>
    public void TryGetNewOpenPassData(List<int> passList, List<int> openList)
    {
        passList.AddRange(newPassGalaxyIdSet);
        newPassGalaxyIdSet.Clear();
        openList.AddRange(waitOpenGalaxyIdSet);
    }

    /// <summary>Marks the galaxy at the end of a road as opened. Call when the animation of the road has finished.</summary>
    public void OnOpenPerformFinished(int passGalaxyId, int openGalaxyId)
    {
        if (waitOpenGalaxyIdSet.Remove(openGalaxyId))
        {
            MapEvents.ReprisalGalaxyOpened.Raise(openGalaxyId);
        }
    }

    /// <summary>Cancels pending animations when the map closes. The roads are simply visible the next time.</summary>
    public void OnExitMap()
    {
        newPassGalaxyIdSet.Clear();
        waitOpenGalaxyIdSet.Clear();
    }
}
