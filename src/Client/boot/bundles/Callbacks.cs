using FleetEngine;

namespace vorpack;

/// <summary>Those who wait for the end of something. Each is told once.</summary>
internal static class Callbacks
{
    /// <summary>
    /// Tells and forgets all. Those that join meanwhile wait for the next time; one that fails is logged.
    /// </summary>
    public static void Tell<T>(ref Action<T>? waiting, T about)
    {
        var told = waiting;
        waiting = null;
        foreach (var callback in Delegate.EnumerateInvocationList(told))
        {
            EngineHost.Guard(() => callback(about));
        }
    }

    /// <summary>A task that ends when the callbacks are told.</summary>
    public static Task Await<T>(ref Action<T>? waiting)
    {
        var end = new TaskCompletionSource();
        waiting += _ => end.SetResult();
        return end.Task;
    }
}
