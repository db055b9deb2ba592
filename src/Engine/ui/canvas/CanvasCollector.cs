using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Collects the visible elements of a canvas. After small changes, visits only the changed branches of the hierarchy.
/// </summary>
internal sealed class CanvasCollector(Canvas canvas, ElementList elements)
{
    /// <summary>
    /// Maximum number of changed branches or elements for a partial update. If there are more, a full update is as
    /// fast.
    /// </summary>
    public const int MaxElements = 200;

    private static readonly UiMesh scratch = new();
    private static int lastUpdateId;

    private Matrix4x4 worldToCanvas;
    private int layers;
    private int updateId;

    public void VisitAll(int visibleLayers, in InheritedState inherited)
    {
        (layers, updateId) = (visibleLayers, ++lastUpdateId);
        worldToCanvas = canvas.Transform.WorldToLocal;
        elements.Next = 0;
        VisitObject(canvas.Transform, inherited);
        elements.EndUpdate();
    }

    /// <returns>False if other objects are affected and a full update is needed.</returns>
    public bool TryVisit(ReadOnlySpan<UiRect> branches)
    {
        worldToCanvas = canvas.Transform.WorldToLocal;
        var remainingElements = MaxElements;
        foreach (var changedRect in branches)
        {
            // Objects outside a mask weren't visited, so start at the nearest ancestor that was.
            var ancestor = changedRect;
            while (ancestor is not null && ancestor.Branch.UpdateId != updateId)
            {
                ancestor = ancestor.Parent;
            }

            if (ancestor?.Branch is not { } branch || (remainingElements -= branch.End - branch.First) < 0)
            {
                return false;
            }

            elements.Next = branch.First;
            VisitObject(ancestor.Transform, branch.Inherited);
            if (elements.Next != branch.End || elements.NeedsSorting)
            {
                return false;
            }
        }

        return true;
    }

    private void VisitObject(Transform transform, in InheritedState inherited)
    {
        if (!transform.Owner.ActiveInHierarchy)
        {
            return;
        }

        var rect = transform.Observer as UiRect ?? UiRect.Of(transform.Owner);
        if (rect.Canvas is { } innerCanvas && innerCanvas != canvas)
        {
            if (!innerCanvas.HasOwnSorting && innerCanvas.IsActiveAndEnabled)
            {
                elements.AddElement(new CanvasElement { Inner = innerCanvas, IsVisible = true });
            }

            return;
        }

        var firstElement = elements.Next;
        if (inherited.Clip == UiRect.Unbounded
            || rect.GetContentBounds(scratch).Transformed(transform.LocalToWorld * worldToCanvas).Overlaps(inherited.Clip))
        {
            VisitVisible(transform, rect, inherited);
        }

        rect.Branch = new CanvasBranch(updateId, firstElement, elements.Next, inherited);
    }

    private void VisitVisible(Transform transform, UiRect rect, InheritedState inherited)
    {
        if (rect.Group is { } group)
        {
            inherited = group.IgnoresParentGroups
                ? inherited with { Alpha = group.Alpha, TakesPointers = group.BlocksRaycasts }
                : inherited with
                {
                    Alpha = inherited.Alpha * group.Alpha,
                    TakesPointers = inherited.TakesPointers && group.BlocksRaycasts,
                };
        }

        var shapeMask = rect.Graphic is not null ? rect.ShapeMask : null;
        if (rect.Graphic is { } graphic && (layers & 1 << transform.Owner.Layer) != 0)
        {
            AddGraphic(graphic, shapeMask is { ShowsShape: false } ? inherited with { Alpha = 0f } : inherited, default);
        }

        if (rect.RectMask is { } mask)
        {
            var area = mask.Area.Transformed(transform.LocalToWorld * worldToCanvas);
            inherited = inherited with { Clip = inherited.Clip.Intersect(area) };
        }

        if (shapeMask is not null)
        {
            AddMaskShape(rect.Graphic!, inherited, MaskAction.Raise);
            inherited = inherited with { MaskLevel = (byte)(inherited.MaskLevel + 1) };
        }

        for (var i = 0; i < transform.ChildCount; i++)
        {
            VisitObject(transform.GetChild(i), inherited);
        }

        if (shapeMask is not null)
        {
            AddMaskShape(rect.Graphic!, inherited, MaskAction.Lower);
        }
    }

    private void AddMaskShape(Graphic shape, in InheritedState inherited, MaskAction action) =>
        AddGraphic(shape, inherited with { Alpha = 1f, TakesPointers = false }, action);

    private void AddGraphic(Graphic graphic, in InheritedState inherited, MaskAction action)
    {
        var matrix = graphic.Transform.LocalToWorld * worldToCanvas;
        if (graphic.SnapsToPixels)
        {
            graphic.IsSnappedToPixels = TrySnapToPixels(ref matrix, graphic.TopLeft) && canvas.IsPixelAligned;
        }

        graphic.Update(scratch);
        var bounds = graphic.MeshArea.Transformed(matrix);
        elements.AddElement(new CanvasElement
        {
            Graphic = graphic,
            ToCanvas = matrix,
            Material = action == MaskAction.Draw ? graphic.Material : UiSystem.Current.MaskMaterial,
            Texture = graphic.Texture,
            Mask = new Mask(inherited.MaskLevel, action),
            Tint = graphic.Tint with { A = graphic.Tint.A * inherited.Alpha },
            Clip = inherited.Clip,
            Bounds = bounds,
            MeshVersion = graphic.MeshVersion,
            IsVisible = graphic.Vertices.Length > 0 && inherited.Alpha > 0.001f && bounds.Overlaps(inherited.Clip),
            TakesPointers = inherited.TakesPointers,
        });
    }

    /// <summary>Aligns a graphic to screen pixels, so that a given point of it is at the corner of a pixel.</summary>
    /// <returns>False if the graphic is rotated or scaled. Its position then stays the same.</returns>
    private bool TrySnapToPixels(ref Matrix4x4 matrix, Vector2 point)
    {
        if (!Canvas.IsTranslationOnly(matrix))
        {
            return false;
        }

        // Inner canvases align their own origin when they are drawn.
        var scale = canvas.PixelsPerUnit;
        var origin = canvas.IsRoot ? canvas.UiRect.Rect.Min : default;
        var pixels = (new Vector2(matrix.M41, matrix.M42) + point - origin) * scale;
        var pixelOffset = (new Vector2(MathF.Round(pixels.X), MathF.Round(pixels.Y)) - pixels) / scale;
        matrix.M41 += pixelOffset.X;
        matrix.M42 += pixelOffset.Y;
        return true;
    }
}

/// <summary>Elements of an object and its children, as found by the last full update of the canvas.</summary>
/// <param name="UpdateId">Id of that update. Unique across all canvases.</param>
/// <param name="First">Index of the first element.</param>
/// <param name="End">Index after the last element.</param>
internal readonly record struct CanvasBranch(int UpdateId, int First, int End, InheritedState Inherited);
