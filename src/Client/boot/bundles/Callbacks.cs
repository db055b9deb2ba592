using FleetEngine;

namespace vorpack;

/// <summary>Invokes callbacks. An exception is logged and doesn't prevent the remaining callbacks.</summary>
internal static class Callbacks
{
    public static void Raise<T>(Action<T>? callbacks, T argument)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try
            {
                callback(argument);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
            }
        }
    }

    /// <summary>Invokes and removes all waiting callbacks. Callbacks added during the call wait for the next one.</summary>
    public static void RaiseOnce<T>(ref Action<T>? callbacks, T argument)
    {
        var pendingCallbacks = callbacks;
        callbacks = null;
        Raise(pendingCallbacks, argument);
    }

    /// <summary>Returns a task that completes the next time these callbacks are invoked.</summary>
    public static Task WaitForNextCall<T>(ref Action<T>? callbacks)
    {
        var completion = new TaskCompletionSource();
        callbacks += _ => completion.SetResult();
        return completion.Task;
    }
}
