using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Collects the visible elements of a canvas. After small changes, visits only the changed branches of the hierarchy.
/// </summary>
internal sealed class CanvasWalk(Canvas canvas, ElementList elements)
{
    /// <summary>
    /// Maximum number of changed branches or elements for a partial update. If there are more, a full update is as
    /// fast.
    /// </summary>
    public const int MostElements = 200;

    private static readonly UiMesh Scratch = new();
    private static int lastNumber;

    private Matrix4x4 toCanvas;
    private int layers;
    private int number;

    public void VisitAll(int visibleLayers, in Surroundings around)
    {
        (layers, number) = (visibleLayers, ++lastNumber);
        toCanvas = canvas.Transform.WorldToLocal;
        elements.Next = 0;
        Visit(canvas.Transform, around);
        elements.End();
    }

    /// <returns>False if other objects are affected and a full update is needed.</returns>
    public bool TryVisit(ReadOnlySpan<UiRect> branches)
    {
        toCanvas = canvas.Transform.WorldToLocal;
        var left = MostElements;
        foreach (var changed in branches)
        {
            // Objects outside a mask weren't visited, so start at the nearest ancestor that was.
            var top = changed;
            while (top is not null && top.Branch.Walk != number)
            {
                top = top.Parent;
            }

            if (top?.Branch is not { } branch || (left -= branch.End - branch.First) < 0)
            {
                return false;
            }

            elements.Next = branch.First;
            Visit(top.Transform, branch.Around);
            if (elements.Next != branch.End || elements.IsRearranged)
            {
                return false;
            }
        }

        return true;
    }

    private void Visit(Transform place, in Surroundings around)
    {
        if (!place.Owner.ActiveInHierarchy)
        {
            return;
        }

        var rect = place.Follower as UiRect ?? UiRect.Of(place.Owner);
        if (rect.Canvas is { } inner && inner != canvas)
        {
            if (!inner.IsOrderedAlone && inner.IsActiveAndEnabled)
            {
                elements.Add(new CanvasElement { Inner = inner, IsVisible = true });
            }

            return;
        }

        var first = elements.Next;
        if (around.Clip == UiRect.Everywhere
            || rect.Cover(Scratch).Transformed(place.LocalToWorld * toCanvas).Overlaps(around.Clip))
        {
            VisitShown(place, rect, around);
        }

        rect.Branch = new CanvasBranch(number, first, elements.Next, around);
    }

    private void VisitShown(Transform place, UiRect rect, Surroundings around)
    {
        if (rect.Group is { } group)
        {
            around = group.IgnoresParentGroups
                ? around with { Alpha = group.Alpha, TakesPointers = group.BlocksRaycasts }
                : around with
                {
                    Alpha = around.Alpha * group.Alpha,
                    TakesPointers = around.TakesPointers && group.BlocksRaycasts,
                };
        }

        var shape = rect.Graphic is not null ? rect.ShapeMask : null;
        if (rect.Graphic is { } graphic && (layers & 1 << place.Owner.Layer) != 0)
        {
            Add(graphic, shape is { ShowsShape: false } ? around with { Alpha = 0f } : around, default);
        }

        if (rect.RectMask is { } mask)
        {
            around = around with { Clip = around.Clip.Intersect(mask.Area.Transformed(place.LocalToWorld * toCanvas)) };
        }

        if (shape is not null)
        {
            AddShape(rect.Graphic!, around, MaskAction.Raise);
            around = around with { MaskLevel = (byte)(around.MaskLevel + 1) };
        }

        for (var i = 0; i < place.ChildCount; i++)
        {
            Visit(place.GetChild(i), around);
        }

        if (shape is not null)
        {
            AddShape(rect.Graphic!, around, MaskAction.Lower);
        }
    }

    private void AddShape(Graphic shape, in Surroundings around, MaskAction action) =>
        Add(shape, around with { Alpha = 1f, TakesPointers = false }, action);

    private void Add(Graphic graphic, in Surroundings around, MaskAction action)
    {
        var place = graphic.Transform.LocalToWorld * toCanvas;
        if (graphic.SnapsToPixels)
        {
            graphic.IsOnPixels = TrySnapToPixels(ref place, graphic.TopLeft) && canvas.IsOnPixels;
        }

        graphic.Update(Scratch);
        var bounds = graphic.MeshArea.Transformed(place);
        elements.Add(new CanvasElement
        {
            Graphic = graphic,
            ToCanvas = place,
            Material = action == MaskAction.Draw ? graphic.Material : UiSystem.Current.MaskMaterial,
            Texture = graphic.Texture,
            Mask = new Mask(around.MaskLevel, action),
            Tint = graphic.Tint with { A = graphic.Tint.A * around.Alpha },
            Clip = around.Clip,
            Bounds = bounds,
            MeshVersion = graphic.MeshVersion,
            IsVisible = graphic.Vertices.Length > 0 && around.Alpha > 0.001f && bounds.Overlaps(around.Clip),
            TakesPointers = around.TakesPointers,
        });
    }

    /// <summary>Aligns a graphic to screen pixels, so that a given point of it is at the corner of a pixel.</summary>
    /// <returns>False if the graphic is rotated or scaled. Its position then stays the same.</returns>
    private bool TrySnapToPixels(ref Matrix4x4 place, Vector2 point)
    {
        if (!Canvas.IsUpright(place))
        {
            return false;
        }

        // Inner canvases align their own origin when they are drawn.
        var scale = canvas.PixelsPerUnit;
        var corner = canvas.IsRoot ? canvas.UiRect.Rect.Min : default;
        var pixels = (new Vector2(place.M41, place.M42) + point - corner) * scale;
        var off = (new Vector2(MathF.Round(pixels.X), MathF.Round(pixels.Y)) - pixels) / scale;
        place.M41 += off.X;
        place.M42 += off.Y;
        return true;
    }
}

/// <summary>Elements of an object and its children, as found by the last full update of the canvas.</summary>
/// <param name="Walk">Id of that update. Unique across all canvases.</param>
/// <param name="First">Index of the first element.</param>
/// <param name="End">Index after the last element.</param>
internal readonly record struct CanvasBranch(int Walk, int First, int End, Surroundings Around);
