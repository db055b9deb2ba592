namespace FleetClient;

/// <summary>Copies the values of a ship and its buffs.</summary>
public sealed class SPInfoMC : BattleInfoMC
{
    public Spaceship? m_ownerSP { get; private set; }

    /// <summary>Copied values of the selected ship. Null while no ship is selected.</summary>
    public SPInfoData? m_spInfoData { get; private set; }

    /// <summary>Copied values of the ship's buffs, in the same order as on the ship.</summary>
    public List<BuffInfoData> m_buffInfoDatas { get; } = [];

    public void Init(Spaceship ownerSP)
    {
        (m_ownerSP, m_spInfoData) = (ownerSP, new SPInfoData());
        m_buffInfoDatas.Clear();
    }

    public void Destroy() => (m_ownerSP, m_spInfoData) = (null, null);

    internal override void Refresh()
    {
        if (m_ownerSP is not { } ship || m_spInfoData is not { } info)
        {
            return;
        }

        info.m_structureHp = ship.GetCurHp(SPHpTypeEnum.StructureHp);
        info.m_armorHpHead = ship.GetCurHp(SPHpTypeEnum.ArmorHpHead);
        info.m_armorHpTail = ship.GetCurHp(SPHpTypeEnum.ArmorHpTail);
        info.m_armorHpLeft = ship.GetCurHp(SPHpTypeEnum.ArmorHpLeft);
        info.m_armorHpRight = ship.GetCurHp(SPHpTypeEnum.ArmorHpRight);
        info.m_shieldHp = ship.GetCurHp(SPHpTypeEnum.Shield);
        info.m_curEnergy = ship.GetCurEnergy();
        info.m_spPropulsion = ship.GetAttribute(AttributeTypeEnum.SP_Propulsion);
        info.m_spMissRate = ship.GetAttribute(AttributeTypeEnum.SP_MissRate);
        info.m_curSpeed = ship.GetCurSpeed();
        m_buffInfoDatas.Clear();
        foreach (var effect in ship.GetBaseBuffEffects() ?? [])
        {
            if (effect.GetBuffRData() is { } buff)
            {
                m_buffInfoDatas.Add(new BuffInfoData { m_buffId = buff.m_buffId, m_num = buff.m_stackNum });
            }
        }
    }
}
