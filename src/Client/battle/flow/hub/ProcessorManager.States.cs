/*
 * Moves BattleManager through its states and sets the battle's clock as replies arrive. Online,
 * they lead through Opening, Prepare, Readied and Fighting. S2CFightOver and S2CFightFinished hand
 * the ending to the processor, and only the former stores a result for it.
 */
using PB;

namespace FleetClient;

// Applies changes of the battle's state and time.
public sealed partial class ProcessorManager
{
    /// <summary>
    /// Scales arrive in 1/10000, so 20000 means double speed.
    /// </summary>
    private const float TimeScaleDivisor = 10000f;

    /// <summary>Ends the battle. Ignores further results.</summary>
    public void S2CFightOver(S2CFightOver reply)
    {
        // LoadComplete calls this method directly, without the filter of ListenUntilEnd.
        if (IsEnding)
        {
            return;
        }

        var battleData = BattleRDataManager.Instance;
        // Must be stored before the processor ends the battle: without a result,
        // BaseProcessor.HandleBMEndingSS only waits briefly and HandleBMEndSS opens no settlement
        // panel.
        battleData.m_s2cFightOver = reply;
        // The |= keeps a value that is already true; other mission types leave it unchanged.
        // FindLastShip reads it in battles that are not online.
        battleData.IsPlayBattleOverCamera |= (MissionType)reply.lastMissionType is MissionType.MT_KillAll
            or MissionType.MT_KillShip or MissionType.MT_TimeEndAndKillShip or MissionType.MT_PlayerAllDead
            or MissionType.MT_ShipBeKilled or MissionType.MT_EnemyArrive;
        processor?.OnSimProtoEndBattle();
    }

    public void S2CFightTimeScale(S2CFightTimeScale reply) =>
        BattleTimeManager.Instance.SetTimeScale(reply.scale / TimeScaleDivisor);

    /// <summary>Applies the game server's clock in online battles.</summary>
    public void SyncFightTime(FightTime? fightTime)
    {
        if (IsOnline && fightTime is not null)
        {
            NetworkManager.Instance.SyncTime(fightTime);
            BattleTimeManager.Instance.SyncServerTime(
                fightTime.currentTime, fightTime.readyEndTime, fightTime.startTime, fightTime.finishTime);
        }
    }

    private static void ChangeState(BattleManagerStateIdEnum state) => BattleManager.Instance.ChangeState(state, true);

    private void S2CFightAllResLoaded(S2CFightAllResLoaded reply) => ChangeState(BattleManagerStateIdEnum.Opening);

    private void S2CFightAllPrepared(S2CFightAllPrepared reply)
    {
        ChangeState(BattleManagerStateIdEnum.Prepare);
        SyncFightTime(reply.fightTime);
    }

    private void S2CFightReady(S2CFightReady reply)
    {
        // Only Prepare may lead to Readied, so a late or repeated reply can't pull a fight back.
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare))
        {
            ChangeState(BattleManagerStateIdEnum.Readied);
        }
    }

    private void S2CFightStart(S2CFightStart reply)
    {
        if (IsOnline)
        {
            ChangeState(BattleManagerStateIdEnum.Fighting);
        }
    }

    private void S2CFightFinished(S2CFightFinished reply)
    {
        var battleManager = BattleManager.Instance;
        // Before the battle has left Loading there is nothing to end. This path stores no result.
        if (!battleManager.IsInState(BattleManagerStateIdEnum.None) && !battleManager.IsInState(BattleManagerStateIdEnum.Loading))
        {
            processor?.OnSimProtoEndBattle();
        }
    }
}
