namespace Orv;

/// <summary>Base class of handlers for events that are classes.</summary>
[Event]
public abstract class AEventClass<T> : IEventClass
    where T : DisposeObject
{
    /// <summary>Runs the handler and logs exceptions.</summary>
    public virtual void Handle(object a)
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

    public virtual Type GetEventType() => typeof(T);

    protected abstract void Run(object a);
}
