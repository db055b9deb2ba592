namespace Orv;

/// <summary>Events and their handlers. An event without handlers is dropped.</summary>
public sealed partial class EventSystem
{
    private readonly Dictionary<Type, List<IEvent>> allEvents = [];

    /// <summary>Runs all handlers of the record before it returns.</summary>
    public void Publish<T>(T a)
        where T : struct
    {
        if (!allEvents.TryGetValue(typeof(T), out var handlers))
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
                ReportMisfit(handlers[i]);
            }
        }
    }

    /// <summary>Starts all asynchronous handlers of the record and completes when they have ended.</summary>
    public async OrvTask PublishAsync<T>(T a)
        where T : struct
    {
        if (!allEvents.TryGetValue(typeof(T), out var handlers))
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
                ReportMisfit(handlers[i]);
            }
        }

        await OrvTaskHelper.WaitAll(tasks);
    }

    /// <summary>
    /// Runs all handlers of the object's class, then disposes the object, which may be one for repeated use. Without
    /// handlers it is not disposed.
    /// </summary>
    public void PublishClass<T>(T a)
        where T : DisposeObject
    {
        if (!allEvents.TryGetValue(a.GetType(), out var handlers))
        {
            return;
        }

        for (var i = 0; i < handlers.Count; i++)
        {
            ((IEventClass)handlers[i]).Handle(a);
        }

        a.Dispose();
    }

    private static void ReportMisfit(IEvent handler) => Log.Error($"event error: {handler.GetType().Name}");

    private void UseHandlers(IEnumerable<IEvent> handlers)
    {
        allEvents.Clear();
        foreach (var handler in handlers)
        {
            if (!allEvents.TryGetValue(handler.GetEventType(), out var known))
            {
                allEvents.Add(handler.GetEventType(), known = []);
            }

            known.Add(handler);
        }
    }
}
