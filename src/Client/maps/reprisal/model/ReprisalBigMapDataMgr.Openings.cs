namespace FleetClient;

// Roads to galaxies that have just been reached draw themselves, each from a galaxy that has just been passed. Which these
// are is kept here until the map shows them.
public sealed partial class ReprisalBigMapDataMgr
{
    private readonly HashSet<int> newPassGalaxyIdSet = [];

    /// <summary>These look locked until a road has reached them.</summary>
    private readonly HashSet<int> waitOpenGalaxyIdSet = [];

    public bool IsNeedOpenPerform() => newPassGalaxyIdSet.Count > 0;

    public bool IsGalaxyNeedOpenPerform(int galaxyId) => waitOpenGalaxyIdSet.Contains(galaxyId);

    /// <summary>Whether the road between two galaxies hasn't drawn itself yet.</summary>
    public bool IsLineNeedOpenPerform((int A, int B) key) =>
        IsGalaxyNeedOpenPerform(key.A) || IsGalaxyNeedOpenPerform(key.B);

    /// <summary>Adds the galaxies that new roads begin at, once, and all that wait for one.</summary>
    public void TryGetNewOpenPassData(List<int> inPassList, List<int> inOpenList)
    {
        inPassList.AddRange(newPassGalaxyIdSet);
        newPassGalaxyIdSet.Clear();
        inOpenList.AddRange(waitOpenGalaxyIdSet);
    }

    /// <summary>A road has reached its end.</summary>
    public void OnOpenPerformFinished(int passGalaxyId, int openGalaxyId)
    {
        if (waitOpenGalaxyIdSet.Remove(openGalaxyId))
        {
            MapEvents.ReprisalGalaxyOpened.Raise(openGalaxyId);
        }
    }

    /// <summary>The map closes: when it opens again, all roads are there.</summary>
    public void OnExitMap()
    {
        newPassGalaxyIdSet.Clear();
        waitOpenGalaxyIdSet.Clear();
    }
}
