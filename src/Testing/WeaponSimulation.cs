using FleetClient.LocalServer;
using Orv.Config;

namespace FleetClient.Testing;

/// <summary>
/// Measures the damage of weapons: a ship fires at an armoured cruiser for two minutes of battle time. Weapons with the same
/// price should cause about the same damage.
/// </summary>
public sealed class WeaponSimulation(SeededBattle battle)
{
    private const long RoleId = 1;
    private const float Time = 120;

    /// <summary>All weapons available to players that are meant to damage ships.</summary>
    public static IEnumerable<Device> Weapons => DeviceCategory.Instance!.list.Where(static device =>
        device.display == 1 && (DeviceSubTypeEnum)device.subType != DeviceSubTypeEnum.EMP
        && DeviceTypeWeaponCategory.Instance!.Get(device.deviceId)?.enemy is { } targets
        && targets.Contains((int)PB.EntityType.Orv_Spaceship));

    /// <summary>Fires the weapon and returns its damage per 100 units of computing power, which is its price.</summary>
    public int MeasureDamage(Device weapon)
    {
        var fight = FightBuilder.BuildWeaponTest(weapon.deviceId, RoleId);
        battle.Begin(fight, seed: 1);
        var (user, target) = (Find(fight.ship[0]), Find(fight.ship[1]));
        var (startHp, deviceRow) = (GetRemainingHp(target), FightTables.FindDevice(weapon.deviceId)!);
        user.SetIsAutoTriggerTacticalDevice(false);
        while (BattleTimeManager.Instance.CurrentTimeF < Time)
        {
            battle.RunFrames();
            DeviceTest.Trigger(deviceRow, user, target);
        }

        var damage = startHp - GetRemainingHp(target);
        SeededBattle.EndBattle();
        return damage * 100 / weapon.cpu;
    }

    private static Spaceship Find(PB.FightShip ship) => (Spaceship)EntityManager.Instance.Get(ship.@base!.entityId)!;

    private static int GetRemainingHp(Spaceship ship) =>
        ship.GetCurHp(SPHpTypeEnum.Shield) + ship.GetCurHp(SPHpTypeEnum.StructureHp);
}
