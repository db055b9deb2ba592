using FleetEngine;

namespace FleetClient;

/// <summary>
/// Updates all running timers with the scaled frame time, newest first. Callbacks may start and stop timers. An exception
/// in a callback is logged, and its timer continues.
/// </summary>
public sealed class TimerManager : BaseManager<TimerManager>
{
    private readonly List<Timer> timers = [];

    public void Init() => m_isInit = true;

    public override void Update()
    {
        if (!m_isInit)
        {
            return;
        }

        var deltaTime = Clock.Delta;
        for (var i = timers.Count - 1; i >= 0; i--)
        {
            // A callback may have removed several timers.
            i = Math.Min(i, timers.Count - 1);
            if (i < 0)
            {
                return;
            }

            var timer = timers[i];
            try
            {
                timer.Update(deltaTime);
            }
            catch (Exception error)
            {
                Logger.LogErrorUnlimited($"Timer Manager Update : Name({timer.Name}) : {error}");
            }

            if (timer.IsFinish)
            {
                timers.Remove(timer);
            }
        }
    }

    public void StartTimer(Timer timer)
    {
        if (!m_isInit)
        {
            return;
        }

        if (timers.Contains(timer))
        {
            Logger.LogErrorUnlimited(
                $"Timer Manager Start : Duplication : HashCode({timer.GetHashCode()}) : Name({timer.Name})");
            return;
        }

        timers.Add(timer);
    }

    public void RemoveTimer(Timer timer) => timers.Remove(timer);

    public override void Destroy()
    {
        timers.Clear();
        m_isInit = false;
    }
}
