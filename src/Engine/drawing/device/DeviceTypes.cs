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

/// <summary>What a back end compiles: both stages, and the files that their lines come from.</summary>
public sealed record ShaderCode(string Name, string Vertex, string Fragment, IReadOnlyList<string> Files)
{
    /// <summary>Some drivers forget which file a line is in, so the line's number says that too.</summary>
    private const int LinesPerFile = 10000;

    /// <summary>The line of code after which compilers count on from this line of this file.</summary>
    public static string LineMark(int file, int line) => $"#line {file * LinesPerFile + line}";

    /// <summary>File and line of a number in a compiler's message.</summary>
    public string PlaceOf(int number) =>
        $"{Files.ElementAtOrDefault(number / LinesPerFile) ?? Name}({number % LinesPerFile})";
}

public sealed class ShaderException(string message) : Exception(message);
