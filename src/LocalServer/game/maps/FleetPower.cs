using PB;
using static FleetClient.AttributeTypeEnum;

namespace FleetClient.LocalServer;

/// <summary>
/// Calculates the power of a ship. Players compare the power of fleets to choose their enemies, so the fleet with more power
/// should win. The command "Inspect guards" checks that.
/// </summary>
internal static class FleetPower
{
    private const float RateScale = 10_000;

    /// <summary>Power of a weapon for each unit of computing power that it needs on board, which is what it costs.</summary>
    private const int PowerPerCpu = 60;

    /// <summary>
    /// Factor for guards with several ships, which lose firepower with each of them. A single ship keeps it to the end. With this
    /// value, player fleets of the same power win half of their fights.
    /// </summary>
    private const float SeveralShipsFactor = 0.85f;

    /// <summary>Power of a player's ship, including its devices.</summary>
    public static int Calculate(Player player, PB.Spaceship ship) => Calculate(
        Ships.GetAttributes(player, ship), player.GetData<BagInfo>().device.Where(device => device.spaceshipId == ship.id)
            .Select(static device => CalculateDevicePower(device.defineId, device.level, isNpc: false)));

    /// <summary>Power of an NPC fleet.</summary>
    public static int CalculateNpcFleet(int[] shipIds, int level) =>
        (int)(shipIds.Sum(shipId => Calculate(shipId, level)) * (shipIds.Length == 1 ? 1 : SeveralShipsFactor));

    /// <summary>Power of an NPC ship. Its devices have the ship's level.</summary>
    private static int Calculate(int shipId, int level) => Calculate(
        FleetShips.GetStats(shipId, level),
        (FightTables.FindShip(shipId)?.muzzleInfo ?? []).Select(device => CalculateDevicePower(device, level, isNpc: true)));

    private static int Calculate(List<PB.Attribute> stats, IEnumerable<float> devicePowers)
    {
        var values = stats.ToDictionary(static stat => (AttributeTypeEnum)stat.id, static stat => stat.value);
        int GetValue(AttributeTypeEnum type) => values.GetValueOrDefault(type);
        var armour = Enumerable.Range(0, 4).Sum(side => GetValue(SP_ArmorMaxHpHead + side));
        var weaponPower = devicePowers.Sum() * (1 + (GetValue(SP_DamagePromoteRate) / RateScale));
        return ((int)weaponPower + GetValue(SP_StructureMaxHp) + (2 * armour)) / 3;
    }

    private static float CalculateDevicePower(int deviceId, int level, bool isNpc)
    {
        if (FightTables.FindDevice(deviceId) is not { mainType: (int)DeviceMainType.DMT_Weapon } device
            || !FightTables.Details(device).enemy.Contains((int)EntityType.Orv_Spaceship))
        {
            return 0; // no weapon, or point defence
        }

        var bonuses = isNpc ? ShipBonuses.GetNpcBonuses(device, level) : ShipBonuses.GetBonuses(device, level);
        var damageBonus = bonuses.FirstOrDefault(static effect => effect[0] == (int)Device_MaxDamage)?[1] ?? 0;
        return device.cpu * PowerPerCpu * (1 + (damageBonus / RateScale));
    }
}
