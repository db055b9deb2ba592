using FleetEngine;

namespace FleetClient;

/// <summary>Finds the text that names a control.</summary>
internal static class Captions
{
    /// <summary>The first text of the panels' own below a control.</summary>
    public static TextCus? FindCaption(this Component control) =>
        control.Owner.GetComponentInChildren<TextCus>(includeInactive: true);
}
