namespace FleetEngine;

/// <summary>
/// Draws the mesh of the <see cref="MeshFilter"/> on the same object. Each part uses the material with the same index.
/// </summary>
public sealed class MeshRenderer : Renderer
{
    private MeshFilter? filter;

    public override Bounds Bounds =>
        Mesh?.Bounds.Transformed(Transform.LocalToWorld) ?? new Bounds(Transform.Position, default);

    private Mesh? Mesh
    {
        get
        {
            filter = Exists(filter) ? filter : GetComponent<MeshFilter>();
            return filter is not null && Exists(filter.SharedMesh) ? filter.SharedMesh : null;
        }
    }

    protected override void Draw(DrawList drawList)
    {
        if (Mesh is { } mesh)
        {
            AddSubmeshes(drawList, mesh.Far is null ? mesh : SelectDetailLevel(drawList, mesh));
        }
    }

    /// <summary>Chooses the simplified version (LOD) for the size on the screen.</summary>
    private Mesh SelectDetailLevel(DrawList drawList, Mesh mesh)
    {
        var screenSize = GetScreenSize(drawList);
        while (mesh.Far is { } simplified && screenSize < mesh.FarMaxPixels)
        {
            mesh = simplified;
        }

        return mesh;
    }

    private float GetScreenSize(DrawList drawList)
    {
        var box = Bounds;
        return drawList.GetPixelsPerUnit(box.Center) * MathF.Max(box.Size.X, MathF.Max(box.Size.Y, box.Size.Z));
    }
}
