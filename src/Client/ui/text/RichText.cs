using CustomText;

namespace CustomUI;

/// <summary>The text with pictures and links that panels use.</summary>
public class RichText : InlineText
{
    /// <summary>As assigned, with no-break spaces.</summary>
    public string originalText => OriginalText;
}
