using PB;
using static FleetClient.AttributeTypeEnum;

namespace FleetClient;

/// <summary>A part of a ship's hull by the attributes that belong to it.</summary>
/// <param name="Armor">What is left of its armour.</param>
/// <param name="Structure">What is left of the part behind it.</param>
/// <param name="BeHurtRate">How much harder it is hit.</param>
internal sealed record HullPart(AttributeTypeEnum Armor, AttributeTypeEnum Structure, AttributeTypeEnum BeHurtRate)
{
    private static readonly HullPart forward = new(SP_ArmorHpHead, SP_StructureHpHead, SP_BeHurtRateHead);
    private static readonly HullPart back = new(SP_ArmorHpTail, SP_StructureHpTail, SP_BeHurtRateTail);
    private static readonly HullPart left = new(SP_ArmorHpLeft, SP_StructureHpLeft, SP_BeHurtRateLeft);
    private static readonly HullPart right = new(SP_ArmorHpRight, SP_StructureHpRight, SP_BeHurtRateRight);

    /// <summary>The hull's own part; none for any other, such as the shield.</summary>
    public static HullPart? Find(ShipPart part) => part switch
    {
        ShipPart.SP_Forward => forward,
        ShipPart.SP_Back => back,
        ShipPart.SP_Left => left,
        ShipPart.SP_Right => right,
        _ => null,
    };
}
