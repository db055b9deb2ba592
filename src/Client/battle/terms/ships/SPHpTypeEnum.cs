namespace FleetClient;

/// <summary>What can be shot away from a ship, by the attributes that hold what is left.</summary>
public enum SPHpTypeEnum
{
    StructureHp = 2101, StructureHpHead = 2102, StructureHpTail = 2103, StructureHpLeft = 2104, StructureHpRight = 2105,
    ArmorHpHead = 2106, ArmorHpTail = 2107, ArmorHpLeft = 2108, ArmorHpRight = 2109, Shield = 2119,
}
