using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>A mesh vertex, as used by shaders and by modifiers of UI meshes.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector4 Tangent;
    public Color32 Color;

    /// <summary>Main texture coordinates. (0, 0) is the lower left corner.</summary>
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

    /// <summary>Sets position, colour and texture coordinates in place. The other members must be zero already.</summary>
    internal void Set(float x, float y, Color32 color, float u, float v)
    {
        Position = new Vector3(x, y, 0f);
        Color = color;
        Uv0 = new Vector4(u, v, 0f, 0f);
    }
}
