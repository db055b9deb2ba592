using PB;
using static FleetClient.AttributeTypeEnum;

namespace FleetClient;

/// <summary>Attributes of a part of a ship's hull.</summary>
/// <param name="Armor">Current hit points of the armour.</param>
/// <param name="Structure">Current hit points of the structure behind the armour.</param>
/// <param name="BeHurtRate">Damage rate of the part.</param>
internal sealed record HullPart(AttributeTypeEnum Armor, AttributeTypeEnum Structure, AttributeTypeEnum BeHurtRate)
{
    private static readonly HullPart forward = new(SP_ArmorHpHead, SP_StructureHpHead, SP_BeHurtRateHead);
    private static readonly HullPart back = new(SP_ArmorHpTail, SP_StructureHpTail, SP_BeHurtRateTail);
    private static readonly HullPart left = new(SP_ArmorHpLeft, SP_StructureHpLeft, SP_BeHurtRateLeft);
    private static readonly HullPart right = new(SP_ArmorHpRight, SP_StructureHpRight, SP_BeHurtRateRight);

    /// <summary>Attributes of this part. Null for anything that isn't a part of the hull, such as the shield.</summary>
    public static HullPart? Find(ShipPart part) => part switch
    {
        ShipPart.SP_Forward => forward,
        ShipPart.SP_Back => back,
        ShipPart.SP_Left => left,
        ShipPart.SP_Right => right,
        _ => null,
    };
}
