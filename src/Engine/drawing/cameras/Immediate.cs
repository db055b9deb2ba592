using System.Numerics;

namespace FleetEngine;

/// <summary>Defines how single vertices are connected.</summary>
public enum ImmediateKind
{
    Lines = 1,
    LineStrip = 3,
    Triangles = 4,
    Quads = 7,
}

/// <summary>
/// Immediate-mode drawing onto a camera's finished image, for example of debug shapes. Only valid during
/// <see cref="Camera.Finished"/> and <see cref="ICameraRendered"/>.
/// </summary>
public static class Immediate
{
    private static readonly Stack<Matrix4x4> places = new([Matrix4x4.Identity]);
    private static readonly List<Vertex> corners = [];
    private static readonly Mesh lines = new("lines at once") { Kind = MeshKind.Lines };
    private static readonly Mesh triangles = new("triangles at once");

    /// <summary>Colour of the vertices added next.</summary>
    public static Color Color { get; set; } = Color.White;

    /// <summary>
    /// Transforms everything drawn until <see cref="Pop"/> by this matrix, in addition to the current one.
    /// </summary>
    public static void Push(Matrix4x4 place) => places.Push(place * places.Peek());

    public static void Pop()
    {
        if (places.Count > 1)
        {
            places.Pop();
        }
    }

    public static void Add(Vector3 corner) => corners.Add(new Vertex(corner, Color, default));

    /// <summary>
    /// Selects a material pass for the following draw calls. Later changes of the material have no effect on them. Valid
    /// until something is drawn by other means than this class.
    /// </summary>
    public static void Use(Camera camera, Material material, int pass = 0) => DrawingSystem.Current.Use(
        camera.Target, camera.PixelArea, camera.WorldToClip, material, pass, null);

    /// <summary>Draws the vertices added since the last call.</summary>
    public static void Draw(Camera camera, ImmediateKind kind, Material material)
    {
        Use(camera, material);
        Draw(kind);
    }

    public static void Draw(Camera camera, Mesh mesh, Matrix4x4 place, Material material, int pass = 0)
    {
        Use(camera, material, pass);
        Draw(mesh, place);
    }

    /// <summary>Draws the vertices added since the last call, with the selected pass.</summary>
    public static void Draw(ImmediateKind kind)
    {
        var mesh = kind is ImmediateKind.Lines or ImmediateKind.LineStrip ? lines : triangles;
        corners.CopyTo(mesh.WriteVertices(corners.Count));
        Join(mesh, kind);
        corners.Clear();
        Draw(mesh, Matrix4x4.Identity);
    }

    /// <summary>Draws a mesh with the selected pass.</summary>
    public static void Draw(Mesh mesh, Matrix4x4 place)
    {
        if (mesh.IndexCount > 0)
        {
            DrawingSystem.Current.DrawNow(mesh, place * places.Peek());
        }
    }

    /// <summary>Discards vertices and matrices left over from earlier callbacks.</summary>
    internal static void Begin()
    {
        corners.Clear();
        while (places.Count > 1)
        {
            places.Pop();
        }
    }

    private static void Join(Mesh mesh, ImmediateKind kind)
    {
        var count = corners.Count;
        var indices = mesh.WriteIndices(kind switch
        {
            ImmediateKind.LineStrip => Math.Max(0, count - 1) * 2,
            ImmediateKind.Quads => count / 4 * 6,
            ImmediateKind.Triangles => count / 3 * 3,
            _ => count / 2 * 2,
        });
        ReadOnlySpan<int> quad = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < indices.Length; i++)
        {
            indices[i] = kind switch
            {
                ImmediateKind.LineStrip => (i + 1) / 2,
                ImmediateKind.Quads => i / 6 * 4 + quad[i % 6],
                _ => i,
            };
        }
    }
}
