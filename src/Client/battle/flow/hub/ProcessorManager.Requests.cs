using System.Numerics;
using PB;

namespace FleetClient;

// Requests to the judge for actions of ships, devices and drones.
public sealed partial class ProcessorManager
{
    private readonly ReusedMessage<C2SFightOperate> operates = new(static () => new() { operate = { new() } });
    private readonly ReusedMessage<C2SFightTimeScale> timeScales = new(static () => new());
    private readonly C2SFightResLoaded resLoaded = new();
    private readonly C2SFightPrepared prepared = new();
    private readonly C2SFightReady ready = new();
    private readonly C2SFightEmbattle embattle = new() { ship = { new() { type = EntityType.Orv_Spaceship } } };
    private readonly C2SSelfDiscipline selfDiscipline = new();
    private readonly C2SDroneReturn droneReturn = new();
    private readonly ReusedMessage<C2SDroneFly> droneFlights = new(static () => new());

    public void C2SFightResLoaded()
    {
        if (CanSend(-1))
        {
            Tell(ProtoIdDefine.FIGHT_RES_LOADED, resLoaded);
        }
    }

    public void C2SFightPrepared()
    {
        if (CanSend(-1))
        {
            Tell(ProtoIdDefine.FIGHT_PREPARED, prepared);
        }
    }

    public void C2SFightReady()
    {
        if (CanSend(-1))
        {
            Tell(ProtoIdDefine.FIGHT_READY, ready);
        }
    }

    /// <summary>Sends the position and heading that the player has chosen for a ship before the fight.</summary>
    public void C2SFightEmbattle(int entityId, Vector3 pos, Vector3 dir)
    {
        if (CanSend(-1))
        {
            var ship = embattle.ship[0];
            (ship.entityId, ship.pos, ship.dir) =
                (entityId, PositionHelper.ToXYZPos(pos), PositionHelper.ToXYZPos(dir));
            Tell(ProtoIdDefine.FIGHT_EMBATTLE, embattle);
        }
    }

    public void C2SFightOperate(OperateType operateType, int entityId, int targetEI, Vector3 pos, int muzzleEI) =>
        Operate(operateType, entityId, targetEI, pos, muzzleEI);

    /// <summary>Requests that a ship, or all ships, leave the battle.</summary>
    /// <param name="entityId">Entity id of the ship, or -1 for all ships.</param>
    /// <param name="operateType">Retreat or ForceRetreat.</param>
    public void C2SRetreat(int entityId, OperateType operateType) => Operate(operateType, entityId, -1, null, -1);

    /// <summary>Requests another speed for the battle.</summary>
    /// <param name="fightTimeScale">Time scale in 1/10000.</param>
    public void C2SFightTimeScale(int fightTimeScale)
    {
        if (CanSend(-1))
        {
            var request = timeScales.Take();
            request.scale = fightTimeScale;
            Ask(ProtoIdDefine.FIGHT_TIME_SCALE, timeScales, request,
                static (judge, one) => judge.C2SFightTimeScale(one));
        }
    }

    /// <summary>
    /// Turns automatic use of tactical devices on or off for a ship. Offline battles need no confirmation.
    /// </summary>
    public void C2SSelfDiscipline(int spEI, bool isAuto)
    {
        if (!CanSend(spEI))
        {
            return;
        }

        if (IsOnline)
        {
            (selfDiscipline.spaceshipId, selfDiscipline.selfDiscipline) = (spEI, isAuto);
            Tell(ProtoIdDefine.FIGHT_SELF_DISCIPLINE, selfDiscipline);
        }
        else
        {
            SPManager.Instance.SetIsAutoTriggerTacticalDevice(spEI, isAuto);
        }
    }

    public void C2SDroneReturn(int droneEI)
    {
        if (CanSend(droneEI))
        {
            droneReturn.droneId.Clear();
            droneReturn.droneId.Add(droneEI);
            Tell(ProtoIdDefine.FIGHT_DRONE_RETURN, droneReturn);
        }
    }

    public void C2SDroneFly(int droneEI)
    {
        if (CanSend(droneEI))
        {
            var request = droneFlights.Take();
            request.droneId.Clear();
            request.droneId.Add(droneEI);
            Ask(ProtoIdDefine.FIGHT_DRONE_FLY, droneFlights, request, static (judge, one) => judge.C2SDroneFly(one));
        }
    }

    /// <summary>Queues a target change. It is sent shortly afterwards, together with others.</summary>
    public void C2SFightLockTarget(int ownerSPEI, int targetSPEI, bool isForce, bool isByPlayer = false) =>
        fightLockTargetComp?.C2SFightLockTarget(ownerSPEI, targetSPEI, isForce, isByPlayer);

    /// <summary>
    /// Reports the result of a locally calculated battle, or asks the server to cancel an online battle before the fight.
    /// The battle ends with the reply.
    /// </summary>
    public void C2SFightOver()
    {
        var battle = BattleManager.Instance;
        if (CanSend(-1) && (!IsOnline || battle.IsInState(BattleManagerStateIdEnum.Prepare)
            || battle.IsInState(BattleManagerStateIdEnum.Readied)))
        {
            NetworkManager.Instance.SendMessage(ProtoIdDefine.FIGHT_OVER, FightReport.Write());
        }
    }

    private void Operate(OperateType operateType, int entityId, int targetEI, Vector3? pos, int muzzleEI)
    {
        if (!CanSend(entityId))
        {
            return;
        }

        var request = operates.Take();
        var operate = request.operate[0];
        (operate.type, operate.mId, operate.tId) = (operateType, entityId, targetEI);
        operate.pos = pos is { } place ? PositionHelper.ToXYZPos(place, operate.pos ?? new()) : null;
        (operate.muzzleId, operate.skillStage2) = (muzzleEI, -1);
        Ask(ProtoIdDefine.FIGHT_OPERATE, operates, request, static (judge, one) => judge.C2SFightOperate(one));
    }
}
