namespace FleetClient;

/// <summary>Energy of a ship, which its devices consume.</summary>
public sealed class EnergyComp
{
    private readonly Spaceship ownerSP;

    public EnergyComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        RefreshMaxEnergy();
        m_curEnergy = (int)((long)ownerSP.GetAttribute(AttributeTypeEnum.SP_InitialEnergyPercent) * m_maxEnergy / 10000);
    }

    public int m_maxEnergy { get; private set; }

    public int m_curEnergy { get; private set; }

    /// <summary>Updates the maximum. The current energy isn't reduced to it.</summary>
    public void RefreshMaxEnergy() => m_maxEnergy = ownerSP.GetAttribute(AttributeTypeEnum.SP_MaxEnergy);

    public void SetCurEnergy(int value) => m_curEnergy = BattleMathf.Clamp(value, 0, m_maxEnergy);

    /// <summary>Consumes energy. Does nothing if there isn't enough.</summary>
    public void CostEnergy(int amount)
    {
        if (IsEnoughEnergy(amount))
        {
            m_curEnergy = Math.Min(m_maxEnergy, m_curEnergy - amount);
            Fights.StatisticsManager.Instance.UpdateEnergyCost(ownerSP.EntityId, amount);
        }
    }

    public bool IsEnoughEnergy(int amount) => m_curEnergy >= amount;

    /// <summary>Remaining energy as a fraction of the maximum, from 0 to 1.</summary>
    public float GetCurEnergyPercentFloat() => m_maxEnergy > 0 ? m_curEnergy / (float)m_maxEnergy : 0;

    /// <summary>Remaining energy as a percentage of the maximum, from 0 to 100.</summary>
    public int GetCurEnergyPercentInt() => m_maxEnergy > 0 ? (int)(m_curEnergy * 100L / m_maxEnergy) : 0;
}
