using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

public enum DeviceResourceKind
{
    Texture,
    Target,
    Geometry,
    Program,
}

public enum VertexLayout
{
    /// <summary>Made of <see cref="Vertex"/>.</summary>
    Full,

    /// <summary>Made of <see cref="FlatVertex"/>; shaders read the other values as zero.</summary>
    Flat,
}

/// <summary>The small corner that lines, sprites and particles are made of anew for each picture.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct FlatVertex(Vector3 Position, Color32 Color, Vector4 Uv);

public enum MeshKind
{
    Triangles,

    /// <summary>Two corners each, one pixel wide.</summary>
    Lines,

    /// <summary>One corner each; the shader sets gl_PointSize.</summary>
    Points,
}

public enum UniformKind
{
    Float,
    Int,
    Vector2,
    Vector3,
    Vector4,
    Texture,
    Matrix,
}

/// <summary>What a back end compiles: both stages, and the names of the files that their line numbers refer to.</summary>
public sealed record ShaderCode(string Name, string Vertex, string Fragment, IReadOnlyList<string> Files);

public sealed class ShaderException(string message) : Exception(message);
