namespace FleetClient;

/// <summary>Automatic devices of a ship, sorted by descending range.</summary>
public sealed class NormalDeviceCtrl
{
    private const float NoRange = -1f;

    private readonly Spaceship ownerSP;
    private readonly List<NormalDevice> normalDevices;
    private readonly BattleTimerWraper airMineTW = BattleTimerWraperPool.Instance.Get(null);

    public NormalDeviceCtrl(Spaceship ownerSP, List<DeviceRData> deviceRDatas)
    {
        this.ownerSP = ownerSP;
        normalDevices = DeviceLists.Create(
            deviceRDatas, DeviceTypeEnum.Normal, record => new NormalDevice(record.m_entityId, ownerSP, record));
        CalShootRange();
        BattleEvents.NormalDeviceUsedUp.Listen(OnUsedUp);
    }

    /// <summary>Lowest minimum range of all weapons that can still fire; -1 if there are none.</summary>
    public float MinLowerLimitShootRange { get; private set; }

    /// <summary>Largest range of all weapons that can still fire; -1 if there are none.</summary>
    public float MaxUpperLimitShootRange { get; private set; }

    public List<NormalDevice> GetDevices() => normalDevices;

    public NormalDevice? GetDeviceByEI(int entityId) => normalDevices.FindByEI(entityId);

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
        if (airMineTW.Finish)
        {
            airMineTW.Start(false, "", ownerSP.GetAirMineCD());
        }
    }

    public bool IsAirMineCDFinish() => airMineTW.Finish;

    public void CalShootRange()
    {
        (MinLowerLimitShootRange, MaxUpperLimitShootRange) = (NoRange, NoRange);
        foreach (var device in normalDevices)
        {
            if (device.HasCurAvailableNum())
            {
                float lower = device.GetAttribute(AttributeTypeEnum.Device_MinShootRange);
                float upper = device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange);
                MinLowerLimitShootRange = MinLowerLimitShootRange < 0
                    ? lower : MathF.Min(MinLowerLimitShootRange, lower);
                MaxUpperLimitShootRange = MathF.Max(MaxUpperLimitShootRange, upper);
            }
        }
    }

    public void Reset() => normalDevices.ForEach(static device => device.Reset());

    public void StartPreCD() => normalDevices.ForEach(static device => device.StartPreCD());

    public void Destroy()
    {
        BattleEvents.NormalDeviceUsedUp.Listen(OnUsedUp, isAdd: false);
        (MinLowerLimitShootRange, MaxUpperLimitShootRange) = (NoRange, NoRange);
        BattleTimerWraperPool.Instance.Release(airMineTW);
        normalDevices.Unregister();
    }

    private void OnUsedUp(long spEI)
    {
        if (spEI == ownerSP.EntityId)
        {
            CalShootRange();
            BattleEvents.ShootRangeChanged.Raise(ownerSP.EntityId);
        }
    }
}
