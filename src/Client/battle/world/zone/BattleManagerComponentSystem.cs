/*
 * Lets callers control battle units by id instead of by reference. Nearly every method resolves
 * the id through Find and passes the call to the unit or one of its components. A missing unit or
 * component ends the null-conditional chain, so commands are dropped silently and queries return
 * null or a default value.
 */
using System.Numerics;
using PB;
using XPlay;

namespace Orv;

/// <summary>Functions for single units, called by the scene. They do nothing if the unit doesn't exist.</summary>
public static class BattleManagerComponentSystem
{
    public static void SetBattleStatus(this BattleManagerComponent self, bool isInBattle) => self.IsInBattle = isInBattle;

    public static bool GetBattleStatus(this BattleManagerComponent self) => self.IsInBattle;

    public static void UseSkillBySkillRenderId(
        this BattleManagerComponent self, int attackerUnitId, int targetUnitId, Vector3 targetPos, int deviceId,
        int skillRenderId, int muzzleIndex, List<FightBullet>? fightBullets, List<FightSatellite>? satellites,
        List<FightDrone>? fightDrones) =>
        self.Find(attackerUnitId)?.GetComponent<SkillComponent>()?.UseSkill(
            deviceId, skillRenderId, isPlay: true, isForceLoad: false, targetPos, fightBullets, muzzleIndex,
            targetUnitId, satellites, fightDrones);

    public static void RefreshUnitPos(this BattleManagerComponent self, int unitId, Vector3 pos, Quaternion rotation)
    {
        if (self.Find(unitId) is { } unit)
        {
            // Set through the Position and Rotation properties, whereas GetUnitPos reads the
            // lower-case position member.
            unit.Position = pos;
            unit.Rotation = rotation;
        }
    }

    /// <summary>
    /// An unknown target id clears the owner's current target, because Find then returns null and
    /// that null is assigned. If the owner is unknown, the target isn't even looked up.
    /// </summary>
    public static void SelectTarget(this BattleManagerComponent self, int ownerUnitId, int targetUnitId) =>
        self.Find(ownerUnitId)?.TargetUnit = self.Find(targetUnitId);

    public static void SetUnitActive(this BattleManagerComponent self, int unitId, bool isActive) =>
        self.Find(unitId)?.isActive = isActive;

    public static void SetUnitDead(this BattleManagerComponent self, int unitId, bool isDead) =>
        self.Find(unitId)?.IsDead = isDead;

    /// <summary>
    /// Returns (0, 0, 0) for an unknown unit, which can't be told apart from a unit that really
    /// stands at the origin.
    /// </summary>
    public static Vector3 GetUnitPos(this BattleManagerComponent self, int unitId) =>
        self.Find(unitId)?.position ?? default;

    /// <summary>
    /// Null if the unit doesn't exist or has no SpaceShipComponent, so callers must check the
    /// result.
    /// </summary>
    public static CollisionData? InitShield(this BattleManagerComponent self, int unitId, bool isSphere) =>
        self.Find(unitId)?.GetComponent<SpaceShipComponent>()?.InitShield(isSphere);

    public static void SetShieldEnable(this BattleManagerComponent self, int unitId, bool enabled) =>
        self.Find(unitId)?.GetComponent<ShieldComponent>()?.SetShieldEnabled(enabled);

    public static void SetCollisionEnable(this BattleManagerComponent self, int unitId, bool enabled) =>
        self.Find(unitId)?.GetComponent<CollisionComponent>()?.SetEnable(enabled);

    public static List<MouthInfo>? GetMouthInfo(this BattleManagerComponent self, int unitId) =>
        self.Find(unitId)?.GetComponent<SpaceShipComponent>()?.GetMouthInfos();

    /// <summary>
    /// Searches the scene that this component belongs to. Also returns null if that scene has no
    /// UnitComponent.
    /// </summary>
    private static Unit? Find(this BattleManagerComponent self, int unitId) =>
        self.DomainScene()?.GetComponent<UnitComponent>()?.Get(unitId);
}
