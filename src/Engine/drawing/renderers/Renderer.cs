using System.Numerics;

namespace FleetEngine;

public enum ShadowMode
{
    Off,
    On,
    TwoSided,
    ShadowsOnly,
}

/// <summary>
/// Base class of components that draw one object. Draw is only called for cameras that see the object: the component is
/// enabled, its layer is included, and its bounds are in view.
/// </summary>
public abstract partial class Renderer : Component, IDrawSource
{
    private PropertyBlock? propertyBlock;

    /// <summary>Bounding box in world space.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Drawing order: higher values are in front. Canvases use the same scale.</summary>
    [Authored]
    public int SortOrder { get; set; }

    /// <summary>Stencil mask that the object is drawn with.</summary>
    public Mask Mask { get; set; }

    /// <summary>
    /// Not used for drawing, like the next four properties. Only stored for code that reads it.
    /// </summary>
    [Authored]
    public ShadowMode Shadows { get; set; } = ShadowMode.On;

    [Authored]
    public bool ReceivesShadows { get; set; } = true;

    public bool UsesLightProbes { get; set; } = true;

    public bool UsesReflectionProbes { get; set; } = true;

    public bool AllowsOcclusion { get; set; } = true;

    /// <summary>
    /// Sets values that override those of the materials. Replaces all values set before; null removes them.
    /// </summary>
    public void SetPropertyBlock(PropertyBlock? values)
    {
        if (values is null || values.Count == 0)
        {
            propertyBlock = null;
        }
        else
        {
            (propertyBlock ??= new PropertyBlock()).CopyFrom(values);
        }
    }

    /// <summary>Copies the override values into the given block, replacing its content.</summary>
    public void GetPropertyBlock(PropertyBlock values)
    {
        values.Clear();
        if (propertyBlock is not null)
        {
            values.CopyFrom(propertyBlock);
        }
    }

    void IDrawSource.Draw(DrawList drawList)
    {
        if (drawList.IsVisible(Owner) && drawList.IsVisible(Bounds))
        {
            Draw(drawList);
        }
    }

    /// <summary>Adds the object's triangles to the list.</summary>
    protected abstract void Draw(DrawList drawList);

    /// <summary>
    /// Creates an item with this renderer's sort order, property values and layer. The caller must add the triangles.
    /// </summary>
    protected DrawItem CreateItem(Material? material, in Matrix4x4 matrix) =>
        new(material, matrix) { SortOrder = SortOrder, Properties = propertyBlock, Layer = Owner.Layer, Mask = Mask };

    /// <summary>Adds each part of a mesh with the material of the same index.</summary>
    private protected void AddSubmeshes(DrawList drawList, Mesh mesh)
    {
        for (var i = 0; i < materials.Length; i++)
        {
            // If there are more materials than parts, the last part is drawn again with each of them.
            var item = CreateItem(materials[i], Transform.LocalToWorld);
            item.SetMesh(mesh, Math.Min(i, mesh.SubmeshCount - 1));
            drawList.Add(item);
        }
    }

    /// <summary>Starts drawing the object. Overrides must call the base method.</summary>
    protected override void OnEnabled() => Graphics.Add(this);

    /// <summary>Stops drawing the object. Overrides must call the base method.</summary>
    protected override void OnDisabled() => Graphics.Remove(this);

    /// <summary>Destroys the renderer's own copies of materials. Overrides must call the base method.</summary>
    protected override void OnDestroyed() => DestroyOwnMaterials();
}
