using System.Numerics;

namespace CustomText;

/// <summary>What one text shows of one sheet.</summary>
internal sealed class MeshInfo
{
    /// <summary>In the text's own units, four for each picture.</summary>
    public readonly List<Vector3> Vertices = [];

    public readonly List<Vector2> UVs = [];

    /// <summary>The way from the text to the sheet's graphic when that was last drawn.</summary>
    public Matrix4x4 Place;

    public bool visable = true;
}
