using PB;

namespace FleetClient;

// Where answers come from: the game server, or the local one.
public sealed partial class ProcessorManager
{
    private const float TimeToReportAgain = 5f;

    private BattleTimerWraper? reporting;

    private void HearServer()
    {
        Hear<S2CFightAllResLoaded>(ProtoIdDefine.FIGHT_ALL_RES_LOADED, S2CFightAllResLoaded);
        Hear<S2CFightAllPrepared>(ProtoIdDefine.FIGHT_ALL_PREPARED, S2CFightAllPrepared);
        Hear<S2CFightEmbattle>(ProtoIdDefine.FIGHT_EMBATTLE, S2CFightEmbattle);
        Hear<S2CFightReady>(ProtoIdDefine.FIGHT_READY, S2CFightReady);
        Hear<S2CFightStart>(ProtoIdDefine.FIGHT_START, S2CFightStart);

        // Those whose answers say nothing more than that the request has come.
        Hear<S2CFightResLoaded>(ProtoIdDefine.FIGHT_RES_LOADED, static _ => { });
        Hear<S2CFightPrepared>(ProtoIdDefine.FIGHT_PREPARED, static _ => { });
        Hear<S2CDroneReturn>(ProtoIdDefine.FIGHT_DRONE_RETURN, static _ => { });

        HearUntilEnd<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, S2CFightOver);
        HearUntilEnd<S2CResult>(ProtoIdDefine.COMMON_RESULT, ReportAgain);
        HearUntilEnd<S2CFightFinished>(ProtoIdDefine.FIGHT_FINISHED, S2CFightFinished);
        HearUntilEnd<S2CFightShowEntities>(ProtoIdDefine.FIGHT_SHOW_ENTITIES, S2CFightShowEntities);
        HearUntilEnd<S2CFightOperate>(ProtoIdDefine.FIGHT_OPERATE, S2CFightOperate);
        HearUntilEnd<S2CFightHitTarget>(ProtoIdDefine.FIGHT_HIT_TARGET, S2CFightHitTarget);
        HearUntilEnd<S2CFightUpRapidData>(ProtoIdDefine.FIGHT_UP_RAPID_DATA, S2CFightUpRapidData);
        HearUntilEnd<S2CFightUpdateMissions>(ProtoIdDefine.FIGHT_UPDATE_MISSIONS, S2CFightUpdateMissions);
        HearUntilEnd<S2CFightTimeScale>(ProtoIdDefine.FIGHT_TIME_SCALE, S2CFightTimeScale);
        HearUntilEnd<S2CFightTimeSync>(ProtoIdDefine.FIGHT_TIME_SYNC, answer => SyncFightTime(answer.fightTime));
        HearUntilEnd<S2CFightShipCollide>(ProtoIdDefine.FIGHT_SHIP_COLLIDE, S2CFightShipCollide);
        HearUntilEnd<S2CBuffDamage>(ProtoIdDefine.FIGHT_BUFF_DAMAGE, S2CBuffDamage);
        HearUntilEnd<S2CFightUpdateEntities>(ProtoIdDefine.FIGHT_UPDATE_ENTITIES, S2CFightUpdateEntities);
        HearUntilEnd<S2CFightElementCollide>(ProtoIdDefine.FIGHT_ELEMENT_COLLIDE, S2CFightElementCollide);
        HearUntilEnd<S2CFightUpdateDevices>(ProtoIdDefine.FIGHT_UPDATE_DEVICES, S2CFightUpdateDevices);
        HearUntilEnd<S2CTriggerCharacter>(ProtoIdDefine.FIGHT_TRIGGER_CHARACTER, S2CTriggerCharacter);
        HearUntilEnd<S2CSelfDiscipline>(ProtoIdDefine.FIGHT_SELF_DISCIPLINE, S2CSelfDiscipline);
        HearUntilEnd<S2CInterruptRetreat>(ProtoIdDefine.FIGHT_INTERRUPT_RETREAT, S2CInterruptRetreat);
        HearUntilEnd<S2CForceRetreat>(ProtoIdDefine.FIGHT_FORCE_RETREAT, S2CForceRetreat);
        HearUntilEnd<S2CTurnOnShield>(ProtoIdDefine.FIGHT_TURN_ON_SHIELD, S2CTurnOnShield);
        HearUntilEnd<S2CSpecialDamage>(ProtoIdDefine.FIGHT_SPECIAL_DAMAGE, S2CSpecialDamage);
        HearUntilEnd<S2CDroneFly>(ProtoIdDefine.FIGHT_DRONE_FLY, S2CDroneFly);
        HearUntilEnd<S2CUpdateMaster>(ProtoIdDefine.FIGHT_UPDATE_MASTER, static answer =>
            BattlePlayerManager.Instance.UpdateMasterData(answer.master));
        HearUntilEnd<S2CFightPlayerExit>(ProtoIdDefine.FIGHT_PLAYER_EXIT, S2CFightPlayerExit);
    }

    /// <summary>A result that can't be kept, as on a full disk, is reported until there is room.</summary>
    private void ReportAgain(S2CResult refusal)
    {
        if (refusal.cmd == ProtoIdDefine.FIGHT_OVER)
        {
            reporting?.Start(false, nameof(ReportAgain), TimeToReportAgain);
        }
    }

    private void HearLocalServer()
    {
        Hear(JudgeEvents.EntitiesShown, S2CFightShowEntities);
        Hear(JudgeEvents.Operated, S2CFightOperate);
        Hear(JudgeEvents.MissionsUpdated, S2CFightUpdateMissions);
        Hear(JudgeEvents.TargetHit, S2CFightHitTarget);
        Hear(JudgeEvents.TimeScaled, S2CFightTimeScale);
        Hear(JudgeEvents.ShipsCollided, S2CFightShipCollide);
        Hear(JudgeEvents.EntitiesUpdated, S2CFightUpdateEntities);
        Hear(JudgeEvents.ElementCollided, S2CFightElementCollide);
        Hear(JudgeEvents.DevicesUpdated, S2CFightUpdateDevices);
        Hear(JudgeEvents.ShieldOpened, S2CTurnOnShield);
        Hear(JudgeEvents.HurtByBuff, S2CBuffDamage);
        Hear(JudgeEvents.DronesLeft, S2CDroneFly);
    }

    private void Hear<T>(int protoId, Action<T> answer)
        where T : class
    {
        NetworkManager.Instance.Hear(protoId, answer);
        deafen.Add(() => NetworkManager.Instance.Hear(protoId, answer, isAdd: false));
    }

    private void HearUntilEnd<T>(int protoId, Action<T> answer)
        where T : class => Hear<T>(protoId, message =>
        {
            if (!IsEnding)
            {
                answer(message);
            }
        });

    private void Hear<T>(EventId<T> id, Action<T> answer)
    {
        id.Listen(answer);
        deafen.Add(() => id.Listen(answer, isAdd: false));
    }
}
