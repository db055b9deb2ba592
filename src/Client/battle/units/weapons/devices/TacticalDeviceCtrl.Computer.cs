using System.Numerics;

namespace FleetClient;

// Use of devices by the AI, which names a device subtype. Waits 10 s between two devices of the same subtype, so that they
// aren't all used at once.
public sealed partial class TacticalDeviceCtrl
{
    private const float WaitSeconds = 10f;
    private const float FurthestDrop = 200f;

    /// <summary>Maximum angle from the bow in degrees at which the main artillery hits.</summary>
    private const float ArtilleryAngle = 10f;

    private readonly Dictionary<DeviceSubTypeEnum, BattleTimerWraper> waits = [];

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

    private Vector3 Forward => Vector3.Transform(Vector3.UnitZ, ownerSP.Rotation);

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
