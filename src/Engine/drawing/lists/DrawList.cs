using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Everything that one camera, or the screen's own view, draws in a frame. Items can be added in any order: the list
/// sorts them and combines draw calls. Its buffers are reused, so that frames usually allocate no memory.
/// </summary>
public sealed class DrawList
{
    private DrawItem[] items = new DrawItem[64];
    private DynamicVertex[] flatVertices = new DynamicVertex[256];
    private int[] flatIndices = new int[512];
    private int flatVertexCount;
    private int flatIndexCount;
    private Frustum frustum;

    internal DrawList()
    {
    }

    /// <summary>
    /// Camera that the list is drawn for. Null for the screen's own list, which is drawn on top of all cameras and
    /// measured in pixels.
    /// </summary>
    public Camera? Camera { get; private set; }

    /// <summary>Position of the viewer.</summary>
    public Vector3 ViewerPosition { get; private set; }

    /// <summary>Viewing direction.</summary>
    public Vector3 Forward { get; private set; }

    public Matrix4x4 WorldToClip { get; private set; }

    /// <summary>Width of the image in pixels.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>True if something was drawn that writes depth, and so can hide what is behind it.</summary>
    internal bool HasDepth { get; set; }

    internal int LayerMask { get; private set; }

    internal int Count { get; private set; }

    internal Span<DrawItem> Items => items.AsSpan(0, Count);

    internal ReadOnlySpan<DynamicVertex> FlatVertices => flatVertices.AsSpan(0, flatVertexCount);

    internal ReadOnlySpan<int> FlatIndices => flatIndices.AsSpan(0, flatIndexCount);

    /// <summary>
    /// True if the object is drawn in this list: its layer is included, and its canvas, if any, uses this camera.
    /// </summary>
    public bool IsVisible(SceneObject sceneObject) =>
        (LayerMask & 1 << sceneObject.Layer) != 0 && FindScope(sceneObject) is var scope
        && (scope is null ? Camera is not null : scope.Camera == Camera);

    /// <summary>True if a box in world space may be visible.</summary>
    public bool IsVisible(in Bounds box) => frustum.Intersects(box);

    /// <summary>Size in pixels of one world unit at a position. Very large directly at the viewer.</summary>
    public float GetPixelsPerUnit(Vector3 position)
    {
        var toClip = WorldToClip;
        var depth = position.X * toClip.M14 + position.Y * toClip.M24 + position.Z * toClip.M34 + toClip.M44;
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
    /// Adds triangles that are generated for this image only, such as a line that faces the camera. The caller must fill
    /// both spans immediately. Indices are relative to the first of these vertices. Adjacent items with the same material
    /// are combined.
    /// </summary>
    /// <param name="item">
    /// Item with a material and a matrix but without a mesh. The vertices must be in world space already.
    /// </param>
    public void Add(in DrawItem item, int vertexCount, int indexCount, out Span<DynamicVertex> vertices,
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

    internal void Reset(Camera? camera, int layerMask, in Matrix4x4 worldToClip, Vector3 viewerPosition, Vector3 forward,
        int width, int height)
    {
        Array.Clear(items, 0, Count);
        (Count, flatVertexCount, flatIndexCount) = (0, 0, 0);
        (Camera, LayerMask, WorldToClip, ViewerPosition, Forward) = (camera, layerMask, worldToClip, viewerPosition, forward);
        (Width, Height) = (width, height);
        frustum = new Frustum(worldToClip);
    }

    private static IDrawScope? FindScope(SceneObject sceneObject)
    {
        for (var transform = sceneObject.Transform; transform is not null; transform = transform.Parent)
        {
            if (transform.Owner.DrawScope is { } scope)
            {
                return scope;
            }
        }

        return null;
    }
}
