using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Turns the tree below a canvas into one mesh and few draw calls. Objects are drawn in the order of the tree as far as
/// it can be seen: those that don't overlap may change places to be drawn together with what looks alike.
/// </summary>
internal sealed class CanvasBuilder
{
    /// <summary>With more changes than these the whole mesh is sent to the graphics device.</summary>
    private const int MostChanges = 100;

    private readonly UiMesh scratch = new();
    private readonly ElementSorter sorter = new();
    private readonly MeshClipper clipper = new();
    private readonly List<PropertyBlock> usedBlocks = [];

    private Canvas canvas = null!;
    private Mesh mesh = null!;
    private List<CanvasStep> steps = null!;
    private List<HitTarget> targets = null!;
    private Matrix4x4 toCanvas;
    private int layers;
    private int vertexCount;
    private int indexCount;

    /// <summary>All that was written so far has as many vertices as the last time, and in the same place.</summary>
    private bool keepsPlaces;

    private readonly record struct Surroundings(float Alpha, bool TakesPointers, Rect Clip, byte MaskLevel);

    public void Build(Canvas from, int visibleLayers, Mesh into, List<CanvasStep> newSteps, List<HitTarget> newTargets)
    {
        (canvas, layers, mesh, steps, targets) = (from, visibleLayers, into, newSteps, newTargets);
        CollectBlocks();
        targets.Clear();
        (vertexCount, indexCount, keepsPlaces) = (0, 0, true);
        var (countBefore, wasChanged) = (mesh.VertexCount, mesh.IsChanged);
        toCanvas = canvas.Transform.WorldToLocal;

        var (alpha, _, blocks) = CanvasGroup.Combine(canvas.Transform.Parent);
        Visit(canvas.Transform, new Surroundings(alpha, blocks, OuterClip(), OuterMask()));
        Flush();
        mesh.WriteVertices(vertexCount);
        mesh.WriteIndices(indexCount);
        if (wasChanged || !keepsPlaces || vertexCount != countBefore || mesh.ChangedVertices.Count > MostChanges)
        {
            mesh.ChangedVertices.Clear();
        }
        else
        {
            mesh.IsChanged = false;
        }
    }

    private void Visit(Transform place, Surroundings around)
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
                Flush();
                steps.Add(new CanvasStep(default, null, null, default, inner));
                targets.Add(new HitTarget(null, around.Clip, inner));
            }

            return;
        }

        if (around.Clip != UiRect.Everywhere
            && !rect.Cover(scratch).Transformed(place.LocalToWorld * toCanvas).Overlaps(around.Clip))
        {
            return;
        }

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

        var isShown = (layers & 1 << place.Owner.Layer) != 0;
        var shape = rect.Graphic is not null ? rect.ShapeMask : null;
        if (rect.Graphic is { } graphic && isShown && shape is not { ShowsShape: false })
        {
            Add(graphic, around, default);
        }
        else if (rect.Graphic is { } hidden && isShown && around.TakesPointers)
        {
            targets.Add(new HitTarget(hidden, around.Clip));
        }

        if (rect.RectMask is { } mask)
        {
            around = around with { Clip = around.Clip.Intersect(mask.Area.Transformed(place.LocalToWorld * toCanvas)) };
        }

        if (shape is not null)
        {
            AddAlone(rect.Graphic!, around, new Mask(around.MaskLevel, MaskAction.Raise));
        }

        for (var i = 0; i < place.ChildCount; i++)
        {
            Visit(place.GetChild(i), shape is null
                ? around
                : around with { MaskLevel = (byte)(around.MaskLevel + 1) });
        }

        if (shape is not null)
        {
            AddAlone(rect.Graphic!, around, new Mask((byte)(around.MaskLevel + 1), MaskAction.Lower));
        }
    }

    /// <summary>Draws the shape of a mask, which must stand between what is before and behind it.</summary>
    private void AddAlone(Graphic shape, Surroundings around, Mask mask)
    {
        Flush();
        Add(shape, around with { Alpha = 1f, TakesPointers = false }, mask);
        Flush();
    }

    private void Add(Graphic graphic, Surroundings around, Mask mask)
    {
        if (around.TakesPointers)
        {
            targets.Add(new HitTarget(graphic, around.Clip));
        }

        var place = graphic.Transform.LocalToWorld * toCanvas;
        if (graphic.SnapsToPixels)
        {
            graphic.IsOnPixels = TrySnapToPixels(ref place, graphic.TopLeft) && canvas.IsOnPixels;
        }

        graphic.Update(scratch);
        if (graphic.Vertices.Length == 0 || around.Alpha <= 0.001f)
        {
            return;
        }

        var bounds = graphic.MeshArea.Transformed(place);
        if (!bounds.Overlaps(around.Clip))
        {
            return;
        }

        sorter.Add(new CanvasElement
        {
            Graphic = graphic,
            ToCanvas = place,
            Material = mask == default ? graphic.Material : UiSystem.Current.MaskMaterial,
            Tint = graphic.Tint with { A = graphic.Tint.A * around.Alpha },
            Clip = around.Clip,
            Bounds = bounds,
            Mask = mask == default ? new Mask(around.MaskLevel) : mask,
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

    /// <summary>Writes what was collected; what comes later is drawn in front of it in any case.</summary>
    private void Flush()
    {
        var look = -1;
        var elements = sorter.Elements;
        foreach (var place in sorter.Sort())
        {
            ref readonly var element = ref elements[place];
            var first = indexCount;
            Write(element);
            if (element.Look == look)
            {
                var last = steps[^1];
                steps[^1] = last with { Range = last.Range with { Count = indexCount - last.Range.First } };
                continue;
            }

            look = element.Look;
            steps.Add(new CanvasStep(new IndexRange(first, indexCount - first), element.Material,
                BlockFor(element.Graphic.Texture), element.Mask, null));
        }

        sorter.Clear();
    }

    private void Write(in CanvasElement element)
    {
        var graphic = element.Graphic;
        var isCut = !Contains(element.Clip, element.Bounds);
        var before = graphic.Written;
        var now = new WrittenGraphic(
            canvas, canvas.BuildCount, vertexCount, before.Count, !isCut && graphic.IsTriangles, graphic.MeshVersion,
            canvas.ExtraChannels, element.ToCanvas, element.Tint, isCut ? element.Clip : default);
        if (before != now with { Build = now.Build - 1 })
        {
            if (isCut)
            {
                clipper.Clip(graphic.Vertices, graphic.IsTriangles, element.ToCanvas, element.Clip);
                WriteVertices(clipper.Result, Matrix4x4.Identity, element.Tint);
                now = now with { Count = clipper.Result.Length };
            }
            else
            {
                WriteVertices(graphic.Vertices, element.ToCanvas, element.Tint);
                now = now with { Count = graphic.Vertices.Length };
            }

            keepsPlaces &= (before.Canvas, before.Build, before.First, before.Count, before.IsTriangles)
                == (canvas, now.Build - 1, now.First, now.Count, now.IsTriangles);
        }

        graphic.Written = now;
        vertexCount += now.Count;
        indexCount = keepsPlaces
            ? indexCount + UiMesh.CountIndices(now.Count, now.IsTriangles)
            : UiMesh.WriteIndices(mesh, indexCount, now.First, now.Count, now.IsTriangles);
    }

    private void WriteVertices(ReadOnlySpan<Vertex> source, in Matrix4x4 place, Color tint)
    {
        var target = mesh.WriteVertices(vertexCount + source.Length)[vertexCount..];
        var isTinted = tint != Color.White;
        for (var i = 0; i < target.Length; i++)
        {
            ref var vertex = ref target[i];
            vertex = source[i];
            vertex.Position = Vector3.Transform(vertex.Position, place);
            if (canvas.ExtraChannels != CanvasChannels.All)
            {
                KeepChannels(ref vertex, canvas.ExtraChannels);
            }

            if (isTinted)
            {
                vertex.Color = (Color)vertex.Color * tint;
            }
        }

        var changes = mesh.ChangedVertices;
        if (changes.Count > 0 && changes[^1].First + changes[^1].Count == vertexCount)
        {
            changes[^1] = changes[^1] with { Count = changes[^1].Count + source.Length };
        }
        else
        {
            changes.Add(new IndexRange(vertexCount, source.Length));
        }
    }

    private static void KeepChannels(ref Vertex vertex, CanvasChannels channels)
    {
        vertex.Uv1 = (channels & CanvasChannels.Uv1) != 0 ? vertex.Uv1 : default;
        vertex.Uv2 = (channels & CanvasChannels.Uv2) != 0 ? vertex.Uv2 : default;
        vertex.Uv3 = (channels & CanvasChannels.Uv3) != 0 ? vertex.Uv3 : default;
    }

    /// <summary>The masks around an inner canvas go on to work in it.</summary>
    private Rect OuterClip()
    {
        var clip = UiRect.Everywhere;
        for (var place = canvas.Transform.Parent; place is not null; place = place.Parent)
        {
            if ((place.Follower as UiRect)?.RectMask is { } mask)
            {
                clip = clip.Intersect(mask.Area.Transformed(place.LocalToWorld * toCanvas));
            }
        }

        return clip;
    }

    private byte OuterMask()
    {
        var level = 0;
        for (var place = canvas.Transform.Parent; place is not null && !canvas.IsOrderedAlone; place = place.Parent)
        {
            level += (place.Follower as UiRect) is { ShapeMask: not null, Graphic: not null } ? 1 : 0;
        }

        return (byte)level;
    }

    /// <summary>Values for the texture of a step, kept from build to build.</summary>
    private PropertyBlock BlockFor(Texture texture)
    {
        var block = usedBlocks.Count > 0 ? usedBlocks[^1] : new PropertyBlock();
        if (usedBlocks.Count > 0)
        {
            usedBlocks.RemoveAt(usedBlocks.Count - 1);
        }

        block.SetTexture(PropertyIds.MainTexture, texture);
        return block;
    }

    private void CollectBlocks()
    {
        foreach (var step in steps)
        {
            if (step.Properties is { } block)
            {
                usedBlocks.Add(block);
            }
        }

        steps.Clear();
    }

    private static bool Contains(Rect outer, Rect inner) =>
        inner.X >= outer.X && inner.Y >= outer.Y && inner.Max.X <= outer.Max.X && inner.Max.Y <= outer.Max.Y;
}
