using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

// Target selection of this part's weapons: first projectiles, then drones, ships and asteroids, the nearest of each.
public sealed partial class MuzzleCombine
{
    private readonly List<RadarScanInfo<Spaceship>> ships = new(RadarComp.MostSeen);
    private readonly List<RadarScanInfo<BaseSkillEntity>> shots = new(RadarComp.MostSeen);
    private readonly List<RadarScanInfo<Drone>> drones = new(RadarComp.MostSeen);
    private readonly List<RadarScanInfo<Aerolite>> aerolites = new(RadarComp.MostSeen);

    /// <summary>Finds a target for a weapon and a muzzle that is ready to fire.</summary>
    public bool GetTargetCUAndMuzzle(
        BaseDevice device, DeviceRData deviceRData, EntityType[] targetETs, out CombatUnit? targetCU, out int muzzleEI)
    {
        targetCU = null;
        muzzleEI = GetAvailableNMEI(deviceRData.m_muzzleGroup);
        if (muzzleEI != -1)
        {
            var range = new Range(device);
            targetCU = GetEnemyBSE(targetETs, range) ?? GetEnemyDrone(targetETs, range)
                ?? GetEnemySP(targetETs, range) ?? (CombatUnit?)GetAerolite(targetETs, range);
        }

        return targetCU is not null;
    }

    private void UpdateTarget()
    {
        ClearTargets();
        var attackDir = GetAttackDir();
        foreach (var seen in ownerSP.GetEnemySPRSIs() ?? [])
        {
            if (seen.Owner.IsInNormalState() && InAttackAngle(attackDir, seen.Dir))
            {
                ships.Add(seen);
            }
        }

        foreach (var seen in ownerSP.GetEnemyBSERSIs() ?? [])
        {
            if (InAttackAngle(attackDir, seen.Dir))
            {
                shots.Add(seen);
            }
        }

        // Drones are fast and asteroids large, so every part of the hull can fire at all of them.
        drones.AddRange(ownerSP.GetEnemyDroneRSIs() ?? []);
        aerolites.AddRange(ownerSP.GetAeroliteRSIs() ?? []);
    }

    private void ClearTargets()
    {
        ships.Clear();
        shots.Clear();
        drones.Clear();
        aerolites.Clear();
    }

    private Vector3 GetAttackDir()
    {
        var rotation = ownerSP.Rotation;
        var direction = spPartType switch
        {
            SpaceshipPartTypeEnum.Back => -Vector3.UnitZ,
            SpaceshipPartTypeEnum.Left => -Vector3.UnitX,
            SpaceshipPartTypeEnum.Right => Vector3.UnitX,
            _ => Vector3.UnitZ,
        };
        return Vector3.Transform(direction, rotation) with { Y = 0 };
    }

    private static bool InAttackAngle(Vector3 attackDir, Vector3 toTarget) =>
        Maths.Angle(attackDir, toTarget) < HalfAttackAngle;

    private BaseSkillEntity? GetEnemyBSE(EntityType[] targetETs, Range range)
    {
        if (!BattleUtil.ContainOrvSkill(targetETs))
        {
            return null;
        }

        foreach (var seen in shots)
        {
            // Projectiles are fast, so use their current position. Skip those that another weapon already attacks, and
            // pooled ones that have changed sides.
            if (seen.Owner is { IsFlying: true, m_markAttacked: false } && seen.Owner.m_campId != ownerSP.m_campId
                && (targetETs.Contains(EntityType.Orv_Skill) || IsWanted(targetETs, seen.Owner))
                && range.Contains(Vector3.DistanceSquared(seen.Owner.Position, ownerSP.Position)))
            {
                return seen.Owner;
            }
        }

        return null;
    }

    private Drone? GetEnemyDrone(EntityType[] targetETs, Range range)
    {
        foreach (var seen in drones)
        {
            if (seen.Owner.m_droneState == DroneStateEnum.Alive && IsWanted(targetETs, seen.Owner)
                && range.Contains(seen.DisSqr))
            {
                return seen.Owner;
            }
        }

        return null;
    }

    private Spaceship? GetEnemySP(EntityType[] targetETs, Range range)
    {
        var isForOwnSide = BattleUtil.ContainSelfSideShipET(targetETs);
        foreach (var seen in ships)
        {
            var ship = seen.Owner;
            var isWanted = isForOwnSide
                ? ship.m_campId == ownerSP.m_campId
                : ship.m_campId != ownerSP.m_campId && IsWanted(targetETs, ship);
            if (ship != ownerSP && isWanted && range.Contains(seen.DisSqr) && ship.IsInNormalState()
                && !ship.IsInvisibility() && (!ownerSP.IsRidicule() || ship == ownerSP.GetTargetSP()))
            {
                return ship;
            }
        }

        return null;
    }

    private Aerolite? GetAerolite(EntityType[] targetETs, Range range)
    {
        foreach (var seen in aerolites)
        {
            if (!seen.Owner.IsDestroy && IsWanted(targetETs, seen.Owner) && range.Contains(seen.DisSqr))
            {
                return seen.Owner;
            }
        }

        return null;
    }

    private static bool IsWanted(EntityType[] targetETs, BaseEntity target) =>
        BattleUtil.ContainEntityType(targetETs, target.EntityMainType, target.EntityType);

    /// <summary>Range of a weapon. Both limits are excluded.</summary>
    private readonly struct Range(BaseDevice device)
    {
        private readonly float min = device.GetAttribute(AttributeTypeEnum.Device_MinShootRange);
        private readonly float max = device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange);

        public bool Contains(float distanceSquared) => distanceSquared > min * min && distanceSquared < max * max;
    }
}
