namespace FleetClient;

/// <summary>
/// An event of the client by its number in <see cref="EventIdDefine"/>, under which scripts know it too. This one tells
/// only that it has happened; the forms with parameters tell their listeners more, and no listener of another signature
/// compiles.
/// </summary>
/// <param name="Number">A value of <see cref="EventIdDefine"/>.</param>
public readonly record struct EventId(int Number)
{
    /// <summary>Tells the listeners before it returns. What one of them throws reaches the caller.</summary>
    public void Raise() => EventManager.Instance.TriggerEvent(Number);

    /// <summary>Tells the listeners on the main thread, in its next frame. Any thread.</summary>
    public void RaiseSoon() => EventManager.Instance.TriggerEventForSubThread(Number);

    /// <summary>Adds a listener, or removes one; removing fails where there is none.</summary>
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
