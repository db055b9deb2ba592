using FleetEngine;

namespace FleetClient;

/// <summary>
/// The bus on which the parts of the client tell each other about changes, by the ids of <see cref="EventIdDefine"/>.
/// The listeners of an id share one signature: adding one of another signature drops those that were there, because
/// scripts may take an id over. Scripts use the forms without arguments, the client's own code the typed ids
/// (<see cref="EventId"/>). Everything runs on the main thread;
/// <see cref="TriggerEventForSubThread"/> alone may be called from others.
/// </summary>
public sealed class EventManager : BaseSingleton<EventManager>
{
    private readonly Lock subThreadLock = new();
    private readonly Queue<int> subThreadEventIds = new();

    // A delegate is an immutable list of its own, so a trigger under way never sees a change.
    private readonly Dictionary<int, Delegate> eventListenerDic = [];
    private volatile bool isInit;

    /// <summary>All that listen, one for each event that they listen to.</summary>
    internal int ListenerCount => eventListenerDic.Values.Sum(static listeners => listeners.GetInvocationList().Length);

    public void Init()
    {
        Destroy();
        isInit = true;
    }

    /// <summary>Fires what other threads have raised, in the order in which it was first raised.</summary>
    public void Update()
    {
        while (TakeSubThreadEvent() is { } eventId)
        {
            TriggerEvent(eventId);
        }
    }

    public override void Destroy()
    {
        isInit = false;
        lock (subThreadLock)
        {
            subThreadEventIds.Clear();
        }

        eventListenerDic.Clear();
    }

    public void AddListener(int eventId, Action listener) => Add(eventId, listener);

    public void AddListener<T1>(int eventId, Action<T1> listener) => Add(eventId, listener);

    public void AddListener<T1, T2>(int eventId, Action<T1, T2> listener) => Add(eventId, listener);

    public void AddListener<T1, T2, T3>(int eventId, Action<T1, T2, T3> listener) => Add(eventId, listener);

    public void RemoveListener(int eventId, Action listener) => Remove(eventId, listener);

    public void RemoveListener<T1>(int eventId, Action<T1> listener) => Remove(eventId, listener);

    public void RemoveListener<T1, T2>(int eventId, Action<T1, T2> listener) => Remove(eventId, listener);

    public void RemoveListener<T1, T2, T3>(int eventId, Action<T1, T2, T3> listener) => Remove(eventId, listener);

    /// <summary>
    /// Calls the listeners; what one of them throws reaches the caller, and those after it are not called.
    /// </summary>
    /// <exception cref="InvalidCastException">The id's listeners take arguments.</exception>
    public void TriggerEvent(int eventId)
    {
        if (Find(eventId) is { } listeners)
        {
            ((Action)listeners)();
        }
    }

    /// <summary>Calls the listeners. A failing one is logged; the others and the caller don't notice.</summary>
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
    /// Has an event without arguments fired on the main thread in its next update. An id that waits already is not
    /// queued twice. Any thread.
    /// </summary>
    public void TriggerEventForSubThread(int eventId)
    {
        lock (subThreadLock)
        {
            if (isInit && !subThreadEventIds.Contains(eventId))
            {
                subThreadEventIds.Enqueue(eventId);
            }
        }
    }

    /// <summary>Kept for the scripts; writes nothing.</summary>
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

        var present = eventListenerDic.GetValueOrDefault(eventId);
        if (present is not null && present.GetType() != listener.GetType())
        {
            EngineLog.Warning($"EventManager : eventId({eventId}) : {listener.GetType()} takes over from {present.GetType()}");
            present = null;
        }

        eventListenerDic[eventId] = Delegate.Combine(present, listener);
    }

    private void Remove(int eventId, Delegate listener)
    {
        if (!isInit)
        {
            return;
        }

        if (!eventListenerDic.TryGetValue(eventId, out var present))
        {
            throw new InvalidOperationException($"EventManager.RemoveListener : eventId({eventId}) no listener");
        }

        if (present.GetType() == listener.GetType() && Delegate.Remove(present, listener) is { } left)
        {
            eventListenerDic[eventId] = left;
        }
        else
        {
            eventListenerDic.Remove(eventId);
        }
    }

    private Delegate? Find(int eventId) => isInit ? eventListenerDic.GetValueOrDefault(eventId) : null;

    /// <param name="eventId">Whose listeners to call.</param>
    /// <param name="values">What to tell them.</param>
    /// <param name="call">Hands the values to one of them.</param>
    private void Call<TListener, TValues>(int eventId, TValues values, Action<TListener, TValues> call)
        where TListener : Delegate
    {
        var listeners = Find(eventId);
        if (listeners is not null and not TListener)
        {
            LogException(eventId, $"raised with {typeof(TListener)}, heard with {listeners.GetType()}", null);
        }

        foreach (var listener in Delegate.EnumerateInvocationList(listeners as TListener))
        {
            try
            {
                call(listener, values);
            }
            catch (Exception error)
            {
                LogException(eventId, "a listener failed", error);
            }
        }
    }

    private int? TakeSubThreadEvent()
    {
        lock (subThreadLock)
        {
            return subThreadEventIds.TryDequeue(out var eventId) ? eventId : null;
        }
    }
}
