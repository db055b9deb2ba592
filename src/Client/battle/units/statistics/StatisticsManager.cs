using PB;

namespace FleetClient.Fights;

/// <summary>Statistics of all ships in a battle. A ship is added when it starts to fight.</summary>
public sealed class StatisticsManager : BaseManager<StatisticsManager>
{
    private readonly Dictionary<int, StatisticsInfo> ships = [];

    /// <summary>Always empty: the server sends the rewards of a battle. Exists only for its callers.</summary>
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

    /// <summary>Stores the time at which a ship starts or ends its fight.</summary>
    public void UpdateLifeTimeStatistics(int shipEntityId, bool isBegin)
    {
        if (!ships.TryGetValue(shipEntityId, out var ship))
        {
            ships[shipEntityId] = ship = new StatisticsInfo(shipEntityId);
        }

        ship.UpdateLifeTime(isBegin);
    }

    public void UpdateDamageStatistics(HitTargetResult hit) => FindDoer(hit.atkShipId)?.UpdateDamageStatistics(hit);

    /// <summary>Counts a kill by an effect that follows a hit, such as a fire.</summary>
    public void CountLateKill(int attackerEI) => FindDoer(attackerEI)?.CountKill();

    public void UpdateEnergyCost(int shipEntityId, int n) => GetStatisticsInfoBySPEI(shipEntityId)?.UpdateEnergyCost(n);

    public StatisticsInfo? GetStatisticsInfoBySPEI(int shipEntityId) => ships.GetValueOrDefault(shipEntityId);

    public Dictionary<int, StatisticsInfo> GetStatisticsInfoDict() => ships;

    /// <summary>Statistics of the attacker. Drones count for their ship.</summary>
    private StatisticsInfo? FindDoer(int attackerEI)
    {
        var attacker = EntityManager.Instance.Get(attackerEI);
        return GetStatisticsInfoBySPEI(attacker?.EntityMainType switch
        {
            EntityType.Orv_Spaceship => attacker.EntityId,
            EntityType.Orv_Drone => attacker.m_parentEI,
            _ => -1,
        });
    }
}
