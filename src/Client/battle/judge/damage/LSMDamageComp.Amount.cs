/*
 * Turns a strike into a damage number in three steps that CalDamage chains: DevicePanelDamage
 * picks the weapon's base value, CalInitialDamage divides it among shots and child bullets, and
 * CalActualDamage applies the rates of attacker and target. Critical hits are applied to the
 * outcome afterwards. Unknown damage or device types are logged and give 0, whereas an unknown
 * skill type only skips the division per shot.
 */
using static FleetClient.AttributeTypeEnum;

namespace FleetClient;

// Damage of a shot before shield and armour.
public sealed partial class LSMDamageComp
{
    /// <summary>Base damage according to the device's damage type.</summary>
    private static int DevicePanelDamage(in Strike attack, CombatUnit target)
    {
        var (minDamage, maxDamage) = (attack.Weapon.m_damage1, attack.Weapon.m_damage2);
        switch (attack.Weapon.m_damageCalType)
        {
            case DamageCalTypeEnum.Constant:
                return maxDamage;
            case DamageCalTypeEnum.Random:
                // Draws from the battle's random numbers after the hit test and before the
                // critical test, so adding or moving a draw changes later results. Min and Max
                // allow the two damages in either order.
                return BattleMathf.RandomRange(Math.Min(minDamage, maxDamage), Math.Max(minDamage, maxDamage));
            case var type and (DamageCalTypeEnum.DisDesc or DamageCalTypeEnum.DisAsc):
                var attackerPosition = (EntityManager.Instance.Get(attack.Request.atkShipId) as CombatUnit)?.Position ?? default;
                var targetPosition = target is Element element ? element.GetPos() : target.Position;
                return Interpolate(
                    type == DamageCalTypeEnum.DisDesc, (targetPosition - attackerPosition).Length(),
                    attack.Device.GetAttribute(Device_MinShootRange),
                    attack.Device.GetAttribute(Device_MaxShootRange));
            case var type and (DamageCalTypeEnum.EnergyDesc or DamageCalTypeEnum.EnergyAsc):
                // Targets other than ships count as having 0 of 0 energy.
                var ship = target as Spaceship;
                return Interpolate(
                    type == DamageCalTypeEnum.EnergyDesc, ship?.GetCurEnergy() ?? 0, 0, ship?.GetMaxEnergy() ?? 0);
            case var type and (DamageCalTypeEnum.HpDesc or DamageCalTypeEnum.HpAsc):
                // For ships this is the hull's structure, not the part that was hit.
                var (hp, maxHp) = target switch
                {
                    Spaceship targetShip =>
                        (targetShip.GetCurHp(SPHpTypeEnum.StructureHp), targetShip.GetMaxHp(SPHpTypeEnum.StructureHp)),
                    BaseSkillEntity projectile => (projectile.GetCurHp(), projectile.GetMaxHp()),
                    _ => default,
                };
                return Interpolate(type == DamageCalTypeEnum.HpDesc, hp, 0, maxHp);
            case var type:
                JudgeLog.LogErrorOnce(
                    $"LS Device Panel Damage : can not find data : damageCalType({type}) : result(0) : "
                    + $"deviceId({attack.Weapon.m_deviceId})");
                return 0;
        }

        // Unlike the random case, this passes the weapon's two damages on unsorted.
        int Interpolate(bool isDescending, float value, float minRange, float maxRange) => isDescending
            ? DamageRules.InterpolateDescending(value, minRange, maxRange, minDamage, maxDamage)
            : DamageRules.InterpolateAscending(value, minRange, maxRange, minDamage, maxDamage);
    }

    /// <summary>Divides the damage among the projectiles of a shot.</summary>
    private static int CalInitialDamage(in Strike attack, int damage)
    {
        switch (attack.SkillType)
        {
            // The range covers every enum value between its two ends, so a skill type inserted
            // there is divided per shot too.
            case >= SkillTypeEnum.Bullet and <= SkillTypeEnum.MainArtillery or SkillTypeEnum.SweepLaser
                or SkillTypeEnum.Spray:
                damage = DamageRules.CalculateDamagePerShot(damage, attack.Device.GetSkillNum());
                break;
            // These skip the division per shot, but not the one by child bullets below.
            case SkillTypeEnum.EMP or SkillTypeEnum.ForceField or SkillTypeEnum.Satellite or SkillTypeEnum.Mine:
                break;
            case var type:
                JudgeLog.LogErrorOnce($"LS Damage : skillType({type}) : deviceId({attack.Weapon.m_deviceId})");
                break;
        }

        // Integer division drops the remainder: 100 damage with 3 child bullets gives 33 each. A
        // number of 0 counts as 1.
        return damage / Math.Max(attack.Request.childFightBulletNum, 1);
    }

    /// <summary>
    /// A null target adds no rates. That includes shields hit through a ship, for which HitTarget
    /// passes null.
    /// </summary>
    private static int CalActualDamage(in Strike attack, LSMSpaceship? target, int damage)
    {
        // The cast to long keeps the sum of two int rates from overflowing.
        var rate = GetAttributeOrZero(attack.Ship, SP_DamagePromoteRate) + (long)GetAttributeOrZero(target, SP_BeHurtRate);
        var maxReduction = GetAttributeOrZero(target, SP_MaxFreeDamageRate);
        switch (attack.Weapon.m_deviceType)
        {
            case DeviceTypeEnum.Normal:
                return DamageRules.CalculateNormalDamage(damage, rate, maxReduction);
            case DeviceTypeEnum.Tactical:
                var tacticalRate = GetAttributeOrZero(attack.Ship, SP_TacticsDamageRate) + (long)GetAttributeOrZero(
                    target, SP_GetTacticsDamageRate);
                return DamageRules.CalculateTacticalDamage(damage, rate, tacticalRate, maxReduction);
            case var type:
                JudgeLog.LogErrorOnce(
                    $"LS Actual Damage : can not find data : deviceType({type}) : deviceId({attack.Weapon.m_deviceId})");
                return 0;
        }
    }
}
