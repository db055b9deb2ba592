using FleetEngine;

namespace FleetClient;

/// <summary>
/// Timer in scaled game time, with an optional delay and repeated callbacks. The callback's argument is true for the last
/// call. A negative total time repeats forever. With an interval of 0 only the last call is made.
/// </summary>
public sealed class Timer
{
    private bool isDebug;
    private float elapsedTime;
    private float delayTime;
    private bool hasDelay;
    private bool isDelayOver;
    private float totalTime;
    private float intervalTime;
    private float intervalElapsedTime;
    private Action<bool>? callback;

    public Timer()
    {
    }

    public Timer(
        bool isDebug, string name, float delayTime, float totalTime, float intervalTime, Action<bool>? callback)
    {
        this.callback = callback;
        Start(isDebug, name, delayTime, totalTime, intervalTime);
    }

    /// <summary>Name that identifies the timer in log messages.</summary>
    public string Name { get; set; } = "";

    public bool IsForever { get; set; }

    /// <summary>True before the first start and after the end.</summary>
    public bool IsFinish { get; set; } = true;

    /// <summary>Number of remaining callbacks. Not used by timers that run forever.</summary>
    public int InvokeCBRestCount { get; set; }

    public void Init(Action<bool>? callback) => this.callback = callback;

    /// <summary>Restarts the timer with the current callback.</summary>
    public void Start(bool isDebug, string name, float delayTime, float totalTime, float intervalTime)
    {
        (this.isDebug, Name, elapsedTime, IsFinish) = (isDebug, name, 0f, false);
        hasDelay = delayTime > 0f;
        isDelayOver = !hasDelay;
        this.delayTime = delayTime;
        IsForever = totalTime < 0f;
        this.totalTime = delayTime > totalTime && !IsForever ? delayTime : totalTime;
        this.intervalTime = MathF.Max(intervalTime, 0f);
        intervalElapsedTime = 0f;
        if (delayTime < 0f && IsForever && callback is null)
        {
            IsFinish = true;
            return;
        }

        // Single precision on purpose: 5 / 0.1 must give 50 here. An interval of 0 gives a negative count, so no
        // repeated calls.
        InvokeCBRestCount = IsForever ? 0
            : this.totalTime == delayTime ? 1
            : Maths.ToInt(MathF.Floor((this.totalTime - delayTime) / intervalTime));
    }

    /// <summary>Advances the timer and makes at most one repeated call. Returns true when the timer has ended.</summary>
    public bool Update(float deltaTime)
    {
        if (IsFinish)
        {
            return true;
        }

        elapsedTime += deltaTime;
        if (isDelayOver)
        {
            intervalElapsedTime += deltaTime;
            if (intervalElapsedTime > intervalTime)
            {
                intervalElapsedTime -= intervalTime;
                Call();
            }
        }
        else if (elapsedTime > delayTime)
        {
            isDelayOver = true;
        }

        if (!IsForever && !IsFinish && elapsedTime >= totalTime)
        {
            End();
        }

        return IsFinish;
    }

    public void Destroy()
    {
        (elapsedTime, delayTime, totalTime, intervalTime, intervalElapsedTime) = (0f, 0f, 0f, 0f, 0f);
        (InvokeCBRestCount, IsForever, isDelayOver, IsFinish, Name, callback) = (0, false, false, true, "", null);
    }

    public float GetRemainTimeFloat() => MathF.Max(totalTime - elapsedTime, 0f);

    public int GetRemainTimeInt() => (int)MathF.Ceiling(GetRemainTimeFloat());

    private void Call()
    {
        if (IsForever)
        {
            callback?.Invoke(false);
        }
        else if (InvokeCBRestCount >= 1)
        {
            InvokeCBRestCount--;
            callback?.Invoke(InvokeCBRestCount == 0);
        }
    }

    /// <summary>
    /// Makes the last call, which also replaces calls that were missed in long frames. The timer is marked as finished
    /// first, so that the callback can restart it.
    /// </summary>
    private void End()
    {
        IsFinish = true;
        if (InvokeCBRestCount >= 1)
        {
            InvokeCBRestCount = 0;
            callback?.Invoke(true);
        }
    }
}
