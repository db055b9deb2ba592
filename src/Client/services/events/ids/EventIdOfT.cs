namespace FleetClient;

/// <summary>Typed id of an event with one argument.</summary>
/// <inheritdoc cref="EventId"/>
public readonly record struct EventId<T>(int Number)
{
    /// <summary>Calls all listeners synchronously. An exception in a listener is logged.</summary>
    public void Raise(T value) => EventManager.Instance.TriggerEvent(Number, value);

    /// <inheritdoc cref="EventId.Listen"/>
    public void Listen(Action<T> listener, bool isAdd = true)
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
