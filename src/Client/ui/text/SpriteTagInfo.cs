using System.Numerics;

namespace CustomText;

/// <summary>A small picture in a text, and the place that the text keeps free for it.</summary>
public sealed class SpriteTagInfo
{
    /// <summary>Four times the place of its tag in the text as it is drawn.</summary>
    public int Index;

    /// <summary>The first vertex of the free place; below zero while the text does not show it.</summary>
    public int NewIndex;

    /// <summary>The sheet that the picture is from.</summary>
    public int Id;

    public string Tag = "";

    public Vector2 Size;

    /// <summary>The corners of the free place in the text's own units.</summary>
    public readonly Vector3[] Corners = new Vector3[4];

    /// <summary>The same corners in the world, when the text was last drawn anew.</summary>
    public readonly Vector3[] Pos = new Vector3[4];

    public Vector2[] UVs = [];
}
