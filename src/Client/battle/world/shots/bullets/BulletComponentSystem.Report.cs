using FleetClient;
using PB;

namespace Orv;

// Reports hits to the judge, and checks which units a device can hit.
public static partial class BulletComponentSystem
{
    /// <summary>Reports a hit. The judge calculates the damage.</summary>
    /// <param name="hitUnit">The unit that was hit.</param>
    /// <param name="index">Index of the hull part.</param>
    /// <param name="type">1 for a hit on the shield, 0 for the hull.</param>
    public static void CallDamage(this BulletComponent self, Unit hitUnit, int index, int type)
    {
        if (self.Bullet is not { } bullet)
        {
            return;
        }

        var pos = self.IsLaserType() || self.SkillType is ESkillType.EMP or ESkillType.ForceField
            ? hitUnit.position
            : bullet.position;
        var (bulletId, attackerId, targetId) = (self.JudgeEntityId, (int)self.AtkUid, (int)hitUnit.Id);
        var bulletCount = self.IsRelay ? self.SkillTotalBulletCount : 1;
        var collisionType = CollisionType.CT_ShipPart;
        switch (hitUnit.EntityType)
        {
            case EntityType.Orv_Bullet:
                collisionType = CollisionType.CT_Bullet;
                targetId = hitUnit.GetComponent<BulletComponent>()?.JudgeEntityId ?? targetId;
                break;
            case EntityType.Orv_Aerolite:
                collisionType = CollisionType.CT_Element;
                ProcessorManager.Instance.C2SSkillHitTargetCalHitPos(
                    targetId, attackerId, bulletId, CollisionType.CT_Bullet, ShipPart.SP_None, pos, bulletCount);
                break;
            case var _ when type == Shield:
                collisionType = CollisionType.CT_Shield;
                targetId = hitUnit.GetComponent<ShieldComponent>()?.ShieldId ?? targetId;
                break;
            case EntityType.Orv_Drone:
                collisionType = CollisionType.CT_Drone;
                break;
            case EntityType.Orv_Satellite:
                collisionType = CollisionType.CT_Satellite;
                break;
        }

        ProcessorManager.Instance.C2SSkillHitTargetCalHitPos(
            attackerId, targetId, bulletId, collisionType, (ShipPart)(index + 1), pos, bulletCount);
    }

    /// <summary>True if the device affects this unit.</summary>
    public static bool CheckDeviceType(this BulletComponent self, Unit unit)
    {
        if (unit.CampId != self.Bullet?.CampId)
        {
            return ContainsType(self.DeviceTypeWeapon?.enemy ?? self.DeviceTypeAuxiliary?.enemy, unit);
        }

        var allyTypes = self.DeviceTypeWeapon?.partner ?? self.DeviceTypeAuxiliary?.partner;
        return ContainsType(allyTypes, unit) || allyTypes is [0, ..] && unit.Id == self.AtkUid;
    }

    /// <summary>True if a bullet of the device turns towards this unit when it is near.</summary>
    public static bool CheckDeviceTriggerType(this BulletComponent self, Unit unit) =>
        unit.CampId == self.Bullet?.CampId
            ? (self.DeviceTypeWeapon?.targetType ?? self.DeviceTypeAuxiliary?.targetType) == (int)unit.EntityType
            : ContainsType(self.DeviceTypeWeapon?.target ?? self.DeviceTypeAuxiliary?.target, unit);

    private static bool ContainsType(int[]? types, Unit unit) => types.AsSpan().Contains((int)unit.EntityType);
}
