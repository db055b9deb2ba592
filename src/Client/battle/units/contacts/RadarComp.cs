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
    public const int MostSeen = ScanMaxCount + 1;

    private const int ScanMaxCount = 20;
    private const float ScanIntervalTime = 0.25f;

    private readonly BattleTimerWraper scanIntervalTW = BattleTimerWraperPool.Instance.Get(null);
    private readonly float radius = ownerSP.GetRadarRadius();

    public List<RadarScanInfo<Spaceship>> EnemySPRSIs { get; } = new(MostSeen);

    public List<RadarScanInfo<BaseSkillEntity>> EnemyBSERSIs { get; } = new(MostSeen);

    public List<RadarScanInfo<Drone>> EnemyDroneRSIs { get; } = new(MostSeen);

    public List<RadarScanInfo<Aerolite>> AeroliteRSIs { get; } = new(MostSeen);

    /// <summary>Searches for objects in range if the last search is long enough ago. Call every frame.</summary>
    public void Scan()
    {
        if (!scanIntervalTW.Finish)
        {
            return;
        }

        scanIntervalTW.Start(false, "", ScanIntervalTime);
        Clear();
        var (records, origin) = (BattleRDataManager.Instance, ownerSP.Position);
        See(EnemySPRSIs, SPManager.Instance.GetSPs(records.m_ownSideCampId), origin);
        See(EnemySPRSIs, SPManager.Instance.GetSPs(records.m_enemyCampId), origin);
        See(EnemyBSERSIs, SkillEntityManager.Instance.Entities, origin);
        See(EnemyDroneRSIs, DroneManager.Instance.GetEnemyDrones(ownerSP.m_campId), origin);
        See(AeroliteRSIs, ElementManager.Instance.GetAllElement(), origin);
    }

    public bool IsHaveSPBySPId(int spId) =>
        EnemySPRSIs.Exists(seen => seen.Owner.SpaceshipRData.m_spaceShipId == spId);

    public void Reset()
    {
        scanIntervalTW.Stop();
        Clear();
    }

    public void Destroy()
    {
        Clear();
        BattleTimerWraperPool.Instance.Release(scanIntervalTW);
    }

    private void Clear()
    {
        EnemySPRSIs.Clear();
        EnemyBSERSIs.Clear();
        EnemyDroneRSIs.Clear();
        AeroliteRSIs.Clear();
    }

    /// <summary>
    /// Adds the first objects in range, up to the maximum. To save time, doesn't check whether others are nearer.
    /// </summary>
    private void See<TSeen, TSource>(List<RadarScanInfo<TSeen>> found, IReadOnlyList<TSource>? source, Vector3 origin)
        where TSeen : CombatUnit
        where TSource : CombatUnit
    {
        for (var i = 0; i < source?.Count && found.Count <= ScanMaxCount; i++)
        {
            if (source[i] is TSeen unit && IsSeen(unit))
            {
                var way = PositionOf(unit) - origin;
                if (way.LengthSquared() is var distance && distance < radius * radius)
                {
                    found.Add(new RadarScanInfo<TSeen>(unit, distance, way));
                }
            }
        }

        found.Sort(static (one, other) => one.DisSqr.CompareTo(other.DisSqr));
    }

    private bool IsSeen(CombatUnit unit) => unit switch
    {
        Spaceship ship => ship.IsExist(),
        BaseSkillEntity shot => shot.IsFlying && shot.m_campId != ownerSP.m_campId,
        Drone drone => drone.m_droneState == DroneStateEnum.Alive,
        Aerolite aerolite => aerolite is { EntityType: EntityType.Orv_Aerolite, m_elementRData.m_canAimed: true },
        _ => false,
    };

    private static Vector3 PositionOf(CombatUnit unit) => unit is Element element ? element.GetPos() : unit.Position;
}
