namespace Orv;

/// <summary>Base of the handlers that an event record may wait for.</summary>
[Event]
public abstract class AEventAsync<T> : IEvent
    where T : struct
{
    public virtual Type GetEventType() => typeof(T);

    /// <summary>Runs the handler to its end; what it throws is logged, and the task completes all the same.</summary>
    public async OrvTask Handle(T a)
    {
        try
        {
            await Run(a);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }

    protected abstract OrvTask Run(T a);
}
