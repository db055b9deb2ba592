using System.Numerics;
using Orv;
using PB;

namespace FleetClient;

// Applies replies to commands of ships and devices.
public sealed partial class ProcessorManager
{
    private const int NoTimesLeft = (int)OperateError.DeviceNotHaveTimes;

    public void S2CFightOperate(S2CFightOperate answer)
    {
        foreach (var result in answer.results)
        {
            if (result.state < 0)
            {
                Refuse(result);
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

    public void S2CFightUpdateDevices(S2CFightUpdateDevices answer)
    {
        foreach (var update in answer.device)
        {
            (Find(update.@base?.entityId ?? 0) as BaseDevice)?.SyncServerData(update);
        }
    }

    private static void Refuse(OperateResult result)
    {
        if (result.type == OperateType.CastSkill && EntityManager.Instance.Get(result.mId) is SPBaseDevice device)
        {
            device.StopCD();
            if (result.state == NoTimesLeft)
            {
                device.SetAttribute(AttributeTypeEnum.Device_UseNum, 0);
            }
        }
    }

    /// <summary>Satellites have no device object in the scene, so their projectiles are created directly.</summary>
    private static void FireSatellite(Satellite satellite, BaseDevice device, OperateResult result)
    {
        var record = device.m_deviceRData;
        if (record.m_mainType == DeviceMainTypeEnum.Assist)
        {
            return;
        }

        var render = record.m_deviceSkillRenderRData;
        SkillEntityManager.Instance.Add(
            result.bullets, satellite, device.EntityId, record.m_skillEntityType, render);
        MonoBridge.Instance.TriggerSkill(
            satellite.EntityId, result.tId, Vector3.Zero, record.m_deviceId, record.m_deviceTData.SkillRenderId,
            result.muzzleId, result.bullets, result.satellite, result.drone);
    }
}
