using vorpack;

namespace FleetClient;

/// <summary>Long-press event: true after the long-press time, false on release.</summary>
[Scripted]
public sealed class ButtonPressEvent
{
    private Action<bool>? listeners;

    public void AddListener(Action<bool> listener) => listeners += listener;

    public void RemoveListener(Action<bool> listener) => listeners -= listener;

    public void RemoveAllListeners() => listeners = null;

    public void Invoke(bool isPressed) => Callbacks.Raise(listeners, isPressed);
}
