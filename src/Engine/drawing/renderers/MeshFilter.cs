namespace FleetEngine;

/// <summary>The mesh that the <see cref="MeshRenderer"/> on the same object draws.</summary>
public sealed class MeshFilter : Component
{
    private bool ownsMesh;

    /// <summary>The mesh as assigned. Other objects may use it too.</summary>
    [Authored]
    public Mesh? SharedMesh
    {
        get => field;
        set => (field, ownsMesh) = (value, false);
    }

    /// <summary>Reading this property replaces the mesh by a copy that belongs to this object only.</summary>
    public Mesh? Mesh
    {
        get
        {
            if (!ownsMesh && Exists(SharedMesh))
            {
                SharedMesh = new Mesh(SharedMesh);
                ownsMesh = true;
            }

            return SharedMesh;
        }

        set => SharedMesh = value;
    }

    protected override void OnDestroyed()
    {
        if (ownsMesh)
        {
            Destroy(SharedMesh);
        }
    }
}
