using FleetEngine;

namespace FleetClient;

/// <summary>
/// A countdown in scaled seconds with an optional delay and a repeated call. The callback learns whether the call is
/// the last one. A total below 0 repeats for ever; an interval of 0 makes no call before the end.
/// </summary>
public sealed class Timer
{
    private bool m_isDebug;
    private float m_cumulativeTime;
    private float m_delayTime;
    private bool m_haveDelay;
    private bool m_isDelayFinish;
    private float m_totalTime;
    private float m_intervalTime;
    private float m_intervalTimeCT;
    private Action<bool>? m_callBack;

    public Timer()
    {
    }

    public Timer(
        bool isDebug, string name, float delayTime, float totalTime, float intervalTime, Action<bool>? callBack)
    {
        m_callBack = callBack;
        Start(isDebug, name, delayTime, totalTime, intervalTime);
    }

    /// <summary>For messages only.</summary>
    public string Name { get; set; } = "";

    public bool IsForever { get; set; }

    /// <summary>True before the first start and after the end.</summary>
    public bool IsFinish { get; set; } = true;

    /// <summary>How many calls a finite timer may still make.</summary>
    public int InvokeCBRestCount { get; set; }

    public void Init(Action<bool>? callBack) => m_callBack = callBack;

    /// <summary>Starts from the beginning, with the callback that is there.</summary>
    public void Start(bool isDebug, string name, float delayTime, float totalTime, float intervalTime)
    {
        (m_isDebug, Name, m_cumulativeTime, IsFinish) = (isDebug, name, 0f, false);
        m_haveDelay = delayTime > 0f;
        m_isDelayFinish = !m_haveDelay;
        m_delayTime = delayTime;
        IsForever = totalTime < 0f;
        m_totalTime = delayTime > totalTime && !IsForever ? delayTime : totalTime;
        m_intervalTime = MathF.Max(intervalTime, 0f);
        m_intervalTimeCT = 0f;
        if (delayTime < 0f && IsForever && m_callBack is null)
        {
            IsFinish = true;
            return;
        }

        // In single precision on purpose: 5 / 0.1 is 50 here. An interval of 0 gives a count below 0, so no calls.
        InvokeCBRestCount = IsForever ? 0
            : m_totalTime == delayTime ? 1
            : Maths.ToInt(MathF.Floor((m_totalTime - delayTime) / intervalTime));
    }

    /// <summary>Moves the timer on, with one repeated call at most; true when it has ended.</summary>
    public bool Update(float deltaTime)
    {
        if (IsFinish)
        {
            return true;
        }

        m_cumulativeTime += deltaTime;
        if (m_isDelayFinish)
        {
            m_intervalTimeCT += deltaTime;
            if (m_intervalTimeCT > m_intervalTime)
            {
                m_intervalTimeCT -= m_intervalTime;
                Call();
            }
        }
        else if (m_cumulativeTime > m_delayTime)
        {
            m_isDelayFinish = true;
        }

        if (!IsForever && !IsFinish && m_cumulativeTime >= m_totalTime)
        {
            End();
        }

        return IsFinish;
    }

    public void Destroy()
    {
        (m_cumulativeTime, m_delayTime, m_totalTime, m_intervalTime, m_intervalTimeCT) = (0f, 0f, 0f, 0f, 0f);
        (InvokeCBRestCount, IsForever, m_isDelayFinish, IsFinish, Name, m_callBack) = (0, false, false, true, "", null);
    }

    public float GetRemainTimeFloat() => MathF.Max(m_totalTime - m_cumulativeTime, 0f);

    public int GetRemainTimeInt() => (int)MathF.Ceiling(GetRemainTimeFloat());

    private void Call()
    {
        if (IsForever)
        {
            m_callBack?.Invoke(false);
        }
        else if (InvokeCBRestCount >= 1)
        {
            InvokeCBRestCount--;
            m_callBack?.Invoke(InvokeCBRestCount == 0);
        }
    }

    /// <summary>
    /// When long frames left calls over, the one at the end stands for all of them. Marked finished first, so that the
    /// callback can start the timer again.
    /// </summary>
    private void End()
    {
        IsFinish = true;
        if (InvokeCBRestCount >= 1)
        {
            InvokeCBRestCount = 0;
            m_callBack?.Invoke(true);
        }
    }
}
