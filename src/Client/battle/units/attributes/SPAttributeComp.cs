/*
 * Routes attribute updates either to the ship, for hit points and energy, or to the inherited
 * dictionary. Init stores the starting values, while Refresh replaces the whole set and then
 * raises AttributesChanged. The mine cooldown is derived from an attribute and cached.
 */
using static FleetClient.AttributeTypeEnum;

namespace FleetClient;

/// <summary>Attributes of a ship. Forwards hit points and energy to the components that store them.</summary>
public sealed class SPAttributeComp(Spaceship ownerSP) : BaseAttributeComp
{
    /// <summary>Default cooldown between two mines, in milliseconds.</summary>
    private const int DefaultAirMineCD = 4000;

    private float airMineCD;

    public override void Init(List<PB.Attribute> attributes)
    {
        // Ids from SP_StructureHp through SP_Energy are dropped here instead of being stored.
        base.Init(attributes.FindAll(static attribute => attribute.id is < (int)SP_StructureHp or > (int)SP_Energy));
        InitAirMineCD();
    }

    /// <summary>
    /// A reduction of 1500 gives 4000 - 1500 = 2500 ms, so 2.5 s. One above 4000 gives 0, not a
    /// negative cooldown.
    /// </summary>
    public void InitAirMineCD() =>
        airMineCD = BattleMathf.MillisecondToSecond(Math.Max(0, DefaultAirMineCD - Get(SP_MinusMineBuiltinCd)));

    /// <summary>Cooldown between two mines, in seconds.</summary>
    public float GetAirMineCD() => airMineCD;

    public override void Refresh(List<PB.Attribute> attributes)
    {
        // An attribute missing from the new list must not keep its old value.
        m_attributeDic.Clear();
        foreach (var attribute in attributes)
        {
            if (!TryApplyToShip((AttributeTypeEnum)attribute.id, attribute.value))
            {
                m_attributeDic[attribute.id] = attribute.value;
            }
        }

        // Reads the maximum from the attributes, so the new ones must be stored first.
        ownerSP.RefreshMaxEnergy();
        BattleEvents.AttributesChanged.Raise(ownerSP.EntityId);
    }

    private bool TryApplyToShip(AttributeTypeEnum type, int value)
    {
        switch (type)
        {
            case (>= SP_StructureHp and <= SP_ArmorHpRight) or SP_ShieldHp:
                // The cast needs equal numbers in both enums. Force lets hit points rise again,
                // except the structure total.
                ownerSP.SetCurHp((SPHpTypeEnum)type, value, isForce: true);
                return true;
            case SP_Energy:
                ownerSP.SetCurEnergy(value);
                return true;
            case >= SP_StructureMaxHpHead and <= SP_StructureMaxHpRight:
                // The offset carries over, so both enums must order the parts alike:
                // SP_StructureMaxHpHead + 2 becomes StructureHpHead + 2.
                ownerSP.SetMaxHp(SPHpTypeEnum.StructureHpHead + (type - SP_StructureMaxHpHead), value);
                return true;
            case >= SP_ArmorMaxHpHead and <= SP_ArmorMaxHpRight:
                ownerSP.SetMaxHp(SPHpTypeEnum.ArmorHpHead + (type - SP_ArmorMaxHpHead), value);
                return true;
            case SP_StructureMaxHp:
                ownerSP.SetMaxHp(SPHpTypeEnum.StructureHp, value);
                return true;
            case SP_ShieldMaxHp:
                ownerSP.SetMaxHp(SPHpTypeEnum.Shield, value);
                return true;
            default:
                return false;
        }
    }
}
