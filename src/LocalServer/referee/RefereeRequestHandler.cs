/*
 * Filters and routes the messages that reach a running refereed battle. The constructor fills a
 * table from protocol id to handler, and DispatchRequest looks up the id, so that the body is
 * decoded and handled only then. Lists of requests are first reduced to the entries MayControl
 * permits, then go to the local judge, whose decisions reach the outbox through the events
 * RefereedBattle forwards. Movement, self-discipline and exits go to the outbox directly. Master
 * changes alter what MayControl permits for later messages.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Handles the players' requests in a refereed battle. Each player controls their own units; the master's client also
/// controls NPC units and those of absent players. Requests for other units are ignored.
/// </summary>
internal sealed class RefereeRequestHandler
{
    /// <summary>
    /// Seconds by which clients lag behind with other players' ships, whose positions they receive twice a second. Positions
    /// are extrapolated by this time before they are sent.
    /// </summary>
    private const float ExtrapolationSeconds = 1.25f;

    private readonly Dictionary<int, Action<long, byte[]>> handlers = [];
    private readonly Outbox outbox;
    /// <summary>
    /// Stays 0 until a FIGHT_UPDATE_MASTER message arrives; until then a player with a nonzero id
    /// controls only their own units.
    /// </summary>
    private long masterId;

    /// <summary>
    /// The method groups taken from the judge are bound here, so the list handlers keep calling the
    /// instance that exists at construction.
    /// </summary>
    public RefereeRequestHandler(Outbox outbox)
    {
        this.outbox = outbox;
        var judge = LocalServerManager.Instance;
        AddListHandler<C2SFightLockTarget, LockTarget>(ProtoIdDefine.FIGHT_LOCK_TARGET,
            static request => request.lockTarget, static order => order.entityId, judge.C2SFightLockTarget);
        AddListHandler<C2SFightHitTarget, HitTargetRequest>(ProtoIdDefine.FIGHT_HIT_TARGET,
            static request => request.request, static hit => hit.atkShipId, judge.C2SFightHitTarget);
        AddListHandler<C2SFightShipCollide, ShipCollideRequest>(ProtoIdDefine.FIGHT_SHIP_COLLIDE,
            static request => request.request, static contact => contact.iShipId, judge.C2SFightShipCollide);
        AddListHandler<C2SFightElementCollide, ElementCollideRequest>(ProtoIdDefine.FIGHT_ELEMENT_COLLIDE,
            static request => request.request, static contact => contact.iEntityId, judge.C2SFightElementCollide);
        AddListHandler<C2SDroneFly, int>(ProtoIdDefine.FIGHT_DRONE_FLY,
            static request => request.droneId, static drone => drone, judge.C2SDroneFly);
        AddHandler<C2SFightOperate>(ProtoIdDefine.FIGHT_OPERATE, HandleOperations);
        AddHandler<C2SFightUpRapidData>(ProtoIdDefine.FIGHT_UP_RAPID_DATA, HandleMovement);
        AddHandler<C2SSelfDiscipline>(ProtoIdDefine.FIGHT_SELF_DISCIPLINE, (sender, request) =>
        {
            if (MayControl(sender, request.spaceshipId))
            {
                // Role id 0 means that the sender gets it too, as confirmation of the change.
                outbox.AddSingle(ProtoIdDefine.FIGHT_SELF_DISCIPLINE, new S2CSelfDiscipline
                {
                    spaceshipId = request.spaceshipId, selfDiscipline = request.selfDiscipline,
                });
            }
        });

        // Sent by the server itself.
        AddHandler<S2CFightEmbattle>(ProtoIdDefine.FIGHT_EMBATTLE, static (_, formation) =>
        {
            foreach (var position in formation.ship)
            {
                if (EntityManager.Instance.Get(position.entityId) is Spaceship ship)
                {
                    var (pos, dir) = (PositionHelper.ToVector3(position.pos), PositionHelper.ToVector3(position.dir));
                    ship.Position = pos;
                    ship.RootTran?.Forward = dir;
                    ship.SetSyncData(pos, dir, 0f); // otherwise it would move back to its old position
                }
            }
        });
        AddHandler<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER, (_, change) =>
        {
            masterId = change.master.masterId;
            BattlePlayerManager.Instance.UpdateMasterData(change.master);
        });
        AddHandler<S2CFightPlayerExit>(ProtoIdDefine.FIGHT_PLAYER_EXIT, (_, exit) =>
        {
            // ToList collects the ships of all leaving roles before the first state change, so the
            // loop doesn't walk a list that a change could modify. A role without ships counts as
            // empty.
            exit.roleId.SelectMany(static role => SPManager.Instance.GetSPs((long)role) ?? []).ToList()
                .ForEach(static ship => ship.ChangeState(SpaceshipStateIdEnum.RetreatSuccess, true));
            outbox.Add(0, ProtoIdDefine.FIGHT_PLAYER_EXIT, exit);
        });
        AddHandler<S2CFightTimeSync>(ProtoIdDefine.FIGHT_TIME_SYNC, static (_, timeSync) =>
        {
            if (timeSync.fightTime is { } time)
            {
                BattleTimeManager.Instance.SyncServerTime(
                    time.currentTime, time.readyEndTime, time.startTime, time.finishTime);
            }
        });
    }

    /// <summary>Handles a message. Unknown types are ignored.</summary>
    public void DispatchRequest(long sender, int protoId, byte[] body) =>
        handlers.GetValueOrDefault(protoId)?.Invoke(sender, body);

    /// <summary>
    /// An unknown entity fails the pattern and is refused. For the master, "is not { IsOffline:
    /// false }" holds both when the owner has no player entry (null) and when the owner is offline;
    /// a unit of a player who is online is refused.
    /// </summary>
    private bool MayControl(long sender, int entityId) => EntityManager.Instance.Get(entityId) is { m_roleId: var ownerId }
        && (ownerId == sender
            || (sender == masterId && BattlePlayerManager.Instance.GetBattlePlayer(ownerId) is not { IsOffline: false }));

    private void HandleOperations(long sender, C2SFightOperate request)
    {
        // A retreat without a ship id applies to all of the player's ships.
        var fleetRetreats = request.operate.FindAll(static operation =>
            operation is { mId: < 0, type: OperateType.Retreat or OperateType.ForceRetreat });
        var ships = fleetRetreats.Count == 0 ? []
            : SPManager.Instance.GetSPs(sender)?.FindAll(static ship => ship.IsExist()) ?? [];
        // One retreat with mId -1 from a player with three existing ships adds three operations of
        // the same type, one per ship. The query runs while the list grows, which works because
        // FindAll returned a separate list.
        request.operate.AddRange(fleetRetreats.SelectMany(operation =>
            ships.Select(ship => new FightOperate { type = operation.type, mId = ship.EntityId })));
        // Must follow the expansion, so that the added operations are checked as well.
        request.operate.RemoveAll(operation => !MayControl(sender, operation.mId));
        if (request.operate.Count > 0)
        {
            LocalServerManager.Instance.C2SFightOperate(request);
        }
    }

    private void HandleMovement(long sender, C2SFightUpRapidData request)
    {
        request.rapidData.RemoveAll(ship => !MayControl(sender, ship.entityId));
        foreach (var data in request.rapidData)
        {
            var (pos, dir) = (PositionHelper.ToVector3(data.pos), PositionHelper.ToVector3(data.dir));
            var speed = BattleMathf.ConvertFromTenThousand(data.speed);
            (EntityManager.Instance.Get(data.entityId) as Spaceship)?.SetSyncData(pos, dir, speed);
            // The simulation gets the reported position, and only the forwarded one is moved
            // ahead: at speed 20 along a direction of length 1, by 20 * 1.25 = 25.
            data.pos = PositionHelper.ToXYZPos(pos + dir * speed * ExtrapolationSeconds);
        }

        // Passing the sender keeps their own movement from being returned to them, and the outbox
        // merges updates per sender.
        outbox.Add(
            sender, ProtoIdDefine.FIGHT_UP_RAPID_DATA, new S2CFightUpRapidData { rapidData = request.rapidData });
    }

    /// <summary>
    /// Add throws on a duplicate id, so a message type has one handler. Decoding errors pass
    /// through DispatchRequest to the worker's loop, which logs them and continues.
    /// </summary>
    private void AddHandler<T>(int protoId, Action<long, T> handler) =>
        handlers.Add(protoId, (sender, body) => handler(sender, ProtobufNetUtil.Decode<T>(body)));

    /// <summary>
    /// getEntries must return the request's own list, not a copy: entries are removed in place and
    /// handle then receives the whole request. If none remain, the judge isn't called.
    /// </summary>
    private void AddListHandler<T, TEntry>(
        int protoId, Func<T, List<TEntry>> getEntries, Func<TEntry, int> getShipId, Action<T> handle) =>
        AddHandler<T>(protoId, (sender, request) =>
        {
            var entries = getEntries(request);
            entries.RemoveAll(entry => !MayControl(sender, getShipId(entry)));
            if (entries.Count > 0)
            {
                handle(request);
            }
        });
}
