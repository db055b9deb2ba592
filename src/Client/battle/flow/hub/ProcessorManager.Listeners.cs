/*
 * Connects battle messages to the handlers of this class. Init calls ListenToServer and
 * ListenToLocalJudge one after the other, so both sources are subscribed whatever the type of the
 * battle, and many handlers serve both. Each subscription also puts its counterpart into
 * unsubscribeActions, which Destroy runs and then clears. Server replies that matter only while
 * the battle runs pass through ListenUntilEnd, which drops them once IsEnding is true.
 */
using PB;

namespace FleetClient;

// Subscribes to replies of the game server and of the local judge (LocalServerManager).
public sealed partial class ProcessorManager
{
    private const float ReportRetryDelay = 5f;

    /// <summary>
    /// Init takes the timer from the pool, and Destroy releases it and sets this to null. Its
    /// callback is C2SFightOver, which checks CanSend again and creates the report anew.
    /// </summary>
    private BattleTimerWraper? reportTimer;

    private void ListenToServer()
    {
        // These five use plain Listen, so no IsEnding check stands before their handlers.
        // S2CFightReady and S2CFightStart have conditions of their own.
        Listen<S2CFightAllResLoaded>(ProtoIdDefine.FIGHT_ALL_RES_LOADED, S2CFightAllResLoaded);
        Listen<S2CFightAllPrepared>(ProtoIdDefine.FIGHT_ALL_PREPARED, S2CFightAllPrepared);
        Listen<S2CFightEmbattle>(ProtoIdDefine.FIGHT_EMBATTLE, S2CFightEmbattle);
        Listen<S2CFightReady>(ProtoIdDefine.FIGHT_READY, S2CFightReady);
        Listen<S2CFightStart>(ProtoIdDefine.FIGHT_START, S2CFightStart);

        // These replies only confirm that the request was received.
        Listen<S2CFightResLoaded>(ProtoIdDefine.FIGHT_RES_LOADED, static _ => { });
        Listen<S2CFightPrepared>(ProtoIdDefine.FIGHT_PREPARED, static _ => { });
        Listen<S2CDroneReturn>(ProtoIdDefine.FIGHT_DRONE_RETURN, static _ => { });

        ListenUntilEnd<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, S2CFightOver);
        ListenUntilEnd<S2CResult>(ProtoIdDefine.COMMON_RESULT, RetryReport);
        ListenUntilEnd<S2CFightFinished>(ProtoIdDefine.FIGHT_FINISHED, S2CFightFinished);
        ListenUntilEnd<S2CFightShowEntities>(ProtoIdDefine.FIGHT_SHOW_ENTITIES, S2CFightShowEntities);
        ListenUntilEnd<S2CFightOperate>(ProtoIdDefine.FIGHT_OPERATE, S2CFightOperate);
        ListenUntilEnd<S2CFightHitTarget>(ProtoIdDefine.FIGHT_HIT_TARGET, S2CFightHitTarget);
        ListenUntilEnd<S2CFightUpRapidData>(ProtoIdDefine.FIGHT_UP_RAPID_DATA, S2CFightUpRapidData);
        ListenUntilEnd<S2CFightUpdateMissions>(ProtoIdDefine.FIGHT_UPDATE_MISSIONS, S2CFightUpdateMissions);
        ListenUntilEnd<S2CFightTimeScale>(ProtoIdDefine.FIGHT_TIME_SCALE, S2CFightTimeScale);
        // The lambda unpacks the message because SyncFightTime takes only the time, which
        // S2CFightAllPrepared passes to it as well.
        ListenUntilEnd<S2CFightTimeSync>(ProtoIdDefine.FIGHT_TIME_SYNC, reply => SyncFightTime(reply.fightTime));
        ListenUntilEnd<S2CFightShipCollide>(ProtoIdDefine.FIGHT_SHIP_COLLIDE, S2CFightShipCollide);
        ListenUntilEnd<S2CBuffDamage>(ProtoIdDefine.FIGHT_BUFF_DAMAGE, S2CBuffDamage);
        ListenUntilEnd<S2CFightUpdateEntities>(ProtoIdDefine.FIGHT_UPDATE_ENTITIES, S2CFightUpdateEntities);
        ListenUntilEnd<S2CFightElementCollide>(ProtoIdDefine.FIGHT_ELEMENT_COLLIDE, S2CFightElementCollide);
        ListenUntilEnd<S2CFightUpdateDevices>(ProtoIdDefine.FIGHT_UPDATE_DEVICES, S2CFightUpdateDevices);
        ListenUntilEnd<S2CTriggerCharacter>(ProtoIdDefine.FIGHT_TRIGGER_CHARACTER, S2CTriggerCharacter);
        ListenUntilEnd<S2CSelfDiscipline>(ProtoIdDefine.FIGHT_SELF_DISCIPLINE, S2CSelfDiscipline);
        ListenUntilEnd<S2CInterruptRetreat>(ProtoIdDefine.FIGHT_INTERRUPT_RETREAT, S2CInterruptRetreat);
        ListenUntilEnd<S2CForceRetreat>(ProtoIdDefine.FIGHT_FORCE_RETREAT, S2CForceRetreat);
        ListenUntilEnd<S2CTurnOnShield>(ProtoIdDefine.FIGHT_TURN_ON_SHIELD, S2CTurnOnShield);
        ListenUntilEnd<S2CSpecialDamage>(ProtoIdDefine.FIGHT_SPECIAL_DAMAGE, S2CSpecialDamage);
        ListenUntilEnd<S2CDroneFly>(ProtoIdDefine.FIGHT_DRONE_FLY, S2CDroneFly);
        ListenUntilEnd<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER, static reply =>
            BattlePlayerManager.Instance.UpdateMasterData(reply.master));
        ListenUntilEnd<S2CFightPlayerExit>(ProtoIdDefine.FIGHT_PLAYER_EXIT, S2CFightPlayerExit);
    }

    /// <summary>
    /// Sends the battle result again after 5 s if the server failed to save it, for example because its disk is full.
    /// </summary>
    private void RetryReport(S2CResult result)
    {
        // COMMON_RESULT names the command it answers, so answers to anything but the report are
        // ignored here. If the repeated report gets the same answer, the timer starts again; the
        // loop stops when the battle is ending, as ListenUntilEnd then drops the answer and
        // CanSend refuses the request.
        if (result.cmd == ProtoIdDefine.FIGHT_OVER)
        {
            reportTimer?.Start(false, nameof(RetryReport), ReportRetryDelay);
        }
    }

    /// <summary>
    /// The local judge raises these events before the request returns, so the handlers can run
    /// inside SendRequest. They are not wrapped by ListenUntilEnd; S2CFightShowEntities therefore
    /// checks IsEnding itself.
    /// </summary>
    private void ListenToLocalJudge()
    {
        Listen(JudgeEvents.EntitiesShown, S2CFightShowEntities);
        Listen(JudgeEvents.OperationsHandled, S2CFightOperate);
        Listen(JudgeEvents.MissionsUpdated, S2CFightUpdateMissions);
        Listen(JudgeEvents.TargetHit, S2CFightHitTarget);
        Listen(JudgeEvents.TimeScaled, S2CFightTimeScale);
        Listen(JudgeEvents.ShipsCollided, S2CFightShipCollide);
        Listen(JudgeEvents.EntitiesUpdated, S2CFightUpdateEntities);
        Listen(JudgeEvents.ElementCollided, S2CFightElementCollide);
        Listen(JudgeEvents.DevicesUpdated, S2CFightUpdateDevices);
        Listen(JudgeEvents.ShieldOpened, S2CTurnOnShield);
        Listen(JudgeEvents.DamagedByBuff, S2CBuffDamage);
        Listen(JudgeEvents.DronesLaunched, S2CDroneFly);
    }

    /// <summary>
    /// The closure holds the very delegate that was added, so the removal gets the same instance.
    /// </summary>
    private void Listen<T>(int protoId, Action<T> handler)
        where T : class
    {
        NetworkManager.Instance.Listen(protoId, handler);
        unsubscribeActions.Add(() => NetworkManager.Instance.Listen(protoId, handler, isAdd: false));
    }

    /// <summary>
    /// IsEnding is read when a message arrives, not when subscribing. The wrapper lambda is created
    /// once and handed to Listen, which later removes that wrapper; removing the bare handler would
    /// not match it.
    /// </summary>
    private void ListenUntilEnd<T>(int protoId, Action<T> handler)
        where T : class => Listen<T>(protoId, message =>
        {
            if (!IsEnding)
            {
                handler(message);
            }
        });

    /// <summary>
    /// Counterpart for events of the local judge, chosen by the type of the first argument. It
    /// shares unsubscribeActions, so Destroy needs no separate cleanup.
    /// </summary>
    private void Listen<T>(EventId<T> eventId, Action<T> handler)
    {
        eventId.Listen(handler);
        unsubscribeActions.Add(() => eventId.Listen(handler, isAdd: false));
    }
}
