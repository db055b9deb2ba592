using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>What the canvas has made of its objects, and how it gets into a list.</summary>
public sealed partial class Canvas
{
    private readonly List<UiRect> changes = [];
    private CanvasBuilder? builder;
    private bool isDirty = true;
    private int builtLayers;
    private int builtAtlas;
    private float builtScale;
    private Surroundings builtAround;

    /// <summary>How often it was brought up to date; for measurements.</summary>
    internal int BuildCount { get; private set; }

    internal Mesh? Mesh => builder?.Mesh;

    internal int VertexCount => Mesh?.VertexCount ?? 0;

    internal IReadOnlyList<CanvasStep> Steps => builder?.Steps ?? [];

    /// <summary>What it shows, backmost first; pointers look here.</summary>
    internal ReadOnlySpan<CanvasElement> Elements => builder is null ? [] : builder.Elements;

    /// <summary>Whether it gets into a picture: it, the canvases around it and their camera are on.</summary>
    internal bool IsShown => IsActiveAndEnabled
        && (Outer?.IsShown ?? Camera is null or { IsActiveAndEnabled: true });

    /// <summary>
    /// Its pixels fall on those of the screen; not in the world, nor within another canvas if turned or scaled there.
    /// </summary>
    internal bool IsOnPixels { get; private set; }

    /// <summary>The layers that are shown: those of its camera, or all on the screen itself.</summary>
    private int VisibleLayers => Camera?.CullingMask ?? Layers.All;

    /// <summary>Objects came, went or changed places.</summary>
    internal void MarkDirty() => isDirty = true;

    /// <summary>One object changed, and with it perhaps those below it. What is off shows when it comes on.</summary>
    internal void MarkDirty(UiRect changed)
    {
        if (isDirty || !changed.Owner.ActiveInHierarchy || changes.Count > 0 && changes[^1] == changed)
        {
            return;
        }

        changes.Add(changed);
        isDirty = changes.Count > CanvasWalk.MostElements;
    }

    /// <summary>Brings mesh and steps up to date if something changed.</summary>
    internal void Update()
    {
        // Scaled to nothing it has no places for its objects. They get theirs once it grows.
        if (Transform.LocalToWorld.GetDeterminant() == 0f)
        {
            return;
        }

        var (layers, atlas, scale) = (VisibleLayers, EngineHost.Current.Glyphs.Version, PixelsPerUnit);
        var around = Surroundings.Of(this);
        var root = Root;
        var isOnPixels = root.FollowsScreen && (root == this || IsUpright(PlaceIn(root)));
        isDirty |= layers != builtLayers || atlas != builtAtlas || scale != builtScale || isOnPixels != IsOnPixels
            || !around.IsLike(builtAround);
        if (!isDirty && changes.Count == 0)
        {
            return;
        }

        // What is marked from here on counts for the next time.
        BuildCount++;
        var count = changes.Count;
        if (isDirty || !builder!.TryUpdate(CollectionsMarshal.AsSpan(changes)))
        {
            isDirty = false;
            (builtLayers, builtAtlas, builtScale, IsOnPixels, builtAround) = (layers, atlas, scale, isOnPixels, around);
            builder ??= new CanvasBuilder(this);
            builder.Update(layers, around);
        }

        changes.RemoveRange(0, count);
    }

    /// <summary>Neither turned nor scaled.</summary>
    internal static bool IsUpright(in Matrix4x4 place) =>
        MathF.Abs(place.M11 - 1f) < 1e-4f && MathF.Abs(place.M22 - 1f) < 1e-4f && MathF.Abs(place.M12) < 1e-4f;

    internal void Draw(DrawList list) => Draw(list, SortingOrder, Root);

    private void Draw(DrawList list, int order, Canvas root)
    {
        if (builder is null || !IsActiveAndEnabled)
        {
            return;
        }

        // One distance for the whole canvas keeps its steps in their order.
        var distance = root.FollowsScreen
            ? root.PlaneDistance
            : Vector3.Dot(root.Transform.Position - list.Eye, list.Forward);
        var place = root.FollowsScreen && root != this ? PlaceOnPixels(root) : Transform.LocalToWorld;
        foreach (var step in builder.Steps)
        {
            if (step.Inner is { } inner)
            {
                inner.Draw(list, order, root);
                continue;
            }

            list.Add(new DrawItem(step.Material, place)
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
