using System.Numerics;

namespace FleetEngine;

/// <summary>What the canvas has made of its objects, and how it gets into a list.</summary>
public sealed partial class Canvas
{
    private readonly List<CanvasStep> steps = [];
    private readonly List<HitTarget> targets = [];
    private Mesh? mesh;
    private bool isDirty = true;
    private int builtLayers;
    private int builtAtlas;
    private float builtScale;

    /// <summary>How often it was made anew; for measurements.</summary>
    internal int BuildCount { get; private set; }

    internal Mesh? Mesh => mesh;

    internal int VertexCount => mesh?.VertexCount ?? 0;

    internal List<CanvasStep> Steps => steps;

    /// <summary>What it shows, backmost first; pointers look here.</summary>
    internal List<HitTarget> Targets => targets;

    /// <summary>Whether it gets into a picture: it, the canvases around it and their camera are on.</summary>
    internal bool IsShown => IsActiveAndEnabled
        && (Outer?.IsShown ?? Camera is null or { IsActiveAndEnabled: true });

    /// <summary>
    /// Its pixels fall on those of the screen; not in the world, nor within another canvas if turned or scaled there.
    /// </summary>
    internal bool IsOnPixels { get; private set; }

    /// <summary>The layers that are shown: those of its camera, or all on the screen itself.</summary>
    private int VisibleLayers => Camera?.CullingMask ?? Layers.All;

    internal void MarkDirty() => isDirty = true;

    internal void MarkTreeDirty() => UiSystem.Current.MarkCanvasesDirty(UiRect);

    /// <summary>Makes mesh and steps anew if something changed.</summary>
    internal void Update(CanvasBuilder builder)
    {
        var (layers, atlas, scale) = (VisibleLayers, EngineHost.Current.Glyphs.Version, PixelsPerUnit);
        var root = Root;
        var isOnPixels = root.FollowsScreen && (root == this || IsUpright(PlaceIn(root)));
        if (!isDirty && layers == builtLayers && atlas == builtAtlas && scale == builtScale && isOnPixels == IsOnPixels)
        {
            return;
        }

        isDirty = false;
        (builtLayers, builtAtlas, builtScale, IsOnPixels) = (layers, atlas, scale, isOnPixels);
        BuildCount++;
        mesh ??= new Mesh($"Canvas {Name}");
        mesh.IsFlat = extraChannels == CanvasChannels.None;
        builder.Build(this, layers, mesh, steps, targets);
    }

    /// <summary>Neither turned nor scaled.</summary>
    internal static bool IsUpright(in Matrix4x4 place) =>
        MathF.Abs(place.M11 - 1f) < 1e-4f && MathF.Abs(place.M22 - 1f) < 1e-4f && MathF.Abs(place.M12) < 1e-4f;

    internal void Draw(DrawList list) => Draw(list, SortingOrder, Root);

    private void Draw(DrawList list, int order, Canvas root)
    {
        if (mesh is null || !IsActiveAndEnabled)
        {
            return;
        }

        // One distance for the whole canvas keeps its steps in their order.
        var distance = root.FollowsScreen
            ? root.PlaneDistance
            : Vector3.Dot(root.Transform.Position - list.Eye, list.Forward);
        var place = root.FollowsScreen && root != this ? PlaceOnPixels(root) : Transform.LocalToWorld;
        foreach (var step in steps)
        {
            if (step.Inner is { } inner)
            {
                inner.Draw(list, order, root);
                continue;
            }

            list.Add(new DrawItem(step.Material, place)
            {
                Mesh = mesh,
                Range = step.Range,
                Properties = step.Properties,
                SortOrder = order,
                Distance = distance,
                Mask = step.Mask,
            });
        }
    }

    private Matrix4x4 PlaceIn(Canvas root) => Transform.LocalToWorld * root.Transform.WorldToLocal;

    /// <summary>The place of an inner canvas, moved so that its texts are as sharp as those around it.</summary>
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
