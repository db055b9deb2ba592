namespace Orv;

/// <summary>
/// Base class of synchronous event handlers. One instance of each handler is created when the framework starts.
/// </summary>
[Event]
public abstract class AEvent<T> : IEvent
    where T : struct
{
    public virtual Type GetEventType() => typeof(T);

    /// <summary>Runs the handler and logs exceptions.</summary>
    public void Handle(T a)
    {
        try
        {
            Run(a);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }

    protected abstract void Run(T a);
}
