using PB;

namespace FleetClient;

/// <summary>
/// How a kind of battle goes from one state to the next, and how it ends. Offline battles go on by themselves, online
/// ones when the game server says so. Heirs differ in what they say.
/// </summary>
public partial class BaseProcessor
{
    private BattleTimerWraper? m_tw;

    public BaseProcessor(BattleNetTypeEnum battleNetType)
    {
        m_battleNetType = battleNetType;
        m_tw = BattleTimerWraperPool.Instance.Get(BMEndingSSTWEndCB);
    }

    protected BattleNetTypeEnum m_battleNetType { get; private set; }

    public virtual void Destroy()
    {
        m_battleNetType = BattleNetTypeEnum.None;
        BattleTimerWraperPool.Instance.Release(m_tw);
        m_tw = null;
    }

    public virtual void LoadComplete() =>
        GoOn(ProcessorManager.Instance.C2SFightResLoaded, BattleManagerStateIdEnum.Opening);

    public virtual void OpeningEnd() =>
        GoOn(ProcessorManager.Instance.C2SFightPrepared, BattleManagerStateIdEnum.Prepare);

    public virtual void PreparedEnd() =>
        GoOn(ProcessorManager.Instance.C2SFightReady, BattleManagerStateIdEnum.Readied);

    /// <summary>The game server alone begins an online fight.</summary>
    public virtual void ReadiedEnd() => GoOn(static () => { }, BattleManagerStateIdEnum.Fighting);

    /// <summary>The judge has ended the battle.</summary>
    public virtual void OnSimProtoEndBattle() => ChangeState(BattleManagerStateIdEnum.Ending);

    /// <summary>A battle that presents a device begins anew.</summary>
    public virtual void Reset()
    {
    }

    /// <summary>A recorded battle begins.</summary>
    public virtual void StartLOG(int currentFrame)
    {
    }

    /// <summary>What was recorded in one step.</summary>
    public virtual void UpdateLOG(LogFrame logFrame)
    {
    }

    public virtual void UpdateHitTargetData(HitTargetData hitTargetData)
    {
    }

    public virtual void HandleFightShipCollide(int attackerSPEI, int targetSPEI)
    {
    }

    protected static void ChangeState(BattleManagerStateIdEnum state) => BattleManager.Instance.ChangeState(state, true);

    private void GoOn(Action askServer, BattleManagerStateIdEnum next)
    {
        if (m_battleNetType == BattleNetTypeEnum.OnLine)
        {
            askServer();
        }
        else if (m_battleNetType == BattleNetTypeEnum.OffLine)
        {
            ChangeState(next);
        }
    }
}
