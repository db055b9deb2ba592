using System.Numerics;

namespace CustomText;

/// <summary>Inline image in a text, and the placeholder reserved for it.</summary>
public sealed class SpriteTagInfo
{
    /// <summary>Vertex index of the placeholder, at four vertices per character of the processed text.</summary>
    public int Index;

    /// <summary>First vertex of the placeholder in the mesh. Negative if it isn't visible.</summary>
    public int NewIndex;

    /// <summary>Id of the sprite sheet that contains the image.</summary>
    public int Id;

    public string Tag = "";

    public Vector2 Size;

    /// <summary>Corners of the placeholder in the text's local coordinates.</summary>
    public readonly Vector3[] Corners = new Vector3[4];

    /// <summary>World positions of the corners when the text was last redrawn.</summary>
    public readonly Vector3[] Pos = new Vector3[4];

    public Vector2[] UVs = [];
}
