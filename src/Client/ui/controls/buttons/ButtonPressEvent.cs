using vorpack;

namespace FleetClient;

/// <summary>Tells of a long press: true once the button was held long enough, false when it is let go of.</summary>
[Scripted]
public sealed class ButtonPressEvent
{
    private Action<bool>? listeners;

    public void AddListener(Action<bool> listener) => listeners += listener;

    public void RemoveListener(Action<bool> listener) => listeners -= listener;

    public void RemoveAllListeners() => listeners = null;

    public void Invoke(bool isPressed) => Callbacks.Raise(listeners, isPressed);
}
