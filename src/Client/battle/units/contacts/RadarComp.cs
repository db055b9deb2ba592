using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>
/// Radar of a ship: objects in range, the nearest first. Updated four times a second. Contains ships of both sides,
/// including the ship itself.
/// </summary>
public sealed class RadarComp(Spaceship ownerSP)
{
    /// <summary>Maximum number of objects of each type.</summary>
    public const int MaxContacts = ScanMaxCount + 1;

    private const int ScanMaxCount = 20;
    private const float ScanIntervalTime = 0.25f;

    private readonly BattleTimerWraper scanTimer = BattleTimerWraperPool.Instance.Get(null);
    private readonly float radarRadius = ownerSP.GetRadarRadius();

    public List<RadarScanInfo<Spaceship>> ShipContacts { get; } = new(MaxContacts);

    public List<RadarScanInfo<BaseSkillEntity>> ProjectileContacts { get; } = new(MaxContacts);

    public List<RadarScanInfo<Drone>> DroneContacts { get; } = new(MaxContacts);

    public List<RadarScanInfo<Aerolite>> AeroliteContacts { get; } = new(MaxContacts);

    /// <summary>Searches for objects in range if the last search is long enough ago. Call every frame.</summary>
    public void Scan()
    {
        if (!scanTimer.Finish)
        {
            return;
        }

        scanTimer.Start(false, "", ScanIntervalTime);
        Clear();
        var (battleData, origin) = (BattleRDataManager.Instance, ownerSP.Position);
        AddContacts(ShipContacts, SPManager.Instance.GetSPs(battleData.m_ownSideCampId), origin);
        AddContacts(ShipContacts, SPManager.Instance.GetSPs(battleData.m_enemyCampId), origin);
        AddContacts(ProjectileContacts, SkillEntityManager.Instance.Projectiles, origin);
        AddContacts(DroneContacts, DroneManager.Instance.GetEnemyDrones(ownerSP.m_campId), origin);
        AddContacts(AeroliteContacts, ElementManager.Instance.GetAllElement(), origin);
    }

    public bool IsHaveSPBySPId(int shipClassId) =>
        ShipContacts.Exists(contact => contact.Owner.SpaceshipRData.m_spaceShipId == shipClassId);

    public void Reset()
    {
        scanTimer.Stop();
        Clear();
    }

    public void Destroy()
    {
        Clear();
        BattleTimerWraperPool.Instance.Release(scanTimer);
    }

    private void Clear()
    {
        ShipContacts.Clear();
        ProjectileContacts.Clear();
        DroneContacts.Clear();
        AeroliteContacts.Clear();
    }

    /// <summary>
    /// Adds the first objects in range, up to the maximum. To save time, doesn't check whether others are nearer.
    /// </summary>
    private void AddContacts<TSeen, TSource>(List<RadarScanInfo<TSeen>> results, IReadOnlyList<TSource>? source, Vector3 origin)
        where TSeen : CombatUnit
        where TSource : CombatUnit
    {
        for (var i = 0; i < source?.Count && results.Count <= ScanMaxCount; i++)
        {
            if (source[i] is TSeen unit && IsVisible(unit))
            {
                var offset = GetPosition(unit) - origin;
                if (offset.LengthSquared() is var distance && distance < radarRadius * radarRadius)
                {
                    results.Add(new RadarScanInfo<TSeen>(unit, distance, offset));
                }
            }
        }

        results.Sort(static (first, second) => first.DisSqr.CompareTo(second.DisSqr));
    }

    private bool IsVisible(CombatUnit unit) => unit switch
    {
        Spaceship ship => ship.IsExist(),
        BaseSkillEntity shot => shot.IsFlying && shot.m_campId != ownerSP.m_campId,
        Drone drone => drone.m_droneState == DroneStateEnum.Alive,
        Aerolite aerolite => aerolite is { EntityType: EntityType.Orv_Aerolite, m_elementRData.m_canAimed: true },
        _ => false,
    };

    private static Vector3 GetPosition(CombatUnit unit) => unit is Element element ? element.GetPos() : unit.Position;
}
