using FleetClient;
using PB;

namespace Orv;

// Reports hits to the judge, and checks which units a device can hit.
public static partial class BulletComponentSystem
{
    /// <summary>Reports a hit. The judge calculates the damage.</summary>
    /// <param name="hurt">The unit that was hit.</param>
    /// <param name="index">Index of the hull part.</param>
    /// <param name="type">1 for a hit on the shield, 0 for the hull.</param>
    public static void CallDamage(this BulletComponent self, Unit hurt, int index, int type)
    {
        if (self.Bullet is not { } bullet)
        {
            return;
        }

        var pos = self.IsLaserType() || self.SkillType is ESkillType.EMP or ESkillType.ForceField
            ? hurt.position
            : bullet.position;
        var (id, attacker, target) = (self.JudgedId, (int)self.AtkUid, (int)hurt.Id);
        var count = self.IsRelay ? self.SkillTotalBulletCount : 1;
        var collision = CollisionType.CT_ShipPart;
        switch (hurt.EntityType)
        {
            case EntityType.Orv_Bullet:
                collision = CollisionType.CT_Bullet;
                target = hurt.GetComponent<BulletComponent>()?.JudgedId ?? target;
                break;
            case EntityType.Orv_Aerolite:
                collision = CollisionType.CT_Element;
                ProcessorManager.Instance.C2SSkillHitTargetCalHitPos(
                    target, attacker, id, CollisionType.CT_Bullet, ShipPart.SP_None, pos, count);
                break;
            case var _ when type == Shield:
                collision = CollisionType.CT_Shield;
                target = hurt.GetComponent<ShieldComponent>()?.ShieldId ?? target;
                break;
            case EntityType.Orv_Drone:
                collision = CollisionType.CT_Drone;
                break;
            case EntityType.Orv_Satellite:
                collision = CollisionType.CT_Satellite;
                break;
        }

        ProcessorManager.Instance.C2SSkillHitTargetCalHitPos(
            attacker, target, id, collision, (ShipPart)(index + 1), pos, count);
    }

    /// <summary>True if the device affects this unit.</summary>
    public static bool CheckDeviceType(this BulletComponent self, Unit unit)
    {
        if (unit.CampId != self.Bullet?.CampId)
        {
            return Has(self.DeviceTypeWeapon?.enemy ?? self.DeviceTypeAuxiliary?.enemy, unit);
        }

        var partner = self.DeviceTypeWeapon?.partner ?? self.DeviceTypeAuxiliary?.partner;
        return Has(partner, unit) || partner is [0, ..] && unit.Id == self.AtkUid;
    }

    /// <summary>True if a bullet of the device turns towards this unit when it is near.</summary>
    public static bool CheckDeviceTriggerType(this BulletComponent self, Unit unit) =>
        unit.CampId == self.Bullet?.CampId
            ? (self.DeviceTypeWeapon?.targetType ?? self.DeviceTypeAuxiliary?.targetType) == (int)unit.EntityType
            : Has(self.DeviceTypeWeapon?.target ?? self.DeviceTypeAuxiliary?.target, unit);

    private static bool Has(int[]? types, Unit unit) => types.AsSpan().Contains((int)unit.EntityType);
}
