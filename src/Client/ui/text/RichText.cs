using FleetClient;
using CustomText;

namespace CustomUI;

/// <summary>The text with pictures and links that panels use.</summary>
[Scripted]
public class RichText : InlineText
{
    /// <summary>As assigned, with no-break spaces.</summary>
    public string originalText => OriginalText;
}
