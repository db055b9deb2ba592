using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Combines all objects of a canvas into one mesh with as few draw calls as possible. Objects are drawn in hierarchy order,
/// but those that don't overlap may be reordered to draw equal materials together. Later changes are written directly to
/// the mesh if they need no more vertices.
/// </summary>
internal sealed class CanvasBuilder
{
    /// <summary>
    /// Maximum number of moved elements for a partial update. If there are more, sorting everything again is as fast.
    /// </summary>
    private const int MaxMoved = 400;

    private static readonly MeshClipper clipper = new();

    private readonly Canvas canvas;
    private readonly ElementList elements = new();
    private readonly ElementSorter sorter = new();
    private readonly CanvasCollector collector;
    private readonly List<PropertyBlock> usedBlocks = [];
    private CanvasChannels channels;

    public CanvasBuilder(Canvas canvas)
    {
        this.canvas = canvas;
        collector = new CanvasCollector(canvas, elements);
        Mesh = new Mesh($"Canvas {canvas.Name}") { IsFlat = true };
    }

    public Mesh Mesh { get; }

    public List<CanvasStep> Steps { get; } = [];

    /// <summary>Visible elements from back to front.</summary>
    public ReadOnlySpan<CanvasElement> Elements => elements.All;

    /// <summary>Updates the whole canvas.</summary>
    public void Update(int layers, in InheritedState inherited)
    {
        if (channels != canvas.ExtraChannels)
        {
            channels = canvas.ExtraChannels;
            Mesh.IsFlat = channels == CanvasChannels.None;
            elements.Clear();
        }

        elements.Changed.Clear();
        collector.VisitAll(layers, inherited);
        if (elements.IsRearranged || !TryWriteChanges())
        {
            Arrange();
        }
    }

    /// <summary>Updates only the changed branches of the hierarchy.</summary>
    /// <returns>False if a full update is needed.</returns>
    public bool TryUpdate(ReadOnlySpan<UiRect> branches)
    {
        elements.Changed.Clear();
        if (!collector.TryVisit(branches))
        {
            return false;
        }

        if (!TryWriteChanges())
        {
            Arrange();
        }

        return true;
    }

    private bool TryWriteChanges()
    {
        if (sorter.MovedCount + elements.Changed.Count > MaxMoved)
        {
            return false;
        }

        var all = elements.All;
        foreach (var changed in elements.Changed)
        {
            if (!sorter.StaysInOrder(all, changed) || !TryWriteInPlace(ref all[changed]))
            {
                return false;
            }
        }

        return true;
    }

    private bool TryWriteInPlace(ref CanvasElement element)
    {
        var vertices = GetVertices(element, out var toCanvas, out var isTriangles);
        ref var slot = ref element.Slot;
        if (vertices.Length > slot.Count
            || vertices.Length > 0 && (isTriangles != slot.IsTriangles || slot.IsSharp && !element.IsSharp))
        {
            return false;
        }

        if (slot.Count > 0)
        {
            var room = Mesh.ChangeVertices(slot.First, slot.Count);
            Write(vertices, room, toCanvas, element.Tint);
            room[vertices.Length..].Clear();
        }

        slot.IsWritten = true;
        return true;
    }

    /// <summary>Sorts all elements, assigns their positions in the mesh and creates the draw calls.</summary>
    private void Arrange()
    {
        CollectBlocks();
        var all = elements.All;
        foreach (ref var element in all)
        {
            // Invisible elements need no space in the mesh.
            if (!element.IsVisible || element.Graphic is null)
            {
                element.Slot = new ElementSlot { IsWritten = true };
            }
        }

        var (vertexCount, indexCount, batchId) = (0, 0, -1);
        foreach (var next in sorter.Sort(all))
        {
            ref var element = ref all[next];
            if (element.Inner is { } inner)
            {
                Steps.Add(new CanvasStep(default, null, null, default, inner, false));
                batchId = -1;
                continue;
            }

            var first = indexCount;
            WriteAt(ref element, vertexCount);
            element.Slot.IsSharp = element.IsSharp;
            vertexCount += element.Slot.Count;
            indexCount = UiMesh.WriteIndices(
                Mesh, indexCount, element.Slot.First, element.Slot.Count, element.Slot.IsTriangles);
            if (element.Slot.BatchId == batchId)
            {
                var last = Steps[^1];
                Steps[^1] = last with
                {
                    Range = last.Range with { Count = indexCount - last.Range.First },
                    IsSharp = last.IsSharp && element.IsSharp,
                };
                continue;
            }

            batchId = element.Slot.BatchId;
            Steps.Add(new CanvasStep(new IndexRange(first, indexCount - first), element.Material,
                BlockFor(element.Texture!), element.Mask, null, element.IsSharp));
        }

        Mesh.WriteVertices(vertexCount);
        Mesh.WriteIndices(indexCount);
        elements.IsRearranged = false;
    }

    private void WriteAt(ref CanvasElement element, int first)
    {
        ref var slot = ref element.Slot;
        if (!slot.IsWritten || slot.First != first)
        {
            var vertices = GetVertices(element, out var toCanvas, out var isTriangles);
            Write(vertices, Mesh.WriteVertices(first + vertices.Length)[first..], toCanvas, element.Tint);
            (slot.First, slot.Count, slot.IsTriangles, slot.IsWritten) = (first, vertices.Length, isTriangles, true);
        }
    }

    /// <summary>Returns the vertices of an element, clipped by the surrounding masks.</summary>
    private static ReadOnlySpan<Vertex> GetVertices(
        in CanvasElement element, out Matrix4x4 toCanvas, out bool isTriangles)
    {
        (toCanvas, isTriangles) = (element.ToCanvas, element.Graphic is { IsTriangles: true });
        if (!element.IsVisible || element.Graphic is not { } graphic)
        {
            return [];
        }

        if (!element.IsClipped)
        {
            return graphic.Vertices;
        }

        clipper.Clip(graphic.Vertices, isTriangles, toCanvas, element.Clip);
        (toCanvas, isTriangles) = (Matrix4x4.Identity, false);
        return clipper.Result;
    }

    private void Write(ReadOnlySpan<Vertex> vertices, Span<Vertex> target, in Matrix4x4 toCanvas, Color tint)
    {
        var isTinted = tint != Color.White;
        for (var i = 0; i < vertices.Length; i++)
        {
            ref var vertex = ref target[i];
            vertex = vertices[i];
            vertex.Position = Vector3.Transform(vertex.Position, toCanvas);
            if (channels != CanvasChannels.All)
            {
                KeepChannels(ref vertex, channels);
            }

            if (isTinted)
            {
                vertex.Color = (Color)vertex.Color * tint;
            }
        }
    }

    private static void KeepChannels(ref Vertex vertex, CanvasChannels channels)
    {
        vertex.Uv1 = (channels & CanvasChannels.Uv1) != 0 ? vertex.Uv1 : default;
        vertex.Uv2 = (channels & CanvasChannels.Uv2) != 0 ? vertex.Uv2 : default;
        vertex.Uv3 = (channels & CanvasChannels.Uv3) != 0 ? vertex.Uv3 : default;
    }

    /// <summary>Returns material properties with a texture. Reuses those of previous draw calls.</summary>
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
        foreach (var step in Steps)
        {
            if (step.Properties is { } block)
            {
                usedBlocks.Add(block);
            }
        }

        Steps.Clear();
    }
}
