/*
 * Holds one vertex array with its vertex and index buffers and tells OpenGL how to read them.
 * Describe sets the inputs for the vertices and SetPlaces those for the instance matrices. Both
 * act on whatever array and buffer are bound, so the caller binds them first.
 */
using System.Numerics;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Vertex array with its buffers. The attribute locations are defined in Common.inc.glsl.</summary>
internal sealed unsafe class Geometry(VertexLayout layout)
{
    /// <summary>
    /// A matrix takes four inputs, 8 to 11, one for each row, directly after the inputs 0 to 7 of
    /// the full layout.
    /// </summary>
    private const uint FirstPlaceInput = 8;

    private bool hasPlaces;

    public uint Array { get; } = Rlgl.LoadVertexArray();

    public DeviceBuffer Vertices { get; } = new(isIndices: false);

    public DeviceBuffer Indices { get; } = new(isIndices: true);

    public bool HasShortIndices { get; set; }

    public MeshKind Kind { get; set; }

    public int Stride { get; } = layout == VertexLayout.Full ? sizeof(Vertex) : sizeof(FlatVertex);

    /// <summary>Defines the vertex attributes of the bound vertex array and buffer.</summary>
    public void Describe()
    {
        if (layout == VertexLayout.Full)
        {
            Set(0, 3, 0);
            Set(1, 3, 12);
            Set(2, 4, 24);
            SetColor(40);
            Set(4, 4, 44);
            Set(5, 4, 60);
            Set(6, 4, 76);
            Set(7, 4, 92);
        }
        else
        {
            Set(0, 3, 0);
            SetColor(12);
            Set(4, 4, 16);
        }
    }

    /// <summary>Sets the instance matrices, starting at an index of the bound buffer.</summary>
    public void SetPlaces(int first)
    {
        for (var row = 0; row < 4; row++)
        {
            var input = FirstPlaceInput + (uint)row;
            // A row has 16 bytes, so row 1 of matrix 2 starts at (2 * 4 + 1) * 16 = 144. The
            // stride of a whole matrix then leads to the same row of the next instance.
            var offset = (first * 4 + row) * sizeof(Vector4);
            Rlgl.SetVertexAttribute(input, 4, Rlgl.FLOAT, false, sizeof(Matrix4x4), offset);
            // The vertex array remembers these two settings, so once is enough. The divisor 1
            // advances the input per instance instead of per vertex.
            if (!hasPlaces)
            {
                Rlgl.EnableVertexAttribute(input);
                Rlgl.SetVertexAttributeDivisor(input, 1);
            }
        }

        hasPlaces = true;
    }

    public void Delete()
    {
        Rlgl.UnloadVertexArray(Array);
        Vertices.Delete();
        Indices.Delete();
    }

    private void Set(uint input, int floats, int offset)
    {
        Rlgl.SetVertexAttribute(input, floats, Rlgl.FLOAT, false, Stride, offset);
        Rlgl.EnableVertexAttribute(input);
    }

    private void SetColor(int offset)
    {
        // Four bytes are normalized, so 255 reaches the shader as 1.0.
        Rlgl.SetVertexAttribute(3, 4, Rlgl.UNSIGNED_BYTE, true, Stride, offset);
        Rlgl.EnableVertexAttribute(3);
    }
}
