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
/// Base of components that render one thing. Cameras ask it for triangles only while it can be seen: it is switched on,
/// the camera wants its layer, and its bounds are in view.
/// </summary>
public abstract partial class Renderer : Component, IDrawSource
{
    private PropertyBlock? block;
    private int lastSeen;

    /// <summary>The box around it in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Higher is in front, on one scale with canvases.</summary>
    [Authored]
    public int SortOrder { get; set; }

    /// <summary>Kept for those who ask; nothing casts shadows here.</summary>
    [Authored]
    public ShadowMode Shadows { get; set; } = ShadowMode.On;

    [Authored]
    public bool ReceivesShadows { get; set; } = true;

    public bool UsesLightProbes { get; set; } = true;

    public bool UsesReflectionProbes { get; set; } = true;

    public bool AllowsOcclusion { get; set; } = true;

    /// <summary>Whether any camera saw it in the last frame.</summary>
    public bool IsVisible => lastSeen >= Clock.Frame - 1 && lastSeen > 0;

    /// <summary>
    /// What goes before the values of the materials; replaces the whole block set before. None ends that.
    /// </summary>
    public void SetPropertyBlock(PropertyBlock? values)
    {
        if (values is null || values.Count == 0)
        {
            block = null;
        }
        else
        {
            (block ??= new PropertyBlock()).CopyFrom(values);
        }
    }

    /// <summary>Copies the values set before into the given block, which loses its own.</summary>
    public void GetPropertyBlock(PropertyBlock values)
    {
        values.Clear();
        if (block is not null)
        {
            values.CopyFrom(block);
        }
    }

    void IDrawSource.Draw(DrawList list)
    {
        if (list.Sees(Owner) && list.Sees(Bounds))
        {
            lastSeen = Clock.Frame;
            Draw(list);
        }
    }

    /// <summary>Adds the triangles that this view should show.</summary>
    protected abstract void Draw(DrawList list);

    /// <summary>An item with this renderer's sort order and values, still to be given its triangles.</summary>
    protected DrawItem NewItem(Material? material, in Matrix4x4 place) =>
        new(material, place) { SortOrder = SortOrder, Properties = block, Layer = Owner.Layer };

    /// <summary>Adds each part of a mesh with the material of the same number.</summary>
    private protected void AddParts(DrawList list, Mesh mesh)
    {
        for (var i = 0; i < materials.Length; i++)
        {
            // Materials beyond the last part draw that part once more.
            var item = NewItem(materials[i], Transform.LocalToWorld);
            item.SetMesh(mesh, Math.Min(i, mesh.PartCount - 1));
            list.Add(item);
        }
    }

    /// <summary>When overridden, this must be called too.</summary>
    protected override void OnEnabled() => Graphics.Add(this);

    /// <summary>When overridden, this must be called too.</summary>
    protected override void OnDisabled() => Graphics.Remove(this);

    /// <summary>When overridden, this must be called too.</summary>
    protected override void OnDestroyed() => DestroyOwn();
}
