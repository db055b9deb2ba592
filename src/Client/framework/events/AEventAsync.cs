namespace Orv;

/// <summary>Base class of asynchronous event handlers; see <see cref="EventSystem.PublishAsync"/>.</summary>
[Event]
public abstract class AEventAsync<T> : IEvent
    where T : struct
{
    public virtual Type GetEventType() => typeof(T);

    /// <summary>Runs the handler. Exceptions are logged, and the task completes normally.</summary>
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
