namespace FleetClient;

/// <summary>All devices of a ship.</summary>
public sealed class DeviceComp(Spaceship ownerSP, List<DeviceRData> deviceRDatas)
{
    public NormalDeviceCtrl Normal { get; } = new(ownerSP, deviceRDatas);

    public TacticalDeviceCtrl Tactical { get; } = new(ownerSP, deviceRDatas);

    /// <summary>Updates all devices. Call every frame. Does nothing in replays, as they contain all shots.</summary>
    public void Update()
    {
        if (!BattleRDataManager.Instance.IsLOGMode)
        {
            Normal.Update();
        }
    }

    public BaseDevice? GetDeviceByEI(int entityId) =>
        Normal.GetDeviceByEI(entityId) ?? (BaseDevice?)Tactical.GetDeviceByEI(entityId);

    public float GetMaxShootRange() => MathF.Max(Normal.MaxShootRange, Tactical.GetMaxShootRange());

    public int GetTotalMass() => Normal.GetTotalMass() + Tactical.GetTotalMass();

    /// <summary>Id of the device shown in a device preview, or -1.</summary>
    public int GetDeviceShowDeviceId() =>
        Normal.GetDevices() is [var normal, ..] ? normal.m_deviceRData.m_deviceId
        : Tactical.GetDevices() is [var tactical, ..] ? tactical.m_deviceRData.m_deviceId
        : -1;

    public void StartPreCD()
    {
        Normal.StartPreCD();
        Tactical.StartPreCD();
    }

    public void Reset()
    {
        Normal.Reset();
        Tactical.Reset();
    }

    public void Destroy()
    {
        Normal.Destroy();
        Tactical.Destroy();
    }
}
