using System.Numerics;
using FleetClient;
using PB;
using XPlay;

namespace Orv;

// Access to units of the battle world by their entity ids, which are the same as in the scene. If a unit doesn't exist,
// methods do nothing and return 0 or null.
public sealed partial class MonoBridge
{
    internal static Scene? World => Game.BattleScene is { IsDisposed: false } scene ? scene : null;

    internal static BattleManagerComponent? Battle => World?.GetComponent<BattleManagerComponent>();

    /// <summary>Fires a device after the judge has approved it.</summary>
    public void TriggerSkill(
        int attackerUnitId, int targetUnitId, Vector3 targetPos, int deviceId, int skillRenderId, int muzzleIndex,
        List<FightBullet>? fightBullets, List<FightSatellite>? fightSatellites, List<FightDrone>? fightDrones) =>
        Battle?.UseSkillBySkillRenderId(
            attackerUnitId, targetUnitId, targetPos, deviceId, skillRenderId, muzzleIndex, fightBullets,
            fightSatellites, fightDrones);

    /// <summary>Adds a shield to a ship and returns its collider data.</summary>
    public CollisionData? InitShield(int unitId, bool isSphere) => Battle?.InitShield(unitId, isSphere);

    public void SetShieldEnable(int unitId, bool enabled) => Battle?.SetShieldEnable(unitId, enabled);

    /// <summary>Copies a ship's position from the scene to the battle world.</summary>
    public void RefreshUnitPos(int unitId, Vector3 pos, Quaternion rotation) =>
        Battle?.RefreshUnitPos(unitId, pos, rotation);

    public void SetUnitActive(int unitId, bool isActive) => Battle?.SetUnitActive(unitId, isActive);

    public void SetUnitDead(int unitId, bool isDead) => Battle?.SetUnitDead(unitId, isDead);

    public Vector3 GetUnitPos(int unitId) => Battle?.GetUnitPos(unitId) ?? default;

    /// <summary>Resets a ship to its initial state. Ignores other units.</summary>
    public void ResetUnit(int unitId)
    {
        if (Find(unitId) is { EntityType: EntityType.Orv_Spaceship } unit)
        {
            unit.GetComponent<SkillComponent>()?.ResetSkill();
            unit.GetComponent<AttributeComponent>()?.ResetAttribute();
        }
    }

    public void CreateUnit(int entityId, EntityType type) =>
        World?.GetComponent<SPManagerComponent>()?.CreateUnit(entityId, type);

    public void DestroyUnit(int entityId)
    {
        if (Find(entityId) is { } unit)
        {
            (unit.IsDead, unit.isActive) = (true, false);
            if (unit.GetComponent<SatelliteComponent>()?.FightSatellite?.device?.@base is { } device)
            {
                World?.GetComponent<ElementManagerComponent>()?.RemoveSatelliteDevice(device.entityId);
            }

            World?.GetComponent<UnitComponent>()?.Remove(unit);
        }
    }

    public void CreateElement(int entityId) =>
        World?.GetComponent<ElementManagerComponent>()?.CreateElement(entityId).Coroutine();

    public void DestroyElement(int entityId) =>
        World?.GetComponent<ElementManagerComponent>()?.DestroyElement(entityId);

    public int GetAttriByType(int entityId, AttributeTypeEnum attributeType) =>
        Find(entityId)?.GetComponent<AttributeComponent>()?.GetAttributeByType(attributeType) ?? 0;

    public int GetLocalAttriByType(int entityId, ELocalAttributeType localType) =>
        Find(entityId)?.GetComponent<AttributeComponent>()?.GetLocalAttributeByType(localType) ?? 0;

    public void SetAttriByType(int entityId, AttributeTypeEnum attributeType, int value) =>
        Find(entityId)?.GetComponent<AttributeComponent>()?.SetAttributeByType(attributeType, value);

    internal static Unit? Find(int entityId) => World?.GetComponent<UnitComponent>()?.Get(entityId);
}
