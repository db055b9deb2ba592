namespace FleetClient;

/// <summary>
/// Up to four indicators, one for each of the player's ships: lit if one of the ship's devices of this type can be used.
/// </summary>
public sealed class OCMSkillStateTog(UIReference? uiRef)
{
    private readonly ToggleCus?[] toggles =
        [.. Enumerable.Range(1, 4).Select(index => uiRef.Find<ToggleCus>($"StateDeviceTog{index}"))];

    /// <summary>Entity ids of the ships, in the order of the indicators.</summary>
    private readonly List<int> m_spEntityIDList = [];

    private DeviceSubTypeEnum m_deviceSubType = DeviceSubTypeEnum.Bullet;

    /// <summary>Shows an indicator for each of the player's ships in the battle, whether selected or not.</summary>
    public void Init(DeviceSubTypeEnum deviceSubType)
    {
        m_deviceSubType = deviceSubType;
        m_spEntityIDList.Clear();
        foreach (var ship in SPManager.Instance.GetSPs(
            BattleRDataManager.Instance.m_ownSideCampId, RoleTypeEnum.MainViewRole) ?? [])
        {
            if (ship.IsExist())
            {
                m_spEntityIDList.Add(ship.EntityId);
            }
        }

        for (var i = 0; i < toggles.Length; i++)
        {
            toggles[i]?.Owner.Active = i < m_spEntityIDList.Count;
            if (i < m_spEntityIDList.Count)
            {
                Show(i);
            }
        }
    }

    public void OnTacticalDeviceStateChange(int deviceId)
    {
        if (EntityManager.Instance.Get(deviceId) is TacticalDevice device
            && device.m_deviceRData.m_subType == m_deviceSubType
            && m_spEntityIDList.IndexOf(device.m_ownerSP.EntityId) is >= 0 and < 4 and var index)
        {
            Show(index);
        }
    }

    private void Show(int index)
    {
        var ship = EntityManager.Instance.Get(m_spEntityIDList[index]) as Spaceship;
        toggles[index]?.InitSet(ship?.GetTacticalDevices()?.Exists(device =>
            device.m_deviceRData.m_subType == m_deviceSubType && device.IsAvailable(isShowMsg: false)) ?? false);
    }
}
