using FleetEngine;

namespace CustomText;

/// <summary>A link in a text, and where it can be clicked.</summary>
public sealed class HrefInfo
{
    /// <summary>Its number without the sign.</summary>
    public int Id;

    /// <summary>Four times the place of its first letter in the text as it is drawn.</summary>
    public int StartIndex;

    /// <summary>The last vertex that its last letter would have by the same count.</summary>
    public int EndIndex;

    /// <summary>The words that are shown.</summary>
    public string Name = "";

    /// <summary>What a click tells: "link=" and all behind it.</summary>
    public string HrefValue = "";

    /// <summary>One for each line that shows some of the words, in the text's own units.</summary>
    public readonly List<Rect> Boxes = [];

    public Color linkColor = Color.White;
}
