using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>Updates the canvas mesh and adds its draw calls to a draw list.</summary>
public sealed partial class Canvas
{
    private readonly List<UiRect> changedRects = [];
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

    internal IReadOnlyList<CanvasDrawCall> Steps => builder?.Steps ?? [];

    /// <summary>Visible elements from back to front. Also used for hit tests.</summary>
    internal ReadOnlySpan<CanvasElement> Elements => builder is null ? [] : builder.Elements;

    /// <summary>True if this canvas, the canvases around it and their camera are enabled.</summary>
    internal bool IsShown => IsActiveAndEnabled
        && (Outer?.IsShown ?? Camera is null or { IsActiveAndEnabled: true });

    /// <summary>
    /// True if canvas units are aligned to screen pixels. False in world space, and inside another canvas if rotated or
    /// scaled.
    /// </summary>
    internal bool IsPixelAligned { get; private set; }

    /// <summary>Layers to draw: those of the camera, or all if drawn directly to the screen.</summary>
    private int VisibleLayers => Camera?.CullingMask ?? Layers.All;

    /// <summary>Marks the whole canvas as changed, because objects were added, removed or moved.</summary>
    internal void MarkDirty() => isDirty = true;

    /// <summary>
    /// Marks one object and its children as changed. Inactive objects are ignored, because they are marked again when
    /// activated.
    /// </summary>
    internal void MarkDirty(UiRect changedRect)
    {
        if (isDirty || !changedRect.Owner.ActiveInHierarchy || changedRects.Count > 0 && changedRects[^1] == changedRect)
        {
            return;
        }

        changedRects.Add(changedRect);
        isDirty = changedRects.Count > CanvasCollector.MaxElements;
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
        var inherited = InheritedState.FromAncestors(this);
        var root = Root;
        var isPixelAligned = root.FollowsScreen && (root == this || IsTranslationOnly(GetMatrixRelativeTo(root)));
        isDirty |= layers != builtLayers || atlas != builtAtlas || scale != builtScale || isPixelAligned != IsPixelAligned
            || !inherited.ApproximatelyEquals(builtState);
        if (!isDirty && changedRects.Count == 0)
        {
            return;
        }

        // Objects marked from here on are updated in the next frame.
        BuildCount++;
        var count = changedRects.Count;
        if (isDirty || !builder!.TryUpdate(CollectionsMarshal.AsSpan(changedRects)))
        {
            isDirty = false;
            (builtLayers, builtAtlas, builtScale, IsPixelAligned, builtState) = (layers, atlas, scale, isPixelAligned, inherited);
            builder ??= new CanvasBuilder(this);
            builder.UpdateAll(layers, inherited);
        }

        changedRects.RemoveRange(0, count);
    }

    /// <summary>Returns true if the transformation contains no rotation or scale.</summary>
    internal static bool IsTranslationOnly(in Matrix4x4 matrix) =>
        MathF.Abs(matrix.M11 - 1f) < 1e-4f && MathF.Abs(matrix.M22 - 1f) < 1e-4f && MathF.Abs(matrix.M12) < 1e-4f;

    internal void Draw(DrawList drawList) => Draw(drawList, SortingOrder, Root);

    private void Draw(DrawList drawList, int sortOrder, Canvas root)
    {
        if (builder is null || !IsActiveAndEnabled)
        {
            return;
        }

        // Use the same distance for all draw calls to keep their order.
        var distance = root.FollowsScreen
            ? root.PlaneDistance
            : Vector3.Dot(root.Transform.Position - drawList.ViewerPosition, drawList.Forward);
        var matrix = root.FollowsScreen && root != this ? GetPixelAlignedMatrix(root) : Transform.LocalToWorld;
        foreach (var step in builder.Steps)
        {
            if (step.InnerCanvas is { } innerCanvas)
            {
                innerCanvas.Draw(drawList, sortOrder, root);
                continue;
            }

            drawList.Add(new DrawItem(step.Material, matrix)
            {
                Mesh = builder.Mesh,
                Range = step.Range,
                Properties = step.Properties,
                SortOrder = sortOrder,
                Distance = distance,
                Mask = step.Mask,
                IsPixelAligned = step.IsPixelAligned,
            });
        }
    }

    private Matrix4x4 GetMatrixRelativeTo(Canvas root) => Transform.LocalToWorld * root.Transform.WorldToLocal;

    /// <summary>Transform of an inner canvas, aligned to screen pixels so that its texts are sharp.</summary>
    private Matrix4x4 GetPixelAlignedMatrix(Canvas root)
    {
        var matrix = GetMatrixRelativeTo(root);
        if (!IsTranslationOnly(matrix))
        {
            return Transform.LocalToWorld;
        }

        var origin = root.UiRect.Rect.Min;
        var pixels = (new Vector2(matrix.M41, matrix.M42) - origin) * PixelsPerUnit;
        (matrix.M41, matrix.M42) = (
            origin.X + MathF.Round(pixels.X) / PixelsPerUnit, origin.Y + MathF.Round(pixels.Y) / PixelsPerUnit);
        return matrix * root.Transform.LocalToWorld;
    }
}
