using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>Updates the canvas mesh and adds its draw calls to a draw list.</summary>
public sealed partial class Canvas
{
    private readonly List<UiRect> changes = [];
    private CanvasBuilder? builder;
    private bool isDirty = true;
    private int builtLayers;
    private int builtAtlas;
    private float builtScale;
    private InheritedState builtState;

    /// <summary>Number of updates, for performance tests.</summary>
    internal int BuildCount { get; private set; }

    internal Mesh? Mesh => builder?.Mesh;

    internal int VertexCount => Mesh?.VertexCount ?? 0;

    internal IReadOnlyList<CanvasStep> Steps => builder?.Steps ?? [];

    /// <summary>Visible elements from back to front. Also used for hit tests.</summary>
    internal ReadOnlySpan<CanvasElement> Elements => builder is null ? [] : builder.Elements;

    /// <summary>True if this canvas, the canvases around it and their camera are enabled.</summary>
    internal bool IsShown => IsActiveAndEnabled
        && (Outer?.IsShown ?? Camera is null or { IsActiveAndEnabled: true });

    /// <summary>
    /// True if canvas units are aligned to screen pixels. False in world space, and inside another canvas if rotated or
    /// scaled.
    /// </summary>
    internal bool IsOnPixels { get; private set; }

    /// <summary>Layers to draw: those of the camera, or all if drawn directly to the screen.</summary>
    private int VisibleLayers => Camera?.CullingMask ?? Layers.All;

    /// <summary>Marks the whole canvas as changed, because objects were added, removed or moved.</summary>
    internal void MarkDirty() => isDirty = true;

    /// <summary>
    /// Marks one object and its children as changed. Inactive objects are ignored, because they are marked again when
    /// activated.
    /// </summary>
    internal void MarkDirty(UiRect changed)
    {
        if (isDirty || !changed.Owner.ActiveInHierarchy || changes.Count > 0 && changes[^1] == changed)
        {
            return;
        }

        changes.Add(changed);
        isDirty = changes.Count > CanvasCollector.MaxElements;
    }

    /// <summary>Updates the mesh and draw calls if something has changed.</summary>
    internal void Update()
    {
        // With a scale of 0, positions on the canvas can't be calculated. Update it when it gets larger.
        if (Transform.LocalToWorld.GetDeterminant() == 0f)
        {
            return;
        }

        var (layers, atlas, scale) = (VisibleLayers, EngineHost.Current.Glyphs.Version, PixelsPerUnit);
        var inherited = InheritedState.Of(this);
        var root = Root;
        var isOnPixels = root.FollowsScreen && (root == this || IsUpright(PlaceIn(root)));
        isDirty |= layers != builtLayers || atlas != builtAtlas || scale != builtScale || isOnPixels != IsOnPixels
            || !inherited.IsLike(builtState);
        if (!isDirty && changes.Count == 0)
        {
            return;
        }

        // Objects marked from here on are updated in the next frame.
        BuildCount++;
        var count = changes.Count;
        if (isDirty || !builder!.TryUpdate(CollectionsMarshal.AsSpan(changes)))
        {
            isDirty = false;
            (builtLayers, builtAtlas, builtScale, IsOnPixels, builtState) = (layers, atlas, scale, isOnPixels, inherited);
            builder ??= new CanvasBuilder(this);
            builder.Update(layers, inherited);
        }

        changes.RemoveRange(0, count);
    }

    /// <summary>Returns true if the transformation contains no rotation or scale.</summary>
    internal static bool IsUpright(in Matrix4x4 matrix) =>
        MathF.Abs(matrix.M11 - 1f) < 1e-4f && MathF.Abs(matrix.M22 - 1f) < 1e-4f && MathF.Abs(matrix.M12) < 1e-4f;

    internal void Draw(DrawList list) => Draw(list, SortingOrder, Root);

    private void Draw(DrawList list, int order, Canvas root)
    {
        if (builder is null || !IsActiveAndEnabled)
        {
            return;
        }

        // Use the same distance for all draw calls to keep their order.
        var distance = root.FollowsScreen
            ? root.PlaneDistance
            : Vector3.Dot(root.Transform.Position - list.Eye, list.Forward);
        var matrix = root.FollowsScreen && root != this ? PlaceOnPixels(root) : Transform.LocalToWorld;
        foreach (var step in builder.Steps)
        {
            if (step.Inner is { } inner)
            {
                inner.Draw(list, order, root);
                continue;
            }

            list.Add(new DrawItem(step.Material, matrix)
            {
                Mesh = builder.Mesh,
                Range = step.Range,
                Properties = step.Properties,
                SortOrder = order,
                Distance = distance,
                Mask = step.Mask,
                IsSharp = step.IsSharp,
            });
        }
    }

    private Matrix4x4 PlaceIn(Canvas root) => Transform.LocalToWorld * root.Transform.WorldToLocal;

    /// <summary>Transform of an inner canvas, aligned to screen pixels so that its texts are sharp.</summary>
    private Matrix4x4 PlaceOnPixels(Canvas root)
    {
        var inRoot = PlaceIn(root);
        if (!IsUpright(inRoot))
        {
            return Transform.LocalToWorld;
        }

        var corner = root.UiRect.Rect.Min;
        var pixels = (new Vector2(inRoot.M41, inRoot.M42) - corner) * PixelsPerUnit;
        (inRoot.M41, inRoot.M42) = (
            corner.X + MathF.Round(pixels.X) / PixelsPerUnit, corner.Y + MathF.Round(pixels.Y) / PixelsPerUnit);
        return inRoot * root.Transform.LocalToWorld;
    }
}
