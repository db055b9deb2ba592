using System.Numerics;

namespace FleetEngine;

/// <summary>Defines how single vertices are connected.</summary>
public enum ImmediatePrimitive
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
public static class ImmediateDrawing
{
    private static readonly Stack<Matrix4x4> matrices = new([Matrix4x4.Identity]);
    private static readonly List<Vertex> vertices = [];
    private static readonly Mesh lines = new("lines at once") { Kind = MeshTopology.Lines };
    private static readonly Mesh triangles = new("triangles at once");

    /// <summary>Colour of the vertices added next.</summary>
    public static Color Color { get; set; } = Color.White;

    /// <summary>
    /// Transforms everything drawn until <see cref="Pop"/> by this matrix, in addition to the current one.
    /// </summary>
    public static void Push(Matrix4x4 matrix) => matrices.Push(matrix * matrices.Peek());

    public static void Pop()
    {
        if (matrices.Count > 1)
        {
            matrices.Pop();
        }
    }

    public static void Add(Vector3 position) => vertices.Add(new Vertex(position, Color, default));

    /// <summary>
    /// Selects a material pass for the following draw calls. Later changes of the material have no effect on them. Valid
    /// until something is drawn by other means than this class.
    /// </summary>
    public static void SelectMaterial(Camera camera, Material material, int pass = 0) => DrawingSystem.Current.SelectPass(
        camera.Target, camera.PixelArea, camera.WorldToClip, material, pass, null);

    /// <summary>Draws the vertices added since the last call.</summary>
    public static void Draw(Camera camera, ImmediatePrimitive primitive, Material material)
    {
        SelectMaterial(camera, material);
        Draw(primitive);
    }

    public static void Draw(Camera camera, Mesh mesh, Matrix4x4 matrix, Material material, int pass = 0)
    {
        SelectMaterial(camera, material, pass);
        Draw(mesh, matrix);
    }

    /// <summary>Draws the vertices added since the last call, with the selected pass.</summary>
    public static void Draw(ImmediatePrimitive primitive)
    {
        var mesh = primitive is ImmediatePrimitive.Lines or ImmediatePrimitive.LineStrip ? lines : triangles;
        vertices.CopyTo(mesh.WriteVertices(vertices.Count));
        AddIndices(mesh, primitive);
        vertices.Clear();
        Draw(mesh, Matrix4x4.Identity);
    }

    /// <summary>Draws a mesh with the selected pass.</summary>
    public static void Draw(Mesh mesh, Matrix4x4 matrix)
    {
        if (mesh.IndexCount > 0)
        {
            DrawingSystem.Current.DrawNow(mesh, matrix * matrices.Peek());
        }
    }

    /// <summary>Discards vertices and matrices left over from earlier callbacks.</summary>
    internal static void Reset()
    {
        vertices.Clear();
        while (matrices.Count > 1)
        {
            matrices.Pop();
        }
    }

    private static void AddIndices(Mesh mesh, ImmediatePrimitive primitive)
    {
        var count = vertices.Count;
        var indices = mesh.WriteIndices(primitive switch
        {
            ImmediatePrimitive.LineStrip => Math.Max(0, count - 1) * 2,
            ImmediatePrimitive.Quads => count / 4 * 6,
            ImmediatePrimitive.Triangles => count / 3 * 3,
            _ => count / 2 * 2,
        });
        ReadOnlySpan<int> quad = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < indices.Length; i++)
        {
            indices[i] = primitive switch
            {
                ImmediatePrimitive.LineStrip => (i + 1) / 2,
                ImmediatePrimitive.Quads => i / 6 * 4 + quad[i % 6],
                _ => i,
            };
        }
    }
}
