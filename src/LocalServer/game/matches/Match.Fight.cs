using PB;

namespace FleetClient.LocalServer;

// The fight, which the referee judges, and the end of the match.
internal sealed partial class Match
{
    /// <summary>Handles a message of the referee, which is meant for all players except one.</summary>
    public void HandleRefereeMessage(long exceptId, int protoId, byte[] body)
    {
        switch (protoId)
        {
            case var _ when IsOver:
                break;
            case ProtoIdDefine.FIGHT_START:
                lastSeenTime = clock.startTime = Clock.currentTime;
                clock.finishTime = clock.startTime + FightTables.GetTimeLimit(fight.battleId) * 1000L;
                SendClock();
                InitializeCooldowns();
                foreach (var side in sides)
                {
                    side.IsReturning = side.CompletedStep < ProtoIdDefine.FIGHT_PREPARED; // restarted just before the fight
                }

                Push(ProtoIdDefine.FIGHT_START, new S2CFightStart());
                break;
            case ProtoIdDefine.FIGHT_SYNC:
                HandleState(ProtobufNetUtil.Decode<S2CFightUpdateEntities>(body));
                break;
            case RefereeWorker.ReplayMessage:
                replay = body;
                break;
            case ProtoIdDefine.FIGHT_OVER:
                (result, resultTime) = (ProtobufNetUtil.Decode<C2SFightOver>(body), Clock.currentTime);
                break;
            case ProtoIdDefine.FIGHT_FINISHED when result is null:
                Abort();
                break;
            case var _ when IsFighting && result is null: // what hits later could reach only one of them
                TrackState(protoId, body);
                foreach (var side in sides.Where(side => side.AccountId != exceptId))
                {
                    side.SendFast(protoId, body);
                }

                break;
        }
    }

    /// <summary>Call once a second, with the server time in milliseconds.</summary>
    public void Tick(long now)
    {
        if (result is null && !IsFighting && Array.Exists(sides, side => side.IsReconnecting(now)))
        {
            return; // the match neither starts the fight nor ends because a connection was lost for a moment
        }

        if (result is not null)
        {
            // A client that hangs for a moment would read the result first, and ignore the last hits.
            if (Clock.currentTime - resultTime >= ResultDelay && Array.TrueForAll(sides, static side => side.IsUpToDate))
            {
                SendResults(result);
            }
        }
        else if (Array.TrueForAll(sides, static side => side.IsAway))
        {
            // After standby, both clients reconnect at the same time.
            if (!IsFighting || Clock.currentTime - lastSeenTime > ReconnectTimeout)
            {
                Abort();
            }
        }
        else if (!IsFighting && Array.Exists(sides, static side => side.IsAway)
            && Array.TrueForAll(sides, static side => side.IsAway || side.CompletedStep >= ProtoIdDefine.FIGHT_RES_LOADED))
        {
            // Only now, because a client that is still loading would miss the message.
            ReassignControl();
            Abort();
        }
        else if (IsFighting)
        {
            // Correct the referee's clock: its frames aren't exactly as long as ours, and devices wait for
            // times on that clock.
            SendClock();
            ReassignControl();
            RemoveLeftShips();
            lastSeenTime = clock.currentTime;
        }
        else if (completedStep < ProtoIdDefine.FIGHT_PREPARED)
        {
            if (Clock.currentTime > LoadingTimeout)
            {
                Abort();
            }
        }
        else if (referee is null && (completedStep == ProtoIdDefine.FIGHT_READY || Clock.currentTime > clock.readyEndTime))
        {
            StartFight();
        }
    }

    /// <summary>
    /// Call before the server closes. The player whose game runs the server has left the fight, and loses it, unless it is
    /// already decided or the opponent's last ships are retreating. If both players are disconnected, neither has left the
    /// other.
    /// </summary>
    public void RecordLeavingHost()
    {
        if (result is not null && !IsOver)
        {
            SendResults(result);
        }
        else if (IsFighting && !IsOver && Array.Exists(sides, side => !side.IsAway && !IsRetreating(side)))
        {
            Array.Find(sides, static side => side.IsAway)?.RecordLeaving();
        }
    }

    private void Push<T>(int protoId, T message) => Array.ForEach(sides, side => side.Push(protoId, message));

    /// <summary>
    /// Calls the referee and sends it the battle. The fight starts when the referee is ready. Does nothing while a player is
    /// away; <see cref="Tick"/> tries again.
    /// </summary>
    private void StartFight()
    {
        if (Array.Exists(sides, static side => side.IsAway))
        {
            return;
        }

        referee = getReferee(this);
        referee.Send(0, ProtoIdDefine.FIGHT_ENTER, fight);
        referee.Send(0, ProtoIdDefine.FIGHT_EMBATTLE, shipPositions);
        referee.Send(0, ProtoIdDefine.FIGHT_UPDATE_MASTER, new S2CUpdateMaster { master = fight.master! });
    }

    private void SendClock() =>
        referee?.Send(0, ProtoIdDefine.FIGHT_TIME_SYNC, new S2CFightTimeSync { fightTime = Clock });

    /// <summary>Removes the ships of players who won't return, which decides the fight.</summary>
    private void RemoveLeftShips()
    {
        foreach (var side in sides)
        {
            if (side.HasLeftForGood(clock.currentTime) && leftPlayers.Add(side.AccountId))
            {
                referee?.Send(0, ProtoIdDefine.FIGHT_PLAYER_EXIT, new S2CFightPlayerExit { roleId = { side.AccountId } });
            }
        }
    }

    private void SendResults(C2SFightOver report)
    {
        var firstResult = new S2CFightOver
        {
            winner = report.winner, useTime = report.useTime, lastMissionType = report.lastMissionType,
            endCameraTargetEI = report.endCameraTargetEI, fightPlayer = fight.player,

            // Before the fight, ships have no results.
            shipEndData = IsFighting ? Fights.CreateShipResults(fight, report.shipEndData) : [],
        };
        for (var i = 0; i < sides.Length; i++)
        {
            var result = Fights.CreateResultFor(sides[i].AccountId, isFirst: i == 0, firstResult);
            sides[i].ApplyResult(result);
            sides[i].Push(ProtoIdDefine.FIGHT_OVER, result);
            if (replay is not null)
            {
                sides[i].SendReport(replay, result);
            }
        }

        EndMatch();
    }

    /// <summary>Ends the match without a result.</summary>
    private void Abort()
    {
        Push(ProtoIdDefine.FIGHT_FINISHED, new S2CFightFinished());
        EndMatch();
    }

    private void EndMatch()
    {
        IsOver = true;
        referee?.Send(0, ProtoIdDefine.FIGHT_FINISHED, new S2CFightFinished());
        Array.ForEach(sides, static side => side.CloseConnection());
    }
}
