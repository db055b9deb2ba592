namespace FleetClient;

/// <summary>Hit points of one part, armour or shield of a ship.</summary>
public sealed class SPHpCompItem(int maxHp, int curHp)
{
    public int m_maxHp { get; set; } = maxHp;

    public int m_curHp { get; set; } = curHp;

    /// <summary>Remaining hit points as a fraction of the maximum, from 0 to 1.</summary>
    public float GetHpPercent() => m_maxHp < 1 ? 0 : m_curHp / (float)m_maxHp;

    public void Reset() => m_curHp = m_maxHp;
}
