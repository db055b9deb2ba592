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
