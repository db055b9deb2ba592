namespace FleetEngine;

/// <summary>Holds the mesh that the <see cref="MeshRenderer"/> beside it draws.</summary>
public sealed class MeshFilter : Component
{
    private bool isOwn;

    /// <summary>The mesh as it was given, shared with all who use it.</summary>
    [Authored]
    public Mesh? SharedMesh
    {
        get => field;
        set => (field, isOwn) = (value, false);
    }

    /// <summary>Reading makes a copy for this object alone.</summary>
    public Mesh? Mesh
    {
        get
        {
            if (!isOwn && Exists(SharedMesh))
            {
                SharedMesh = new Mesh(SharedMesh);
                isOwn = true;
            }

            return SharedMesh;
        }

        set => SharedMesh = value;
    }

    protected override void OnDestroyed()
    {
        if (isOwn)
        {
            Destroy(SharedMesh);
        }
    }
}

/// <summary>
/// Draws the mesh of the <see cref="MeshFilter"/> beside it, each part with the material of the same number.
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
            AddParts(list, mesh);
        }
    }
}
