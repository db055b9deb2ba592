/*
 * Applies the judge's answers to commands. S2CFightOperate sends each result down one path: a
 * negative state goes to HandleRejection, an approved skill to HandleOTCastSkill, and an approved
 * retreat changes the ship's state. HandleOTCastSkill fires through the device's own callback, or
 * through FireSatellite if the device's parent is a satellite.
 */
using System.Numerics;
using Orv;
using PB;

namespace FleetClient;

// Applies replies to commands of ships and devices.
public sealed partial class ProcessorManager
{
    private const int NoUsesLeftError = (int)OperateError.DeviceNotHaveTimes;

    public void S2CFightOperate(S2CFightOperate reply)
    {
        foreach (var result in reply.results)
        {
            // This test comes first, so a rejected cast never fires. A state of 0 or above counts
            // as approved.
            if (result.state < 0)
            {
                HandleRejection(result);
            }
            else if (result.type == OperateType.CastSkill)
            {
                HandleOTCastSkill(result);
            }
            else if (result.type is OperateType.Retreat or OperateType.ForceRetreat)
            {
                (Find(result.mId) as Spaceship)?.ChangeState(SpaceshipStateIdEnum.Retreating, true);
            }
        }
    }

    /// <summary>Fires a device after the judge has approved it.</summary>
    public void HandleOTCastSkill(OperateResult operateResult)
    {
        // Overwrites the entity id in the result with the muzzle's index, which both paths below
        // receive. Pass each result only once, as a second pass would look up the index as an
        // entity id. If the id belongs to no muzzle, the value stays as it is.
        if (EntityManager.Instance.Get(operateResult.muzzleId) is BaseMuzzle muzzle)
        {
            operateResult.muzzleId = muzzle.GetMuzzleIndex();
        }

        if (Find(operateResult.mId) is not BaseDevice device)
        {
            return;
        }

        if (EntityManager.Instance.Get(device.m_parentEI) is Satellite satellite)
        {
            FireSatellite(satellite, device, operateResult);
        }
        else
        {
            device.TriggerCB(operateResult);
        }
    }

    /// <summary>
    /// An update without base data is looked up as entity 0. Updates whose entity is not a
    /// BaseDevice are skipped.
    /// </summary>
    public void S2CFightUpdateDevices(S2CFightUpdateDevices reply)
    {
        foreach (var deviceUpdate in reply.device)
        {
            (Find(deviceUpdate.@base?.entityId ?? 0) as BaseDevice)?.SyncServerData(deviceUpdate);
        }
    }

    private static void HandleRejection(OperateResult result)
    {
        // Rejected retreats change nothing here. For a cast, the cooldown is stopped because the
        // device didn't fire, and the NoUsesLeftError case also sets the count of uses to 0.
        if (result.type == OperateType.CastSkill && EntityManager.Instance.Get(result.mId) is SPBaseDevice device)
        {
            device.StopCD();
            if (result.state == NoUsesLeftError)
            {
                device.SetAttribute(AttributeTypeEnum.Device_UseNum, 0);
            }
        }
    }

    /// <summary>Satellites have no device object in the scene, so their projectiles are created directly.</summary>
    private static void FireSatellite(Satellite satellite, BaseDevice device, OperateResult result)
    {
        var deviceData = device.m_deviceRData;
        // For an Assist device on a satellite, nothing is created or triggered.
        if (deviceData.m_mainType == DeviceMainTypeEnum.Assist)
        {
            return;
        }

        var renderData = deviceData.m_deviceSkillRenderRData;
        SkillEntityManager.Instance.Add(
            result.bullets, satellite, device.EntityId, deviceData.m_skillEntityType, renderData);
        // Gets the same bullets that were just added above, and a muzzleId that HandleOTCastSkill
        // has already turned into an index.
        MonoBridge.Instance.TriggerSkill(
            satellite.EntityId, result.tId, Vector3.Zero, deviceData.m_deviceId, deviceData.m_deviceTData.SkillRenderId,
            result.muzzleId, result.bullets, result.satellite, result.drone);
    }
}
