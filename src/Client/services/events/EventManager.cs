using FleetEngine;

namespace FleetClient;

/// <summary>
/// Event bus of the client, with the event ids of <see cref="EventIdDefine"/>. All listeners of an id must have the same
/// signature: adding a listener with another signature removes the existing ones, so that scripts can take over an event.
/// Scripts use the overloads without arguments, C# code uses the typed ids (<see cref="EventId"/>). Main thread only,
/// except <see cref="TriggerEventForSubThread"/>.
/// </summary>
public sealed class EventManager : BaseSingleton<EventManager>
{
    private readonly Lock queueLock = new();
    private readonly Queue<int> queuedEventIds = new();

    // Delegates are immutable, so adding or removing listeners doesn't affect an event that is being raised.
    private readonly Dictionary<int, Delegate> listenersByEventId = [];
    private volatile bool isInit;

    /// <summary>Total number of listeners over all events.</summary>
    internal int ListenerCount => listenersByEventId.Values.Sum(static listeners => listeners.GetInvocationList().Length);

    public void Init()
    {
        Destroy();
        isInit = true;
    }

    /// <summary>Raises the events that other threads have queued, in the order of their first request.</summary>
    public void Update()
    {
        while (DequeueEvent() is { } eventId)
        {
            TriggerEvent(eventId);
        }
    }

    public override void Destroy()
    {
        isInit = false;
        lock (queueLock)
        {
            queuedEventIds.Clear();
        }

        listenersByEventId.Clear();
    }

    public void AddListener(int eventId, Action listener) => Add(eventId, listener);

    public void AddListener<T1>(int eventId, Action<T1> listener) => Add(eventId, listener);

    public void AddListener<T1, T2>(int eventId, Action<T1, T2> listener) => Add(eventId, listener);

    public void AddListener<T1, T2, T3>(int eventId, Action<T1, T2, T3> listener) => Add(eventId, listener);

    public void RemoveListener(int eventId, Action listener) => Remove(eventId, listener);

    public void RemoveListener<T1>(int eventId, Action<T1> listener) => Remove(eventId, listener);

    public void RemoveListener<T1, T2>(int eventId, Action<T1, T2> listener) => Remove(eventId, listener);

    public void RemoveListener<T1, T2, T3>(int eventId, Action<T1, T2, T3> listener) => Remove(eventId, listener);

    /// <summary>Calls all listeners. An exception reaches the caller and skips the remaining listeners.</summary>
    /// <exception cref="InvalidCastException">The listeners of this id expect arguments.</exception>
    public void TriggerEvent(int eventId)
    {
        if (Find(eventId) is { } listeners)
        {
            ((Action)listeners)();
        }
    }

    /// <summary>Calls all listeners. An exception in a listener is logged, and the remaining listeners still run.</summary>
    public void TriggerEvent<T1>(int eventId, T1 first) =>
        Call<Action<T1>, T1>(eventId, first, static (listener, value) => listener(value));

    /// <inheritdoc cref="TriggerEvent{T1}"/>
    public void TriggerEvent<T1, T2>(int eventId, T1 first, T2 second) =>
        Call<Action<T1, T2>, (T1 First, T2 Second)>(
            eventId, (first, second), static (listener, values) => listener(values.First, values.Second));

    /// <inheritdoc cref="TriggerEvent{T1}"/>
    public void TriggerEvent<T1, T2, T3>(int eventId, T1 first, T2 second, T3 third) =>
        Call<Action<T1, T2, T3>, (T1 First, T2 Second, T3 Third)>(
            eventId,
            (first, second, third),
            static (listener, values) => listener(values.First, values.Second, values.Third));

    /// <summary>
    /// Queues an event without arguments, to be raised in the next update of the main thread. Does nothing if the id is
    /// already queued. Thread-safe.
    /// </summary>
    public void TriggerEventForSubThread(int eventId)
    {
        lock (queueLock)
        {
            if (isInit && !queuedEventIds.Contains(eventId))
            {
                queuedEventIds.Enqueue(eventId);
            }
        }
    }

    /// <summary>Does nothing; kept as part of the script API.</summary>
    public void LogInfo()
    {
    }

    private static void LogException(int eventId, string message, Exception? error) =>
        Logger.LogErrorUnlimited($"EventManager : eventId({eventId}) : {message} : {error}");

    private void Add(int eventId, Delegate listener)
    {
        if (!isInit)
        {
            return;
        }

        var existingListeners = listenersByEventId.GetValueOrDefault(eventId);
        if (existingListeners is not null && existingListeners.GetType() != listener.GetType())
        {
            EngineLog.Warning($"EventManager : eventId({eventId}) : {listener.GetType()} replaces {existingListeners.GetType()}");
            existingListeners = null;
        }

        listenersByEventId[eventId] = Delegate.Combine(existingListeners, listener);
    }

    private void Remove(int eventId, Delegate listener)
    {
        if (!isInit)
        {
            return;
        }

        if (!listenersByEventId.TryGetValue(eventId, out var existingListeners))
        {
            throw new InvalidOperationException($"EventManager.RemoveListener : eventId({eventId}) no listener");
        }

        if (existingListeners.GetType() == listener.GetType()
            && Delegate.Remove(existingListeners, listener) is { } remainingListeners)
        {
            listenersByEventId[eventId] = remainingListeners;
        }
        else
        {
            listenersByEventId.Remove(eventId);
        }
    }

    private Delegate? Find(int eventId) => isInit ? listenersByEventId.GetValueOrDefault(eventId) : null;

    /// <summary>Calls the listeners of an event one after another.</summary>
    /// <param name="values">Event arguments.</param>
    /// <param name="invoke">Calls one listener with the arguments.</param>
    private void Call<TListener, TValues>(int eventId, TValues values, Action<TListener, TValues> invoke)
        where TListener : Delegate
    {
        var listeners = Find(eventId);
        if (listeners is not null and not TListener)
        {
            LogException(eventId, $"raised with {typeof(TListener)}, but the listeners are {listeners.GetType()}", null);
        }

        foreach (var listener in Delegate.EnumerateInvocationList(listeners as TListener))
        {
            try
            {
                invoke(listener, values);
            }
            catch (Exception error)
            {
                LogException(eventId, "exception in a listener", error);
            }
        }
    }

    private int? DequeueEvent()
    {
        lock (queueLock)
        {
            return queuedEventIds.TryDequeue(out var eventId) ? eventId : null;
        }
    }
}
