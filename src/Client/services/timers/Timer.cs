using FleetEngine;

namespace FleetClient;

/// <summary>
/// A countdown in scaled seconds with an optional delay and a repeated call. The callback learns whether the call is
/// the last one. A total below 0 repeats for ever; an interval of 0 makes no call before the end.
/// </summary>
public sealed class Timer
{
    private bool isDebug;
    private float cumulativeTime;
    private float delayTime;
    private bool haveDelay;
    private bool isDelayFinish;
    private float totalTime;
    private float intervalTime;
    private float intervalTimeCT;
    private Action<bool>? callBack;

    public Timer()
    {
    }

    public Timer(
        bool isDebug, string name, float delayTime, float totalTime, float intervalTime, Action<bool>? callBack)
    {
        this.callBack = callBack;
        Start(isDebug, name, delayTime, totalTime, intervalTime);
    }

    /// <summary>For messages only.</summary>
    public string Name { get; set; } = "";

    public bool IsForever { get; set; }

    /// <summary>True before the first start and after the end.</summary>
    public bool IsFinish { get; set; } = true;

    /// <summary>How many calls a finite timer may still make.</summary>
    public int InvokeCBRestCount { get; set; }

    public void Init(Action<bool>? callBack) => this.callBack = callBack;

    /// <summary>Starts from the beginning, with the callback that is there.</summary>
    public void Start(bool isDebug, string name, float delayTime, float totalTime, float intervalTime)
    {
        (this.isDebug, Name, cumulativeTime, IsFinish) = (isDebug, name, 0f, false);
        haveDelay = delayTime > 0f;
        isDelayFinish = !haveDelay;
        this.delayTime = delayTime;
        IsForever = totalTime < 0f;
        this.totalTime = delayTime > totalTime && !IsForever ? delayTime : totalTime;
        this.intervalTime = MathF.Max(intervalTime, 0f);
        intervalTimeCT = 0f;
        if (delayTime < 0f && IsForever && callBack is null)
        {
            IsFinish = true;
            return;
        }

        // In single precision on purpose: 5 / 0.1 is 50 here. An interval of 0 gives a count below 0, so no calls.
        InvokeCBRestCount = IsForever ? 0
            : this.totalTime == delayTime ? 1
            : Maths.ToInt(MathF.Floor((this.totalTime - delayTime) / intervalTime));
    }

    /// <summary>Moves the timer on, with one repeated call at most; true when it has ended.</summary>
    public bool Update(float deltaTime)
    {
        if (IsFinish)
        {
            return true;
        }

        cumulativeTime += deltaTime;
        if (isDelayFinish)
        {
            intervalTimeCT += deltaTime;
            if (intervalTimeCT > intervalTime)
            {
                intervalTimeCT -= intervalTime;
                Call();
            }
        }
        else if (cumulativeTime > delayTime)
        {
            isDelayFinish = true;
        }

        if (!IsForever && !IsFinish && cumulativeTime >= totalTime)
        {
            End();
        }

        return IsFinish;
    }

    public void Destroy()
    {
        (cumulativeTime, delayTime, totalTime, intervalTime, intervalTimeCT) = (0f, 0f, 0f, 0f, 0f);
        (InvokeCBRestCount, IsForever, isDelayFinish, IsFinish, Name, callBack) = (0, false, false, true, "", null);
    }

    public float GetRemainTimeFloat() => MathF.Max(totalTime - cumulativeTime, 0f);

    public int GetRemainTimeInt() => (int)MathF.Ceiling(GetRemainTimeFloat());

    private void Call()
    {
        if (IsForever)
        {
            callBack?.Invoke(false);
        }
        else if (InvokeCBRestCount >= 1)
        {
            InvokeCBRestCount--;
            callBack?.Invoke(InvokeCBRestCount == 0);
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
            callBack?.Invoke(true);
        }
    }
}
