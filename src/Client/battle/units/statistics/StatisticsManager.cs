using PB;

namespace FleetClient.Fights;

/// <summary>Statistics of all ships in a battle. A ship is added when it starts to fight.</summary>
public sealed class StatisticsManager : BaseManager<StatisticsManager>
{
    private readonly Dictionary<int, StatisticsInfo> statisticsByShip = [];

    /// <summary>Always empty: the server sends the rewards of a battle. Exists only for its callers.</summary>
    public List<AwardItem> AwardItems { get; } = [];

    public void Init() => m_isInit = true;

    public override void Destroy()
    {
        foreach (var statistics in statisticsByShip.Values)
        {
            statistics.Destroy();
        }

        statisticsByShip.Clear();
        m_isInit = false;
    }

    /// <summary>Stores the time at which a ship starts or ends its fight.</summary>
    public void UpdateLifeTimeStatistics(int shipEntityId, bool isBegin)
    {
        if (!statisticsByShip.TryGetValue(shipEntityId, out var statistics))
        {
            statisticsByShip[shipEntityId] = statistics = new StatisticsInfo(shipEntityId);
        }

        statistics.UpdateLifeTime(isBegin);
    }

    public void UpdateDamageStatistics(HitTargetResult hit) => FindAttackerStatistics(hit.atkShipId)?.UpdateDamageStatistics(hit);

    /// <summary>Counts a kill by an effect that follows a hit, such as a fire.</summary>
    public void AddKillByEffect(int attackerId) => FindAttackerStatistics(attackerId)?.AddKill();

    public void UpdateEnergyCost(int shipEntityId, int n) => GetStatisticsInfoBySPEI(shipEntityId)?.UpdateEnergyCost(n);

    public StatisticsInfo? GetStatisticsInfoBySPEI(int shipEntityId) => statisticsByShip.GetValueOrDefault(shipEntityId);

    public Dictionary<int, StatisticsInfo> GetStatisticsInfoDict() => statisticsByShip;

    /// <summary>Statistics of the attacker. Drones count for their ship.</summary>
    private StatisticsInfo? FindAttackerStatistics(int attackerId)
    {
        var attacker = EntityManager.Instance.Get(attackerId);
        return GetStatisticsInfoBySPEI(attacker?.EntityMainType switch
        {
            EntityType.Orv_Spaceship => attacker.EntityId,
            EntityType.Orv_Drone => attacker.m_parentEI,
            _ => -1,
        });
    }
}
