using System.Numerics;
using PB;

namespace FleetClient;

// Requests to the judge for actions of ships, devices and drones.
public sealed partial class ProcessorManager
{
    private readonly ReusedMessage<C2SFightOperate> operateRequests = new(static () => new() { operate = { new() } });
    private readonly ReusedMessage<C2SFightTimeScale> timeScaleRequests = new(static () => new());
    private readonly C2SFightResLoaded resLoadedRequest = new();
    private readonly C2SFightPrepared preparedRequest = new();
    private readonly C2SFightReady readyRequest = new();
    private readonly C2SFightEmbattle deployRequest = new() { ship = { new() { type = EntityType.Orv_Spaceship } } };
    private readonly C2SSelfDiscipline autoDeviceRequest = new();
    private readonly C2SDroneReturn droneReturnRequest = new();
    private readonly ReusedMessage<C2SDroneFly> droneFlyRequests = new(static () => new());

    public void C2SFightResLoaded()
    {
        if (CanSend(-1))
        {
            SendToServer(ProtoIdDefine.FIGHT_RES_LOADED, resLoadedRequest);
        }
    }

    public void C2SFightPrepared()
    {
        if (CanSend(-1))
        {
            SendToServer(ProtoIdDefine.FIGHT_PREPARED, preparedRequest);
        }
    }

    public void C2SFightReady()
    {
        if (CanSend(-1))
        {
            SendToServer(ProtoIdDefine.FIGHT_READY, readyRequest);
        }
    }

    /// <summary>Sends the position and heading that the player has chosen for a ship before the fight.</summary>
    public void C2SFightEmbattle(int entityId, Vector3 pos, Vector3 dir)
    {
        if (CanSend(-1))
        {
            var ship = deployRequest.ship[0];
            (ship.entityId, ship.pos, ship.dir) =
                (entityId, PositionHelper.ToXYZPos(pos), PositionHelper.ToXYZPos(dir));
            SendToServer(ProtoIdDefine.FIGHT_EMBATTLE, deployRequest);
        }
    }

    public void C2SFightOperate(OperateType operateType, int entityId, int targetId, Vector3 pos, int muzzleId) =>
        SendOperation(operateType, entityId, targetId, pos, muzzleId);

    /// <summary>Requests that a ship, or all ships, leave the battle.</summary>
    /// <param name="entityId">Entity id of the ship, or -1 for all ships.</param>
    /// <param name="operateType">Retreat or ForceRetreat.</param>
    public void C2SRetreat(int entityId, OperateType operateType) => SendOperation(operateType, entityId, -1, null, -1);

    /// <summary>Requests another speed for the battle.</summary>
    /// <param name="fightTimeScale">Time scale in 1/10000.</param>
    public void C2SFightTimeScale(int fightTimeScale)
    {
        if (CanSend(-1))
        {
            var request = timeScaleRequests.Get();
            request.scale = fightTimeScale;
            SendRequest(ProtoIdDefine.FIGHT_TIME_SCALE, timeScaleRequests, request,
                static (judge, message) => judge.C2SFightTimeScale(message));
        }
    }

    /// <summary>
    /// Turns automatic use of tactical devices on or off for a ship. Offline battles need no confirmation.
    /// </summary>
    public void C2SSelfDiscipline(int shipId, bool isAuto)
    {
        if (!CanSend(shipId))
        {
            return;
        }

        if (IsOnline)
        {
            (autoDeviceRequest.spaceshipId, autoDeviceRequest.selfDiscipline) = (shipId, isAuto);
            SendToServer(ProtoIdDefine.FIGHT_SELF_DISCIPLINE, autoDeviceRequest);
        }
        else
        {
            SPManager.Instance.SetIsAutoTriggerTacticalDevice(shipId, isAuto);
        }
    }

    public void C2SDroneReturn(int droneId)
    {
        if (CanSend(droneId))
        {
            droneReturnRequest.droneId.Clear();
            droneReturnRequest.droneId.Add(droneId);
            SendToServer(ProtoIdDefine.FIGHT_DRONE_RETURN, droneReturnRequest);
        }
    }

    public void C2SDroneFly(int droneId)
    {
        if (CanSend(droneId))
        {
            var request = droneFlyRequests.Get();
            request.droneId.Clear();
            request.droneId.Add(droneId);
            SendRequest(
                ProtoIdDefine.FIGHT_DRONE_FLY, droneFlyRequests, request, static (judge, message) => judge.C2SDroneFly(message));
        }
    }

    /// <summary>Queues a target change. It is sent shortly afterwards, together with others.</summary>
    public void C2SFightLockTarget(int ownerId, int targetId, bool isForce, bool isByPlayer = false) =>
        fightLockTargetComp?.C2SFightLockTarget(ownerId, targetId, isForce, isByPlayer);

    /// <summary>
    /// Reports the result of a locally calculated battle, or asks the server to cancel an online battle before the fight.
    /// The battle ends with the reply.
    /// </summary>
    public void C2SFightOver()
    {
        var battleManager = BattleManager.Instance;
        if (CanSend(-1) && (!IsOnline || battleManager.IsInState(BattleManagerStateIdEnum.Prepare)
            || battleManager.IsInState(BattleManagerStateIdEnum.Readied)))
        {
            NetworkManager.Instance.SendMessage(ProtoIdDefine.FIGHT_OVER, FightReportFactory.Create());
        }
    }

    private void SendOperation(OperateType operateType, int entityId, int targetId, Vector3? pos, int muzzleId)
    {
        if (!CanSend(entityId))
        {
            return;
        }

        var request = operateRequests.Get();
        var operate = request.operate[0];
        (operate.type, operate.mId, operate.tId) = (operateType, entityId, targetId);
        operate.pos = pos is { } position ? PositionHelper.ToXYZPos(position, operate.pos ?? new()) : null;
        (operate.muzzleId, operate.skillStage2) = (muzzleId, -1);
        SendRequest(
            ProtoIdDefine.FIGHT_OPERATE, operateRequests, request, static (judge, message) => judge.C2SFightOperate(message));
    }
}
