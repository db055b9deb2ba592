using PB;

namespace FleetClient;

/// <summary>Base class for effects of buffs on a ship.</summary>
public abstract class LSMBaseBuffEffect
{
    private const int EndedStackCount = 0;

    private BattleTimerWraper? timer;

    /// <param name="sourceShipId">Entity id of the ship that caused the buff, or -1.</param>
    protected LSMBaseBuffEffect(LSMSpaceship ownerShip, BuffTData buffTData, int sourceShipId)
    {
        (m_ownerLSMSP, m_buffTData, m_releaseEI) = (ownerShip, buffTData, sourceShipId);
        m_buffData = new BuffData { id = buffTData.m_buffId, stackNum = 1, releaseShipId = sourceShipId };
        SetExpires();
    }

    protected LSMSpaceship m_ownerLSMSP { get; }

    protected BuffTData m_buffTData { get; }

    protected int m_releaseEI { get; }

    /// <summary>Data of the buff that is sent to the client.</summary>
    protected BuffData m_buffData { get; }

    /// <summary>True once the buff's duration has passed. Always false for unlimited buffs.</summary>
    protected bool IsTimeOver => timer is { Finish: true };

    public BuffTData GetBuffTData() => m_buffTData;

    public BuffData GetBuffData() => m_buffData;

    /// <summary>Adds a stack, up to the maximum, and restarts the duration of all stacks.</summary>
    public void AddStackNum()
    {
        if (m_buffData.stackNum != m_buffTData.m_maxNum)
        {
            m_buffData.stackNum++;
        }

        OnAddStackNum();
    }

    public virtual void OnAddStackNum()
    {
        if (timer is not null)
        {
            timer.Stop();
            RunTimer(m_buffTData.m_interval);
        }

        SetExpires();
    }

    public virtual bool IsFinish() => IsTimeOver;

    /// <summary>Reverts the changes made by the buff.</summary>
    public virtual void Reset()
    {
    }

    public virtual void Destroy()
    {
        if (timer is not null)
        {
            BattleTimerWraperPool.Instance.Release(timer);
            timer = null;
        }
    }

    /// <summary>Applies the effect. Called at each interval and at the end of the duration.</summary>
    protected abstract void TWCB(bool isOver);

    /// <param name="interval">Interval in milliseconds; 0 for none.</param>
    protected void StartTimer(int interval)
    {
        timer = BattleTimerWraperPool.Instance.Get(TWCB);
        RunTimer(interval);
    }

    protected void End()
    {
        m_buffData.stackNum = EndedStackCount;
        m_ownerLSMSP.OnBuffEnd();
    }

    private void RunTimer(int interval) => timer?.Start(
        false, "", BattleMathf.MillisecondToSecond(m_buffTData.m_time), BattleMathf.MillisecondToSecond(interval));

    private void SetExpires() =>
        m_buffData.expires = m_buffTData.m_time < 1 ? -1 : BattleTimeManager.Instance.CurrentTime + m_buffTData.m_time;
}
