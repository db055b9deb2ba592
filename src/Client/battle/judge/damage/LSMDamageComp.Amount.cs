using static FleetClient.AttributeTypeEnum;

namespace FleetClient;

// Damage of a shot before shield and armour.
public sealed partial class LSMDamageComp
{
    /// <summary>Base damage according to the device's damage type.</summary>
    private static int DevicePanelDamage(in Strike strike, CombatUnit target)
    {
        var (least, most) = (strike.Weapon.m_damage1, strike.Weapon.m_damage2);
        switch (strike.Weapon.m_damageCalType)
        {
            case DamageCalTypeEnum.Constant:
                return most;
            case DamageCalTypeEnum.Random:
                return BattleMathf.RandomRange(Math.Min(least, most), Math.Max(least, most));
            case var type and (DamageCalTypeEnum.DisDesc or DamageCalTypeEnum.DisAsc):
                var from = (EntityManager.Instance.Get(strike.Request.atkShipId) as CombatUnit)?.Position ?? default;
                var to = target is Element element ? element.GetPos() : target.Position;
                return Linear(
                    type == DamageCalTypeEnum.DisDesc, (to - from).Length(),
                    strike.Device.GetAttribute(Device_MinShootRange),
                    strike.Device.GetAttribute(Device_MaxShootRange));
            case var type and (DamageCalTypeEnum.EnergyDesc or DamageCalTypeEnum.EnergyAsc):
                var ship = target as Spaceship;
                return Linear(
                    type == DamageCalTypeEnum.EnergyDesc, ship?.GetCurEnergy() ?? 0, 0, ship?.GetMaxEnergy() ?? 0);
            case var type and (DamageCalTypeEnum.HpDesc or DamageCalTypeEnum.HpAsc):
                var (hp, maxHp) = target switch
                {
                    Spaceship one => (one.GetCurHp(SPHpTypeEnum.StructureHp), one.GetMaxHp(SPHpTypeEnum.StructureHp)),
                    BaseSkillEntity shot => (shot.GetCurHp(), shot.GetMaxHp()),
                    _ => default,
                };
                return Linear(type == DamageCalTypeEnum.HpDesc, hp, 0, maxHp);
            case var type:
                JudgeLog.Report(
                    $"LS Device Panel Damage : can not find data : damageCalType({type}) : result(0) : "
                    + $"deviceId({strike.Weapon.m_deviceId})");
                return 0;
        }

        int Linear(bool isDescending, float value, float minR, float maxR) => isDescending
            ? DamageRules.LinearDesc(value, minR, maxR, least, most)
            : DamageRules.LinearAsc(value, minR, maxR, least, most);
    }

    /// <summary>Divides the damage among the projectiles of a shot.</summary>
    private static int CalInitialDamage(in Strike strike, int damage)
    {
        switch (strike.SkillType)
        {
            case >= SkillTypeEnum.Bullet and <= SkillTypeEnum.MainArtillery or SkillTypeEnum.SweepLaser
                or SkillTypeEnum.Spray:
                damage = DamageRules.Share(damage, strike.Device.GetSkillNum());
                break;
            case SkillTypeEnum.EMP or SkillTypeEnum.ForceField or SkillTypeEnum.Satellite or SkillTypeEnum.Mine:
                break;
            case var type:
                JudgeLog.Report($"LS Damage : skillType({type}) : deviceId({strike.Weapon.m_deviceId})");
                break;
        }

        return damage / Math.Max(strike.Request.childFightBulletNum, 1);
    }

    private static int CalActualDamage(in Strike strike, LSMSpaceship? target, int damage)
    {
        var rate = Rate(strike.Ship, SP_DamagePromoteRate) + (long)Rate(target, SP_BeHurtRate);
        var maxFree = Rate(target, SP_MaxFreeDamageRate);
        switch (strike.Weapon.m_deviceType)
        {
            case DeviceTypeEnum.Normal:
                return DamageRules.Normal(damage, rate, maxFree);
            case DeviceTypeEnum.Tactical:
                var tactics = Rate(strike.Ship, SP_TacticsDamageRate) + (long)Rate(target, SP_GetTacticsDamageRate);
                return DamageRules.Tactical(damage, rate, tactics, maxFree);
            case var type:
                JudgeLog.Report(
                    $"LS Actual Damage : can not find data : deviceType({type}) : deviceId({strike.Weapon.m_deviceId})");
                return 0;
        }
    }
}
