using System.Numerics;

namespace FleetEngine;

/// <summary>Shared meshes of basic shapes.</summary>
public static class BuiltInMeshes
{
    /// <summary>A single triangle that covers the whole image when drawn without a camera.</summary>
    public static Mesh FullScreen { get; } = CreateMesh("full screen",
        [new Vector3(-1, -1, 0), new Vector3(-1, 3, 0), new Vector3(3, -1, 0)], [0, 1, 2]);

    /// <summary>
    /// Like <see cref="FullScreen"/>, but with a grid of vertices, for smooth effects that are computed per vertex.
    /// </summary>
    public static Mesh ScreenGrid { get; } = CreateScreenGrid(56, 32);

    /// <summary>
    /// Like <see cref="FullScreen"/>, but divided into cells that share no vertices, so that a shader can discard parts
    /// of the image. uv0 is the offset from the vertex to the centre of its cell, as a fraction of the image.
    /// </summary>
    public static Mesh ScreenCells { get; } = CreateScreenCells(40, 24);

    /// <summary>Cube with edge length 1, centred at the origin.</summary>
    public static Mesh Cube { get; } = CreateCube();

    /// <summary>Sphere with diameter 1, centred at the origin.</summary>
    public static Mesh Sphere { get; } = CreateSphere();

    private static Mesh CreateScreenGrid(int columns, int rows)
    {
        var mesh = new Mesh("net over the screen");
        var vertices = mesh.WriteVertices((columns + 1) * (rows + 1));
        var indices = mesh.WriteIndices(columns * rows * 6);
        for (var i = 0; i < vertices.Length; i++)
        {
            var (row, column) = Math.DivRem(i, columns + 1);
            vertices[i] = new Vertex(GetScreenPosition(column, columns, row, rows), Color32.White, default);
            if (row < rows && column < columns)
            {
                var nextRow = i + columns + 1;
                ReadOnlySpan<int> quadIndices = [i, nextRow, nextRow + 1, i, nextRow + 1, i + 1];
                quadIndices.CopyTo(indices[((row * columns + column) * 6)..]);
            }
        }

        return mesh;
    }

    private static Mesh CreateScreenCells(int columns, int rows)
    {
        var mesh = new Mesh("cells over the screen");
        var vertices = mesh.WriteVertices(columns * rows * 4);
        var indices = mesh.WriteIndices(columns * rows * 6);
        var halfCell = new Vector2(0.5f / columns, 0.5f / rows);
        for (var cell = 0; cell < columns * rows; cell++)
        {
            var (row, column) = Math.DivRem(cell, columns);
            for (var i = 0; i < 4; i++)
            {
                var (right, up) = (i >> 1, (i + 1 >> 1) & 1);
                vertices[cell * 4 + i] = new Vertex(
                    GetScreenPosition(column + right, columns, row + up, rows), Color32.White,
                    halfCell * new Vector2(1 - 2 * right, 1 - 2 * up));
            }

            var firstVertex = cell * 4;
            ReadOnlySpan<int> quadIndices =
                [firstVertex, firstVertex + 1, firstVertex + 2, firstVertex, firstVertex + 2, firstVertex + 3];
            quadIndices.CopyTo(indices[(cell * 6)..]);
        }

        return mesh;
    }

    private static Vector3 GetScreenPosition(int column, int columns, int row, int rows) =>
        new(column * 2f / columns - 1f, row * 2f / rows - 1f, 0f);

    private static Mesh CreateCube()
    {
        var builder = new MeshBuilder { Paint = Color.White, Glow = 1f };
        builder.AddBox(Vector3.Zero, Vector3.One);
        return builder.BuildMesh("cube");
    }

    private static Mesh CreateSphere()
    {
        var mesh = new SphereRecipe(24, 12).BuildMesh("sphere");
        foreach (ref var vertex in mesh.WriteVertices(mesh.VertexCount))
        {
            vertex.Position /= 2f;
        }

        return mesh;
    }

    private static Mesh CreateMesh(string name, ReadOnlySpan<Vector3> positions, ReadOnlySpan<int> indices)
    {
        var mesh = new Mesh(name);
        var vertices = mesh.WriteVertices(positions.Length);
        for (var i = 0; i < positions.Length; i++)
        {
            vertices[i] = new Vertex(positions[i], Color32.White, new Vector2(positions[i].X + 1, positions[i].Y + 1) / 2);
        }

        indices.CopyTo(mesh.WriteIndices(indices.Length));
        return mesh;
    }
}
