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
                lastSeen = clock.startTime = Clock.currentTime;
                clock.finishTime = clock.startTime + FightTables.SecondsOf(fight.battleId) * 1000L;
                TellTime();
                ExpectFirstUses();
                foreach (var side in sides)
                {
                    side.IsReturning = side.Reached < ProtoIdDefine.FIGHT_PREPARED; // restarted just before the fight
                }

                Push(ProtoIdDefine.FIGHT_START, new S2CFightStart());
                break;
            case ProtoIdDefine.FIGHT_SYNC:
                TakeState(ProtobufNetUtil.Decode<S2CFightUpdateEntities>(body));
                break;
            case RefereeWorker.Record:
                record = body;
                break;
            case ProtoIdDefine.FIGHT_OVER:
                (result, resultTime) = (ProtobufNetUtil.Decode<C2SFightOver>(body), Clock.currentTime);
                break;
            case ProtoIdDefine.FIGHT_FINISHED when result is null:
                BreakOff();
                break;
            case var _ when IsFighting && result is null: // what hits later could reach only one of them
                Follow(protoId, body);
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
            // A client that hangs for a moment would read the result first, and ignore the last hits.
            if (Clock.currentTime - resultTime >= LastHitTime && Array.TrueForAll(sides, static side => side.IsUpToDate))
            {
                Settle(result);
            }
        }
        else if (Array.TrueForAll(sides, static side => side.IsAway))
        {
            // After standby, both clients reconnect at the same time.
            if (!IsFighting || Clock.currentTime - lastSeen > ReturnTime)
            {
                BreakOff();
            }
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
            lastSeen = clock.currentTime;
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

    /// <summary>
    /// Call before the server closes. The player whose game runs the server has left the fight, and loses it, unless it is
    /// already decided or the opponent's last ships are retreating. If both players are disconnected, neither has left the
    /// other.
    /// </summary>
    public void NoteWhoHasLeft()
    {
        if (result is not null && !IsOver)
        {
            Settle(result);
        }
        else if (IsFighting && !IsOver && Array.Exists(sides, side => !side.IsAway && !IsRetreating(side)))
        {
            Array.Find(sides, static side => side.IsAway)?.NoteLeft();
        }
    }

    private void Push<T>(int protoId, T message) => Array.ForEach(sides, side => side.Push(protoId, message));

    /// <summary>Calls the referee and sends it the battle. The fight starts when the referee is ready.</summary>
    private void Begin()
    {
        referee = callReferee(this);
        referee.Ask(0, ProtoIdDefine.FIGHT_ENTER, fight);
        referee.Ask(0, ProtoIdDefine.FIGHT_EMBATTLE, drawnUp);
        referee.Ask(0, ProtoIdDefine.FIGHT_UPDATE_MASTER, new S2CUpdateMaster { master = fight.master! });
    }

    private void TellTime() =>
        referee?.Ask(0, ProtoIdDefine.FIGHT_TIME_SYNC, new S2CFightTimeSync { fightTime = Clock });

    /// <summary>Removes the ships of players who won't return, which decides the fight.</summary>
    private void TellWhoHasLeft()
    {
        foreach (var side in sides)
        {
            if (side.LookForPlayer(clock.currentTime) && gone.Add(side.AccountId))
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
            sides[i].Settle(over);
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
