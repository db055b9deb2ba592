using PB;

namespace FleetClient;

/// <summary>A buff that works on a ship. Heirs are the things that buffs do.</summary>
public abstract class LSMBaseBuffEffect
{
    private const int HasEnded = 0;

    private BattleTimerWraper? timer;

    /// <param name="releaseEI">The ship that it comes from, or -1.</param>
    protected LSMBaseBuffEffect(LSMSpaceship ownerLSMSP, BuffTData buffTData, int releaseEI)
    {
        (m_ownerLSMSP, m_buffTData, m_releaseEI) = (ownerLSMSP, buffTData, releaseEI);
        m_buffData = new BuffData { id = buffTData.m_buffId, stackNum = 1, releaseShipId = releaseEI };
        SetExpires();
    }

    protected LSMSpaceship m_ownerLSMSP { get; }

    protected BuffTData m_buffTData { get; }

    protected int m_releaseEI { get; }

    /// <summary>What the client is told of it.</summary>
    protected BuffData m_buffData { get; }

    /// <summary>Runs on the battle's clock; none for a buff without end.</summary>
    protected bool IsTimeOver => timer is { Finish: true };

    public BuffTData GetBuffTData() => m_buffTData;

    public BuffData GetBuffData() => m_buffData;

    /// <summary>One more of the same, up to the most that there can be, and all of them begin anew.</summary>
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

    /// <summary>Takes back what it has changed.</summary>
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

    /// <summary>Its time is up, or an interval of it.</summary>
    protected abstract void TWCB(bool isOver);

    /// <param name="interval">Milliseconds; none for 0.</param>
    protected void StartTimer(int interval)
    {
        timer = BattleTimerWraperPool.Instance.Get(TWCB);
        RunTimer(interval);
    }

    protected void End()
    {
        m_buffData.stackNum = HasEnded;
        m_ownerLSMSP.OnBuffEnd();
    }

    private void RunTimer(int interval) => timer?.Start(
        false, "", BattleMathf.MillisecondToSecond(m_buffTData.m_time), BattleMathf.MillisecondToSecond(interval));

    private void SetExpires() =>
        m_buffData.expires = m_buffTData.m_time < 1 ? -1 : BattleTimeManager.Instance.CurrentTime + m_buffTData.m_time;
}
