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

    protected override void Draw(DrawList list)
    {
        if (Mesh is { } mesh)
        {
            AddParts(list, mesh.Far is null ? mesh : ChooseFor(list, mesh));
        }
    }

    /// <summary>Chooses the simplified version (LOD) for the size on the screen.</summary>
    private Mesh ChooseFor(DrawList list, Mesh mesh)
    {
        var pixels = PixelsAcross(list);
        while (mesh.Far is { } far && pixels < mesh.FarBelow)
        {
            mesh = far;
        }

        return mesh;
    }

    private float PixelsAcross(DrawList list)
    {
        var box = Bounds;
        return list.GetPixelsPerUnit(box.Center) * MathF.Max(box.Size.X, MathF.Max(box.Size.Y, box.Size.Z));
    }
}
