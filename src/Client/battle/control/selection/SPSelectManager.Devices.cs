using System.Numerics;

namespace FleetClient;

// Use of the selected ships' tactical devices.
public sealed partial class SPSelectManager
{
    private const string PositionMissingText = "请选择释放位置";

    /// <summary>
    /// Tactical devices of the selected ships. The lists are reused when the selection changes, so that buttons can keep a
    /// reference to them.
    /// </summary>
    private readonly Dictionary<DeviceSubTypeEnum, List<TacticalDevice>> devicesBySubType = [];

    /// <summary>Devices of this sub type on the selected ships. Null if no selected ship has one.</summary>
    public List<TacticalDevice>? GetTacticalDevicesByDeviceSubType(DeviceSubTypeEnum deviceSubType) =>
        devicesBySubType.GetValueOrDefault(deviceSubType) is { Count: > 0 } devices ? devices : null;

    /// <summary>
    /// Uses all devices of this type that are ready. If one has no target or its target is out of range, a message appears
    /// above its ship.
    /// </summary>
    /// <param name="hasTargetPos">True to aim at <paramref name="targetPos"/>, false for each ship's own target.</param>
    public void MultipleTrigerTacticalDevice(DeviceSubTypeEnum deviceSubType, bool hasTargetPos, Vector3 targetPos)
    {
        // Iterate over a copy: the local judge (LocalServerManager) answers synchronously, which can change the list.
        foreach (var device in GetOrAddDeviceGroup(deviceSubType).ToArray())
        {
            if (device.IsAvailable(isShowMsg: false) && IsTargetInRange(device, hasTargetPos ? targetPos : null))
            {
                device.m_ownerSP.TriggerTacticalDevice(device.EntityId, hasTargetPos, targetPos);
            }
        }
    }

    /// <summary>True if at least one of the devices can be used now.</summary>
    /// <param name="isShowMsg">True to show a message above each ship whose device can't be used.</param>
    public bool IsCanTriggerTacticalDevice(DeviceSubTypeEnum deviceSubType, bool isShowMsg)
    {
        var canTrigger = false;
        foreach (var device in GetOrAddDeviceGroup(deviceSubType))
        {
            canTrigger |= IsCanTriggerTacticalDevice(device, isShowMsg);
        }

        return canTrigger;
    }

    /// <summary>True if the device can be used now.</summary>
    /// <param name="isShowMsg">True to show a message above the ship if the device can't be used.</param>
    public static bool IsCanTriggerTacticalDevice(TacticalDevice device, bool isShowMsg)
    {
        var state = GetTriggerState(device);
        if (isShowMsg)
        {
            ShowMsg(state, device.m_ownerSP.EntityId);
        }

        return state == DeviceSkillTriggerStateEnum.MeetTrigger;
    }

    /// <summary>
    /// Shows a message above every selected ship with a force field: why the device can't be used or, if it can, the given
    /// state.
    /// </summary>
    public void MultipleShowSPHeadMsg(DeviceSkillTriggerStateEnum deviceSkillTriggerState)
    {
        foreach (var device in GetOrAddDeviceGroup(DeviceSubTypeEnum.ForceField))
        {
            var state = GetTriggerState(device);
            ShowMsg(
                state == DeviceSkillTriggerStateEnum.MeetTrigger ? deviceSkillTriggerState : state,
                device.m_ownerSP.EntityId);
        }
    }

    /// <summary>
    /// Lets ships stop and turn on the spot to aim, or move again. Only affects ships whose device is ready. Ships that
    /// can't use devices, such as retreating ones, don't start to aim.
    /// </summary>
    public void ImmobileLookAtMSByDST(DeviceSubTypeEnum deviceSubType, bool isShow)
    {
        foreach (var device in GetOrAddDeviceGroup(deviceSubType))
        {
            if (device.IsAvailable(isShowMsg: false) && (!isShow || device.m_ownerSP.CanTriggerDevice(isShowMsg: false)))
            {
                device.m_ownerSP.EnterFightMainArtillerySS(isShow);
            }
        }
    }

    private static DeviceSkillTriggerStateEnum GetTriggerState(TacticalDevice device) =>
        !device.m_ownerSP.CanTriggerDevice(isShowMsg: false) ? DeviceSkillTriggerStateEnum.TacticalDeviceNoUse
        : !device.HasCurAvailableNum() ? DeviceSkillTriggerStateEnum.NoNums
        : !device.IsCDFinish() ? DeviceSkillTriggerStateEnum.CD
        : !device.IsEnoughEnergy() ? DeviceSkillTriggerStateEnum.NoEnoughEnergy
        : DeviceSkillTriggerStateEnum.MeetTrigger;

    /// <summary>True if the device reaches its target or needs none. Otherwise shows a message above the ship.</summary>
    /// <param name="position">Position to reach; null for the ship's own target.</param>
    private static bool IsTargetInRange(TacticalDevice device, Vector3? position)
    {
        if (NeedsNoTarget(device.m_deviceRData.m_subType))
        {
            return true;
        }

        var owner = device.m_ownerSP;
        position ??= owner.GetTargetSP()?.Position;
        var state = position is not { } aimPosition ? DeviceSkillTriggerStateEnum.NoTarget
            : Vector3.Distance(owner.Position, aimPosition) > GetMaxRange(device) ? DeviceSkillTriggerStateEnum.OutRange
            : DeviceSkillTriggerStateEnum.None;
        ShowMsg(state, owner.EntityId);
        return state == DeviceSkillTriggerStateEnum.None;
    }

    private static bool NeedsNoTarget(DeviceSubTypeEnum deviceSubType) => deviceSubType is
        DeviceSubTypeEnum.TacticalMainArtillery or DeviceSubTypeEnum.EMP or DeviceSubTypeEnum.Thruster
        or DeviceSubTypeEnum.Transition or DeviceSubTypeEnum.FightNetwork or DeviceSubTypeEnum.InterfereNetwork
        or DeviceSubTypeEnum.PointToTransition;

    private static float GetMaxRange(TacticalDevice device) =>
        device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange) - BattleDefine.MaxShootRangeOffset;

    private static void ShowMsg(DeviceSkillTriggerStateEnum state, int entityId)
    {
        var text = state switch
        {
            DeviceSkillTriggerStateEnum.TacticalDeviceNoUse => GetText(TextIdDefine.Id_SPSelectManager_Text_0),
            DeviceSkillTriggerStateEnum.PartsDamaged => GetText(TextIdDefine.Id_SPSelectManager_Text_1),
            DeviceSkillTriggerStateEnum.NoNums => GetText(TextIdDefine.Id_SPSelectManager_Text_2),
            DeviceSkillTriggerStateEnum.CD => GetText(TextIdDefine.Id_SPSelectManager_Text_3),
            DeviceSkillTriggerStateEnum.NoEnoughEnergy => GetText(TextIdDefine.Id_SPSelectManager_Text_4),
            DeviceSkillTriggerStateEnum.OutRange => GetText(TextIdDefine.Id_SPSelectManager_Text_5),
            DeviceSkillTriggerStateEnum.MinDisTance => GetText(TextIdDefine.Id_SPSelectManager_Text_6),
            DeviceSkillTriggerStateEnum.SelectForceField => GetText(TextIdDefine.Id_SPSelectManager_Text_7),
            DeviceSkillTriggerStateEnum.NoTarget => TacticalDevice.NoTargetMessage,
            DeviceSkillTriggerStateEnum.SelectTargetPos => PositionMissingText,
            _ => "",
        };
        if (text != "")
        {
            BattleEvents.HeadMessageAdded.Raise(entityId, text);
        }

        static string GetText(int id) => LanguageManager.Instance.GetText(id);
    }

    private List<TacticalDevice> GetOrAddDeviceGroup(DeviceSubTypeEnum deviceSubType)
    {
        if (!devicesBySubType.TryGetValue(deviceSubType, out var devices))
        {
            devicesBySubType[deviceSubType] = devices = [];
        }

        return devices;
    }

    private void AddDevices(Spaceship ship)
    {
        foreach (var device in ship.GetTacticalDevicesSortByDeviceSubType() ?? [])
        {
            GetOrAddDeviceGroup(device.m_deviceRData.m_subType).Add(device);
        }
    }

    private void RemoveDevices(Spaceship ship)
    {
        foreach (var devices in devicesBySubType.Values)
        {
            devices.RemoveAll(device => device.m_ownerSP == ship);
        }
    }

    private void ClearDevices()
    {
        foreach (var devices in devicesBySubType.Values)
        {
            devices.Clear();
        }
    }
}
