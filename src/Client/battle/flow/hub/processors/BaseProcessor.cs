using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// Controls the states of a battle. Offline battles change to the next state directly, online battles when the game server
/// says so. At the end, a final camera shot precedes the result. Derived classes implement the differences between battle
/// types.
/// </summary>
public class BaseProcessor
{
    private const float EndingTime = 2f;

    private BattleTimerWraper? m_tw;

    public BaseProcessor(BattleNetTypeEnum battleNetType)
    {
        m_battleNetType = battleNetType;
        m_tw = BattleTimerWraperPool.Instance.Get(BMEndingSSTWEndCB);
    }

    protected BattleNetTypeEnum m_battleNetType { get; private set; }

    private static string DataErrorText => LanguageManager.Instance.GetText(TextIdDefine.Id_BaseProcessor_Text_0);

    public virtual void Destroy()
    {
        m_battleNetType = BattleNetTypeEnum.None;
        BattleTimerWraperPool.Instance.Release(m_tw);
        m_tw = null;
    }

    public virtual void LoadComplete() =>
        RequestStateChange(ProcessorManager.Instance.C2SFightResLoaded, BattleManagerStateIdEnum.Opening);

    public virtual void OpeningEnd() =>
        RequestStateChange(ProcessorManager.Instance.C2SFightPrepared, BattleManagerStateIdEnum.Prepare);

    public virtual void PreparedEnd() =>
        RequestStateChange(ProcessorManager.Instance.C2SFightReady, BattleManagerStateIdEnum.Readied);

    /// <summary>Starts the fight. Online, only the game server can do this, so nothing is sent.</summary>
    public virtual void ReadiedEnd() => RequestStateChange(static () => { }, BattleManagerStateIdEnum.Fighting);

    /// <summary>Shows the end of the battle. Called when the judge has decided it.</summary>
    public virtual void OnSimProtoEndBattle() => ChangeState(BattleManagerStateIdEnum.Ending);

    /// <summary>Called when a device preview restarts.</summary>
    public virtual void Reset()
    {
    }

    /// <summary>Called when a replay starts.</summary>
    public virtual void StartLOG(int currentFrame)
    {
    }

    /// <summary>Applies the recorded actions of one frame.</summary>
    public virtual void UpdateLOG(LogFrame logFrame)
    {
    }

    public virtual void UpdateHitTargetData(HitTargetData hitTargetData)
    {
    }

    public virtual void HandleFightShipCollide(int attackerId, int targetId)
    {
    }

    /// <summary>Shows the ship that decided the battle, or the battlefield for 2 s.</summary>
    public virtual void HandleBMEndingSS()
    {
        var battleData = BattleRDataManager.Instance;
        if (battleData.m_s2cFightOver is not { } result)
        {
            EndAfterDelay();
        }
        else if (result.reason == FightOverReason.FOR_LeaderExit
            && !battleData.IsMainViwe(result.leaderId))
        {
            HandleBMEndingSSLeaderExit();
        }
        else
        {
            HandleBMEndingSSNormal(result);
        }
    }

    /// <summary>
    /// Shows the result. If there is none, the battle is cancelled. After a locally calculated battle, the player must then
    /// log in again.
    /// </summary>
    public virtual void HandleBMEndSS()
    {
        BattleTimeManager.Instance.SetTimeScale(0f);
        var battleData = BattleRDataManager.Instance;
        if (battleData.m_s2cFightOver is { fightPlayer.Count: > 0 })
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Settlement, [""]);
            return;
        }

        if (battleData.IsLOGMode || BattleCategory.Instance?.Get(battleData.m_battleRData?.m_battleId ?? 0)?.isNetwork == 1)
        {
            ShowLeaveMessage();
        }
        else
        {
            BackToLogin.ShowMessage(DataErrorText);
        }
    }

    /// <summary>Shows a message that the battle can't continue. Its only button leaves the battle.</summary>
    internal static void ShowLeaveMessage() => CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
    {
        m_contentText = BattlePlayerManager.Instance.HasPlayerLeft() ? "对方已离开，战斗已取消。"
            : BattlePlayerManager.Instance.HasPlayerLeft(isOpponent: false) ? "您的连接中断过久，战斗已取消。" : DataErrorText,
        m_buttonOkText = "退出战斗",
        m_actionButtonOk = static () => BattleLoadManager.Instance.EndBattle(-1),
    });

    protected static void ChangeState(BattleManagerStateIdEnum state) => BattleManager.Instance.ChangeState(state, true);

    /// <summary>Pauses the battle after the leader has left. Scripts or the server end it.</summary>
    private static void HandleBMEndingSSLeaderExit() => BattleTimeManager.Instance.SetTimeScale(0f);

    private void RequestStateChange(Action sendRequest, BattleManagerStateIdEnum nextState)
    {
        if (m_battleNetType == BattleNetTypeEnum.OnLine)
        {
            sendRequest();
        }
        else if (m_battleNetType == BattleNetTypeEnum.OffLine)
        {
            ChangeState(nextState);
        }
    }

    private void HandleBMEndingSSNormal(S2CFightOver result)
    {
        BattleTimeManager.Instance.SetTimeScale(1f);
        if (EntityManager.Instance.Get(GetFinalCameraTarget(result)) is Spaceship ship)
        {
            BattleCameraManager.Instance.ChangeBattleOverState(ship, BattleOverCB);
        }
        else if ((MissionType)result.lastMissionType != MissionType.MT_PlayerShipArrive || !GateJump.Play(BattleOverCB))
        {
            EndAfterDelay();
        }
    }

    private int GetFinalCameraTarget(S2CFightOver result)
    {
        var battleData = BattleRDataManager.Instance;
        return m_battleNetType == BattleNetTypeEnum.OnLine ? result.endCameraTargetEI
            : battleData.IsPlayBattleOverCamera ? battleData.BattleOverCameraTargetSPEI : -1;
    }

    /// <summary>
    /// Ends the battle after 2 s of battle time. Resets the time scale first, as the timer wouldn't run while paused.
    /// </summary>
    private void EndAfterDelay()
    {
        BattleTimeManager.Instance.SetTimeScale(1f);
        m_tw?.Start(false, nameof(BaseProcessor), EndingTime);
    }

    private void BattleOverCB(bool isOver) => ChangeState(BattleManagerStateIdEnum.End);

    private void BMEndingSSTWEndCB(bool isOver) => ChangeState(BattleManagerStateIdEnum.End);
}
