using PB;

namespace FleetClient;

/// <summary>
/// Controls the states of a battle. Offline battles change to the next state directly, online battles when the game server
/// says so. Derived classes implement the differences between battle types.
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

    /// <summary>Starts the fight. Online, only the game server can do this, so nothing is sent.</summary>
    public virtual void ReadiedEnd() => GoOn(static () => { }, BattleManagerStateIdEnum.Fighting);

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
