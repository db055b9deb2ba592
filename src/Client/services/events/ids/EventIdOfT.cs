namespace FleetClient;

/// <inheritdoc cref="EventId"/>
public readonly record struct EventId<T>(int Number)
{
    /// <summary>Tells the listeners before it returns. One that fails is logged.</summary>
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
