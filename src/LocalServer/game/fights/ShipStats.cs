using static FleetClient.AttributeTypeEnum;

namespace FleetClient.LocalServer;

/// <summary>Calculates the attributes of ships, devices and floating objects in a battle.</summary>
internal static class ShipStats
{
    private const int MillisecondsPerSecond = 1000;

    /// <summary>Number of sides with their own hull and armour points: bow, stern, port and starboard.</summary>
    private const int Sides = 4;

    /// <summary>Default attributes of ships, which their table rows can override.</summary>
    private static readonly List<int[]> defaultStats = ServerContent.Read<List<int[]>>("ShipStats");

    /// <param name="ship">Table row of the ship.</param>
    /// <param name="bonuses">
    /// Bonuses, as pairs of attribute id and ten-thousandths. These are added to attributes that are rates; other attributes
    /// grow by that fraction.
    /// </param>
    public static List<PB.Attribute> Calculate(FightTables.ShipRow ship, params IEnumerable<int[]> bonuses)
    {
        var stats = new Stats(defaultStats)
        {
            [Mass] = ship.mass,
            [SP_Propulsion] = ship.propulsion,
            [SP_MaxMoveSpeed] = ship.maxMoveSpeed,
            [SP_MaxRoteSpeed] = ship.maxRoteSpeed,
            [SP_RadarRadius] = ship.radarRadius,
            [SP_StructureMaxHp] = ship.structureMaxHp,
            [SP_MaxEnergy] = ship.maxEnergy,
            [SP_InitialEnergyPercent] = ship.initialEnergyPercent,
            [SP_ShieldMaxHp] = 0,
        };
        for (var side = 0; side < Sides; side++)
        {
            stats[SP_ArmorMaxHpHead + side] = ship.armorMaxHp.ElementAtOrDefault(side);
        }

        stats.Add(ship.otherAttr);
        stats.ApplyBonuses(bonuses);

        // Hull, armour and shield start undamaged, unless the row says otherwise.
        stats[SP_StructureHp] = ScaleByTenThousandths(stats[SP_StructureMaxHp], ship.initialStructureHpPercent);
        stats[SP_Energy] = ScaleByTenThousandths(stats[SP_MaxEnergy], ship.initialEnergyPercent);
        stats[SP_ShieldHp] = stats[SP_ShieldMaxHp];
        for (var side = 0; side < Sides; side++)
        {
            stats[SP_StructureHpHead + side] = stats[SP_StructureMaxHpHead + side] = stats[SP_StructureMaxHp] / Sides;
            stats[SP_ArmorHpHead + side] = stats[SP_ArmorMaxHpHead + side];
        }

        return stats.ToList();
    }

    /// <inheritdoc cref="Calculate(FightTables.ShipRow, IEnumerable{int[]})"/>
    public static List<PB.Attribute> Calculate(FightTables.DeviceRow device, params IEnumerable<int[]> bonuses)
    {
        var stats = GetStats(device);
        stats.ApplyBonuses(bonuses);
        return stats.ToList();
    }

    /// <summary>Attributes of each drone of a bay, including the additional ones in the bay's row.</summary>
    public static List<PB.Attribute> CalculateDrone(FightTables.DeviceRow bay)
    {
        var stats = GetStats(bay);
        stats.Add(FightTables.Details(bay).otherAttr);
        return stats.ToList();
    }

    /// <summary>Attributes of a drone's weapon. Its hit rate, critical hits and damage are those of the bay.</summary>
    public static List<PB.Attribute> CalculateDroneWeapon(FightTables.DeviceRow weapon, List<PB.Attribute> bayAttributes)
    {
        var stats = GetStats(weapon);
        foreach (var attribute in bayAttributes
            .Where(static attribute => (AttributeTypeEnum)attribute.id is >= Device_HitRate and <= Device_MaxDamage))
        {
            stats[(AttributeTypeEnum)attribute.id] = attribute.value;
        }

        return stats.ToList();
    }

    private static Stats GetStats(FightTables.DeviceRow device)
    {
        var (details, skill) = (FightTables.Details(device), FightTables.Skill(device));
        return new Stats([])
        {
            [Mass] = device.mass,
            [Device_BulleMaxHp] = details.maxHp,
            [Device_MinShootRange] = details.minShootRange,
            [Device_MaxShootRange] = details.maxShootRange,
            [Device_LifeTime] = skill.lifeTime * MillisecondsPerSecond,
            [Device_LifeTDistance] = skill.lifeTDistance,
            [Device_RangeOfAction] = skill.rangeOfAction,
            [Device_HaloRange] = skill.haloRange,
            [Device_HaloDuration] = skill.haloDuration,
            [Device_FighterNum] = skill.perShootNumber,
            [Device_UseNum] = device.availableNum,
            [Device_PreCoolDown] = device.preCoolDown,
            [Device_CoolDown] = device.coolDown,
            [Device_EnergyCost] = device.energyCost,
            [Device_HitRate] = details.hitRate,
            [Device_Crit] = details.crit,
            [Device_CritDamage] = details.critDamage,
            [Device_MinDamage] = details.damage1,
            [Device_MaxDamage] = details.damage2,
            [Device_BufferRate] = details.bufferRate,
            [Device_BufferDurationTime] = 0,
            [Device_TransitionValue] = skill.transitionValue,
        };
    }

    public static List<PB.Attribute> Calculate(FightTables.ElementRow element, FightTables.ElementPlanRow plan) =>
        new Stats([]) { [ElementHp] = element.maxHp, [ElementSpeed] = plan.moveSpeed }.ToList();

    private static int ScaleByTenThousandths(int total, int tenThousandths) => (int)((long)total * tenThousandths / 10_000);

    private sealed class Stats
    {
        private readonly SortedDictionary<int, int> values = [];

        public Stats(IEnumerable<int[]> pairs) => Add(pairs);

        public int this[AttributeTypeEnum type]
        {
            get => values[(int)type];
            set => values[(int)type] = value;
        }

        public void Add(IEnumerable<int[]> pairs)
        {
            foreach (var pair in pairs)
            {
                values[pair[0]] = pair[1];
            }
        }

        /// <summary>Applies bonuses. Skips attributes that the object doesn't have.</summary>
        public void ApplyBonuses(IEnumerable<int[]> bonuses)
        {
            foreach (var effect in bonuses)
            {
                if (values.TryGetValue(effect[0], out var value))
                {
                    values[effect[0]] = value + (IsRate(effect[0]) ? effect[1] : ScaleByTenThousandths(value, effect[1]));
                }
            }
        }

        private static bool IsRate(int attribute) => (AttributeTypeEnum)attribute
            is (>= SP_HitRate and <= SP_BeHurtRateRight) or SP_MuzzleCoolDownRatio or SP_TacticalDeviceCoolDownRatio
            or Device_HitRate or Device_Crit or Device_CritDamage or Device_BufferRate;

        public List<PB.Attribute> ToList() =>
            [.. values.Select(static stat => new PB.Attribute { id = stat.Key, value = stat.Value })];
    }
}
