using PB;

namespace FleetClient.Fights;

/// <summary>What the ships of a battle have done. A ship counts from when it first fights.</summary>
public sealed class StatisticsManager : BaseManager<StatisticsManager>
{
    private readonly Dictionary<int, StatisticsInfo> ships = [];

    /// <summary>Kept for those who ask; battles pay through the server's message.</summary>
    public List<AwardItem> AwardItems { get; } = [];

    public void Init() => m_isInit = true;

    public override void Destroy()
    {
        foreach (var ship in ships.Values)
        {
            ship.Destroy();
        }

        ships.Clear();
        m_isInit = false;
    }

    /// <summary>A ship begins to fight, or ends it.</summary>
    public void UpdateLifeTimeStatistics(int shipEntityId, bool isBegin)
    {
        if (!ships.TryGetValue(shipEntityId, out var ship))
        {
            ships[shipEntityId] = ship = new StatisticsInfo(shipEntityId);
        }

        ship.UpdateLifeTime(isBegin);
    }

    /// <summary>What drones do counts for their ships.</summary>
    public void UpdateDamageStatistics(HitTargetResult hit)
    {
        var attacker = EntityManager.Instance.Get(hit.atkShipId);
        var shipId = attacker?.EntityMainType switch
        {
            EntityType.Orv_Spaceship => attacker.EntityId,
            EntityType.Orv_Drone => attacker.m_parentEI,
            _ => -1,
        };
        GetStatisticsInfoBySPEI(shipId)?.UpdateDamageStatistics(hit);
    }

    public void UpdateEnergyCost(int shipEntityId, int n) => GetStatisticsInfoBySPEI(shipEntityId)?.UpdateEnergyCost(n);

    public StatisticsInfo? GetStatisticsInfoBySPEI(int shipEntityId) => ships.GetValueOrDefault(shipEntityId);

    public Dictionary<int, StatisticsInfo> GetStatisticsInfoDict() => ships;
}
