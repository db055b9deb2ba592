/*
 * Decodes messages by protocol id, drops what the sender may not command, and passes the rest to
 * LocalServerManager or answers through the outbox. The constructor fills one table of handlers
 * and Take looks them up there; On adds the decoding, and OnList also filters a list of entries
 * with MaySpeak. The handlers for S2C types skip that check and mostly change the battle's
 * singletons directly. One of them sets masterId, on which later checks depend.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Handles the players' requests in a refereed battle. Each player controls their own units; the master's client also
/// controls NPC units and those of absent players. Requests for other units are ignored.
/// </summary>
internal sealed class Requests
{
    /// <summary>
    /// Seconds by which clients lag behind with other players' ships, whose positions they receive twice a second. Positions
    /// are extrapolated by this time before they are sent.
    /// </summary>
    private const float FollowTime = 1.25f;

    /// <summary>
    /// Keyed by protocol id. Registering an id twice throws in the constructor, because On uses
    /// Add.
    /// </summary>
    private readonly Dictionary<int, Action<long, byte[]>> takers = [];
    private readonly Outbox outbox;
    private long masterId;

    public Requests(Outbox outbox)
    {
        this.outbox = outbox;
        var judge = LocalServerManager.Instance;
        // In each of these registrations the second function picks the entity that acts, whose
        // control is checked; the target or the other party of a collision is not checked.
        OnList<C2SFightLockTarget, LockTarget>(ProtoIdDefine.FIGHT_LOCK_TARGET,
            static request => request.lockTarget, static order => order.entityId, judge.C2SFightLockTarget);
        OnList<C2SFightHitTarget, HitTargetRequest>(ProtoIdDefine.FIGHT_HIT_TARGET,
            static request => request.request, static hit => hit.atkShipId, judge.C2SFightHitTarget);
        OnList<C2SFightShipCollide, ShipCollideRequest>(ProtoIdDefine.FIGHT_SHIP_COLLIDE,
            static request => request.request, static contact => contact.iShipId, judge.C2SFightShipCollide);
        OnList<C2SFightElementCollide, ElementCollideRequest>(ProtoIdDefine.FIGHT_ELEMENT_COLLIDE,
            static request => request.request, static contact => contact.iEntityId, judge.C2SFightElementCollide);
        OnList<C2SDroneFly, int>(ProtoIdDefine.FIGHT_DRONE_FLY,
            static request => request.droneId, static drone => drone, judge.C2SDroneFly);
        On<C2SFightOperate>(ProtoIdDefine.FIGHT_OPERATE, Operate);
        On<C2SFightUpRapidData>(ProtoIdDefine.FIGHT_UP_RAPID_DATA, Move);
        On<C2SSelfDiscipline>(ProtoIdDefine.FIGHT_SELF_DISCIPLINE, (sender, request) =>
        {
            // Holds a single id instead of a list, so the message is answered or dropped as a
            // whole.
            if (MaySpeak(sender, request.spaceshipId))
            {
                outbox.AddSingle(ProtoIdDefine.FIGHT_SELF_DISCIPLINE, new S2CSelfDiscipline
                {
                    spaceshipId = request.spaceshipId, selfDiscipline = request.selfDiscipline,
                });
            }
        });

        // Sent by the server itself.
        On<S2CFightEmbattle>(ProtoIdDefine.FIGHT_EMBATTLE, static (_, places) =>
        {
            foreach (var place in places.ship)
            {
                if (EntityManager.Instance.Get(place.entityId) is Spaceship ship)
                {
                    var (pos, dir) = (PositionHelper.ToVector3(place.pos), PositionHelper.ToVector3(place.dir));
                    ship.Position = pos;
                    ship.RootTran?.Forward = dir;
                    ship.SetSyncData(pos, dir, 0f); // otherwise it would move back to its old position
                }
            }
        });
        On<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER, (_, change) =>
        {
            // Kept here for MaySpeak, besides the copy that the manager gets.
            masterId = change.master.masterId;
            BattlePlayerManager.Instance.UpdateMasterData(change.master);
        });
        On<S2CFightPlayerExit>(ProtoIdDefine.FIGHT_PLAYER_EXIT, (_, exit) =>
        {
            // ToList completes the lookup before the first ship changes state, so a state change
            // cannot disturb the enumeration. A role without ships may yield null and counts as
            // empty.
            exit.roleId.SelectMany(static role => SPManager.Instance.GetSPs((long)role) ?? []).ToList()
                .ForEach(static ship => ship.ChangeState(SpaceshipStateIdEnum.RetreatSuccess, true));
            outbox.Add(0, ProtoIdDefine.FIGHT_PLAYER_EXIT, exit);
        });
        On<S2CFightTimeSync>(ProtoIdDefine.FIGHT_TIME_SYNC, static (_, clock) =>
        {
            // A message without a fight time leaves the clock as it is.
            if (clock.fightTime is { } time)
            {
                BattleTimeManager.Instance.SyncServerTime(
                    time.currentTime, time.readyEndTime, time.startTime, time.finishTime);
            }
        });
    }

    /// <summary>Handles a message. Unknown types are ignored.</summary>
    public void Take(long sender, int protoId, byte[] body) => takers.GetValueOrDefault(protoId)?.Invoke(sender, body);

    /// <summary>
    /// False for an id without an entity. The last pattern also matches null, so the master may
    /// command units whose owner is no battle player. With master 5, a unit of player 7 obeys 5
    /// only while 7 is offline or missing.
    /// </summary>
    private bool MaySpeak(long sender, int entityId) => EntityManager.Instance.Get(entityId) is { m_roleId: var owner }
        && (owner == sender
            || (sender == masterId && BattlePlayerManager.Instance.GetBattlePlayer(owner) is not { IsOffline: false }));

    private void Operate(long sender, C2SFightOperate request)
    {
        // A retreat without a ship id applies to all of the player's ships.
        var forAll = request.operate.FindAll(static one =>
            one is { mId: < 0, type: OperateType.Retreat or OperateType.ForceRetreat });
        var ships = forAll.Count == 0 ? [] : SPManager.Instance.GetSPs(sender)?.FindAll(static ship => ship.IsExist()) ?? [];
        // Replaces the general order by one per existing ship: Retreat with id -1 from a player
        // with ships 11 and 12 adds Retreat for 11 and for 12.
        request.operate.AddRange(forAll.SelectMany(one =>
            ships.Select(ship => new FightOperate { type = one.type, mId = ship.EntityId })));
        // Must follow the expansion, so that the added orders are checked too. The general order
        // itself drops out here, as long as no entity has its negative id.
        request.operate.RemoveAll(one => !MaySpeak(sender, one.mId));
        if (request.operate.Count > 0)
        {
            LocalServerManager.Instance.C2SFightOperate(request);
        }
    }

    /// <summary>
    /// The ship in this process gets the reported position, while the outgoing data gets the
    /// extrapolated one.
    /// </summary>
    private void Move(long sender, C2SFightUpRapidData request)
    {
        request.rapidData.RemoveAll(ship => !MaySpeak(sender, ship.entityId));
        foreach (var data in request.rapidData)
        {
            var (pos, dir) = (PositionHelper.ToVector3(data.pos), PositionHelper.ToVector3(data.dir));
            var speed = BattleMathf.ConvertFromTenThousand(data.speed);
            (EntityManager.Instance.Get(data.entityId) as Spaceship)?.SetSyncData(pos, dir, speed);
            // Overwrites the entry in place. From z = 100 with direction (0, 0, 1) and speed 8,
            // the ship is sent at z = 100 + 8 * 1.25 = 110.
            data.pos = PositionHelper.ToXYZPos(pos + dir * speed * FollowTime);
        }

        outbox.Add(
            sender, ProtoIdDefine.FIGHT_UP_RAPID_DATA, new S2CFightUpRapidData { rapidData = request.rapidData });
    }

    /// <summary>
    /// Nothing is caught here: an exception from decoding or from the handler reaches the caller of
    /// Take.
    /// </summary>
    private void On<T>(int protoId, Action<long, T> take) =>
        takers.Add(protoId, (sender, body) => take(sender, ProtobufNetUtil.Decode<T>(body)));

    private void OnList<T, TEntry>(
        int protoId, Func<T, List<TEntry>> entriesOf, Func<TEntry, int> speakerOf, Action<T> judge) =>
        On<T>(protoId, (sender, request) =>
        {
            var entries = entriesOf(request);
            // Filters the request's own list, so entriesOf must not return a copy; otherwise the
            // judge would still see the forbidden entries.
            entries.RemoveAll(entry => !MaySpeak(sender, speakerOf(entry)));
            if (entries.Count > 0)
            {
                judge(request);
            }
        });
}
