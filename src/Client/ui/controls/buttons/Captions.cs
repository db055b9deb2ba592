using FleetEngine;

namespace FleetClient;

/// <summary>Finds the label of a control.</summary>
internal static class Captions
{
    /// <summary>Returns the first <see cref="TextCus"/> below a control, or null.</summary>
    public static TextCus? FindCaption(this Component control) =>
        control.Owner.GetComponentInChildren<TextCus>(includeInactive: true);
}
