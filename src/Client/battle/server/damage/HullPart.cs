using PB;
using static FleetClient.AttributeTypeEnum;

namespace FleetClient;

/// <summary>A part of a ship's hull by the attributes that belong to it.</summary>
/// <param name="Armor">What is left of its armour.</param>
/// <param name="Structure">What is left of the part behind it.</param>
/// <param name="BeHurtRate">How much harder it is hit, in ten-thousandths.</param>
internal readonly record struct HullPart(AttributeTypeEnum Armor, AttributeTypeEnum Structure, int BeHurtRate)
{
    /// <summary>None for what is no part.</summary>
    public static HullPart? Find(ShipPart part, SpaceshipRData ship) => part switch
    {
        ShipPart.SP_Forward => new(SP_ArmorHpHead, SP_StructureHpHead, ship.m_beHurtRateHead),
        ShipPart.SP_Back => new(SP_ArmorHpTail, SP_StructureHpTail, ship.m_beHurtRateTail),
        ShipPart.SP_Left => new(SP_ArmorHpLeft, SP_StructureHpLeft, ship.m_beHurtRateLeft),
        ShipPart.SP_Right => new(SP_ArmorHpRight, SP_StructureHpRight, ship.m_beHurtRateRight),
        _ => null,
    };
}
