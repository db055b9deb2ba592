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
        foreach (var device in Group(deviceSubType))
        {
            if (!isShow || device.IsAvailable(isShowMsg: false))
            {
                device.m_ownerSP.ShowOrHideSTHRange(isShow, deviceSubType == DeviceSubTypeEnum.PointToTransition
                    ? JumpLength(device.m_ownerSP) : device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange));
            }
        }
    }

    /// <summary>Shows the target indicators of all selected ships with a device of this type.</summary>
    /// <param name="radiusAttribute">Device attribute that holds the diameter of the effect around a hit.</param>
    public void MultipleShowSTHPointer(
        DeviceSubTypeEnum deviceSubType, STHPointerTypeEnum sthPointerType, AttributeTypeEnum radiusAttribute)
    {
        foreach (var device in Group(deviceSubType))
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
        foreach (var device in Group(deviceSubType))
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
        var group = Group(deviceSubType);
        var isAnyInReach = false;
        foreach (var device in group)
        {
            if (!device.IsAvailable(isShowMsg: false))
            {
                continue;
            }

            if (!hasTargetPos)
            {
                AimAhead(device, ref isShowTargetLight);
                continue;
            }

            var ship = device.m_ownerSP;
            var isInReach = deviceSubType == DeviceSubTypeEnum.PointToTransition
                || Vector3.Distance(ship.Position, targetPos) <= Reach(device);
            isShowTargetLight &= isInReach;
            isAnyInReach |= isInReach;
            SetSTHColor(ship, isRed: !isInReach);

            // If no ship is in range, one effect radius is enough to mark the position.
            ship.UpdateSTHPointer(
                targetPos, isShowTargetLight, isInReach || !isAnyInReach && device == group[^1]);
        }
    }

    public void MultipleSTHColor(DeviceSubTypeEnum deviceSubType, bool isRed)
    {
        foreach (var device in Group(deviceSubType))
        {
            SetSTHColor(device.m_ownerSP, isRed);
        }
    }

    private static void SetSTHColor(Spaceship ship, bool isRed)
    {
        ship.SetRangeColor(isRed);
        ship.STHLineColor(isRed);
        ship.STHPointgerColor(isRed);
    }

    private static void AimAhead(TacticalDevice device, ref bool isShowTargetLight)
    {
        var ship = device.m_ownerSP;
        if (device.m_deviceRData.m_subType == DeviceSubTypeEnum.PointToTransition)
        {
            ship.UpdateSTHPointer(ship.Position + ship.Forward * JumpLength(ship), true, true);
        }
        else if (ship.GetTargetSP() is { } target)
        {
            var way = target.Position - ship.Position;
            var reach = Reach(device);
            var isInReach = way.Length() <= reach;
            isShowTargetLight &= isInReach;
            ship.UpdateSTHPointer(
                isInReach ? target.Position : ship.Position + Maths.Normalize(way) * reach, isShowTargetLight, true);
        }
    }

    private static int JumpLength(Spaceship ship) =>
        MonoBridge.Instance.GetLocalAttriByType(ship.EntityId, ELocalAttributeType.FinalTeleportValue);
}
