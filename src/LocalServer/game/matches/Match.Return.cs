using PB;

namespace FleetClient.LocalServer;

// Players who leave the fight and return to it. Until a returning client has loaded the battle, the opponent's client
// controls the ships, and the returning one misses messages. So it joins the fight with the referee's next state.
internal sealed partial class Match
{
    /// <summary>The players whose ships the opponent's client controls.</summary>
    private readonly HashSet<long> absentPlayers = [];

    /// <summary>Ids of the ships that are retreating.</summary>
    private readonly HashSet<int> retreatingShips = [];

    /// <summary>Next use and remaining uses of all devices of the ships, by device id.</summary>
    private readonly Dictionary<int, FightDevice> devices = [];

    /// <summary>Call when the fight starts: devices wait before their first use.</summary>
    private void InitializeCooldowns()
    {
        foreach (var device in fight.ship.SelectMany(static ship => ship.device).Select(static device => device.@base!))
        {
            devices[device.entityId] = new FightDevice
            {
                @base = new FightObject { entityId = device.entityId },
                nextUseTime = clock.startTime + GetAttribute(AttributeTypeEnum.Device_PreCoolDown),
                remainUseNum = GetAttribute(AttributeTypeEnum.Device_UseNum),
            };

            int GetAttribute(AttributeTypeEnum type) => device.attrs.Find(attribute => attribute.id == (int)type)?.value ?? 0;
        }
    }

    /// <summary>Tracks what the referee's state of the ships doesn't contain.</summary>
    private void TrackState(int protoId, byte[] body)
    {
        switch (protoId)
        {
            case ProtoIdDefine.FIGHT_OPERATE:
                retreatingShips.UnionWith(ProtobufNetUtil.Decode<S2CFightOperate>(body).results
                    .Where(static operation =>
                        operation is { state: >= 0, type: OperateType.Retreat or OperateType.ForceRetreat })
                    .Select(static operation => operation.mId));
                break;
            case ProtoIdDefine.FIGHT_FORCE_RETREAT: // the time is up
                retreatingShips.UnionWith(ProtobufNetUtil.Decode<S2CForceRetreat>(body).entityIds);
                break;
            case ProtoIdDefine.FIGHT_INTERRUPT_RETREAT:
                retreatingShips.ExceptWith(ProtobufNetUtil.Decode<S2CInterruptRetreat>(body).entityIds);
                break;
            case ProtoIdDefine.FIGHT_UPDATE_DEVICES:
                foreach (var device in ProtobufNetUtil.Decode<S2CFightUpdateDevices>(body).device)
                {
                    if (devices.ContainsKey(device.@base!.entityId))
                    {
                        devices[device.@base.entityId] = device;
                    }
                }

                break;
        }
    }

    /// <summary>
    /// Handles the state of all ships, which the referee sends once a second: saves it for clients that load the battle,
    /// and lets those join that have loaded it.
    /// </summary>
    private void HandleState(S2CFightUpdateEntities state)
    {
        foreach (var shipState in state.entityData)
        {
            if (fight.ship.Find(ship => ship.@base!.entityId == shipState.entityId)?.@base is { } ship)
            {
                (ship.pos, ship.direction, ship.attrs, ship.buffData) =
                    (shipState.pos, shipState.dir, shipState.attrs, shipState.buffs);
            }
        }

        retreatingShips.RemoveWhere(
            id => state.entityData.Exists(shipState => shipState.entityId == id && IsDestroyed(shipState.attrs)));
        foreach (var side in sides)
        {
            if (side is { IsReturning: true, IsAway: false, CompletedStep: >= ProtoIdDefine.FIGHT_PREPARED })
            {
                SendWholeState(side, state);
            }
            else if (side.TakeMessageLoss())
            {
                // Otherwise, ships that were destroyed or sent away while the client hung would fight on there.
                side.Push(ProtoIdDefine.FIGHT_UPDATE_ENTITIES, state);
                SendTrackedState(side);
            }
        }
    }

    /// <summary>True if all remaining ships of a player are retreating. The fight then ends within seconds.</summary>
    private bool IsRetreating(Side side) => fight.ship.Select(static ship => ship.@base!).All(ship =>
        ship.ownerId != side.AccountId || retreatingShips.Contains(ship.entityId) || IsDestroyed(ship.attrs));

    private static bool IsDestroyed(List<PB.Attribute> attributes) => attributes.Exists(
        static attribute => attribute is { id: (int)AttributeTypeEnum.SP_StructureHp, value: <= 0 });

    /// <summary>Sends the whole state of the fight to a returning client, which controls its ships from now on.</summary>
    private void SendWholeState(Side side, S2CFightUpdateEntities state)
    {
        side.Push(ProtoIdDefine.FIGHT_EMBATTLE, new S2CFightEmbattle { ship = state.entityData });
        side.Push(ProtoIdDefine.FIGHT_UPDATE_ENTITIES, state);
        side.Push(ProtoIdDefine.FIGHT_START, new S2CFightStart());

        // After the start, which resets the client's clock and cooldowns.
        side.Push(ProtoIdDefine.FIGHT_TIME_SYNC, new S2CFightTimeSync { fightTime = Clock });
        SendTrackedState(side);
        side.IsReturning = false;
        ReassignControl();
    }

    /// <summary>Sends what <see cref="TrackState"/> has saved.</summary>
    private void SendTrackedState(Side side)
    {
        side.Push(ProtoIdDefine.FIGHT_UPDATE_DEVICES, new S2CFightUpdateDevices { device = [.. devices.Values] });
        side.Push(ProtoIdDefine.FIGHT_FORCE_RETREAT, new S2CForceRetreat { entityIds = [.. retreatingShips] });
    }

    /// <summary>Lets the remaining player's client control the ships of a player who is disconnected or still loading.</summary>
    private void ReassignControl()
    {
        var absentIds =
            sides.Where(static side => side.IsAway || side.IsReturning).Select(static side => side.AccountId).ToList();
        if (absentPlayers.SetEquals(absentIds))
        {
            return;
        }

        absentPlayers.Clear();
        absentPlayers.UnionWith(absentIds);
        fight.master = new Master
        {
            masterId = sides.MinBy(static side => (side.IsAway, side.IsReturning))!.AccountId, offlineId = absentIds,
        };
        var update = new S2CUpdateMaster { master = fight.master };
        Push(ProtoIdDefine.FIGHT_UPDATE_MASTER, update);
        referee?.Send(0, ProtoIdDefine.FIGHT_UPDATE_MASTER, update);
    }
}
