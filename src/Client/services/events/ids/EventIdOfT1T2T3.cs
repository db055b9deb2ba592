namespace FleetClient;

/// <summary>Typed id of an event with three arguments.</summary>
/// <inheritdoc cref="EventId"/>
public readonly record struct EventId<T1, T2, T3>(int Number)
{
    /// <summary>Calls all listeners synchronously. An exception in a listener is logged.</summary>
    public void Raise(T1 first, T2 second, T3 third) => EventManager.Instance.TriggerEvent(Number, first, second, third);

    /// <inheritdoc cref="EventId.Listen"/>
    public void Listen(Action<T1, T2, T3> listener, bool isAdd = true)
    {
        if (isAdd)
        {
            EventManager.Instance.AddListener(Number, listener);
        }
        else
        {
            EventManager.Instance.RemoveListener(Number, listener);
        }
    }
}
