namespace FleetClient;

/// <summary>Copied values of a device. Times are in seconds.</summary>
public sealed class DeviceInfoData
{
    public BaseDevice? m_baseDevice;
    public int m_deviceId;
    public string m_name = "";
    public int m_useNum;
    public float m_preCoolDown;
    public float m_coolDown;
    public int m_energyCost;

    /// <summary>Reason why the device isn't firing.</summary>
    public string m_failReason = "";

    // These fields are only set for weapons.
    public int m_bulleMaxHp;
    public int m_minShootRange;
    public int m_maxShootRange;
    public int m_maxSpeed;
    public float m_hitRate;
    public float m_crit;
    public int m_critDamage;
    public int m_minDamage;
    public int m_maxDamage;
    public int m_penetrationRate;
}
