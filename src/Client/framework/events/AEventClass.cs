namespace Orv;

/// <summary>Base of the handlers of an event that is an object.</summary>
[Event]
public abstract class AEventClass<T> : IEventClass
    where T : DisposeObject
{
    /// <summary>Runs the handler and logs what it throws.</summary>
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
