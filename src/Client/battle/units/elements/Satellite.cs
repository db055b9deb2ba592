using PB;

namespace FleetClient;

/// <summary>Satellite that a ship has released. Its device is fired through the battle world.</summary>
public sealed class Satellite : CombatUnit
{
    public Satellite(FightSatellite fightSatellite)
        : base(-1, -1, RoleTypeEnum.None, -1, fightSatellite.@base!.entityId, EntityType.Orv_Satellite)
    {
        if (fightSatellite.device is { @base: { } fightObject } device
            && DeviceStorage.Instance.GetDataByDeviceId(fightObject.defineId) is { } deviceRow)
        {
            var deviceData = new DeviceRData(deviceRow);
            deviceData.SetServerData(device);
            BaseDevice = new BaseDevice(deviceData.m_entityId, this, deviceData);
            EntityManager.Instance.Add(BaseDevice);
        }
    }

    /// <summary>Device that the satellite uses. Null if its table row is missing.</summary>
    public BaseDevice? BaseDevice { get; private set; }

    public override void Destroy()
    {
        base.Destroy();
        if (BaseDevice is { } device)
        {
            EntityManager.Instance.Remove(device);
            device.Destroy();
            BaseDevice = null;
        }
    }
}
