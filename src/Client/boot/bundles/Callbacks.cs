using FleetEngine;

namespace vorpack;

/// <summary>Invokes callbacks. An exception is logged and doesn't prevent the remaining callbacks.</summary>
internal static class Callbacks
{
    public static void Raise<T>(Action<T>? callbacks, T about)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try
            {
                callback(about);
            }
            catch (Exception problem)
            {
                EngineLog.Exception(problem);
            }
        }
    }

    /// <summary>Invokes and removes all waiting callbacks. Callbacks added during the call wait for the next one.</summary>
    public static void Tell<T>(ref Action<T>? waiting, T about)
    {
        var told = waiting;
        waiting = null;
        Raise(told, about);
    }

    /// <summary>Returns a task that completes the next time these callbacks are invoked.</summary>
    public static Task Await<T>(ref Action<T>? waiting)
    {
        var end = new TaskCompletionSource();
        waiting += _ => end.SetResult();
        return end.Task;
    }
}
