/*
 * Holds the snapshot that SPInfoMC overwrites in place and ShipReport formats.
 */
namespace FleetClient;

/// <summary>Copied values of a ship.</summary>
public sealed class SPInfoData
{
    public int m_structureHp;
    public int m_armorHpHead;
    public int m_armorHpTail;
    public int m_armorHpLeft;
    public int m_armorHpRight;
    public int m_shieldHp;
    public int m_curEnergy;
    public int m_spPropulsion;
    /// <summary>
    /// In ten-thousandths: 1250 is shown as 12.5 %.
    /// </summary>
    public int m_spMissRate;
    public float m_curSpeed;
}
