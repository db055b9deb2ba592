namespace FleetClient;

/// <summary>Stores losses of ships in the judge and applies their consequences.</summary>
internal static class ShipLossHandler
{
    /// <summary>Damage rate of a hull part in 1/10000.</summary>
    public static long GetPartRate(LSMSpaceship? ship, HullPart? part) => ship is null ? DamageRules.CalculatePartRate(0, 0)
        : DamageRules.CalculatePartRate(
            part is null ? 0 : ship.GetCurAttribute(part.BeHurtRate),
            ship.GetCurAttribute(AttributeTypeEnum.SP_MaxPartFreeDamageRate));

    /// <summary>Stores the remaining value of an attribute.</summary>
    public static void StoreAttribute(int shipId, int attributeId, int value) =>
        LocalServerManager.Instance.GetShip(shipId)?.SetCurAttribute((AttributeTypeEnum)attributeId, value);

    /// <summary>Applies the debuffs of parts destroyed by this hit.</summary>
    /// <param name="attackerId">Entity id of the attacker, who gets the kill if the ship burns out.</param>
    public static void ApplyBreakBuffs(int shipId, int attributeId, int value, int damage, int attackerId)
    {
        if (damage >= 1 && value <= 0)
        {
            // Use the drone's ship, as the drone may no longer exist when the target burns out.
            var sourceShipId = EntityManager.Instance.Get(attackerId) is Drone drone ? drone.m_parentEI : attackerId;
            foreach (var buffId in GetBreakBuffIds((AttributeTypeEnum)attributeId))
            {
                LocalServerManager.Instance.AddBuff(shipId, buffId, sourceShipId);
            }
        }
    }

    private static ReadOnlySpan<int> GetBreakBuffIds(AttributeTypeEnum type) => type switch
    {
        AttributeTypeEnum.SP_StructureHpHead => [BattleDefine.BuffId_SPPart_ForwardBreak_01],
        AttributeTypeEnum.SP_StructureHpTail =>
            [BattleDefine.BuffId_SPPart_BackBreak_01, BattleDefine.BuffId_SPPart_BackBreak_02],
        AttributeTypeEnum.SP_StructureHpLeft => [BattleDefine.BuffId_SPPart_LeftBreak_01],
        AttributeTypeEnum.SP_StructureHpRight => [BattleDefine.BuffId_SPPart_RightBreak_01],
        AttributeTypeEnum.SP_ShieldHp => [BattleDefine.BuffId_ShieldBreak_01, BattleDefine.BuffId_ShieldBreak_02],
        _ => [],
    };
}
