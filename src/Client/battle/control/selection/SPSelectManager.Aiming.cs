using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient;

// Aiming indicators (STH, "skill trigger hints") for the tactical devices of the selected ships.
public sealed partial class SPSelectManager
{
    /// <summary>Shows or hides the range circles of the devices. Only devices that are ready show theirs.</summary>
    public void MultipleShowOrHideSTHRange(DeviceSubTypeEnum deviceSubType, bool isShow)
    {
        foreach (var device in GetOrAddDeviceGroup(deviceSubType))
        {
            if (!isShow || device.IsAvailable(isShowMsg: false))
            {
                device.m_ownerSP.ShowOrHideSTHRange(isShow, deviceSubType == DeviceSubTypeEnum.PointToTransition
                    ? GetJumpDistance(device.m_ownerSP) : device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange));
            }
        }
    }

    /// <summary>Shows the target indicators of all selected ships with a device of this type.</summary>
    /// <param name="radiusAttribute">Device attribute that holds the diameter of the effect around a hit.</param>
    public void MultipleShowSTHPointer(
        DeviceSubTypeEnum deviceSubType, STHPointerTypeEnum sthPointerType, AttributeTypeEnum radiusAttribute)
    {
        foreach (var device in GetOrAddDeviceGroup(deviceSubType))
        {
            if (device.IsAvailable(isShowMsg: false))
            {
                device.m_ownerSP.ShowSTHPointer(
                    sthPointerType,
                    sthPointerType == STHPointerTypeEnum.Target ? 0 : device.GetAttribute(radiusAttribute));
            }
        }
    }

    public void MultipleHideSTHPointer(DeviceSubTypeEnum deviceSubType)
    {
        foreach (var device in GetOrAddDeviceGroup(deviceSubType))
        {
            device.m_ownerSP.HideSTHPointer();
        }
    }

    /// <summary>
    /// Moves the aiming indicators to a position; those of ships out of range turn red. If <paramref name="hasTargetPos"/>
    /// is false, each ship aims at its own target instead.
    /// </summary>
    public void MultipleUpdateSTHPointer(
        DeviceSubTypeEnum deviceSubType, bool hasTargetPos, Vector3 targetPos, bool isShowTargetLight)
    {
        var devices = GetOrAddDeviceGroup(deviceSubType);
        var isAnyInRange = false;
        foreach (var device in devices)
        {
            if (!device.IsAvailable(isShowMsg: false))
            {
                continue;
            }

            if (!hasTargetPos)
            {
                AimAtOwnTarget(device, ref isShowTargetLight);
                continue;
            }

            var ship = device.m_ownerSP;
            var isInRange = deviceSubType == DeviceSubTypeEnum.PointToTransition
                || Vector3.Distance(ship.Position, targetPos) <= GetMaxRange(device);
            isShowTargetLight &= isInRange;
            isAnyInRange |= isInRange;
            SetSTHColor(ship, isWarning: !isInRange);

            // If no ship is in range, one effect radius is enough to mark the position.
            ship.UpdateSTHPointer(
                targetPos, isShowTargetLight, isInRange || !isAnyInRange && device == devices[^1]);
        }
    }

    public void MultipleSTHColor(DeviceSubTypeEnum deviceSubType, bool isWarning)
    {
        foreach (var device in GetOrAddDeviceGroup(deviceSubType))
        {
            SetSTHColor(device.m_ownerSP, isWarning);
        }
    }

    private static void SetSTHColor(Spaceship ship, bool isWarning)
    {
        ship.SetRangeColor(isWarning);
        ship.STHLineColor(isWarning);
        ship.STHPointgerColor(isWarning);
    }

    private static void AimAtOwnTarget(TacticalDevice device, ref bool isShowTargetLight)
    {
        var ship = device.m_ownerSP;
        if (device.m_deviceRData.m_subType == DeviceSubTypeEnum.PointToTransition)
        {
            ship.UpdateSTHPointer(ship.Position + ship.Forward * GetJumpDistance(ship), true, true);
        }
        else if (ship.GetTargetSP() is { } target)
        {
            var offset = target.Position - ship.Position;
            var range = GetMaxRange(device);
            var isInRange = offset.Length() <= range;
            isShowTargetLight &= isInRange;
            ship.UpdateSTHPointer(
                isInRange ? target.Position : ship.Position + Maths.Normalize(offset) * range, isShowTargetLight, true);
        }
    }

    private static int GetJumpDistance(Spaceship ship) =>
        MonoBridge.Instance.GetLocalAttriByType(ship.EntityId, ELocalAttributeType.FinalTeleportValue);
}
