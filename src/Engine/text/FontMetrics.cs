namespace FleetEngine;

/// <summary>Proportions shared by all fonts, in ems.</summary>
internal static class FontMetrics
{
    /// <summary>Space above and below the letters of a line.</summary>
    public const float Air = 0.1f;

    /// <summary>Horizontal shift of italic letters per em of height.</summary>
    public const float Slant = 0.2f;

    /// <summary>Thickening of regular glyphs that replace missing bold ones.</summary>
    public const float Thickening = 0.035f;

    /// <summary>Width of the placeholder box that is drawn if no font could be loaded.</summary>
    public const float BoxAdvance = 0.6f;

    /// <summary>Width of a tab in spaces.</summary>
    public const int TabSpaces = 4;
}
