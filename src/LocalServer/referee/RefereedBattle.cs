using FleetClient.LocalServer.Recording;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Simulation of a battle between players. The local judge decides all hits; ships are controlled by the players' clients.
/// The judge's decisions are sent to all players.
/// </summary>
internal sealed class RefereedBattle
{
    /// <summary>Frames between two messages with the state of all ships, which returning players need.</summary>
    private const int FramesPerState = 30;

    /// <summary>Frames that a ship needs to slow down and leave the battle.</summary>
    private const int RetreatFrames = 210;

    private readonly SeededBattle simulation;
    private readonly Outbox outbox;
    private readonly Shots shots = new();
    private readonly RefereeRequestHandler requests;
    private readonly List<Action> unsubscribeActions = [];
    private int frame;
    private C2SFightOver? result;
    private int resultFrame;

    public RefereedBattle(SeededBattle simulation, S2CFightEnter fight, Outbox outbox)
    {
        (this.simulation, this.outbox, requests) = (simulation, outbox, new RefereeRequestHandler(outbox));
        (fight.nettingMode, fight.reenter) = ((int)FightNetting.FNM_StandAlone, false);

        // Subscribe before the battle's own listeners, which modify some messages.
        ForwardEvent(JudgeEvents.OperationsHandled, ProtoIdDefine.FIGHT_OPERATE);
        ForwardEvent(JudgeEvents.TargetHit, ProtoIdDefine.FIGHT_HIT_TARGET);
        ForwardEvent(JudgeEvents.ShipsCollided, ProtoIdDefine.FIGHT_SHIP_COLLIDE);
        ForwardEvent(JudgeEvents.ElementCollided, ProtoIdDefine.FIGHT_ELEMENT_COLLIDE);
        ForwardEvent(JudgeEvents.EntitiesUpdated, ProtoIdDefine.FIGHT_UPDATE_ENTITIES);
        ForwardEvent(JudgeEvents.DevicesUpdated, ProtoIdDefine.FIGHT_UPDATE_DEVICES);
        ForwardEvent(JudgeEvents.ShieldOpened, ProtoIdDefine.FIGHT_TURN_ON_SHIELD);
        ForwardEvent(JudgeEvents.DamagedByBuff, ProtoIdDefine.FIGHT_BUFF_DAMAGE);
        ForwardEvent(JudgeEvents.TargetsLocked, ProtoIdDefine.FIGHT_LOCK_TARGET);
        ForwardEvent(JudgeEvents.DronesLaunched, ProtoIdDefine.FIGHT_DRONE_FLY);
        ForwardEvent(JudgeEvents.EntitiesShown, ProtoIdDefine.FIGHT_SHOW_ENTITIES);
        ForwardEvent(JudgeEvents.MissionsUpdated, ProtoIdDefine.FIGHT_UPDATE_MISSIONS);
        Listen(JudgeEvents.OperationsHandled, shots.Add);
        TraitEffects.Triggered += ForwardEffect;
        unsubscribeActions.Add(() => TraitEffects.Triggered -= ForwardEffect);
        LocalServerManager.Instance.FindEndedShotDevice = shots.Find;
        BattlePlayerManager.Instance.IsReferee = true;
        BattleRecorder.OnRecorded = replay => outbox.Add(0, RefereeWorker.ReplayMessage, replay);
        BattleTables.SetRoleId(fight.leaderId);
        outbox.Add(0, ProtoIdDefine.FIGHT_START, new S2CFightStart());
        simulation.Begin(fight, fight.seed);
    }

    /// <summary>Handles a player's request. Ignores parts that concern ships of other players.</summary>
    public void DispatchRequest(long roleId, int protoId, byte[] body) => requests.DispatchRequest(roleId, protoId, body);

    public void RunFrame()
    {
        simulation.RunFrames();
        if (result is null)
        {
            StopJammedRetreats();
        }

        if (++frame % FramesPerState == 0)
        {
            outbox.Add(0, ProtoIdDefine.FIGHT_SYNC, CreateShipStates());
        }

        if (result is null && (BattleRDataManager.Instance.BattleResultType != BattleResultTypeEnum.None
            || BattleTimeManager.Instance.IsOverFightingTime()))
        {
            DecideResult();
        }

        if (result is not null && frame == resultFrame)
        {
            BattleRecorder.Finish(new S2CFightOver()); // each player gets a separate result later
            outbox.Add(0, ProtoIdDefine.FIGHT_OVER, result);
            outbox.Send(); // otherwise later damage, which the replay lacks, would be merged into earlier messages
        }
    }

    public void End()
    {
        unsubscribeActions.ForEach(static unsubscribe => unsubscribe());
        LocalServerManager.Instance.FindEndedShotDevice = null;
        BattleRecorder.OnRecorded = null;
        SeededBattle.EndBattle();
        BattlePlayerManager.Instance.IsReferee = false;
        outbox.Clear();
    }

    private static IEnumerable<Spaceship> Ships => BattleRDataManager.Instance.m_battleRData!.m_spRDataDic.Keys
        .Select(static id => EntityManager.Instance.Get(id)).OfType<Spaceship>();

    private static S2CFightUpdateEntities CreateShipStates() => new()
    {
        entityData =
        [
            .. Ships.Select(static ship => new EntityData
            {
                entityId = ship.EntityId,
                attrs = GetShipAttributes(ship),
                buffs = [.. LocalServerManager.Instance.GetShip(ship.EntityId)?.GetBuffs() ?? []],
                pos = PositionHelper.ToXYZPos(ship.Position),
                dir = PositionHelper.ToXYZPos(ship.RootTran?.Forward ?? default),
            }),
        ],
    };

    /// <summary>Attributes of a ship. One that has left the battle has no hit points, like a destroyed one.</summary>
    private static List<PB.Attribute> GetShipAttributes(Spaceship ship)
    {
        const int HitPointsId = (int)AttributeTypeEnum.SP_StructureHp;
        var attributes = LocalServerManager.Instance.GetShip(ship.EntityId)?.GetCurAttributes() ?? [];
        return ship.IsExist() ? attributes
            : [.. attributes.Where(static attribute => attribute.id != HitPointsId), new PB.Attribute { id = HitPointsId }];
    }

    /// <summary>Decides the result. If the time is up, it is a draw and both fleets leave.</summary>
    private void DecideResult()
    {
        var battleData = BattleRDataManager.Instance;
        (result, resultFrame) = (FightReportFactory.Create(), frame);
        result.endCameraTargetEI = battleData.BattleOverCameraTargetSPEI;
        if (!Ships.Any(static ship => ship.IsExist()))
        {
            // Both sides have lost their last ships at once. The judge would report a victory, because it checks the first
            // side first.
            result.winner = (int)BattleResultTypeEnum.Dogfall;
            return;
        }

        // Against NPCs a timeout counts as a defeat, but between players it is a draw.
        if (battleData.BMType == BMTypeEnum.TimeEnd || result.winner < 0)
        {
            result.winner = (int)BattleResultTypeEnum.Dogfall;
            resultFrame += RetreatFrames;
            outbox.Add(0, ProtoIdDefine.FIGHT_FORCE_RETREAT, new S2CForceRetreat
            {
                entityIds = [.. Ships.Where(static ship => ship.IsExist()).Select(static ship => ship.EntityId)],
            });
        }
    }

    /// <summary>Stops the retreat of ships whose jump drive is jammed.</summary>
    private void StopJammedRetreats()
    {
        var jammedShips = Ships.Where(static ship => ship.IsInState(SpaceshipStateIdEnum.Retreating)
            && ship.GetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition) == 1).ToList();
        if (jammedShips.Count > 0)
        {
            jammedShips.ForEach(static ship => ship.InterruptRetreat());
            outbox.Add(0, ProtoIdDefine.FIGHT_INTERRUPT_RETREAT, new S2CInterruptRetreat
            {
                entityIds = jammedShips.ConvertAll(static ship => ship.EntityId),
            });
        }
    }

    private void ForwardEffect(S2CTriggerCharacter effect) =>
        outbox.Add(0, ProtoIdDefine.FIGHT_TRIGGER_CHARACTER, effect);

    private void ForwardEvent<T>(EventId<T> id, int protoId) => Listen(id, reply => outbox.Add(0, protoId, reply));

    private void Listen<T>(EventId<T> id, Action<T> listener)
    {
        id.Listen(listener);
        unsubscribeActions.Add(() => id.Listen(listener, isAdd: false));
    }
}
