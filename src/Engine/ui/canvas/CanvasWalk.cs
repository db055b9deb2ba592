using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Goes through the tree below a canvas and lists what it shows. Where only a few objects changed, it goes through
/// their branches alone.
/// </summary>
internal sealed class CanvasWalk(Canvas canvas, ElementList elements)
{
    /// <summary>With more branches than these, or elements in them, the whole tree is as quick.</summary>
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

    /// <returns>False when other objects are concerned as well.</returns>
    public bool TryVisit(ReadOnlySpan<UiRect> branches)
    {
        toCanvas = canvas.Transform.WorldToLocal;
        var left = MostElements;
        foreach (var changed in branches)
        {
            // What lay outside a mask was not looked into: it has to be asked whether it still does.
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

    /// <summary>
    /// Moves an upright, unscaled graphic so that a point of it falls on a corner of the screen's pixels.
    /// </summary>
    /// <returns>False for one that is turned or scaled: it stays where it is.</returns>
    private bool TrySnapToPixels(ref Matrix4x4 place, Vector2 point)
    {
        if (!Canvas.IsUpright(place))
        {
            return false;
        }

        // Inner canvases put their own origin on a whole pixel when they are drawn.
        var scale = canvas.PixelsPerUnit;
        var corner = canvas.IsRoot ? canvas.UiRect.Rect.Min : default;
        var pixels = (new Vector2(place.M41, place.M42) + point - corner) * scale;
        var off = (new Vector2(MathF.Round(pixels.X), MathF.Round(pixels.Y)) - pixels) / scale;
        place.M41 += off.X;
        place.M42 += off.Y;
        return true;
    }
}

/// <summary>What a canvas found at an object and below it, the last time it went through its whole tree.</summary>
/// <param name="Walk">The number of that time; no two canvases share one.</param>
/// <param name="First">The first of its elements.</param>
/// <param name="End">The first that is not below it any more.</param>
internal readonly record struct CanvasBranch(int Walk, int First, int End, Surroundings Around);
