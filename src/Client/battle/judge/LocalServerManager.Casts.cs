using PB;

namespace FleetClient;

// Decides whether devices can be used, and creates their projectiles.
public sealed partial class LocalServerManager
{
    private readonly ReusedMessage<CastAnswer> castAnswers = new(static () => new());
    private readonly ReusedMessage<S2CFightUpdateDevices> deviceAnswers =
        new(static () => new() { device = { new() { @base = new() } } });

    public void C2SFightOperate(C2SFightOperate request)
    {
        var answer = castAnswers.Take();
        answer.Begin();
        foreach (var operate in request.operate)
        {
            Judge(operate, answer);
        }

        JudgeEvents.Operated.Raise(answer.Message);
        castAnswers.GiveBack(answer);
    }

    /// <summary>Creates the data of a device carried by a drone or satellite.</summary>
    /// <param name="parentBaseDevice">Device that launched the drone or satellite. Null for others.</param>
    public FightDevice? CreateFightDevice(int deviceId, int ownerEI, BaseDevice? parentBaseDevice) =>
        LaunchedDevices.Create(deviceId, ownerEI, parentBaseDevice);

    private void Judge(FightOperate operate, CastAnswer answer)
    {
        switch (operate.type)
        {
            case OperateType.Retreat or OperateType.ForceRetreat when operate.mId < 0:
                RetreatAll(operate.type, answer);
                break;
            case OperateType.Retreat or OperateType.ForceRetreat:
                answer.Add(operate.type, operate.mId);
                break;
            case OperateType.CastSkill when EntityManager.Instance.Get(operate.mId) is BaseDevice device:
                HandleOTCastSkill(operate, device, answer);
                buffManager.HandleOTCastSkill(operate);
                break;
            case OperateType.CastSkill:
                JudgeLog.Report($"Local Server Fight Operate : can not find device : entityId({operate.mId})");
                break;
            default:
                JudgeLog.Report(
                    $"Local Server Fight Operate : can not find data : OperateType({operate.type})");
                break;
        }
    }

    /// <summary>
    /// Lets the player's whole side retreat, including allies. Requested by a player who has no ships left, and who would
    /// otherwise have to wait until the allies' fight ends.
    /// </summary>
    private static void RetreatAll(OperateType type, CastAnswer answer)
    {
        foreach (var ship in SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? [])
        {
            if (ship.IsExist())
            {
                answer.Add(type, ship.EntityId);
            }
        }
    }

    private void HandleOTCastSkill(FightOperate operate, BaseDevice device, CastAnswer answer)
    {
        var result = answer.Add(OperateType.CastSkill, operate.mId);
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
                answer.AddBullets(result, device);
                break;
        }

        S2CFightUpdateDevices(device);
    }

    private static void HandleFighterSquadron(OperateResult result, BaseDevice device)
    {
        var record = device.m_deviceRData;
        for (var i = device.GetAttribute(AttributeTypeEnum.Device_FighterNum); i > 0; i--)
        {
            result.drone.Add(
                LaunchedDevices.CreateDrone(record.m_deviceId, device.m_parentEI, record.m_droneId, device));
        }
    }

    private void HandleSentrySatellite(OperateResult result, BaseDevice device)
    {
        var record = device.m_deviceRData;
        var entityId = EntityIdManager.Instance.GetEntityId();
        result.satellite.Add(new FightSatellite
        {
            @base = new FightObject { entityId = entityId, campId = LaunchedDevices.FindCamp(device.m_parentEI) },
            deviceId = record.m_deviceId,
            device = LaunchedDevices.CreateForDrone(record.m_droneId, entityId, device),
        });
        AddEntity(new LSMSatellite(device.m_roleId, device.m_campId, device.m_roleType, entityId, device.m_parentEI));
    }

    /// <summary>Sends the remaining uses of a device and the time of its next use.</summary>
    private void S2CFightUpdateDevices(BaseDevice device)
    {
        var answer = deviceAnswers.Take();
        var update = answer.device[0];
        update.@base!.entityId = device.EntityId;
        update.nextUseTime =
            BattleTimeManager.Instance.CurrentTime + BattleMathf.SecondToMillisecond(device.GetCoolDown());
        update.remainUseNum = Math.Max(0, device.GetAttribute(AttributeTypeEnum.Device_UseNum) - 1);
        JudgeEvents.DevicesUpdated.Raise(answer);
        deviceAnswers.GiveBack(answer);
    }
}
