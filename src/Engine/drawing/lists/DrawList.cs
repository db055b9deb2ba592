using System.Numerics;

namespace FleetEngine;

/// <summary>
/// What one camera, or the screen itself, shows in this frame. Sources add items in any order; the list sorts them,
/// joins what can be drawn at once, and allocates nothing once it has been as long before.
/// </summary>
public sealed class DrawList
{
    private DrawItem[] items = new DrawItem[64];
    private FlatVertex[] flatVertices = new FlatVertex[256];
    private int[] flatIndices = new int[512];
    private int flatVertexCount;
    private int flatIndexCount;
    private Frustum frustum;

    internal DrawList()
    {
    }

    /// <summary>None for the screen's own list, which is drawn over all cameras and measured in pixels.</summary>
    public Camera? Camera { get; private set; }

    /// <summary>Where the view is seen from.</summary>
    public Vector3 Eye { get; private set; }

    /// <summary>The way the view looks.</summary>
    public Vector3 Forward { get; private set; }

    public Matrix4x4 WorldToClip { get; private set; }

    /// <summary>The size of the picture in pixels.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>Something was drawn that can hide what lies behind it.</summary>
    internal bool HasDepth { get; set; }

    internal int LayerMask { get; private set; }

    internal int Count { get; private set; }

    internal Span<DrawItem> Items => items.AsSpan(0, Count);

    internal ReadOnlySpan<FlatVertex> FlatVertices => flatVertices.AsSpan(0, flatVertexCount);

    internal ReadOnlySpan<int> FlatIndices => flatIndices.AsSpan(0, flatIndexCount);

    /// <summary>
    /// Whether an object is to be drawn here: its layer is wanted, and the canvas around it, if any, draws here.
    /// </summary>
    public bool Sees(SceneObject thing) =>
        (LayerMask & 1 << thing.Layer) != 0 && Scope(thing) is var scope
        && (scope is null ? Camera is not null : scope.Camera == Camera);

    /// <summary>Whether any of a box in the world can be seen.</summary>
    public bool Sees(in Bounds box) => frustum.MeetsBox(box);

    /// <summary>How many pixels a length of 1 covers at a place in the world; very many right at the eye.</summary>
    public float GetPixelsPerUnit(Vector3 place)
    {
        var toClip = WorldToClip;
        var depth = place.X * toClip.M14 + place.Y * toClip.M24 + place.Z * toClip.M34 + toClip.M44;
        return Height / 2f * new Vector3(toClip.M12, toClip.M22, toClip.M32).Length() / MathF.Max(depth, 1e-3f);
    }

    public void Add(in DrawItem item)
    {
        if (item.Material is null || item.Mesh is not null && item.Range.Count == 0)
        {
            return;
        }

        if (Count == items.Length)
        {
            Array.Resize(ref items, Count * 2);
        }

        items[Count++] = item;
    }

    /// <summary>
    /// Adds triangles made for this picture only, such as a line that turns to the camera. The caller fills both spans
    /// at once; corners are counted from the first of these vertices. Neighbours that look alike are drawn together.
    /// </summary>
    /// <param name="item">Made with a material and a place but no mesh. The vertices are in the world already.</param>
    public void Add(in DrawItem item, int vertexCount, int indexCount, out Span<FlatVertex> vertices,
        out Span<int> indices)
    {
        while (flatVertices.Length < flatVertexCount + vertexCount)
        {
            Array.Resize(ref flatVertices, flatVertices.Length * 2);
        }

        while (flatIndices.Length < flatIndexCount + indexCount)
        {
            Array.Resize(ref flatIndices, flatIndices.Length * 2);
        }

        Add(item);
        if (item.Material is not null)
        {
            ref var added = ref items[Count - 1];
            added.Range = new IndexRange(flatIndexCount, indexCount);
            added.FirstVertex = flatVertexCount;
        }

        vertices = flatVertices.AsSpan(flatVertexCount, vertexCount);
        indices = flatIndices.AsSpan(flatIndexCount, indexCount);
        flatVertexCount += vertexCount;
        flatIndexCount += indexCount;
    }

    internal void Begin(Camera? camera, int layerMask, in Matrix4x4 worldToClip, Vector3 eye, Vector3 forward,
        int width, int height)
    {
        Array.Clear(items, 0, Count);
        (Count, flatVertexCount, flatIndexCount) = (0, 0, 0);
        (Camera, LayerMask, WorldToClip, Eye, Forward) = (camera, layerMask, worldToClip, eye, forward);
        (Width, Height) = (width, height);
        frustum = new Frustum(worldToClip);
    }

    private static IDrawScope? Scope(SceneObject thing)
    {
        for (var place = thing.Transform; place is not null; place = place.Parent)
        {
            if (place.Owner.DrawScope is { } scope)
            {
                return scope;
            }
        }

        return null;
    }
}
