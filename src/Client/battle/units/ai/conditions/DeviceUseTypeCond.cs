namespace FleetClient;

/// <summary>True if the ship has a tactical device of this subtype with this AI use type.</summary>
public sealed class DeviceUseTypeCond : ConditionalCus
{
    public DeviceSubTypeEnum m_deviceSubType { get; set; }

    public int m_aiUseType { get; set; }

    protected override bool Execute(Spaceship ownerSP) =>
        ownerSP.IsDeviceUseType(m_deviceSubType, m_aiUseType);
}
