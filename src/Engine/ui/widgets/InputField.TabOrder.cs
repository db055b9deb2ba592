namespace FleetEngine;

/// <summary>Switching between input fields with Tab, in hierarchy order.</summary>
public partial class InputField
{
    private int focusFrame = -1;

    /// <summary>
    /// True if a key moved here from another field in this frame. Keys of this frame were meant for that field.
    /// </summary>
    private bool WasJustFocused => focusFrame == Clock.Frame;

    private Canvas? Panel => UiSystem.Current.GetCanvas(UiRect.Of(this))?.Panel;

    /// <summary>
    /// Moves to the next or previous field of the panel, wrapping around at the end. Does nothing if there is only one.
    /// </summary>
    private void FocusNextField(int step)
    {
        var panel = Panel;
        var fields = panel?.Owner.GetComponentsInChildren<InputField>()
            .Where(field => field.CanInteract && field.Panel == panel).ToList() ?? [];
        var nextIndex = fields.IndexOf(this) + step;
        if (fields.Count > 1)
        {
            fields[(nextIndex + fields.Count) % fields.Count].BeginEdit();
        }
    }
}
