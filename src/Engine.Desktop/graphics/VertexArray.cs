/*
 * Bundles an OpenGL vertex array with its vertex and index buffer and describes to OpenGL how the
 * bytes of a vertex map to shader attributes. The layout fixes the stride and the attributes.
 * DefineAttributes and BindInstances act on whatever is bound, so the caller has to bind this
 * vertex array and the right buffer first.
 */
using System.Numerics;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Vertex array with its buffers. The attribute locations are defined in Common.inc.glsl.</summary>
internal sealed unsafe class VertexArray(VertexLayout layout)
{
    /// <summary>
    /// A matrix takes one attribute per row, so instances use locations 8 to 11.
    /// </summary>
    private const uint FirstInstanceAttribute = 8;

    /// <summary>
    /// OpenGL stores enabled attributes and divisors in the vertex array, so setting them once is
    /// enough.
    /// </summary>
    private bool hasInstanceAttributes;

    public uint VertexArrayId { get; } = Rlgl.LoadVertexArray();

    public DeviceBuffer Vertices { get; } = new(isIndexBuffer: false);

    public DeviceBuffer Indices { get; } = new(isIndexBuffer: true);

    public bool HasShortIndices { get; set; }

    public MeshTopology Kind { get; set; }

    public int Stride { get; } = layout == VertexLayout.Full ? sizeof(Vertex) : sizeof(DynamicVertex);

    /// <summary>Defines the vertex attributes of the bound vertex array and buffer.</summary>
    public void DefineAttributes()
    {
        if (layout == VertexLayout.Full)
        {
            // Offsets are in bytes and must match the fields of Vertex: three floats take 12, four
            // take 16 and the color takes 4, so the attribute after the color at 40 starts at 44.
            SetFloatAttribute(0, 3, 0);
            SetFloatAttribute(1, 3, 12);
            SetFloatAttribute(2, 4, 24);
            SetColorAttribute(40);
            SetFloatAttribute(4, 4, 44);
            SetFloatAttribute(5, 4, 60);
            SetFloatAttribute(6, 4, 76);
            SetFloatAttribute(7, 4, 92);
        }
        else
        {
            SetFloatAttribute(0, 3, 0);
            SetColorAttribute(12);
            SetFloatAttribute(4, 4, 16);
        }
    }

    /// <summary>Sets the instance matrices, starting at an index of the bound buffer.</summary>
    public void BindInstances(int firstInstance)
    {
        for (var row = 0; row < 4; row++)
        {
            var attribute = FirstInstanceAttribute + (uint)row;
            // For instance 2 and row 1, this is (2 * 4 + 1) * 16 = 144 bytes.
            var offset = (firstInstance * 4 + row) * sizeof(Vector4);
            // This also records the bound buffer, so it must be repeated whenever the buffer or
            // first instance changes.
            Rlgl.SetVertexAttribute(attribute, 4, Rlgl.FLOAT, false, sizeof(Matrix4x4), offset);
            if (!hasInstanceAttributes)
            {
                Rlgl.EnableVertexAttribute(attribute);
                Rlgl.SetVertexAttributeDivisor(attribute, 1);
            }
        }

        hasInstanceAttributes = true;
    }

    public void Delete()
    {
        Rlgl.UnloadVertexArray(VertexArrayId);
        Vertices.Delete();
        Indices.Delete();
    }

    private void SetFloatAttribute(uint attribute, int componentCount, int offset)
    {
        Rlgl.SetVertexAttribute(attribute, componentCount, Rlgl.FLOAT, false, Stride, offset);
        Rlgl.EnableVertexAttribute(attribute);
    }

    private void SetColorAttribute(int offset)
    {
        // Normalized, so the shader gets 0 to 1 instead of 0 to 255.
        Rlgl.SetVertexAttribute(3, 4, Rlgl.UNSIGNED_BYTE, true, Stride, offset);
        Rlgl.EnableVertexAttribute(3);
    }
}
