namespace FleetEngine;

/// <summary>
/// Raises events. If a handler throws, the exception is logged and the other handlers are still called.
/// </summary>
internal static class Callbacks
{
    public static void Raise(Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler();
            }
            catch (Exception error)
            {
                EngineLog.Exception(error);
            }
        }
    }

    public static void Raise<T>(Action<T>? handlers, T argument)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(argument);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error);
            }
        }
    }
}
