using PB;

namespace FleetClient.LocalServer;

// The fight, which the referee judges, and the end of the match.
internal sealed partial class Match
{
    /// <summary>Handles a message of the referee, which is meant for all players except one.</summary>
    public void Hear(long exceptId, int protoId, byte[] body)
    {
        switch (protoId)
        {
            case var _ when IsOver:
                break;
            case ProtoIdDefine.FIGHT_START:
                clock.startTime = Clock.currentTime;
                clock.finishTime = clock.startTime + FightTables.SecondsOf(fight.battleId) * 1000L;
                TellTime();
                Array.ForEach(sides, static side => side.Note(isFighting: true));
                Push(ProtoIdDefine.FIGHT_START, new S2CFightStart());
                break;
            case ProtoIdDefine.FIGHT_SYNC:
                Remember(ProtobufNetUtil.Decode<S2CFightUpdateEntities>(body));
                break;
            case RefereeDesk.Record:
                record = body;
                break;
            case ProtoIdDefine.FIGHT_OVER:
                (result, resultTime) = (ProtobufNetUtil.Decode<C2SFightOver>(body), Clock.currentTime);
                break;
            case ProtoIdDefine.FIGHT_FINISHED when result is null:
                BreakOff();
                break;
            case var _ when IsFighting && result is null: // what hits later could reach only one of them
                Remember(protoId, body);
                foreach (var side in sides.Where(side => side.AccountId != exceptId))
                {
                    side.Hurry(protoId, body);
                }

                break;
        }
    }

    /// <summary>Call once a second.</summary>
    public void Tick()
    {
        if (result is not null)
        {
            if (Clock.currentTime - resultTime >= LastHitTime)
            {
                Settle(result);
            }
        }
        else if (Array.TrueForAll(sides, static side => side.IsAway))
        {
            BreakOff();
        }
        else if (!IsFighting && Array.Exists(sides, static side => side.IsAway)
            && Array.TrueForAll(sides, static side => side.IsAway || side.Reached >= ProtoIdDefine.FIGHT_RES_LOADED))
        {
            // Only now, because a client that is still loading would miss the message.
            TellWhoIsAway();
            BreakOff();
        }
        else if (IsFighting)
        {
            // Correct the referee's clock: its frames aren't exactly as long as ours, and devices wait for
            // times on that clock.
            TellTime();
            TellWhoIsAway();
            TellWhoHasLeft();
        }
        else if (stage < ProtoIdDefine.FIGHT_PREPARED)
        {
            if (Clock.currentTime > Patience)
            {
                BreakOff();
            }
        }
        else if (Clock.currentTime > clock.readyEndTime && referee is null)
        {
            Begin();
        }
    }

    private void Push<T>(int protoId, T message) => Array.ForEach(sides, side => side.Push(protoId, message));

    /// <summary>Keeps how the ships are, for players who come back. To them those that have left are lost.</summary>
    private void Remember(S2CFightUpdateEntities state)
    {
        foreach (var now in state.entityData)
        {
            if (leaving.Contains(now.entityId))
            {
                now.attrs.Find(static attribute => attribute.id == (int)AttributeTypeEnum.SP_StructureHp)?.value = 0;
            }

            if (fight.ship.Find(ship => ship.@base!.entityId == now.entityId)?.@base is { } ship)
            {
                (ship.pos, ship.direction, ship.attrs, ship.buffData) = (now.pos, now.dir, now.attrs, now.buffs);
            }
        }
    }

    /// <summary>Keeps for them who has left, and how often and when devices can be used again.</summary>
    private void Remember(int protoId, byte[] body)
    {
        switch (protoId)
        {
            case ProtoIdDefine.FIGHT_OPERATE:
                leaving.UnionWith(ProtobufNetUtil.Decode<S2CFightOperate>(body).results
                    .Where(static one => one is { state: >= 0, type: OperateType.Retreat or OperateType.ForceRetreat })
                    .Select(static one => one.mId));
                break;
            case ProtoIdDefine.FIGHT_INTERRUPT_RETREAT:
                leaving.ExceptWith(ProtobufNetUtil.Decode<S2CInterruptRetreat>(body).entityIds);
                break;
            case ProtoIdDefine.FIGHT_UPDATE_DEVICES:
                foreach (var now in ProtobufNetUtil.Decode<S2CFightUpdateDevices>(body).device)
                {
                    used[now.@base!.entityId] = now;
                    fight.ship.SelectMany(static ship => ship.device)
                        .FirstOrDefault(device => device.@base!.entityId == now.@base!.entityId)?.@base!.attrs
                        .Find(static attribute => attribute.id == (int)AttributeTypeEnum.Device_UseNum)?.value = now.remainUseNum;
                }

                break;
        }
    }

    /// <summary>Brings a client that has loaded the battle anew into the fight, which has begun before.</summary>
    private void BringBack(Side side)
    {
        side.Push(ProtoIdDefine.FIGHT_START, new S2CFightStart());
        side.Push(ProtoIdDefine.FIGHT_TIME_SYNC, new S2CFightTimeSync { fightTime = Clock });

        // Its devices have just begun anew to wait for their first use.
        side.Push(ProtoIdDefine.FIGHT_UPDATE_DEVICES, new S2CFightUpdateDevices
        {
            device =
            [
                .. fight.ship.SelectMany(static ship => ship.device).Select(static device => device.@base!).Select(device =>
                    used.GetValueOrDefault(device.entityId) ?? new FightDevice
                    {
                        @base = new FightObject { entityId = device.entityId },
                        nextUseTime = clock.startTime + Get(device, AttributeTypeEnum.Device_PreCoolDown),
                        remainUseNum = Get(device, AttributeTypeEnum.Device_UseNum),
                    }),
            ],
        });

        static int Get(FightObject device, AttributeTypeEnum type) =>
            device.attrs.Find(attribute => attribute.id == (int)type)?.value ?? 0;
    }

    /// <summary>The fight starts when the referee is there.</summary>
    private void Begin()
    {
        referee = callReferee(this);
        referee.Ask(0, ProtoIdDefine.FIGHT_ENTER, fight);
        referee.Ask(0, ProtoIdDefine.FIGHT_EMBATTLE, drawnUp);
        referee.Ask(0, ProtoIdDefine.FIGHT_UPDATE_MASTER, new S2CUpdateMaster { master = fight.master! });
    }

    private void TellTime() =>
        referee?.Ask(0, ProtoIdDefine.FIGHT_TIME_SYNC, new S2CFightTimeSync { fightTime = Clock });

    /// <summary>Lets the remaining player's client control the ships of a disconnected player.</summary>
    private void TellWhoIsAway()
    {
        var gone = sides.Where(static side => side.IsAway).Select(static side => side.AccountId).ToList();
        if (away.SetEquals(gone))
        {
            return;
        }

        away.Clear();
        away.UnionWith(gone);
        fight.master = new Master
        {
            masterId = sides.First(static side => !side.IsAway).AccountId, offlineId = gone,
        };
        var change = new S2CUpdateMaster { master = fight.master };
        Push(ProtoIdDefine.FIGHT_UPDATE_MASTER, change);
        referee?.Ask(0, ProtoIdDefine.FIGHT_UPDATE_MASTER, change);
    }

    /// <summary>Removes the ships of players who won't return, which decides the fight.</summary>
    private void TellWhoHasLeft()
    {
        foreach (var side in sides)
        {
            if (side.LookForPlayer() && gone.Add(side.AccountId))
            {
                referee?.Ask(0, ProtoIdDefine.FIGHT_PLAYER_EXIT, new S2CFightPlayerExit { roleId = { side.AccountId } });
            }
        }
    }

    private void Settle(C2SFightOver report)
    {
        var first = new S2CFightOver
        {
            winner = report.winner, useTime = report.useTime, lastMissionType = report.lastMissionType,
            endCameraTargetEI = report.endCameraTargetEI, fightPlayer = fight.player,

            // Before the fight, ships have no results.
            shipEndData = IsFighting ? Fights.Describe(fight, report.shipEndData) : [],
        };
        for (var i = 0; i < sides.Length; i++)
        {
            var over = Fights.SeeAs(sides[i].AccountId, isFirst: i == 0, first);
            over.arenaData = sides[i].Settle((BattleResultTypeEnum)over.winner);
            sides[i].Push(ProtoIdDefine.FIGHT_OVER, over);
            if (record is not null)
            {
                sides[i].Report(record, over);
            }
        }

        Close();
    }

    /// <summary>Ends the match without a result.</summary>
    private void BreakOff()
    {
        Array.ForEach(sides, static side => side.Note(isFighting: false));
        Push(ProtoIdDefine.FIGHT_FINISHED, new S2CFightFinished());
        Close();
    }

    private void Close()
    {
        IsOver = true;
        referee?.Ask(0, ProtoIdDefine.FIGHT_FINISHED, new S2CFightFinished());
        Array.ForEach(sides, static side => side.Leave());
    }
}
