using Orv.Config;

namespace FleetClient.LocalServer;

/// <summary>
/// Has a ship fire a weapon at an armoured cruiser for two minutes, as fast as it can. What that takes from the
/// cruiser's shield and hull should be about the same for the same price.
/// </summary>
public sealed class WeaponSimulation(SeededBattle battle)
{
    private const long RoleId = 1;
    private const float Time = 120;

    /// <summary>Those of the dock that are there to do damage to ships.</summary>
    public static IEnumerable<Device> Weapons => DeviceCategory.Instance!.list.Where(static device =>
        device.display == 1 && (DeviceSubTypeEnum)device.subType != DeviceSubTypeEnum.EMP
        && DeviceTypeWeaponCategory.Instance!.Get(device.deviceId)?.enemy is { } targets
        && targets.Contains((int)PB.EntityType.Orv_Spaceship));

    /// <summary>What the weapon does for a computing power of 100.</summary>
    public int Measure(Device weapon)
    {
        var fight = FightBuilder.BuildWeaponTrial(weapon.deviceId, RoleId);
        battle.Begin(fight, seed: 1);
        var (user, target) = (Find(fight.ship[0]), Find(fight.ship[1]));
        var (whole, row) = (Left(target), FightTables.Device(weapon.deviceId)!);
        user.SetIsAutoTriggerTacticalDevice(false);
        while (BattleTimeManager.Instance.CurrentTimeF < Time)
        {
            battle.RunFrames();
            DeviceProof.Trigger(row, user, target);
        }

        var damage = whole - Left(target);
        SeededBattle.Leave();
        return damage * 100 / weapon.cpu;
    }

    private static Spaceship Find(PB.FightShip ship) => (Spaceship)EntityManager.Instance.Get(ship.@base!.entityId)!;

    private static int Left(Spaceship ship) =>
        ship.GetCurHp(SPHpTypeEnum.Shield) + ship.GetCurHp(SPHpTypeEnum.StructureHp);
}
