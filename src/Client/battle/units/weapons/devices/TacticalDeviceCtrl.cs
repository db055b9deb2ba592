using System.Numerics;

namespace FleetClient;

/// <summary>Tactical devices of a ship, sorted by descending range.</summary>
public sealed class TacticalDeviceCtrl
{
    /// <summary>
    /// Time that the AI waits between two devices of the same subtype, so that they aren't all used at once.
    /// </summary>
    private const float WaitSeconds = 10f;

    private const float FurthestDrop = 200f;

    /// <summary>Maximum angle from the bow in degrees at which the main artillery hits.</summary>
    private const float ArtilleryAngle = 10f;

    private readonly Spaceship ownerSP;
    private readonly List<TacticalDevice> tacticalDevices;
    private readonly List<TacticalDevice> bySubType;

    private readonly Dictionary<DeviceSubTypeEnum, BattleTimerWraper> waits = [];

    public TacticalDeviceCtrl(Spaceship ownerSP, List<DeviceRData> deviceRDatas)
    {
        this.ownerSP = ownerSP;
        tacticalDevices = DeviceLists.Create(
            deviceRDatas, DeviceTypeEnum.Tactical, record => new TacticalDevice(record.m_entityId, ownerSP, record));
        bySubType = [.. tacticalDevices.OrderBy(static device => device.m_deviceRData.m_subType)];
    }

    private Vector3 Forward => Vector3.Transform(Vector3.UnitZ, ownerSP.Rotation);

    public List<TacticalDevice> GetDevices() => tacticalDevices;

    /// <summary>Tactical devices in the order of the player's buttons.</summary>
    public List<TacticalDevice> GetTacticalDevicesSortByDeviceSubType() => bySubType;

    public TacticalDevice? GetDeviceByEI(int entityId) => tacticalDevices.FindByEI(entityId);

    public TacticalDevice? GetByDeviceSubType(DeviceSubTypeEnum deviceSubType)
    {
        foreach (var device in tacticalDevices)
        {
            if (device.m_deviceRData.m_subType == deviceSubType)
            {
                return device;
            }
        }

        return null;
    }

    public int GetTotalMass() => tacticalDevices.GetTotalMass();

    public float GetMaxShootRange() =>
        tacticalDevices is [var first, ..] ? first.GetAttribute(AttributeTypeEnum.Device_MaxShootRange) : 0;

    /// <summary>True if the ship's device of this subtype has this AI use type.</summary>
    public bool IsDeviceUseType(DeviceSubTypeEnum deviceSubType, int aiUseType) =>
        GetByDeviceSubType(deviceSubType)?.m_deviceRData.m_aiUseType == aiUseType;

    /// <summary>Ends the cooldown of all devices of this subtype.</summary>
    public void StopCD(DeviceSubTypeEnum deviceSubType)
    {
        foreach (var device in tacticalDevices)
        {
            if (device.m_deviceRData.m_subType == deviceSubType)
            {
                device.StopCD();
            }
        }
    }

    /// <summary>Uses a device on command of the player.</summary>
    public void Trigger(int entityId, bool hasTargetPos, Vector3 targetPos) =>
        GetDeviceByEI(entityId)?.Trigger(isTriggerByAI: false, hasTargetPos, targetPos);

    public void Reset()
    {
        StopWaits();
        tacticalDevices.ForEach(static device => device.Reset());
    }

    public void StartPreCD() => tacticalDevices.ForEach(static device => device.StartPreCD());

    public void Destroy()
    {
        tacticalDevices.Unregister();
        bySubType.Clear();
        ReleaseWaits();
    }

    /// <summary>Uses the first device of a subtype that is ready.</summary>
    public bool Trigger(DeviceSubTypeEnum deviceSubType, bool hasTargetPos, Vector3 targetPos)
    {
        if (!IsTWFinish(deviceSubType) || FindReady(deviceSubType) is not { } device)
        {
            return false;
        }

        if (!hasTargetPos && deviceSubType is DeviceSubTypeEnum.TacticalAirMine or DeviceSubTypeEnum.SentrySatellite)
        {
            var distance = MathF.Min(device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange), FurthestDrop);
            (hasTargetPos, targetPos) = (true, ownerSP.Position + Forward * distance);
        }

        return device.Trigger(isTriggerByAI: true, hasTargetPos, targetPos) && StartTW(deviceSubType);
    }

    /// <summary>Fires the main artillery at the ship's target. If the ship must turn first, lets it aim instead.</summary>
    public bool TriggerTacticalMainArtilleryByAI()
    {
        const DeviceSubTypeEnum artillery = DeviceSubTypeEnum.TacticalMainArtillery;
        if (ownerSP.IsMoveToSpecifiedPos() || !IsTWFinish(artillery) || FindReady(artillery) is not { } device
            || ownerSP.GetTargetSP() is not { } target)
        {
            return false;
        }

        if (ownerSP.SpaceshipRData.m_mainArtilleryRoteSpeed > 0 && BattleMathf.DirJudge(
            target.Position, ownerSP.Position, Forward, ArtilleryAngle) != DirTypeEnum.Forward)
        {
            var reach = device.m_deviceRData.m_deviceSkillRenderRData?.m_lifeTDistance ?? 0;
            ownerSP.EnterFightMainArtillerySS(Vector3.Distance(target.Position, ownerSP.Position) <= reach);
            return false;
        }

        return device.Trigger(isTriggerByAI: true, hasTargetPos: false, Vector3.Zero) && StartTW(artillery);
    }

    private TacticalDevice? FindReady(DeviceSubTypeEnum deviceSubType)
    {
        foreach (var device in tacticalDevices)
        {
            if (device.IsCDFinish() && device.m_deviceRData.m_subType == deviceSubType)
            {
                return device.IsAvailable(isShowMsg: false) ? device : null;
            }
        }

        return null;
    }

    private bool IsTWFinish(DeviceSubTypeEnum deviceSubType) =>
        waits.GetValueOrDefault(deviceSubType)?.Finish ?? true;

    private bool StartTW(DeviceSubTypeEnum deviceSubType)
    {
        if (!waits.TryGetValue(deviceSubType, out var wait))
        {
            waits[deviceSubType] = wait = BattleTimerWraperPool.Instance.Get(null);
        }

        wait.Stop();
        wait.Start(false, "", WaitSeconds);
        return true;
    }

    private void StopWaits()
    {
        foreach (var wait in waits.Values)
        {
            wait.Stop();
        }
    }

    private void ReleaseWaits()
    {
        foreach (var wait in waits.Values)
        {
            BattleTimerWraperPool.Instance.Release(wait);
        }

        waits.Clear();
    }
}
