/*
 * Judges the operations of a request in turn and raises the accepted ones together in one Operated
 * event. Retreats are echoed back; a cast is answered with what it releases, which the device's
 * subtype decides: drones, a satellite or numbered bullets. A cast also raises DevicesUpdated
 * while the request is still being judged, so listeners hear of the cooldown before they get the
 * result. What can't be judged goes to JudgeLog and adds no result.
 */
using PB;

namespace FleetClient;

// What devices may do, and what comes out of them.
public sealed partial class LocalServerManager
{
    public void C2SFightOperate(C2SFightOperate request)
    {
        var answer = new S2CFightOperate();
        foreach (var operate in request.operate)
        {
            if (Judge(operate) is { } result)
            {
                answer.results.Add(result);
            }
        }

        // Raised even when nothing was accepted; the results are then empty.
        JudgeEvents.Operated.Raise(answer);
    }

    /// <summary>The record of a device that a drone or satellite carries.</summary>
    /// <param name="parentBaseDevice">The device that has sent it out; none for others.</param>
    public FightDevice? CreateFightDevice(int deviceId, int ownerEI, BaseDevice? parentBaseDevice) =>
        LaunchedDevices.Create(deviceId, ownerEI, parentBaseDevice);

    private OperateResult? Judge(FightOperate operate)
    {
        switch (operate.type)
        {
            case OperateType.Retreat or OperateType.ForceRetreat:
                return new OperateResult { type = operate.type, mId = operate.mId };
            case OperateType.CastSkill when EntityManager.Instance.Get(operate.mId) is BaseDevice device:
                var result = HandleOTCastSkill(operate, device);
                // Runs after the result is built, so the bullets have their ids and DevicesUpdated
                // has been raised before the buffs learn of the cast.
                buffManager.HandleOTCastSkill(operate);
                return result;
            // Reached only when the guard above fails: the id is unknown or belongs to something
            // other than a BaseDevice.
            case OperateType.CastSkill:
                JudgeLog.Report($"Local Server Fight Operate : can not find device : entityId({operate.mId})");
                return null;
            default:
                JudgeLog.Report(
                    $"Local Server Fight Operate : can not find data : OperateType({operate.type})");
                return null;
        }
    }

    private OperateResult HandleOTCastSkill(FightOperate operate, BaseDevice device)
    {
        var result = new OperateResult
        {
            type = OperateType.CastSkill, mId = operate.mId, tId = operate.tId, pos = operate.pos,
            muzzleId = operate.muzzleId,
        };
        switch (device.m_deviceRData.m_subType)
        {
            case DeviceSubTypeEnum.SentrySatellite:
                HandleSentrySatellite(result, device);
                break;
            case DeviceSubTypeEnum.FighterSquadron:
                HandleFighterSquadron(result, device);
                break;
            default:
                SkillBullets.Add(device, result.bullets);
                break;
        }

        S2CFightUpdateDevices(device);
        return result;
    }

    private static void HandleFighterSquadron(OperateResult result, BaseDevice device)
    {
        var record = device.m_deviceRData;
        // A Device_FighterNum of 3 adds three drones; 0 or less adds none.
        for (var i = device.GetAttribute(AttributeTypeEnum.Device_FighterNum); i > 0; i--)
        {
            result.drone.Add(
                LaunchedDevices.CreateDrone(record.m_deviceId, device.m_parentEI, record.m_droneId, device));
        }
    }

    private void HandleSentrySatellite(OperateResult result, BaseDevice device)
    {
        var record = device.m_deviceRData;
        // Drawn once and used for the record, the device it carries and the LSMSatellite, so that
        // all three mean the same entity.
        var entityId = EntityIdManager.Instance.GetEntityId();
        result.satellite.Add(new FightSatellite
        {
            @base = new FightObject { entityId = entityId, campId = LaunchedDevices.FindCamp(device.m_parentEI) },
            deviceId = record.m_deviceId,
            device = LaunchedDevices.CreateForDrone(record.m_droneId, entityId, device),
        });
        AddEntity(new LSMSatellite(device.m_roleId, device.m_campId, device.m_roleType, entityId, device.m_parentEI));
    }

    /// <summary>Tells how often it can be used from now on, and when again.</summary>
    private static void S2CFightUpdateDevices(BaseDevice device) => JudgeEvents.DevicesUpdated.Raise(
        new S2CFightUpdateDevices
        {
            device =
            {
                new FightDevice
                {
                    // The attribute is only read here: 3 uses are told as 2, and both 1 and 0 as
                    // 0. The next use is the battle's current time plus the cooldown, in
                    // milliseconds.
                    @base = new FightObject { entityId = device.EntityId },
                    nextUseTime =
                        BattleTimeManager.Instance.CurrentTime + BattleMathf.SecondToMillisecond(device.GetCoolDown()),
                    remainUseNum = Math.Max(0, device.GetAttribute(AttributeTypeEnum.Device_UseNum) - 1),
                },
            },
        });
}
