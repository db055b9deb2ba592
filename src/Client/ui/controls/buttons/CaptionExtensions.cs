using FleetEngine;

namespace FleetClient;

internal static class CaptionExtensions
{
    /// <summary>Returns the label that shows a control's caption: the first <see cref="TextCus"/> below it, or null.</summary>
    public static TextCus? FindCaption(this Component control) =>
        control.Owner.GetComponentInChildren<TextCus>(includeInactive: true);
}
