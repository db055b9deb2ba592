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
    private const int FramesOfAState = 30;

    /// <summary>Frames that a ship needs to slow down and leave the battle.</summary>
    private const int FramesOfARetreat = 210;

    private readonly SeededBattle world;
    private readonly Outbox outbox;
    private readonly Shots shots = new();
    private readonly Requests requests;
    private readonly List<Action> deafen = [];
    private int frame;
    private C2SFightOver? verdict;
    private int verdictFrame;

    public RefereedBattle(SeededBattle world, S2CFightEnter fight, Outbox outbox)
    {
        (this.world, this.outbox, requests) = (world, outbox, new Requests(outbox));
        (fight.nettingMode, fight.reenter) = ((int)FightNetting.FNM_StandAlone, false);

        // Subscribe before the battle's own listeners, which modify some messages.
        Pass(JudgeEvents.OperationsHandled, ProtoIdDefine.FIGHT_OPERATE);
        Pass(JudgeEvents.TargetHit, ProtoIdDefine.FIGHT_HIT_TARGET);
        Pass(JudgeEvents.ShipsCollided, ProtoIdDefine.FIGHT_SHIP_COLLIDE);
        Pass(JudgeEvents.ElementCollided, ProtoIdDefine.FIGHT_ELEMENT_COLLIDE);
        Pass(JudgeEvents.EntitiesUpdated, ProtoIdDefine.FIGHT_UPDATE_ENTITIES);
        Pass(JudgeEvents.DevicesUpdated, ProtoIdDefine.FIGHT_UPDATE_DEVICES);
        Pass(JudgeEvents.ShieldOpened, ProtoIdDefine.FIGHT_TURN_ON_SHIELD);
        Pass(JudgeEvents.DamagedByBuff, ProtoIdDefine.FIGHT_BUFF_DAMAGE);
        Pass(JudgeEvents.TargetsLocked, ProtoIdDefine.FIGHT_LOCK_TARGET);
        Pass(JudgeEvents.DronesLaunched, ProtoIdDefine.FIGHT_DRONE_FLY);
        Pass(JudgeEvents.EntitiesShown, ProtoIdDefine.FIGHT_SHOW_ENTITIES);
        Pass(JudgeEvents.MissionsUpdated, ProtoIdDefine.FIGHT_UPDATE_MISSIONS);
        Hear(JudgeEvents.OperationsHandled, shots.Add);
        FightMoments.Told += PassMoment;
        deafen.Add(() => FightMoments.Told -= PassMoment);
        LocalServerManager.Instance.FindEndedShotDevice = shots.Find;
        BattlePlayerManager.Instance.IsReferee = true;
        BattleRecorder.Keeper = record => outbox.Add(0, RefereeWorker.Record, record);
        BattleTables.SetRole(fight.leaderId);
        outbox.Add(0, ProtoIdDefine.FIGHT_START, new S2CFightStart());
        world.Begin(fight, fight.seed);
    }

    /// <summary>Handles a player's request. Ignores parts that concern ships of other players.</summary>
    public void Take(long roleId, int protoId, byte[] body) => requests.Take(roleId, protoId, body);

    public void RunFrame()
    {
        world.RunFrames();
        if (verdict is null)
        {
            HoldJammedShips();
        }

        if (++frame % FramesOfAState == 0)
        {
            outbox.Add(0, ProtoIdDefine.FIGHT_SYNC, DescribeShips());
        }

        if (verdict is null && (BattleRDataManager.Instance.BattleResultType != BattleResultTypeEnum.None
            || BattleTimeManager.Instance.IsOverFightingTime()))
        {
            Decide();
        }

        if (verdict is not null && frame == verdictFrame)
        {
            BattleRecorder.Finish(new S2CFightOver()); // each player gets a separate result later
            outbox.Add(0, ProtoIdDefine.FIGHT_OVER, verdict);
            outbox.Send(); // otherwise later damage, which the replay lacks, would be merged into earlier messages
        }
    }

    public void End()
    {
        deafen.ForEach(static end => end());
        LocalServerManager.Instance.FindEndedShotDevice = null;
        BattleRecorder.Keeper = null;
        SeededBattle.Leave();
        BattlePlayerManager.Instance.IsReferee = false;
        outbox.Clear();
    }

    private static IEnumerable<Spaceship> Ships => BattleRDataManager.Instance.m_battleRData!.m_spRDataDic.Keys
        .Select(static id => EntityManager.Instance.Get(id)).OfType<Spaceship>();

    private static S2CFightUpdateEntities DescribeShips() => new()
    {
        entityData =
        [
            .. Ships.Select(static ship => new EntityData
            {
                entityId = ship.EntityId,
                attrs = DescribePoints(ship),
                buffs = [.. LocalServerManager.Instance.GetShip(ship.EntityId)?.GetBuffs() ?? []],
                pos = PositionHelper.ToXYZPos(ship.Position),
                dir = PositionHelper.ToXYZPos(ship.RootTran?.Forward ?? default),
            }),
        ],
    };

    /// <summary>Attributes of a ship. One that has left the battle has no hit points, like a destroyed one.</summary>
    private static List<PB.Attribute> DescribePoints(Spaceship ship)
    {
        const int HitPoints = (int)AttributeTypeEnum.SP_StructureHp;
        var attributes = LocalServerManager.Instance.GetShip(ship.EntityId)?.GetCurAttributes() ?? [];
        return ship.IsExist() ? attributes
            : [.. attributes.Where(static one => one.id != HitPoints), new PB.Attribute { id = HitPoints }];
    }

    /// <summary>Decides the result. If the time is up, it is a draw and both fleets leave.</summary>
    private void Decide()
    {
        var records = BattleRDataManager.Instance;
        (verdict, verdictFrame) = (FightReport.Create(), frame);
        verdict.endCameraTargetEI = records.BattleOverCameraTargetSPEI;
        if (!Ships.Any(static ship => ship.IsExist()))
        {
            // Both sides have lost their last ships at once. The judge would report a victory, because it checks the first
            // side first.
            verdict.winner = (int)BattleResultTypeEnum.Dogfall;
            return;
        }

        // Against NPCs a timeout counts as a defeat, but between players it is a draw.
        if (records.BMType == BMTypeEnum.TimeEnd || verdict.winner < 0)
        {
            verdict.winner = (int)BattleResultTypeEnum.Dogfall;
            verdictFrame += FramesOfARetreat;
            outbox.Add(0, ProtoIdDefine.FIGHT_FORCE_RETREAT, new S2CForceRetreat
            {
                entityIds = [.. Ships.Where(static ship => ship.IsExist()).Select(static ship => ship.EntityId)],
            });
        }
    }

    /// <summary>Stops the retreat of ships whose jump drive is jammed.</summary>
    private void HoldJammedShips()
    {
        var held = Ships.Where(static ship => ship.IsInState(SpaceshipStateIdEnum.Retreating)
            && ship.GetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition) == 1).ToList();
        if (held.Count > 0)
        {
            held.ForEach(static ship => ship.InterruptRetreat());
            outbox.Add(0, ProtoIdDefine.FIGHT_INTERRUPT_RETREAT, new S2CInterruptRetreat
            {
                entityIds = held.ConvertAll(static ship => ship.EntityId),
            });
        }
    }

    private void PassMoment(S2CTriggerCharacter moment) =>
        outbox.Add(0, ProtoIdDefine.FIGHT_TRIGGER_CHARACTER, moment);

    private void Pass<T>(EventId<T> id, int protoId) => Hear(id, answer => outbox.Add(0, protoId, answer));

    private void Hear<T>(EventId<T> id, Action<T> listener)
    {
        id.Listen(listener);
        deafen.Add(() => id.Listen(listener, isAdd: false));
    }
}
