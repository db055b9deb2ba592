namespace FleetClient;

/// <summary>
/// A layer of galaxies. The next one opens when all of its bosses are beaten, so one without bosses never opens it.
/// </summary>
public sealed class ReprisalMapLayerData(int layer)
{
    private readonly HashSet<int> galaxyIdSet = [];
    private readonly HashSet<int> bossGalaxyIdSet = [];
    private readonly HashSet<int> aliveBossGalaxyIdSet = [];
    private bool isBossClean;

    public int layer { get; } = layer;

    public HashSet<int> GalaxyIdSet => galaxyIdSet;

    public HashSet<int> BossGalaxyIdSet => bossGalaxyIdSet;

    public void AddGalaxyId(int galaxyId, bool isBoss)
    {
        galaxyIdSet.Add(galaxyId);
        if (isBoss)
        {
            MaskBossGalaxyId(galaxyId);
        }
    }

    /// <summary>A boss that has to be beaten. True when it hadn't been one.</summary>
    public bool MaskBossGalaxyId(int galaxyId)
    {
        bossGalaxyIdSet.Add(galaxyId);
        var isNew = aliveBossGalaxyIdSet.Add(galaxyId);
        isBossClean &= !isNew;
        return isNew;
    }

    /// <summary>A boss has been beaten. True when it was still alive.</summary>
    public bool ClearBossGalaxyId(int galaxyId)
    {
        var wasAlive = aliveBossGalaxyIdSet.Remove(galaxyId);
        isBossClean |= wasAlive && aliveBossGalaxyIdSet.Count == 0;
        return wasAlive;
    }

    /// <inheritdoc cref="ClearBossGalaxyId"/>
    public bool PassGalaxyId(int galaxyId) => ClearBossGalaxyId(galaxyId);

    /// <summary>Whether all bosses are beaten.</summary>
    public bool IsBossClean() => isBossClean;

    /// <summary>Whether this is the only boss left.</summary>
    public bool IsBossLastClean(int galaxyId) =>
        aliveBossGalaxyIdSet.Count == 1 && aliveBossGalaxyIdSet.Contains(galaxyId);

    /// <summary>All bosses live again.</summary>
    public void ResetLayer()
    {
        isBossClean = false;
        aliveBossGalaxyIdSet.UnionWith(bossGalaxyIdSet);
    }
}
