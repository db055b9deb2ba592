namespace FleetEngine;

/// <summary>Tab leads from one field to the next of its panel, in the order of the tree.</summary>
public partial class InputField
{
    private int reachedInFrame = -1;

    /// <summary>What this frame's keys wrote belongs to the field that they led away from.</summary>
    private bool WasJustReached => reachedInFrame == Clock.Frame;

    private Canvas? Panel => UiSystem.Current.CanvasOf(UiRect.Of(this))?.Panel;

    /// <summary>Goes one field on or back; the last one leads to the first. A field alone keeps the keyboard.</summary>
    private void GoOn(int step)
    {
        var panel = Panel;
        var fields = panel?.Owner.GetComponentsInChildren<InputField>()
            .Where(field => field.CanInteract && field.Panel == panel).ToList() ?? [];
        var next = fields.IndexOf(this) + step;
        if (fields.Count > 1)
        {
            var reached = fields[(next + fields.Count) % fields.Count];
            reached.reachedInFrame = Clock.Frame;
            reached.BeginEdit();
        }
    }
}
