namespace FleetEngine;

/// <summary>The mesh that the <see cref="MeshRenderer"/> on the same object draws.</summary>
public sealed class MeshFilter : Component
{
    private bool isOwn;

    /// <summary>The mesh as assigned. Other objects may use it too.</summary>
    [Authored]
    public Mesh? SharedMesh
    {
        get => field;
        set => (field, isOwn) = (value, false);
    }

    /// <summary>Reading this property replaces the mesh by a copy that belongs to this object only.</summary>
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
