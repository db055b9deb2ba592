using FleetEngine;

namespace CustomText;

/// <summary>Link in a text and its clickable areas.</summary>
public sealed class HrefInfo
{
    /// <summary>Number in the link's mark, without the minus sign.</summary>
    public int Id;

    /// <summary>Vertex index of the first character, at four vertices per character of the processed text.</summary>
    public int StartIndex;

    /// <summary>Vertex index at the end of the last character, counted the same way.</summary>
    public int EndIndex;

    /// <summary>Text that the link shows.</summary>
    public string Name = "";

    /// <summary>Value reported on a click: "link=" and everything after it.</summary>
    public string HrefValue = "";

    /// <summary>Clickable areas in the text's local coordinates, one per line.</summary>
    public readonly List<Rect> Boxes = [];

    public Color linkColor = Color.White;
}
