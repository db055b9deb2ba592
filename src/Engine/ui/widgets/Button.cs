namespace FleetEngine;

/// <summary>
/// Calls its listeners when it is clicked, in the order in which they were added; one may be added twice.
/// </summary>
public class Button : Selectable, IPointerClickHandler
{
    private Action? clicked;

    public event Action? Clicked
    {
        add => clicked += value;
        remove => clicked -= value;
    }

    public void RemoveAllListeners() => clicked = null;

    /// <summary>Acts as if the person had clicked.</summary>
    public void Click()
    {
        if (CanInteract)
        {
            Callbacks.Raise(clicked);
        }
    }

    public virtual void OnPointerClick(PointerEvent pointer) => Click();
}
