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

    public void UpdateDamageStatistics(HitTargetResult hit) => FindDoer(hit.atkShipId)?.UpdateDamageStatistics(hit);

    /// <summary>A ship is lost to what a hit has left behind, such as a fire.</summary>
    public void CountLateKill(int attackerEI) => FindDoer(attackerEI)?.CountKill();

    public void UpdateEnergyCost(int shipEntityId, int n) => GetStatisticsInfoBySPEI(shipEntityId)?.UpdateEnergyCost(n);

    public StatisticsInfo? GetStatisticsInfoBySPEI(int shipEntityId) => ships.GetValueOrDefault(shipEntityId);

    public Dictionary<int, StatisticsInfo> GetStatisticsInfoDict() => ships;

    /// <summary>What drones do counts for their ships.</summary>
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
