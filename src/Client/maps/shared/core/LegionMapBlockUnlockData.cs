namespace FleetClient;

/// <summary>An area of the legions' big map with its newly unlocked galaxies.</summary>
public sealed class LegionMapBlockUnlockData(int areaId)
{
    public readonly int m_areaId = areaId;
    public readonly HashSet<int> m_galaxyIdSet = [];

    public void AddGalaxyId(int galaxyId) => m_galaxyIdSet.Add(galaxyId);
}
