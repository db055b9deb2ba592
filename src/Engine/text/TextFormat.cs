namespace FleetEngine;

/// <summary>Alignment of a text in its rectangle.</summary>
public enum TextAnchor
{
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight,
}

/// <summary>Font, style and layout options of a text.</summary>
public record struct TextFormat()
{
    public Font Font = Font.Default;

    /// <summary>Font size (em) in units. Lines are about 20 % higher.</summary>
    public float Size = 32f;

    public bool IsBold;

    public bool IsItalic;

    public Color32 Color = Color32.White;

    public TextAnchor Anchor;

    /// <summary>True to wrap lines at the width of the rectangle. False breaks only at line breaks.</summary>
    public bool Wraps = true;

    /// <summary>True to hide lines that don't fit into the height of the rectangle.</summary>
    public bool Cuts;

    /// <summary>Multiplier for the line height.</summary>
    public float LineSpacing = 1f;

    /// <summary>True to parse tags; see <see cref="RichTextParser"/>.</summary>
    public bool IsRich = true;
}
