/*
 * Gives timers a common interface, in which overrides supply the timing and this class manages
 * only the callback's lifetime.
 */
namespace FleetClient;

/// <summary>Base class of timer handles. Only stores the callback; the timer functions do nothing.</summary>
public abstract class BaseTimerWraper
{
    /// <summary>
    /// Null before Init and after Release or Destroy.
    /// </summary>
    protected Action<bool>? m_callBack;

    public virtual bool Finish { get; set; }

    public void Init(Action<bool>? callback) => m_callBack = callback;

    public virtual void Release() => m_callBack = null;

    public virtual void Destroy() => m_callBack = null;

    /// <summary>
    /// The callback argument is ignored here; only Init stores one.
    /// </summary>
    public virtual void StartForeverTimer(
        bool isDebug, string name, float interval, Action<bool>? callback = null)
    {
    }

    public virtual void Start(bool isDebug, string name, float totalTime, Action<bool>? callback = null)
    {
    }

    public virtual void Start(
        bool isDebug, string name, float totalTime, float interval, Action<bool>? callback = null)
    {
    }

    /// <summary>
    /// The third argument is the delay here, the total time in the shorter overloads.
    /// </summary>
    public virtual void Start(
        bool isDebug, string name, float delayTime, float totalTime, float interval, Action<bool>? callback = null)
    {
    }

    public virtual void Stop()
    {
    }
}
