namespace FleetEngine;

/// <summary>
/// Draws a mesh without a <see cref="MeshFilter"/>. Marks animated models, to distinguish them from static ones. There is
/// no vertex skinning: parts are moved by the transforms of their objects.
/// </summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    [Authored]
    public Mesh? SharedMesh { get; set; }

    public override Bounds Bounds => Exists(SharedMesh)
        ? SharedMesh.Bounds.Transformed(Transform.LocalToWorld)
        : new Bounds(Transform.Position, default);

    protected override void Draw(DrawList drawList)
    {
        if (Exists(SharedMesh))
        {
            AddSubmeshes(drawList, SharedMesh);
        }
    }
}
