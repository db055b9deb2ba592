namespace FleetClient;

/// <summary>
/// Typed event id. This type is for events without arguments; the generic versions check the argument types of listeners
/// at compile time.
/// </summary>
/// <param name="Number">A value of <see cref="EventIdDefine"/>.</param>
public readonly record struct EventId(int Number)
{
    /// <summary>Calls all listeners synchronously. An exception in a listener reaches the caller.</summary>
    public void Raise() => EventManager.Instance.TriggerEvent(Number);

    /// <summary>Calls all listeners on the main thread in its next frame. Thread-safe.</summary>
    public void RaiseOnMainThread() => EventManager.Instance.TriggerEventForSubThread(Number);

    /// <summary>
    /// Adds a listener, or removes it if <paramref name="isAdd"/> is false. Removing a listener that was never added
    /// fails.
    /// </summary>
    public void Listen(Action listener, bool isAdd = true)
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
