/*
 * Keeps lists of what this hull part could shoot at and picks targets from them. Update refills
 * the lists through UpdateTarget, which filters ships and projectiles by the part's firing sector;
 * GetTargetCUAndMuzzle then searches them whenever a weapon asks, without a new radar query. As
 * the lists can be half a second old, each search checks again that its contact is still a valid
 * target. The first match is taken, so the nearest one wins only as long as the lists keep the
 * radar's order.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

// Target selection of this part's weapons: first projectiles, then drones, ships and asteroids, the nearest of each.
public sealed partial class MuzzleCombine
{
    private readonly List<RadarScanInfo<Spaceship>> ships = new(RadarComp.MaxContacts);
    private readonly List<RadarScanInfo<BaseSkillEntity>> projectiles = new(RadarComp.MaxContacts);
    private readonly List<RadarScanInfo<Drone>> drones = new(RadarComp.MaxContacts);
    private readonly List<RadarScanInfo<Aerolite>> aerolites = new(RadarComp.MaxContacts);

    /// <summary>Finds a target for a weapon and a muzzle that is ready to fire.</summary>
    public bool GetTargetCUAndMuzzle(
        BaseDevice device, DeviceRData deviceRData, EntityType[] targetTypes, out CombatUnit? targetUnit, out int muzzleId)
    {
        targetUnit = null;
        muzzleId = GetAvailableNMEI(deviceRData.m_muzzleGroup);
        // Looking for a muzzle first saves the search while all are cooling down. If only the
        // target is missing, muzzleId is still set, so the caller must go by the return value.
        if (muzzleId != -1)
        {
            var range = new Range(device);
            targetUnit = GetEnemyBSE(targetTypes, range) ?? GetEnemyDrone(targetTypes, range)
                ?? GetEnemySP(targetTypes, range) ?? (CombatUnit?)GetAerolite(targetTypes, range);
        }

        return targetUnit is not null;
    }

    private void UpdateTarget()
    {
        ClearTargets();
        var attackDir = GetAttackDir();
        foreach (var contact in ownerSP.GetEnemySPRSIs() ?? [])
        {
            if (contact.Owner.IsInNormalState() && InAttackAngle(attackDir, contact.Dir))
            {
                ships.Add(contact);
            }
        }

        foreach (var contact in ownerSP.GetEnemyBSERSIs() ?? [])
        {
            if (InAttackAngle(attackDir, contact.Dir))
            {
                projectiles.Add(contact);
            }
        }

        // Drones are fast and asteroids large, so every part of the hull can fire at all of them.
        drones.AddRange(ownerSP.GetEnemyDroneRSIs() ?? []);
        aerolites.AddRange(ownerSP.GetAeroliteRSIs() ?? []);
    }

    private void ClearTargets()
    {
        ships.Clear();
        projectiles.Clear();
        drones.Clear();
        aerolites.Clear();
    }

    /// <summary>
    /// Direction that the part faces, flattened to the horizontal plane. With the ship turned 90
    /// degrees about Y, the forward part faces +X. A part without its own case counts as forward.
    /// </summary>
    private Vector3 GetAttackDir()
    {
        var rotation = ownerSP.Rotation;
        var direction = hullPart switch
        {
            SpaceshipPartTypeEnum.Back => -Vector3.UnitZ,
            SpaceshipPartTypeEnum.Left => -Vector3.UnitX,
            SpaceshipPartTypeEnum.Right => Vector3.UnitX,
            _ => Vector3.UnitZ,
        };
        return Vector3.Transform(direction, rotation) with { Y = 0 };
    }

    /// <summary>
    /// The limit is 60 degrees to either side, so the sectors of neighbouring parts overlap: a
    /// target 45 degrees off the bow is in that of the forward part and of one side part.
    /// </summary>
    private static bool InAttackAngle(Vector3 attackDir, Vector3 toTarget) =>
        Maths.Angle(attackDir, toTarget) < HalfAttackAngle;

    private BaseSkillEntity? GetEnemyBSE(EntityType[] targetTypes, Range range)
    {
        if (!BattleUtil.ContainOrvSkill(targetTypes))
        {
            return null;
        }

        // MuzzleCtrl sets m_markAttacked on the target it hands out, which spreads the weapons
        // over different projectiles. Orv_Skill in targetTypes admits any projectile; otherwise
        // its own type must match.
        foreach (var contact in projectiles)
        {
            // Projectiles are fast, so use their current position. Skip those that another weapon already attacks, and
            // pooled ones that have changed sides.
            if (contact.Owner is { IsFlying: true, m_markAttacked: false } && contact.Owner.m_campId != ownerSP.m_campId
                && (targetTypes.Contains(EntityType.Orv_Skill) || IsPossibleTarget(targetTypes, contact.Owner))
                && range.Contains(Vector3.DistanceSquared(contact.Owner.Position, ownerSP.Position)))
            {
                return contact.Owner;
            }
        }

        return null;
    }

    /// <summary>
    /// Several weapons may share a drone, as m_markAttacked isn't tested here. The range check uses
    /// the distance stored in the contact.
    /// </summary>
    private Drone? GetEnemyDrone(EntityType[] targetTypes, Range range)
    {
        foreach (var contact in drones)
        {
            if (contact.Owner.m_droneState == DroneStateEnum.Alive && IsPossibleTarget(targetTypes, contact.Owner)
                && range.Contains(contact.DisSqr))
            {
                return contact.Owner;
            }
        }

        return null;
    }

    private Spaceship? GetEnemySP(EntityType[] targetTypes, Range range)
    {
        // For weapons aimed at their own side, the camp decides and the target's type isn't
        // checked.
        var isForOwnSide = BattleUtil.ContainSelfSideShipET(targetTypes);
        foreach (var contact in ships)
        {
            var ship = contact.Owner;
            var isPossibleTarget = isForOwnSide
                ? ship.m_campId == ownerSP.m_campId
                : ship.m_campId != ownerSP.m_campId && IsPossibleTarget(targetTypes, ship);
            // The ship never targets itself. While IsRidicule holds, only its current target is
            // accepted, and without a current target there is none.
            if (ship != ownerSP && isPossibleTarget && range.Contains(contact.DisSqr) && ship.IsInNormalState()
                && !ship.IsInvisibility() && (!ownerSP.IsRidicule() || ship == ownerSP.GetTargetSP()))
            {
                return ship;
            }
        }

        return null;
    }

    /// <summary>
    /// Searched last, and MuzzleCtrl also lets another part's target replace an asteroid.
    /// </summary>
    private Aerolite? GetAerolite(EntityType[] targetTypes, Range range)
    {
        foreach (var contact in aerolites)
        {
            if (!contact.Owner.IsDestroy && IsPossibleTarget(targetTypes, contact.Owner)
                && range.Contains(contact.DisSqr))
            {
                return contact.Owner;
            }
        }

        return null;
    }

    private static bool IsPossibleTarget(EntityType[] targetTypes, BaseEntity target) =>
        BattleUtil.ContainEntityType(targetTypes, target.EntityMainType, target.EntityType);

    /// <summary>Range of a weapon. Both limits are excluded.</summary>
    private readonly struct Range(BaseDevice device)
    {
        private readonly float minRange = device.GetAttribute(AttributeTypeEnum.Device_MinShootRange);
        private readonly float maxRange = device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange);

        /// <summary>
        /// Comparing squares spares a square root per contact. With limits of 10 and 100, a
        /// distance of 50 passes as 100 &lt; 2500 &lt; 10000, while exactly 100 fails.
        /// </summary>
        public bool Contains(float distanceSquared) =>
            distanceSquared > minRange * minRange && distanceSquared < maxRange * maxRange;
    }
}
