namespace FleetEngine;

/// <summary>
/// Draws a mesh of its own, without a <see cref="MeshFilter"/>. Models that move in themselves carry this kind, so that
/// they can be told from still ones; their parts are moved by the transforms of their objects.
/// </summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    [Authored]
    public Mesh? SharedMesh { get; set; }

    public override Bounds Bounds => Exists(SharedMesh)
        ? SharedMesh.Bounds.Transformed(Transform.LocalToWorld)
        : new Bounds(Transform.Position, default);

    protected override void Draw(DrawList list)
    {
        if (Exists(SharedMesh))
        {
            AddParts(list, SharedMesh);
        }
    }
}
