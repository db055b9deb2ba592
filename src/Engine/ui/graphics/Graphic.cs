using System.Buffers;
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Base class of everything visible on a canvas, such as images and texts. The mesh is created again only after changes.
/// </summary>
[Authored]
public abstract class Graphic : Component
{
    private static readonly List<IMeshModifier> modifiers = [];

    private Color color = Color.White;
    private Material? material;

    /// <summary>Pooled array, because many graphics appear only briefly, such as damage numbers.</summary>
    private Vertex[] vertices = [];
    private int vertexCount;
    private bool isDirty = true;

    private Color tint = Color.White;

    /// <summary>Raised when the mesh becomes outdated, synchronously in the call that causes it.</summary>
    public event Action? VerticesDirtied;

    /// <summary>Colour that the graphic is multiplied with, including alpha.</summary>
    public Color Color
    {
        get => color;
        set => Change(ref color, value);
    }

    /// <summary>Additional tint that can change without a new mesh. Used by widgets to show their state.</summary>
    public Color Tint
    {
        get => tint;
        set
        {
            if (tint != value)
            {
                tint = value;
                MarkMaterialDirty();
            }
        }
    }

    /// <summary>Material of the graphic. Returns the default material if none is set.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public Material Material
    {
        get => Exists(material) ? material : DefaultMaterial;
        set
        {
            if (material != value)
            {
                material = value;
                MarkMaterialDirty();
            }
        }
    }

    public virtual Material DefaultMaterial => UiSystem.Current.DefaultMaterial;

    /// <summary>Main texture of the material.</summary>
    public virtual Texture Texture => EngineHost.Current.Glyphs.Texture;

    /// <summary>True to receive pointer events and block them for objects behind.</summary>
    public bool IsRaycastTarget { get; set; } = true;

    /// <summary>
    /// Inset of the area that receives pointer events: left, bottom, right, top. Negative values enlarge it.
    /// </summary>
    public Vector4 RaycastPadding { get; set; }

    public UiRect UiRect => UiRect.Of(this);

    /// <summary>Canvas that draws this graphic; null if there is none.</summary>
    public Canvas? Canvas => UiSystem.Current.GetCanvas(UiRect);

    /// <summary>Vertices of quads, or of triangles if a modifier has converted them; see <see cref="UiMesh"/>.</summary>
    internal ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, vertexCount);

    internal bool IsTriangles { get; private set; }

    /// <summary>True if all text in the mesh is aligned to screen pixels and needs no texture filtering.</summary>
    internal bool IsPixelAligned { get; private set; }

    /// <summary>
    /// Number of the current mesh. Increases with every new mesh, so that the canvas notices changes.
    /// </summary>
    internal int MeshVersion { get; private set; }

    /// <summary>Bounds of the mesh in local units.</summary>
    internal Rect MeshArea { get; private set; }

    /// <summary>
    /// True if the mesh is outdated because of a change without a notification, such as a new canvas scale.
    /// </summary>
    private protected virtual bool IsOutdated => false;

    /// <summary>True to align the graphic to screen pixels, starting at <see cref="TopLeft"/>.</summary>
    internal virtual bool SnapsToPixels => false;

    internal virtual Vector2 TopLeft => default;

    /// <summary>True if the graphic is aligned to screen pixels. Set by the canvas; false if rotated or scaled.</summary>
    internal bool IsSnappedToPixels
    {
        get;
        set
        {
            isDirty |= field != value;
            field = value;
        }
    } = true;

    public void MarkVerticesDirty()
    {
        isDirty = true;
        if (IsActiveAndEnabled)
        {
            UiRect.InvalidateContentBounds();
            UiSystem.Current.MarkChanged(UiRect);
        }

        Callbacks.Raise(VerticesDirtied);
    }

    /// <summary>Tells the canvas to update the draw call. Call after changing the material or texture.</summary>
    public void MarkMaterialDirty()
    {
        if (IsActiveAndEnabled)
        {
            UiSystem.Current.MarkChanged(UiRect);
        }
    }

    /// <summary>
    /// Tells the layouts around the object to measure it again. Call after changing the preferred size.
    /// </summary>
    public void MarkLayoutDirty()
    {
        if (IsActiveAndEnabled)
        {
            UiSystem.Current.Layout.Enqueue(UiRect);
        }
    }

    public void MarkAllDirty()
    {
        MarkLayoutDirty();
        MarkMaterialDirty();
        MarkVerticesDirty();
    }

    /// <summary>Creates the mesh in the object's rectangle.</summary>
    protected abstract void FillMesh(UiMesh mesh);

    /// <summary>
    /// Returns true if a position inside the rectangle receives pointer events. Override it for shapes with holes.
    /// </summary>
    protected virtual bool IsHit(Vector2 localPoint) => true;

    protected override void OnEnabled()
    {
        if (UiRect.Graphic is { } other && other != this)
        {
            EngineLog.Warning($"{this} replaces the {other.GetType().Name} on the same object. Use one graphic per object.");
        }

        UiRect.Graphic = this;
        if (this is ILayoutElement element)
        {
            UiRect.LayoutElements.Add(element);
        }

        MarkAllDirty();
    }

    protected override void OnDisabled()
    {
        ReleaseVertices();
        if (this is ILayoutElement element)
        {
            UiRect.LayoutElements.Remove(element);
        }

        if (UiRect.Graphic == this)
        {
            UiRect.Graphic = null;
            UiRect.InvalidateContentBounds();
            UiSystem.Current.GetCanvas(UiRect)?.MarkDirty();
            UiSystem.Current.Layout.Enqueue(UiRect);
        }
    }

    /// <summary>Sets a field and marks the mesh as outdated if the value has changed.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            MarkVerticesDirty();
        }
    }

    private protected override void OnAttached() => UiRect.Of(this);

    /// <summary>Called after the size of the rectangle changed.</summary>
    internal virtual void OnResized() => isDirty = true;

    internal bool ContainsPoint(Vector2 localPoint)
    {
        var area = UiRect.Rect;
        return localPoint.X >= area.X + RaycastPadding.X && localPoint.X < area.X + area.Width - RaycastPadding.Z
            && localPoint.Y >= area.Y + RaycastPadding.Y && localPoint.Y < area.Y + area.Height - RaycastPadding.W
            && IsHit(localPoint);
    }

    /// <summary>Creates the mesh again if it is outdated.</summary>
    internal void Update(UiMesh scratch)
    {
        if (!isDirty && !IsOutdated)
        {
            return;
        }

        isDirty = false;
        modifiers.Clear();
        Owner.GetComponents(modifiers);
        scratch.Clear();
        (scratch.IsSnappedToPixels, scratch.IsPixelAligned) = (IsSnappedToPixels && modifiers.Count == 0, true);
        FillMesh(scratch);
        foreach (var modifier in modifiers)
        {
            if (modifier is not Component { IsActiveAndEnabled: false })
            {
                modifier.ModifyMesh(scratch);
            }
        }

        MeshVersion++;
        if (vertices.Length < scratch.Count)
        {
            ReleaseVertices();
            vertices = ArrayPool<Vertex>.Shared.Rent(scratch.Count);
        }

        (vertexCount, IsTriangles, IsPixelAligned) = (scratch.Count, scratch.IsTriangles, scratch.IsPixelAligned);
        scratch.ReadOnlyVertices.CopyTo(vertices);
        MeshArea = scratch.ComputeArea();
    }

    private void ReleaseVertices()
    {
        if (vertices.Length > 0)
        {
            ArrayPool<Vertex>.Shared.Return(vertices);
            (vertices, vertexCount) = ([], 0);
        }
    }
}
