/*
 * Sets up a drone's device, times its cooldowns and decides when it is used. Init must store the
 * device before StartPreCD or StartCD, because the attributes are looked up by its defineId. Once
 * the timer has set the flag, TryUseDevice checks the drone, the target and the range, restarts
 * the cooldown and sends the skill request.
 */
using System.Numerics;
using FleetClient;
using Orv.Config;
using PB;
using XPlay;

namespace Orv;

public static class DroneNormalDeviceComponentSystem
{
    public static void Init(this DroneNormalDeviceComponent self, FightDevice? fightDevice)
    {
        self.fightDevice = fightDevice;
        self.deviceConfig = DeviceCategory.Instance?.Get(fightDevice?.@base?.defineId ?? 0);
        // Without a table row the device counts as a weapon.
        self.eDeviceMainType = (EDeviceMainType)(self.deviceConfig?.mainType ?? (int)EDeviceMainType.Weapon);
    }

    public static void StartPreCD(this DroneNormalDeviceComponent self) =>
        self.StartCD(DroneCycleSystem.IsDevicePreview ? 0 : self.GetDeviceAttribute(AttributeTypeEnum.Device_PreCoolDown));

    public static void StartCD(this DroneNormalDeviceComponent self) =>
        self.StartCD(self.GetDeviceAttribute(AttributeTypeEnum.Device_CoolDown));

    /// <param name="milliseconds">Cooldown in milliseconds.</param>
    public static void StartCD(this DroneNormalDeviceComponent self, int milliseconds)
    {
        // Cleared before the timer starts, so that only the end of the new cooldown allows the
        // next use.
        self.isDroneNormalDeviceCDTimerFinish = false;
        DroneTimers.Restart(ref self.droneNormalDeviceCDTimerId, milliseconds, TimerType.DroneNormalDeviceCDTime, self);
    }

    /// <summary>
    /// Fires the weapon if the ship's target is in range. Devices that aren't weapons only start their cooldown.
    /// </summary>
    internal static void TryUseDevice(this DroneNormalDeviceComponent self)
    {
        // CanAttack lets the movement hold fire: DroneMoveKeepDisComponent clears it on its fixed
        // update and sets it again only at its firing position.
        if (!self.isDroneNormalDeviceCDTimerFinish || self.Unit is not { IsActive: true } unit
            || self.DroneComponent is not { droneState: DroneStateEnum.Alive, CanAttack: true }
            || self.OwnerSP?.GetTargetSP() is not { } target || target.IsInvisibility())
        {
            return;
        }

        var range = (float)self.GetDeviceAttribute(AttributeTypeEnum.Device_MaxShootRange);
        // Compares squares to avoid a root. With a range of 600 the limit is 360000, and a target
        // at exactly 600 is still in range.
        if (Vector3.DistanceSquared(unit.position, target.Position) > range * range)
        {
            return;
        }

        // Comes after all checks, so a target that is out of range costs no cooldown and is tested
        // again on the next update.
        self.StartCD();
        if (self.eDeviceMainType == EDeviceMainType.Weapon)
        {
            ProcessorManager.Instance.C2SFightOperate(
                OperateType.CastSkill, self.fightDevice?.@base?.entityId ?? 0, target.EntityId, unit.position, 0);
        }
    }

    private static int GetDeviceAttribute(this DroneNormalDeviceComponent self, AttributeTypeEnum type) =>
        self.AttributeComponent?.GetDeviceAttributeByType(type, self.fightDevice?.@base?.defineId ?? 0) ?? 0;
}
