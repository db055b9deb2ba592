namespace FleetEngine;

/// <summary>Button that raises an event when clicked.</summary>
public class Button : Selectable, IPointerClickHandler
{
    public event Action? Clicked;

    public void RemoveAllListeners() => Clicked = null;

    /// <summary>Simulates a click. Does nothing if the button is disabled.</summary>
    public void Click()
    {
        if (CanInteract)
        {
            Callbacks.Raise(Clicked);
        }
    }

    public virtual void OnPointerClick(PointerEvent pointer) => Click();
}
