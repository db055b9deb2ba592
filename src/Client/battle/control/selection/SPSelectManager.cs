using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The ships that the player has selected, and orders to them. Devices are named by their kind.</summary>
public sealed class SPSelectManager : BaseManager<SPSelectManager>
{
    /// <summary>In the order in which they were selected.</summary>
    public List<Spaceship> m_selectedSPs { get; } = [];

    public void Init(Transform? parent)
    {
    }

    public void SetOneSelectedSP(int entityId)
    {
    }

    public void SetSelectedSPs(List<int>? entityIds)
    {
    }

    public void UnSelectedSP(int entityId)
    {
    }

    public void UnSelectedAllSP()
    {
    }

    public bool IsSelected(int entityId) => false;

    public bool HasSelected() => false;

    public bool IsMultieSelect() => false;

    public List<Spaceship> GetSelectedSPs() => m_selectedSPs;

    /// <summary>None unless there is exactly one.</summary>
    public Spaceship? GetSingleSelectedSP() => null;

    public SPSelectStateEnum GetSPSelectState() => SPSelectStateEnum.None;

    public List<TacticalDevice>? GetTacticalDevicesByDeviceSubType(DeviceSubTypeEnum deviceSubType) => null;

    public void SetMovePos(Vector3 targetPos)
    {
    }

    /// <summary>Has them attack a ship.</summary>
    public void SetSPTarget(Spaceship targetSP)
    {
    }

    public void MultipleTrigerTacticalDevice(DeviceSubTypeEnum deviceSubType, bool hasTargetPos, Vector3 targetPos)
    {
    }

    /// <param name="isShowMsg">Whether the player is told why not.</param>
    public bool IsCanTriggerTacticalDevice(DeviceSubTypeEnum deviceSubType, bool isShowMsg) => false;

    public void MultipleShowSPHeadMsg(DeviceSkillTriggerStateEnum deviceSkillTriggerState)
    {
    }

    /// <summary>Has ships turn to where they will fire.</summary>
    public void ImmobileLookAtMSByDST(DeviceSubTypeEnum deviceSubType, bool isShow)
    {
    }

    public void MultipleShowOrHideSTHRange(DeviceSubTypeEnum deviceSubType, bool isShow)
    {
    }

    /// <param name="radiusAttribute">The attribute of the device that tells how far around a hit it works.</param>
    public void MultipleShowSTHPointer(
        DeviceSubTypeEnum deviceSubType, STHPointerTypeEnum sthPointerType, AttributeTypeEnum radiusAttribute)
    {
    }

    public void MultipleHideSTHPointer(DeviceSubTypeEnum deviceSubType)
    {
    }

    public void MultipleUpdateSTHPointer(
        DeviceSubTypeEnum deviceSubType, bool hasTargetPos, Vector3 targetPos, bool isShowTargetLight)
    {
    }

    public void MultipleSTHColor(DeviceSubTypeEnum deviceSubType, bool isRed)
    {
    }
}
