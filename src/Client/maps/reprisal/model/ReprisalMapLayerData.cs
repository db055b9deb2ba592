namespace FleetClient;

/// <summary>
/// A layer of galaxies. Beating all of its bosses unlocks the next layer; a layer without bosses never unlocks it.
/// </summary>
public sealed class ReprisalMapLayerData(int layer)
{
    private readonly HashSet<int> galaxyIdSet = [];
    private readonly HashSet<int> bossGalaxyIdSet = [];
    private readonly HashSet<int> aliveBossGalaxyIdSet = [];
    private bool areBossesBeaten;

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

    /// <summary>Adds a boss that must be beaten. Returns false if it is already one of the bosses left.</summary>
    public bool MaskBossGalaxyId(int galaxyId)
    {
        bossGalaxyIdSet.Add(galaxyId);
        var isNew = aliveBossGalaxyIdSet.Add(galaxyId);
        areBossesBeaten &= !isNew;
        return isNew;
    }

    /// <summary>Marks a boss as beaten. Returns false if it already was, or is no boss.</summary>
    public bool ClearBossGalaxyId(int galaxyId)
    {
        var wasAlive = aliveBossGalaxyIdSet.Remove(galaxyId);
        areBossesBeaten |= wasAlive && aliveBossGalaxyIdSet.Count == 0;
        return wasAlive;
    }

    /// <inheritdoc cref="ClearBossGalaxyId"/>
    public bool PassGalaxyId(int galaxyId) => ClearBossGalaxyId(galaxyId);

    /// <summary>True if all bosses are beaten.</summary>
    public bool IsBossClean() => areBossesBeaten;

    /// <summary>True if this is the only boss left.</summary>
    public bool IsBossLastClean(int galaxyId) =>
        aliveBossGalaxyIdSet.Count == 1 && aliveBossGalaxyIdSet.Contains(galaxyId);

    /// <summary>Marks all bosses as not beaten.</summary>
    public void ResetLayer()
    {
        areBossesBeaten = false;
        aliveBossGalaxyIdSet.UnionWith(bossGalaxyIdSet);
    }
}
