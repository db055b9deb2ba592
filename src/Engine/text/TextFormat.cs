namespace FleetEngine;

/// <summary>Where a text stands in its rectangle.</summary>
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

/// <summary>How a text looks and what it does where there is no more room.</summary>
public record struct TextFormat()
{
    public Font Font = Font.Default;

    /// <summary>The height of the letters' square in units; lines are a fifth higher.</summary>
    public float Size = 32f;

    public bool IsBold;

    public bool IsItalic;

    public Color32 Color = Color32.White;

    public TextAnchor Anchor;

    /// <summary>Lines end at the width of the rectangle; otherwise only line breaks end them.</summary>
    public bool Wraps = true;

    /// <summary>Lines that the height has no room for are left out.</summary>
    public bool Cuts;

    /// <summary>A factor on the distance between lines.</summary>
    public float LineSpacing = 1f;

    /// <summary>Tags in the text change its look; see <see cref="RichTextReader"/>.</summary>
    public bool IsRich = true;
}
