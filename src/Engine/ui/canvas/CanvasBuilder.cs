/*
 * Turns the elements that the collector finds on a canvas into the vertices, indices and draw
 * calls that Canvas.Draw reads. Both update paths collect first, then try to overwrite the changed
 * elements inside the vertex slots they already own. If one doesn't fit or would need another
 * place in the order, Rebuild sorts the elements, lays out the slots again and recreates the
 * steps. The slots are kept with the elements between updates, so a rebuild rewrites only vertices
 * that changed or have to move.
 */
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
    private const int MaxMovedElements = 400;

    /// <summary>
    /// Shared by all builders, so its result must be copied into a mesh before the next call to
    /// Clip.
    /// </summary>
    private static readonly MeshClipper clipper = new();

    private readonly Canvas canvas;
    private readonly ElementList elements = new();
    private readonly ElementSorter sorter = new();
    private readonly CanvasCollector collector;
    private readonly List<PropertyBlock> reusableBlocks = [];
    /// <summary>
    /// Channels that the vertices in the mesh were written with.
    /// </summary>
    private CanvasChannels channels;

    public CanvasBuilder(Canvas canvas)
    {
        this.canvas = canvas;
        collector = new CanvasCollector(canvas, elements);
        Mesh = new Mesh($"Canvas {canvas.Name}") { UsesFlatVertices = true };
    }

    /// <summary>
    /// Destroyed by the canvas in OnDestroyed, not by the builder.
    /// </summary>
    public Mesh Mesh { get; }

    public List<CanvasDrawCall> Steps { get; } = [];

    /// <summary>Visible elements from back to front.</summary>
    public ReadOnlySpan<CanvasElement> Elements => elements.All;

    /// <summary>Updates the whole canvas.</summary>
    public void UpdateAll(int layers, in InheritedState inherited)
    {
        // Existing vertices contain the old set of channels, so their elements are dropped instead
        // of being reused.
        if (channels != canvas.ExtraChannels)
        {
            channels = canvas.ExtraChannels;
            Mesh.UsesFlatVertices = channels == CanvasChannels.None;
            elements.Clear();
        }

        elements.ChangedIndices.Clear();
        collector.VisitAll(layers, inherited);
        if (elements.NeedsSorting || !TryWriteChanges())
        {
            Rebuild();
        }
    }

    /// <summary>Updates only the changed branches of the hierarchy.</summary>
    /// <returns>False if a full update is needed.</returns>
    public bool TryUpdate(ReadOnlySpan<UiRect> changedBranches)
    {
        elements.ChangedIndices.Clear();
        // After a failure the list of changes may be incomplete. Canvas.Update then calls
        // UpdateAll, which clears it and collects everything again.
        if (!collector.TryVisit(changedBranches))
        {
            return false;
        }

        if (!TryWriteChanges())
        {
            Rebuild();
        }

        return true;
    }

    private bool TryWriteChanges()
    {
        // With 390 moved and 10 changed elements, the sum of 400 still allows writing in place;
        // one more leads to a rebuild.
        if (sorter.MovedCount + elements.ChangedIndices.Count > MaxMovedElements)
        {
            return false;
        }

        var allElements = elements.All;
        foreach (var changedIndex in elements.ChangedIndices)
        {
            // Stopping halfway is fine: elements written so far are marked as written, and the
            // caller rebuilds the rest.
            if (!sorter.CanKeepOrder(allElements, changedIndex) || !TryWriteInPlace(ref allElements[changedIndex]))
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
        // The index buffer and draw calls stay as they are, so the new vertices must suit them: 4
        // vertices fit into a slot of 8, but 12 don't, and quads can't replace triangles. An
        // element that loses its pixel alignment would contradict the flag of its draw call, while
        // gaining alignment does no harm.
        if (vertices.Length > slot.Count
            || vertices.Length > 0 && (isTriangles != slot.IsTriangles || slot.IsPixelAligned && !element.IsPixelAligned))
        {
            return false;
        }

        if (slot.Count > 0)
        {
            var reservedVertices = Mesh.ChangeVertices(slot.First, slot.Count);
            WriteVertices(vertices, reservedVertices, toCanvas, element.Tint);
            // The indices still refer to the whole slot. Zeroed vertices share one point, so the
            // leftover shapes have no area. Count keeps the reserved size, which lets the element
            // grow back later without a rebuild.
            reservedVertices[vertices.Length..].Clear();
        }

        slot.IsWritten = true;
        return true;
    }

    /// <summary>Sorts all elements, assigns their positions in the mesh and creates the draw calls.</summary>
    private void Rebuild()
    {
        RecycleBlocks();
        var allElements = elements.All;
        foreach (ref var element in allElements)
        {
            // Invisible elements need no space in the mesh.
            if (!element.IsVisible || element.Graphic is null)
            {
                // With a count of 0, an element that becomes visible later doesn't fit its slot,
                // which triggers a rebuild.
                element.Slot = new ElementSlot { IsWritten = true };
            }
        }

        var (vertexCount, indexCount, batchId) = (0, 0, -1);
        foreach (var elementIndex in sorter.SortElements(allElements))
        {
            ref var element = ref allElements[elementIndex];
            if (element.Inner is { } innerCanvas)
            {
                Steps.Add(new CanvasDrawCall(default, null, null, default, innerCanvas, false));
                // The next element must start a new draw call, even with the same batch as before.
                // Otherwise it would be merged into the step of the inner canvas.
                batchId = -1;
                continue;
            }

            var firstIndex = indexCount;
            WriteAt(ref element, vertexCount);
            element.Slot.IsPixelAligned = element.IsPixelAligned;
            vertexCount += element.Slot.Count;
            indexCount = UiMesh.WriteIndices(
                Mesh, indexCount, element.Slot.First, element.Slot.Count, element.Slot.IsTriangles);
            if (element.Slot.BatchId == batchId)
            {
                var lastStep = Steps[^1];
                // Extends the previous draw call to the current end: if it starts at index 12 and
                // 30 indices are written, its count becomes 18. One unaligned element makes the
                // whole call unaligned.
                Steps[^1] = lastStep with
                {
                    Range = lastStep.Range with { Count = indexCount - lastStep.Range.First },
                    IsPixelAligned = lastStep.IsPixelAligned && element.IsPixelAligned,
                };
                continue;
            }

            batchId = element.Slot.BatchId;
            Steps.Add(new CanvasDrawCall(new IndexRange(firstIndex, indexCount - firstIndex), element.Material,
                GetPropertyBlock(element.Texture!), element.Mask, null, element.IsPixelAligned));
        }

        // WriteAt skips elements that stay in place, so the final counts must be passed on here.
        Mesh.WriteVertices(vertexCount);
        Mesh.WriteIndices(indexCount);
        elements.NeedsSorting = false;
    }

    private void WriteAt(ref CanvasElement element, int firstVertex)
    {
        ref var slot = ref element.Slot;
        // Moved elements are read from their graphic again, because their old place in the mesh
        // may already be overwritten.
        if (!slot.IsWritten || slot.First != firstVertex)
        {
            var vertices = GetVertices(element, out var toCanvas, out var isTriangles);
            WriteVertices(vertices, Mesh.WriteVertices(firstVertex + vertices.Length)[firstVertex..], toCanvas, element.Tint);
            (slot.First, slot.Count, slot.IsTriangles, slot.IsWritten) = (firstVertex, vertices.Length, isTriangles, true);
        }
    }

    /// <summary>Returns the vertices of an element, clipped by the surrounding masks.</summary>
    private static ReadOnlySpan<Vertex> GetVertices(
        in CanvasElement element, out Matrix4x4 toCanvas, out bool isTriangles)
    {
        (toCanvas, isTriangles) = (element.ToCanvas, element.Graphic is { IsTriangles: true });
        if (!element.IsVisible || element.Graphic is not { } graphic)
        {
            // Hiding an element thus works in place: no vertices are written and its whole slot is
            // zeroed.
            return [];
        }

        if (!element.IsClipped)
        {
            return graphic.Vertices;
        }

        // The result is already in canvas units and made of quads, so the matrix becomes the
        // identity to avoid transforming it twice.
        clipper.Clip(graphic.Vertices, isTriangles, toCanvas, element.Clip);
        (toCanvas, isTriangles) = (Matrix4x4.Identity, false);
        return clipper.Result;
    }

    private void WriteVertices(ReadOnlySpan<Vertex> vertices, Span<Vertex> output, in Matrix4x4 toCanvas, Color tint)
    {
        var isTinted = tint != Color.White;
        for (var i = 0; i < vertices.Length; i++)
        {
            ref var vertex = ref output[i];
            // Works on a copy, so position and tint never change the graphic's own vertices.
            vertex = vertices[i];
            vertex.Position = Vector3.Transform(vertex.Position, toCanvas);
            if (channels != CanvasChannels.All)
            {
                ClearUnusedChannels(ref vertex, channels);
            }

            if (isTinted)
            {
                vertex.Color = (Color)vertex.Color * tint;
            }
        }
    }

    private static void ClearUnusedChannels(ref Vertex vertex, CanvasChannels channels)
    {
        vertex.Uv1 = (channels & CanvasChannels.Uv1) != 0 ? vertex.Uv1 : default;
        vertex.Uv2 = (channels & CanvasChannels.Uv2) != 0 ? vertex.Uv2 : default;
        vertex.Uv3 = (channels & CanvasChannels.Uv3) != 0 ? vertex.Uv3 : default;
    }

    /// <summary>Returns material properties with a texture. Reuses those of previous draw calls.</summary>
    private PropertyBlock GetPropertyBlock(Texture texture)
    {
        var block = reusableBlocks.Count > 0 ? reusableBlocks[^1] : new PropertyBlock();
        if (reusableBlocks.Count > 0)
        {
            reusableBlocks.RemoveAt(reusableBlocks.Count - 1);
        }

        // Replaces the texture left from the block's previous draw call.
        block.SetTexture(PropertyIds.MainTexture, texture);
        return block;
    }

    /// <summary>
    /// Must run before new steps are added. Steps of inner canvases have no block to return.
    /// </summary>
    private void RecycleBlocks()
    {
        foreach (var step in Steps)
        {
            if (step.Properties is { } block)
            {
                reusableBlocks.Add(block);
            }
        }

        Steps.Clear();
    }
}
