/*
 * Holds a ship's tactical devices and triggers them for the player and the AI. A player's command
 * goes by entity id straight to the device. The AI names a subtype instead: FindReady picks a
 * device, the device tries to trigger, and only success starts the timer that blocks this subtype
 * for further AI use. Both lists hold the same devices in different orders. Reset stops the timers
 * but keeps them for reuse, while Destroy gives them back to the pool.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>Tactical devices of a ship, sorted by descending range.</summary>
public sealed class TacticalDeviceCtrl
{
    /// <summary>
    /// Time that the AI waits between two devices of the same subtype, so that they aren't all used at once.
    /// </summary>
    private const float RetryDelay = 10f;

    private const float MaxDropDistance = 200f;

    /// <summary>Maximum angle from the bow in degrees at which the main artillery hits.</summary>
    private const float ArtilleryAngle = 10f;

    private readonly Spaceship ownerSP;
    private readonly List<TacticalDevice> tacticalDevices;
    private readonly List<TacticalDevice> sortedBySubType;

    /// <summary>
    /// Gets an entry at the first successful AI use of a subtype, so a missing entry means that no
    /// wait is running. The timers belong to a pool and go back through ReleaseTimers.
    /// </summary>
    private readonly Dictionary<DeviceSubTypeEnum, BattleTimerWraper> retryTimers = [];

    public TacticalDeviceCtrl(Spaceship ownerSP, List<DeviceRData> deviceRDatas)
    {
        this.ownerSP = ownerSP;
        tacticalDevices = DeviceListExtensions.CreateDevices(
            deviceRDatas, DeviceTypeEnum.Tactical, deviceData => new TacticalDevice(deviceData.m_entityId, ownerSP, deviceData));
        // OrderBy is stable, so devices of equal subtype keep their relative order from
        // tacticalDevices.
        sortedBySubType = [.. tacticalDevices.OrderBy(static device => device.m_deviceRData.m_subType)];
    }

    private Vector3 Forward => Vector3.Transform(Vector3.UnitZ, ownerSP.Rotation);

    public List<TacticalDevice> GetDevices() => tacticalDevices;

    /// <summary>Tactical devices in the order of the player's buttons.</summary>
    public List<TacticalDevice> GetTacticalDevicesSortByDeviceSubType() => sortedBySubType;

    public TacticalDevice? GetDeviceByEI(int entityId) => tacticalDevices.FindById(entityId);

    /// <summary>
    /// Takes the first match in tacticalDevices, so among several devices of the subtype the one
    /// sorted first by range wins. Null if the ship has none.
    /// </summary>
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

    /// <summary>
    /// Reads only the first device, so it relies on the descending sort. Returns 0 without devices.
    /// </summary>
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
        StopTimers();
        tacticalDevices.ForEach(static device => device.Reset());
    }

    public void StartPreCD() => tacticalDevices.ForEach(static device => device.StartPreCD());

    public void Destroy()
    {
        tacticalDevices.DestroyAll();
        sortedBySubType.Clear();
        ReleaseTimers();
    }

    /// <summary>Uses the first device of a subtype that is ready.</summary>
    public bool Trigger(DeviceSubTypeEnum deviceSubType, bool hasTargetPos, Vector3 targetPos)
    {
        if (!IsTWFinish(deviceSubType) || FindReady(deviceSubType) is not { } device)
        {
            return false;
        }

        // A position given by the caller is kept. Without one, these two subtypes are dropped
        // ahead of the bow: a range of 350 gives a distance of 200, a range of 120 gives 120.
        if (!hasTargetPos && deviceSubType is DeviceSubTypeEnum.TacticalAirMine or DeviceSubTypeEnum.SentrySatellite)
        {
            var distance = MathF.Min(device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange), MaxDropDistance);
            (hasTargetPos, targetPos) = (true, ownerSP.Position + Forward * distance);
        }

        // StartTW runs only if the device was triggered, so a failed attempt starts no wait and
        // the AI can retry at its next call.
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

        // A turn speed of 0 or less skips the angle check and fires at once. Otherwise the ship
        // aims first; returning false starts no wait, so a later call can fire once the bow points
        // at the target.
        if (ownerSP.SpaceshipRData.m_mainArtilleryRoteSpeed > 0 && BattleMathf.DirJudge(
            target.Position, ownerSP.Position, Forward, ArtilleryAngle) != DirTypeEnum.Forward)
        {
            // Without render data the range is 0, so the flag passed on is true only at distance
            // 0.
            var shootRange = device.m_deviceRData.m_deviceSkillRenderRData?.m_lifeTDistance ?? 0;
            ownerSP.EnterFightMainArtillerySS(Vector3.Distance(target.Position, ownerSP.Position) <= shootRange);
            return false;
        }

        return device.Trigger(isTriggerByAI: true, hasTargetPos: false, Vector3.Zero) && StartTW(artillery);
    }

    /// <summary>
    /// The first device of the subtype whose cooldown is over decides. If IsAvailable rejects it,
    /// the result is null and later devices aren't tried.
    /// </summary>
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
        retryTimers.GetValueOrDefault(deviceSubType)?.Finish ?? true;

    private bool StartTW(DeviceSubTypeEnum deviceSubType)
    {
        if (!retryTimers.TryGetValue(deviceSubType, out var timer))
        {
            retryTimers[deviceSubType] = timer = BattleTimerWraperPool.Instance.Get(null);
        }

        timer.Stop();
        timer.Start(false, "", RetryDelay);
        return true;
    }

    private void StopTimers()
    {
        foreach (var timer in retryTimers.Values)
        {
            timer.Stop();
        }
    }

    /// <summary>
    /// Clears the dictionary as well, because a released timer may be handed to another user of the
    /// pool.
    /// </summary>
    private void ReleaseTimers()
    {
        foreach (var timer in retryTimers.Values)
        {
            BattleTimerWraperPool.Instance.Release(timer);
        }

        retryTimers.Clear();
    }
}
