using System.Numerics;

namespace CustomText;

/// <summary>Sprites from one sheet that one text shows, as a part of the sheet's mesh.</summary>
internal sealed class MeshInfo
{
    /// <summary>Vertices in the text's local coordinates, four per sprite.</summary>
    public readonly List<Vector3> Vertices = [];

    public readonly List<Vector2> UVs = [];

    /// <summary>Transformation from the text to the sheet's graphic when it was last drawn.</summary>
    public Matrix4x4 Place;

    public bool visable = true;
}
