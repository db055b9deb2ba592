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
        if (m_ownerSP is not { } ship || m_spInfoData is not { } record)
        {
            return;
        }

        record.m_structureHp = ship.GetCurHp(SPHpTypeEnum.StructureHp);
        record.m_armorHpHead = ship.GetCurHp(SPHpTypeEnum.ArmorHpHead);
        record.m_armorHpTail = ship.GetCurHp(SPHpTypeEnum.ArmorHpTail);
        record.m_armorHpLeft = ship.GetCurHp(SPHpTypeEnum.ArmorHpLeft);
        record.m_armorHpRight = ship.GetCurHp(SPHpTypeEnum.ArmorHpRight);
        record.m_shieldHp = ship.GetCurHp(SPHpTypeEnum.Shield);
        record.m_curEnergy = ship.GetCurEnergy();
        record.m_spPropulsion = ship.GetAttribute(AttributeTypeEnum.SP_Propulsion);
        record.m_spMissRate = ship.GetAttribute(AttributeTypeEnum.SP_MissRate);
        record.m_curSpeed = ship.GetCurSpeed();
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
