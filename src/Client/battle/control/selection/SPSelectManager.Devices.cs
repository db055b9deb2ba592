using System.Numerics;

namespace FleetClient;

// What the selected ships do with their tactical devices.
public sealed partial class SPSelectManager
{
    private const string TargetIsMissing = "缺少目标";
    private const string PlaceIsMissing = "请选择释放位置";

    /// <summary>A group stays the same list while the selection changes, so that buttons can hold on to it.</summary>
    private readonly Dictionary<DeviceSubTypeEnum, List<TacticalDevice>> devicesBySubType = [];

    /// <summary>None when no selected ship has one.</summary>
    public List<TacticalDevice>? GetTacticalDevicesByDeviceSubType(DeviceSubTypeEnum deviceSubType) =>
        devicesBySubType.GetValueOrDefault(deviceSubType) is { Count: > 0 } group ? group : null;

    /// <summary>Uses all that are ready. Ships whose device finds no target, or none in reach, say so.</summary>
    /// <param name="hasTargetPos">They are used on a place, not on the ships' own targets.</param>
    public void MultipleTrigerTacticalDevice(DeviceSubTypeEnum deviceSubType, bool hasTargetPos, Vector3 targetPos)
    {
        // The judge may answer at once.
        foreach (var device in Group(deviceSubType).ToArray())
        {
            if (device.IsAvailable(isShowMsg: false) && CanReach(device, hasTargetPos ? targetPos : null))
            {
                device.m_ownerSP.TriggerTacticalDevice(device.EntityId, hasTargetPos, targetPos);
            }
        }
    }

    /// <summary>Whether one of them can be used now.</summary>
    /// <param name="isShowMsg">Whether the player is told why not.</param>
    public bool IsCanTriggerTacticalDevice(DeviceSubTypeEnum deviceSubType, bool isShowMsg)
    {
        var canTrigger = false;
        foreach (var device in Group(deviceSubType))
        {
            var state = Judge(device);
            canTrigger |= state == DeviceSkillTriggerStateEnum.MeetTrigger;
            if (isShowMsg)
            {
                ShowMsg(state, device.m_ownerSP.EntityId);
            }
        }

        return canTrigger;
    }

    /// <summary>Tells over all ships with a force field why it can't be used, or else this.</summary>
    public void MultipleShowSPHeadMsg(DeviceSkillTriggerStateEnum deviceSkillTriggerState)
    {
        foreach (var device in Group(DeviceSubTypeEnum.ForceField))
        {
            var state = Judge(device);
            ShowMsg(
                state == DeviceSkillTriggerStateEnum.MeetTrigger ? deviceSkillTriggerState : state,
                device.m_ownerSP.EntityId);
        }
    }

    /// <summary>Has ships turn to where they will fire.</summary>
    public void ImmobileLookAtMSByDST(DeviceSubTypeEnum deviceSubType, bool isShow)
    {
        foreach (var device in Group(deviceSubType))
        {
            if (device.IsAvailable(isShowMsg: false))
            {
                device.m_ownerSP.EnterFightMainArtillerySS(isShow);
            }
        }
    }

    private static DeviceSkillTriggerStateEnum Judge(TacticalDevice device) =>
        !device.m_ownerSP.CanTriggerDevice(isShowMsg: false) ? DeviceSkillTriggerStateEnum.TacticalDeviceNoUse
        : !device.HasCurAvailableNum() ? DeviceSkillTriggerStateEnum.NoNums
        : !device.IsCDFinish() ? DeviceSkillTriggerStateEnum.CD
        : !device.IsEnoughEnergy() ? DeviceSkillTriggerStateEnum.NoEnoughEnergy
        : DeviceSkillTriggerStateEnum.MeetTrigger;

    /// <param name="place">None for the ship's target.</param>
    private static bool CanReach(TacticalDevice device, Vector3? place)
    {
        if (IsAimedFreely(device.m_deviceRData.m_subType))
        {
            return true;
        }

        var owner = device.m_ownerSP;
        place ??= owner.GetTargetSP()?.Position;
        var state = place is not { } aim ? DeviceSkillTriggerStateEnum.NoTarget
            : Vector3.Distance(owner.Position, aim) > Reach(device) ? DeviceSkillTriggerStateEnum.OutRange
            : DeviceSkillTriggerStateEnum.None;
        ShowMsg(state, owner.EntityId);
        return state == DeviceSkillTriggerStateEnum.None;
    }

    private static bool IsAimedFreely(DeviceSubTypeEnum deviceSubType) => deviceSubType is
        DeviceSubTypeEnum.TacticalMainArtillery or DeviceSubTypeEnum.EMP or DeviceSubTypeEnum.Thruster
        or DeviceSubTypeEnum.Transition or DeviceSubTypeEnum.FightNetwork or DeviceSubTypeEnum.InterfereNetwork
        or DeviceSubTypeEnum.PointToTransition;

    private static float Reach(TacticalDevice device) =>
        device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange) - BattleDefine.MaxShootRangeOffset;

    private static void ShowMsg(DeviceSkillTriggerStateEnum state, int entityId)
    {
        var text = state switch
        {
            DeviceSkillTriggerStateEnum.TacticalDeviceNoUse => Text(TextIdDefine.Id_SPSelectManager_Text_0),
            DeviceSkillTriggerStateEnum.PartsDamaged => Text(TextIdDefine.Id_SPSelectManager_Text_1),
            DeviceSkillTriggerStateEnum.NoNums => Text(TextIdDefine.Id_SPSelectManager_Text_2),
            DeviceSkillTriggerStateEnum.CD => Text(TextIdDefine.Id_SPSelectManager_Text_3),
            DeviceSkillTriggerStateEnum.NoEnoughEnergy => Text(TextIdDefine.Id_SPSelectManager_Text_4),
            DeviceSkillTriggerStateEnum.OutRange => Text(TextIdDefine.Id_SPSelectManager_Text_5),
            DeviceSkillTriggerStateEnum.MinDisTance => Text(TextIdDefine.Id_SPSelectManager_Text_6),
            DeviceSkillTriggerStateEnum.SelectForceField => Text(TextIdDefine.Id_SPSelectManager_Text_7),
            DeviceSkillTriggerStateEnum.NoTarget => TargetIsMissing,
            DeviceSkillTriggerStateEnum.SelectTargetPos => PlaceIsMissing,
            _ => "",
        };
        if (text != "")
        {
            BattleEvents.HeadMessage.Raise(entityId, text);
        }

        static string Text(int id) => LanguageManager.Instance.GetText(id);
    }

    private List<TacticalDevice> Group(DeviceSubTypeEnum deviceSubType)
    {
        if (!devicesBySubType.TryGetValue(deviceSubType, out var group))
        {
            devicesBySubType[deviceSubType] = group = [];
        }

        return group;
    }

    private void AddDevices(Spaceship ship)
    {
        foreach (var device in ship.GetTacticalDevicesSortByDeviceSubType() ?? [])
        {
            Group(device.m_deviceRData.m_subType).Add(device);
        }
    }

    private void RemoveDevices(Spaceship ship)
    {
        foreach (var group in devicesBySubType.Values)
        {
            group.RemoveAll(device => device.m_ownerSP == ship);
        }
    }

    private void ForgetDevices()
    {
        foreach (var group in devicesBySubType.Values)
        {
            group.Clear();
        }
    }
}
