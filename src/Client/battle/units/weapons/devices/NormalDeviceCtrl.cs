namespace FleetClient;

/// <summary>Automatic devices of a ship, sorted by descending range.</summary>
public sealed class NormalDeviceCtrl
{
    private const float NoRange = -1f;

    private readonly Spaceship ownerSP;
    private readonly List<NormalDevice> normalDevices;
    private readonly BattleTimerWraper mineTimer = BattleTimerWraperPool.Instance.Get(null);

    public NormalDeviceCtrl(Spaceship ownerSP, List<DeviceRData> deviceRDatas)
    {
        this.ownerSP = ownerSP;
        normalDevices = DeviceListExtensions.CreateDevices(
            deviceRDatas, DeviceTypeEnum.Normal, deviceData => new NormalDevice(deviceData.m_entityId, ownerSP, deviceData));
        CalShootRange();
        BattleEvents.NormalDeviceUsedUp.Listen(OnDeviceUsedUp);
    }

    /// <summary>Lowest minimum range of all weapons that can still fire; -1 if there are none.</summary>
    public float MinShootRange { get; private set; }

    /// <summary>Largest range of all weapons that can still fire; -1 if there are none.</summary>
    public float MaxShootRange { get; private set; }

    public List<NormalDevice> GetDevices() => normalDevices;

    public NormalDevice? GetDeviceByEI(int entityId) => normalDevices.FindById(entityId);

    public int GetTotalMass() => normalDevices.GetTotalMass();

    /// <summary>
    /// Updates the devices. Call every frame. Not foreach, as an immediate reply of the judge may change the list.
    /// </summary>
    public void Update()
    {
        for (var i = 0; i < normalDevices.Count; i++)
        {
            normalDevices[i].Update();
        }
    }

    public void StartAirMineCD()
    {
        if (mineTimer.Finish)
        {
            mineTimer.Start(false, "", ownerSP.GetAirMineCD());
        }
    }

    public bool IsAirMineCDFinish() => mineTimer.Finish;

    public void CalShootRange()
    {
        (MinShootRange, MaxShootRange) = (NoRange, NoRange);
        foreach (var device in normalDevices)
        {
            if (device.HasCurAvailableNum())
            {
                float minRange = device.GetAttribute(AttributeTypeEnum.Device_MinShootRange);
                float maxRange = device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange);
                MinShootRange = MinShootRange < 0
                    ? minRange : MathF.Min(MinShootRange, minRange);
                MaxShootRange = MathF.Max(MaxShootRange, maxRange);
            }
        }
    }

    public void Reset() => normalDevices.ForEach(static device => device.Reset());

    public void StartPreCD() => normalDevices.ForEach(static device => device.StartPreCD());

    public void Destroy()
    {
        BattleEvents.NormalDeviceUsedUp.Listen(OnDeviceUsedUp, isAdd: false);
        (MinShootRange, MaxShootRange) = (NoRange, NoRange);
        BattleTimerWraperPool.Instance.Release(mineTimer);
        normalDevices.DestroyAll();
    }

    private void OnDeviceUsedUp(long shipId)
    {
        if (shipId == ownerSP.EntityId)
        {
            CalShootRange();
            BattleEvents.ShootRangeChanged.Raise(ownerSP.EntityId);
        }
    }
}
