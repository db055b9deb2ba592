namespace FleetClient;

// Attributes, hit points and energy of the ship.
public sealed partial class Spaceship
{
    private readonly SPAttributeComp attributeComp;
    private readonly EnergyComp energyComp;
    private readonly SPHpComp hpComp;

    public override void RefreshAttribute(List<PB.Attribute> attributes)
    {
        if (!IsDestroy)
        {
            attributeComp.Refresh(attributes);
        }
    }

    public override int GetAttribute(AttributeTypeEnum attributeType) => IsDestroy ? 0 : attributeComp.Get(attributeType);

    public void SetLocalAttribute(ELocalAttributeType type, int value)
    {
        if (!IsDestroy)
        {
            attributeComp.SetLocalAttribute(type, value);
        }
    }

    public int GetLocalAttribute(ELocalAttributeType type) => IsDestroy ? 0 : attributeComp.GetLocalAttribute(type);

    /// <summary>Cooldown between two mines, in seconds.</summary>
    public float GetAirMineCD() => IsDestroy ? 0 : attributeComp.GetAirMineCD();

    public int GetMaxHp(SPHpTypeEnum spHpType) => IsDestroy ? 0 : hpComp.GetMaxHp(spHpType);

    public void SetMaxHp(SPHpTypeEnum spHpType, int value)
    {
        if (!IsDestroy)
        {
            hpComp.SetMaxHp(spHpType, value);
        }
    }

    public int GetCurHp(SPHpTypeEnum spHpType) => IsDestroy ? 0 : hpComp.GetCurHp(spHpType);

    /// <param name="isForce">True to also allow an increase or a change from 0, which are ignored otherwise.</param>
    public void SetCurHp(SPHpTypeEnum spHpType, int curHp, bool isForce)
    {
        if (!IsDestroy)
        {
            hpComp.SetCurHp(spHpType, curHp, isForce);
        }
    }

    /// <summary>Remaining fraction of the hit points, 0 to 1.</summary>
    public float GetHpPercent(SPHpTypeEnum spHpType) => IsDestroy ? 0 : hpComp.GetHpPercent(spHpType);

    /// <summary>
    /// True if a part of the hull is destroyed. Any part other than the stern and the sides counts as the bow.
    /// </summary>
    public bool IsSPPartDestroy(SpaceshipPartTypeEnum spaceshipPartType) => !IsDestroy && GetCurHp(
        spaceshipPartType switch
        {
            SpaceshipPartTypeEnum.Back => SPHpTypeEnum.StructureHpTail,
            SpaceshipPartTypeEnum.Left => SPHpTypeEnum.StructureHpLeft,
            SpaceshipPartTypeEnum.Right => SPHpTypeEnum.StructureHpRight,
            _ => SPHpTypeEnum.StructureHpHead,
        }) < 1;

    public int GetMaxEnergy() => IsDestroy ? 0 : energyComp.m_maxEnergy;

    public int GetCurEnergy() => IsDestroy ? 0 : energyComp.m_curEnergy;

    public void SetCurEnergy(int value)
    {
        if (!IsDestroy)
        {
            energyComp.SetCurEnergy(value);
        }
    }

    public void RefreshMaxEnergy()
    {
        if (!IsDestroy)
        {
            energyComp.RefreshMaxEnergy();
        }
    }

    /// <summary>Remaining fraction of the energy, 0 to 1.</summary>
    public float GetCurEnergyPercentFloat() => IsDestroy ? 0 : energyComp.GetCurEnergyPercentFloat();

    public void CostEnergy(int amount)
    {
        if (!IsDestroy)
        {
            energyComp.CostEnergy(amount);
        }
    }

    public bool IsEnoughEnergy(int amount) => !IsDestroy && energyComp.IsEnoughEnergy(amount);
}
