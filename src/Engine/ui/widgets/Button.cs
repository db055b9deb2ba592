namespace FleetEngine;

/// <summary>
/// Calls its listeners when it is clicked, in the order in which they were added; one may be added twice.
/// </summary>
public class Button : Selectable, IPointerClickHandler
{
    public event Action? Clicked;

    public void RemoveAllListeners() => Clicked = null;

    /// <summary>Acts as if the person had clicked.</summary>
    public void Click()
    {
        if (CanInteract)
        {
            Callbacks.Raise(Clicked);
        }
    }

    public virtual void OnPointerClick(PointerEvent pointer) => Click();
}
