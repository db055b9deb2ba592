namespace FleetEngine;

/// <summary>Proportions shared by all fonts, in ems.</summary>
internal static class FontMetrics
{
    /// <summary>Free space above and below the letters of a line.</summary>
    public const float Air = 0.1f;

    /// <summary>How far the top of an italic letter leans to the right, for each em of height.</summary>
    public const float Slant = 0.2f;

    /// <summary>How much a regular letter grows sideways to stand for a bold one.</summary>
    public const float Thickening = 0.035f;

    /// <summary>The width of the box drawn for each character when there is no font at all.</summary>
    public const float BoxAdvance = 0.6f;

    /// <summary>The width of a tab, in spaces.</summary>
    public const int TabSpaces = 4;
}
