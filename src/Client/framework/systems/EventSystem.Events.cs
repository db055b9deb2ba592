namespace Orv;

/// <summary>Publishes events to their handlers. Events without handlers are ignored.</summary>
public sealed partial class EventSystem
{
    private readonly Dictionary<Type, List<IEvent>> handlersByEvent = [];

    /// <summary>Runs all handlers of an event synchronously.</summary>
    public void Publish<T>(T a)
        where T : struct
    {
        if (!handlersByEvent.TryGetValue(typeof(T), out var handlers))
        {
            return;
        }

        for (var i = 0; i < handlers.Count; i++)
        {
            if (handlers[i] is AEvent<T> handler)
            {
                handler.Handle(a);
            }
            else
            {
                LogTypeMismatch(handlers[i]);
            }
        }
    }

    /// <summary>Runs all asynchronous handlers of an event in parallel. Completes when all of them have finished.</summary>
    public async OrvTask PublishAsync<T>(T a)
        where T : struct
    {
        if (!handlersByEvent.TryGetValue(typeof(T), out var handlers))
        {
            return;
        }

        using var tasks = ListComponent<OrvTask>.Create();
        for (var i = 0; i < handlers.Count; i++)
        {
            if (handlers[i] is AEventAsync<T> handler)
            {
                tasks.Add(handler.Handle(a));
            }
            else
            {
                LogTypeMismatch(handlers[i]);
            }
        }

        await OrvTaskHelper.WaitAll(tasks);
    }

    /// <summary>
    /// Runs all handlers of the event's class and then disposes the event, which may return it to a pool. Doesn't dispose
    /// it if there are no handlers.
    /// </summary>
    public void PublishClass<T>(T a)
        where T : DisposeObject
    {
        if (!handlersByEvent.TryGetValue(a.GetType(), out var handlers))
        {
            return;
        }

        for (var i = 0; i < handlers.Count; i++)
        {
            ((IEventClass)handlers[i]).Handle(a);
        }

        a.Dispose();
    }

    private static void LogTypeMismatch(IEvent handler) => Log.Error($"event error: {handler.GetType().Name}");

    private void RegisterHandlers(IEnumerable<IEvent> handlers)
    {
        handlersByEvent.Clear();
        foreach (var handler in handlers)
        {
            if (!handlersByEvent.TryGetValue(handler.GetEventType(), out var eventHandlers))
            {
                handlersByEvent.Add(handler.GetEventType(), eventHandlers = []);
            }

            eventHandlers.Add(handler);
        }
    }
}
