namespace FleetClient;

/// <summary>The ship has a tactical device of a kind that is meant to be used in a certain way.</summary>
public sealed class DeviceUseTypeCond : ConditionalCus
{
    public DeviceSubTypeEnum m_deviceSubType { get; set; }

    public int m_aiUseType { get; set; }

    protected override bool Decide(Spaceship ownerSP) =>
        ownerSP.IsDeviceUseType(m_deviceSubType, m_aiUseType);
}
