using FleetClient;
using CustomText;

namespace CustomUI;

/// <summary>Text with inline images and links, used by all panels.</summary>
[Scripted]
public class RichText : InlineText
{
    /// <summary>Text before its marks were processed, with non-breaking spaces.</summary>
    public string originalText => OriginalText;
}
