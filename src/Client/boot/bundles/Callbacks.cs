using FleetEngine;

namespace vorpack;

/// <summary>Calls what others have registered. One that fails is logged and does not stop the next one.</summary>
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

    /// <summary>
    /// Tells those who wait for the end of something, each once. Those that join meanwhile wait for the next time.
    /// </summary>
    public static void Tell<T>(ref Action<T>? waiting, T about)
    {
        var told = waiting;
        waiting = null;
        Raise(told, about);
    }

    /// <summary>A task that ends when the callbacks are told.</summary>
    public static Task Await<T>(ref Action<T>? waiting)
    {
        var end = new TaskCompletionSource();
        waiting += _ => end.SetResult();
        return end.Task;
    }
}
