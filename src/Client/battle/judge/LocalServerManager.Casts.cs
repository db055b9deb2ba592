/*
 * Answers a batch of requested operations with one reply. C2SFightOperate takes a reusable reply,
 * HandleOperation adds results for retreats and casts, and the reply is raised once at the end.
 * For a cast, HandleOTCastSkill fills the result with bullets, drones or a satellite, depending on
 * the device's subtype, and reports cooldown and remaining uses in a separate event; after that
 * the buff manager gets the operation.
 */
using PB;

namespace FleetClient;

// Decides whether devices can be used, and creates their projectiles.
public sealed partial class LocalServerManager
{
    private readonly ReusedMessage<CastReply> castReplies = new(static () => new());
    /// <summary>
    /// Built with its single device entry in place, so that S2CFightUpdateDevices can overwrite
    /// entry 0 each time.
    /// </summary>
    private readonly ReusedMessage<S2CFightUpdateDevices> deviceReplies =
        new(static () => new() { device = { new() { @base = new() } } });

    public void C2SFightOperate(C2SFightOperate request)
    {
        var reply = castReplies.Get();
        // The object still holds the results of an earlier request, which would be sent again.
        reply.ResetMessage();
        foreach (var operate in request.operate)
        {
            HandleOperation(operate, reply);
        }

        JudgeEvents.OperationsHandled.Raise(reply.Message);
        // Listeners read the message during Raise, so it can't be released earlier.
        castReplies.Release(reply);
    }

    /// <summary>Creates the data of a device carried by a drone or satellite.</summary>
    /// <param name="parentBaseDevice">Device that launched the drone or satellite. Null for others.</param>
    public FightDevice? CreateFightDevice(int deviceId, int ownerId, BaseDevice? parentBaseDevice) =>
        LaunchedDeviceFactory.Create(deviceId, ownerId, parentBaseDevice);

    private void HandleOperation(FightOperate operate, CastReply reply)
    {
        switch (operate.type)
        {
            // A negative id means the whole side: -1 gives a result for each existing ship, while
            // 7 gives one for entity 7 in the next case.
            case OperateType.Retreat or OperateType.ForceRetreat when operate.mId < 0:
                RetreatAll(operate.type, reply);
                break;
            case OperateType.Retreat or OperateType.ForceRetreat:
                reply.Add(operate.type, operate.mId);
                break;
            case OperateType.CastSkill when EntityManager.Instance.Get(operate.mId) is BaseDevice device:
                HandleOTCastSkill(operate, device, reply);
                buffManager.HandleOTCastSkill(operate);
                break;
            // Reached if the id is unknown or belongs to something other than a device. No result
            // is added, and the remaining operations are still handled.
            case OperateType.CastSkill:
                JudgeLog.LogErrorOnce($"Local Server Fight Operate : can not find device : entityId({operate.mId})");
                break;
            default:
                JudgeLog.LogErrorOnce(
                    $"Local Server Fight Operate : can not find data : OperateType({operate.type})");
                break;
        }
    }

    /// <summary>
    /// Lets the player's whole side retreat, including allies. Requested by a player who has no ships left, and who would
    /// otherwise have to wait until the allies' fight ends.
    /// </summary>
    private static void RetreatAll(OperateType type, CastReply reply)
    {
        // A side without a ship list adds nothing.
        foreach (var ship in SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? [])
        {
            if (ship.IsExist())
            {
                reply.Add(type, ship.EntityId);
            }
        }
    }

    private void HandleOTCastSkill(FightOperate operate, BaseDevice device, CastReply reply)
    {
        // The result is already part of the reply here; the code below completes it in place.
        var result = reply.Add(OperateType.CastSkill, operate.mId);
        (result.tId, result.pos, result.muzzleId) = (operate.tId, operate.pos, operate.muzzleId);
        switch (device.m_deviceRData.m_subType)
        {
            case DeviceSubTypeEnum.SentrySatellite:
                HandleSentrySatellite(result, device);
                break;
            case DeviceSubTypeEnum.FighterSquadron:
                HandleFighterSquadron(result, device);
                break;
            default:
                reply.AddBullets(result, device);
                break;
        }

        // Sent for all subtypes, after the projectiles have been created.
        S2CFightUpdateDevices(device);
    }

    private static void HandleFighterSquadron(OperateResult result, BaseDevice device)
    {
        var deviceData = device.m_deviceRData;
        // The number is read once, before the first launch: 3 gives three drones, 0 or less gives
        // none.
        for (var i = device.GetAttribute(AttributeTypeEnum.Device_FighterNum); i > 0; i--)
        {
            result.drone.Add(
                LaunchedDeviceFactory.CreateDrone(deviceData.m_deviceId, device.m_parentEI, deviceData.m_droneId, device));
        }
    }

    private void HandleSentrySatellite(OperateResult result, BaseDevice device)
    {
        var deviceData = device.m_deviceRData;
        // The message, the satellite's own device and the entity added below must share this id,
        // or later references to the satellite wouldn't match.
        var entityId = EntityIdManager.Instance.GetEntityId();
        result.satellite.Add(new FightSatellite
        {
            @base = new FightObject { entityId = entityId, campId = LaunchedDeviceFactory.GetCampCode(device.m_parentEI) },
            deviceId = deviceData.m_deviceId,
            device = LaunchedDeviceFactory.CreateDroneDevice(deviceData.m_droneId, entityId, device),
        });
        AddEntity(new LSMSatellite(device.m_roleId, device.m_campId, device.m_roleType, entityId, device.m_parentEI));
    }

    /// <summary>Sends the remaining uses of a device and the time of its next use.</summary>
    private void S2CFightUpdateDevices(BaseDevice device)
    {
        var reply = deviceReplies.Get();
        var deviceUpdate = reply.device[0];
        deviceUpdate.@base!.entityId = device.EntityId;
        // An absolute time in milliseconds, not a duration: at 60000 with a cooldown of 5 seconds,
        // it is 65000.
        deviceUpdate.nextUseTime =
            BattleTimeManager.Instance.CurrentTime + BattleMathf.SecondToMillisecond(device.GetCoolDown());
        // The current use is subtracted here, so an attribute of 3 is sent as 2. The lower limit
        // keeps 0 from becoming -1.
        deviceUpdate.remainUseNum = Math.Max(0, device.GetAttribute(AttributeTypeEnum.Device_UseNum) - 1);
        JudgeEvents.DevicesUpdated.Raise(reply);
        deviceReplies.Release(reply);
    }
}
