using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>One corner of a mesh, as shaders and the modifiers of UI meshes see it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector4 Tangent;
    public Color32 Color;

    /// <summary>The place in the main texture; (0, 0) is its lower left corner.</summary>
    public Vector4 Uv0;
    public Vector4 Uv1;
    public Vector4 Uv2;
    public Vector4 Uv3;

    public Vertex(Vector3 position, Color32 color, Vector2 uv)
    {
        Position = position;
        Color = color;
        Uv0 = new Vector4(uv, 0, 0);
    }

    public Vertex(Vector3 position, Vector3 normal, Vector2 uv)
        : this(position, Color32.White, uv) => Normal = normal;

    /// <summary>Fills in a corner of a flat picture where it lies; the rest of it is clear already.</summary>
    internal void Set(float x, float y, Color32 color, float u, float v)
    {
        Position = new Vector3(x, y, 0f);
        Color = color;
        Uv0 = new Vector4(u, v, 0f, 0f);
    }
}
