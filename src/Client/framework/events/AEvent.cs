namespace Orv;

/// <summary>
/// Base of the handlers of an event record. Every concrete one is made once when the framework starts.
/// </summary>
[Event]
public abstract class AEvent<T> : IEvent
    where T : struct
{
    public virtual Type GetEventType() => typeof(T);

    /// <summary>Runs the handler and logs what it throws.</summary>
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
