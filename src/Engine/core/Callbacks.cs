namespace FleetEngine;

/// <summary>
/// Calls what others have registered. One handler that fails is logged and does not stop the next one.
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
