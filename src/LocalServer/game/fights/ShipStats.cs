namespace FleetClient.LocalServer;

/// <summary>What ships and devices can do, as numbers that the client knows by their ids.</summary>
internal static class ShipStats
{
    private const int Mass = 1051;
    private const int Propulsion = 1052;
    private const int StructureMaxHp = 1101;
    private const int ShieldMaxHp = 1129;
    private const int StructureHp = 2101;
    private const int FirstPartHp = 2102; // bow, stern, port, starboard
    private const int FirstArmorHp = 2106;
    private const int FirstPartMaxHp = 2111;
    private const int FirstArmorMaxHp = 2115;
    private const int ShieldHp = 2119;
    private const int CoolDown = 1303;

    public static List<PB.Attribute> Of(FightTables.ShipRow ship)
    {
        var stats = ship.otherAttr.ToDictionary(static pair => pair[0], static pair => pair[1]);
        stats[Mass] = ship.mass;
        stats[Propulsion] = ship.propulsion;
        stats[StructureMaxHp] = ship.structureMaxHp;
        stats[StructureHp] = (int)((long)ship.structureMaxHp * ship.initialStructureHpPercent / 10_000);
        stats[ShieldHp] = stats.GetValueOrDefault(ShieldMaxHp);
        for (var part = 0; part < 4; part++)
        {
            stats[FirstPartHp + part] = stats[FirstPartMaxHp + part] = ship.structureMaxHp / 4;
            stats[FirstArmorHp + part] = stats[FirstArmorMaxHp + part] = ship.armorMaxHp.ElementAtOrDefault(part);
        }

        return List(stats);
    }

    public static List<PB.Attribute> Of(FightTables.DeviceRow device)
    {
        var stats = device.otherAttr.ToDictionary(static pair => pair[0], static pair => pair[1]);
        stats.TryAdd(Mass, device.mass);
        stats.TryAdd(CoolDown, device.coolDown);
        return List(stats);
    }

    private static List<PB.Attribute> List(Dictionary<int, int> stats) =>
    [
        .. stats.OrderBy(static stat => stat.Key)
            .Select(static stat => new PB.Attribute { id = stat.Key, value = stat.Value }),
    ];
}
