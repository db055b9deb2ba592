using System.Buffers;
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Something visible on a canvas: a picture, a text, a mesh of its own making. Its mesh is made again only after
/// something changed; until then a canvas draws what it has.
/// </summary>
[Authored]
public abstract class Graphic : Component
{
    private static readonly List<IMeshModifier> Modifiers = [];

    private Color color = Color.White;
    private Material? material;

    /// <summary>Lent while it is shown: what comes and goes, such as numbers over a battle, shares the room for it.</summary>
    private Vertex[] vertices = [];
    private int vertexCount;
    private bool isStale = true;

    private Color tint = Color.White;

    /// <summary>Told when the mesh is going to be made again, within the call that causes it.</summary>
    public event Action? VerticesDirtied;

    /// <summary>Tints the picture; what is transparent here is so altogether.</summary>
    public Color Color
    {
        get => color;
        set => Change(ref color, value);
    }

    /// <summary>A second tint that costs no new mesh; widgets show their states by it.</summary>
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

    /// <summary>
    /// How it is drawn. Never none: without one of its own a graphic has its kind's default material.
    /// </summary>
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

    /// <summary>What the material's main texture shows for this graphic.</summary>
    public virtual Texture Texture => EngineHost.Current.Glyphs.Texture;

    /// <summary>Takes pointer events and keeps them from what is behind.</summary>
    public bool IsRaycastTarget { get; set; } = true;

    /// <summary>
    /// How far inside its rectangle it takes pointers: left, bottom, right, top. Less than zero reaches beyond.
    /// </summary>
    public Vector4 RaycastPadding { get; set; }

    public UiRect UiRect => UiRect.Of(this);

    /// <summary>The canvas that draws it; none while there is none above.</summary>
    public Canvas? Canvas => UiSystem.Current.CanvasOf(UiRect);

    /// <summary>Quads, or triangles after a modifier replaced them; see <see cref="UiMesh"/>.</summary>
    internal ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, vertexCount);

    internal bool IsTriangles { get; private set; }

    /// <summary>No letter of the mesh has to be smoothed.</summary>
    internal bool IsSharp { get; private set; }

    /// <summary>Moves on with each new mesh.</summary>
    internal int MeshVersion { get; private set; }

    /// <summary>What the mesh covers, in the object's own units.</summary>
    internal Rect MeshArea { get; private set; }

    /// <summary>The mesh does not fit any more: also when something changed that nobody tells of.</summary>
    private protected virtual bool IsOutdated => false;

    /// <summary>Its pixels are to fall on those of the screen, counted from <see cref="TopLeft"/>.</summary>
    internal virtual bool SnapsToPixels => false;

    internal virtual Vector2 TopLeft => default;

    /// <summary>They do, as the canvas has found: it is neither turned nor scaled.</summary>
    internal bool IsOnPixels
    {
        get;
        set
        {
            isStale |= field != value;
            field = value;
        }
    } = true;

    public void MarkVerticesDirty()
    {
        isStale = true;
        if (IsActiveAndEnabled)
        {
            UiRect.ForgetCover();
            UiSystem.Current.Changed(UiRect);
        }

        Callbacks.Raise(VerticesDirtied);
    }

    /// <summary>For a change of material or texture.</summary>
    public void MarkMaterialDirty()
    {
        if (IsActiveAndEnabled)
        {
            UiSystem.Current.Changed(UiRect);
        }
    }

    /// <summary>For a change of the size it wants to have.</summary>
    public void MarkLayoutDirty()
    {
        if (IsActiveAndEnabled)
        {
            UiSystem.Current.Layout.Mark(UiRect);
        }
    }

    public void MarkAllDirty()
    {
        MarkLayoutDirty();
        MarkMaterialDirty();
        MarkVerticesDirty();
    }

    /// <summary>Makes the mesh in the object's own rectangle.</summary>
    protected abstract void Fill(UiMesh mesh);

    /// <summary>Whether a pointer inside the rectangle counts; for shapes with holes.</summary>
    protected virtual bool IsHit(Vector2 localPoint) => true;

    protected override void OnEnabled()
    {
        if (UiRect.Graphic is { } other && other != this)
        {
            EngineLog.Warning($"{this} hides the {other.GetType().Name} on the same object.");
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
        GiveBackVertices();
        if (this is ILayoutElement element)
        {
            UiRect.LayoutElements.Remove(element);
        }

        if (UiRect.Graphic == this)
        {
            UiRect.Graphic = null;
            UiRect.ForgetCover();
            UiSystem.Current.CanvasOf(UiRect)?.MarkDirty();
            UiSystem.Current.Layout.Mark(UiRect);
        }
    }

    /// <summary>Takes a new value over and has the mesh made again if it is another one.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            MarkVerticesDirty();
        }
    }

    private protected override void Attached() => UiRect.Of(this);

    /// <summary>The rectangle has another size.</summary>
    internal virtual void OnResized() => isStale = true;

    internal bool Takes(Vector2 localPoint)
    {
        var area = UiRect.Rect;
        return localPoint.X >= area.X + RaycastPadding.X && localPoint.X < area.X + area.Width - RaycastPadding.Z
            && localPoint.Y >= area.Y + RaycastPadding.Y && localPoint.Y < area.Y + area.Height - RaycastPadding.W
            && IsHit(localPoint);
    }

    /// <summary>Makes the mesh again if it has to be.</summary>
    internal void Update(UiMesh scratch)
    {
        if (!isStale && !IsOutdated)
        {
            return;
        }

        isStale = false;
        Modifiers.Clear();
        Owner.GetComponents(Modifiers);
        scratch.Clear();
        (scratch.IsOnPixels, scratch.IsSharp) = (IsOnPixels && Modifiers.Count == 0, true);
        Fill(scratch);
        foreach (var modifier in Modifiers)
        {
            if (modifier is not Component { IsActiveAndEnabled: false })
            {
                modifier.ModifyMesh(scratch);
            }
        }

        MeshVersion++;
        if (vertices.Length < scratch.Count)
        {
            GiveBackVertices();
            vertices = ArrayPool<Vertex>.Shared.Rent(scratch.Count);
        }

        (vertexCount, IsTriangles, IsSharp) = (scratch.Count, scratch.IsTriangles, scratch.IsSharp);
        scratch.Corners.CopyTo(vertices);
        MeshArea = scratch.MeasureArea();
    }

    private void GiveBackVertices()
    {
        if (vertices.Length > 0)
        {
            ArrayPool<Vertex>.Shared.Return(vertices);
            (vertices, vertexCount) = ([], 0);
        }
    }
}
