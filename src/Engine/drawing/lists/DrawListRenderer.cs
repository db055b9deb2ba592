/*
 * Draws a DrawList by sorting its items, merging neighbours into batches and sending each batch to
 * the device once per shader pass. Render runs the steps in a fixed order: SortItems fills the
 * entries that CreateBatches reads, which in turn prepares the indices for UploadFlatGeometry and
 * the batches for DrawBatch. DrawingSystem uses one instance for all cameras and the screen, so
 * every buffer is overwritten by the next list. It sets the camera position and screen size before
 * it calls Render.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Sorts and draws the items of a list with few draw calls. Equal meshes are drawn as instances; triangles generated for
/// this image are merged.
/// </summary>
internal sealed class DrawListRenderer(DrawingSystem system)
{
    private Entry[] sortedEntries = new Entry[64];
    private Matrix4x4[] matrices = new Matrix4x4[64];
    private int[] flatIndices = new int[512];
    /// <summary>
    /// Replaced together with the matrices, so that it has room even if each item needs its own
    /// batch.
    /// </summary>
    private Run[] batches = new Run[64];
    private int batchCount;
    private DeviceResource? flatGeometry;
    private int flatIndexCount;

    public void Render(DrawList drawList)
    {
        if (drawList.Count == 0)
        {
            return;
        }

        SortItems(drawList);
        CreateBatches(drawList);
        UploadFlatGeometry(drawList);
        for (var i = 0; i < batchCount; i++)
        {
            DrawBatch(drawList, batches[i]);
        }
    }

    /// <summary>Returns the indices of the items in drawing order.</summary>
    internal ReadOnlySpan<Entry> SortItems(DrawList drawList)
    {
        // At least doubles the array, so that slowly growing lists don't allocate in each frame.
        if (sortedEntries.Length < drawList.Count)
        {
            Array.Resize(ref sortedEntries, Math.Max(drawList.Count, sortedEntries.Length * 2));
        }

        var items = drawList.Items;
        for (var i = 0; i < items.Length; i++)
        {
            sortedEntries[i] = new Entry(GetSortKey(drawList, items[i]), i);
        }

        Array.Sort(sortedEntries, 0, items.Length);
        return sortedEntries.AsSpan(0, items.Length);
    }

    /// <summary>
    /// Sort key, from the highest bits: sort order, render queue, then material and mesh for solid items, to reduce state
    /// changes, or the distance for transparent ones, farthest first.
    /// </summary>
    private static ulong GetSortKey(DrawList drawList, in DrawItem item)
    {
        var sortOrder = (ulong)(Math.Clamp(item.SortOrder, short.MinValue, short.MaxValue) - short.MinValue);
        // Limited to 13 bits, so that it can't reach into the sort order, which starts at bit 45.
        var queue = (ulong)Math.Clamp(item.Material!.Queue, 0, 8191);
        uint detail;
        if (queue < RenderQueue.FirstTransparent)
        {
            detail = (uint)item.Material.InstanceId << 16 | (uint)(item.Mesh?.InstanceId ?? 0) & 0xFFFF;
        }
        else
        {
            // Measured along the viewing direction, not as the length of the offset, so items in a
            // plane parallel to the screen have the same distance.
            var distance = item.Distance ?? Vector3.Dot(item.Place.Translation - drawList.ViewerPosition, drawList.Forward);
            // Inverting the bits reverses the order of non-negative floats, so farther items get
            // smaller keys. Without the limit to 0, the sign bit of negative values would break
            // this order.
            detail = ~BitConverter.SingleToUInt32Bits(MathF.Max(distance, 0f));
        }

        // Bits 0 to 31 hold the detail, 32 to 44 the queue and 45 to 60 the sort order. A higher
        // field therefore decides before the lower ones are compared.
        return sortOrder << 45 | queue << 32 | detail;
    }

    private void CreateBatches(DrawList drawList)
    {
        var items = drawList.Items;
        // With 64 items, 65 matrices are needed, since index 0 is reserved. SortItems must have
        // run, because its array determines the new sizes.
        if (matrices.Length < items.Length + 1)
        {
            matrices = new Matrix4x4[sortedEntries.Length + 1];
            batches = new Run[sortedEntries.Length];
        }

        if (flatIndices.Length < drawList.FlatIndices.Length)
        {
            flatIndices = new int[drawList.FlatIndices.Length * 2];
        }

        // The first matrix is for vertices that are in world space already.
        matrices[0] = Matrix4x4.Identity;
        var (instanceCount, indexCount) = (1, 0);
        batchCount = 0;
        for (var i = 0; i < items.Length; i++)
        {
            ref readonly var item = ref items[sortedEntries[i].Index];
            // Looks only at the last batch. Reaching further back would draw this item before
            // others that are sorted in front of it.
            var canMerge = batchCount > 0 && CanBatch(items[batches[batchCount - 1].ItemIndex], item);
            if (item.Mesh is null)
            {
                foreach (var index in drawList.FlatIndices.Slice(item.Range.First, item.Range.Count))
                {
                    // Item indices count from the item's own first vertex, but all flat items
                    // share one vertex buffer.
                    flatIndices[indexCount++] = index + item.FirstVertex;
                }

                if (canMerge)
                {
                    // The new indices directly follow those of the batch, so a higher count
                    // includes them. With 6 indices in the batch and 3 in the item, one call draws
                    // 9.
                    batches[batchCount - 1].IndexCount += item.Range.Count;
                }
                else
                {
                    batches[batchCount++] =
                        new Run(sortedEntries[i].Index, indexCount - item.Range.Count, item.Range.Count, 0, 1);
                }
            }
            else
            {
                // White would be encoded as the 0, 0, 0, 1 that is there already, so the
                // conversion is skipped.
                matrices[instanceCount++] = item.Tint == Color32.White ? item.Place : EncodeTint(item.Place, item.Tint);
                if (canMerge)
                {
                    batches[batchCount - 1].InstanceCount++;
                }
                else
                {
                    // The matrix was just added, so its index is one less than the count. Items
                    // that join later add theirs right behind it.
                    batches[batchCount++] =
                        new Run(sortedEntries[i].Index, item.Range.First, item.Range.Count, instanceCount - 1, 1);
                }
            }
        }

        // DrawNow writes instances too, so it must not be called between this and the last
        // DrawBatch of the list.
        system.Device.WriteInstances(matrices.AsSpan(0, instanceCount));
        flatIndexCount = indexCount;
    }

    /// <summary>
    /// Stores the tint in the last column of the matrix, which is otherwise always 0, 0, 0, 1. That value means white.
    /// </summary>
    private static Matrix4x4 EncodeTint(Matrix4x4 matrix, Color tint)
    {
        (matrix.M14, matrix.M24, matrix.M34, matrix.M44) = (1f - tint.R, 1f - tint.G, 1f - tint.B, tint.A);
        // Colours are stored inverted, so that an unchanged column means white. Half red with full
        // green and blue gives 0.5, 0, 0, 1.
        return matrix;
    }

    /// <summary>
    /// Compares all that DrawBatch takes from the first item for the whole batch. A new item
    /// property that affects drawing must be added here, unless it is stored per instance.
    /// </summary>
    private bool CanBatch(in DrawItem a, in DrawItem b) =>
        a.Material == b.Material && a.Mesh == b.Mesh && a.Properties == b.Properties && a.Texture == b.Texture
        && (a.Layer == b.Layer || system.Lights.GetLightMask(a.Layer) == system.Lights.GetLightMask(b.Layer))
        && a.Mask == b.Mask && a.IsPixelAligned == b.IsPixelAligned
        && (a.Mesh is null || a.Range == b.Range);

    private void UploadFlatGeometry(DrawList drawList)
    {
        if (flatIndexCount == 0)
        {
            return;
        }

        // Created when a list first has flat triangles, then kept and overwritten for later lists.
        flatGeometry ??= system.Content.CreateResource(DeviceResourceKind.Geometry,
            system.Device.CreateGeometry(VertexLayout.Flat));
        system.Device.WriteGeometry(flatGeometry.Number,
            System.Runtime.InteropServices.MemoryMarshal.AsBytes(drawList.FlatVertices), flatIndices.AsSpan(0, flatIndexCount),
            MeshTopology.Triangles);
    }

    private void DrawBatch(DrawList drawList, in Run batch)
    {
        ref readonly var item = ref drawList.Items[batch.ItemIndex];
        var material = item.Material!;
        var geometry = item.Mesh is null ? flatGeometry!.Number : system.Content.GetDeviceId(item.Mesh);
        system.Lights.ApplyLights(system.Lights.GetLightMask(item.Layer));
        // Draws the whole batch in one pass before the next pass begins, not item by item.
        foreach (var pass in material.Shader.Passes)
        {
            var program = pass.GetProgram(system, material.KeywordArray);
            program.Bind(material.Properties, item.Properties, item.Texture, drawList.WorldToClip);
            var state = pass.GetRenderState(material) with { Mask = item.Mask, UsesNearestFilter = item.IsPixelAligned };
            // Must precede SetState. Otherwise the first item that writes depth would be drawn
            // without depth, and later items couldn't be hidden by it.
            drawList.HasDepth |= state.WritesDepth;
            system.Device.SetState(drawList.Camera is null || !drawList.HasDepth ? state.WithoutDepth : state);
            system.Draw(geometry, batch.FirstIndex, batch.IndexCount, batch.FirstInstance, batch.InstanceCount);
        }
    }

    /// <summary>
    /// Ties are resolved by index, because Array.Sort may reorder equal elements. Transparent items
    /// at the same distance thus keep the order in which they were added.
    /// </summary>
    internal readonly record struct Entry(ulong Key, int Index) : IComparable<Entry>
    {
        public int CompareTo(Entry other) =>
            Key != other.Key ? Key.CompareTo(other.Key) : Index.CompareTo(other.Index);
    }

    /// <summary>
    /// A range of indices and a range of matrices. Flat batches grow in the first, mesh batches in
    /// the second.
    /// </summary>
    private record struct Run(int ItemIndex, int FirstIndex, int IndexCount, int FirstInstance, int InstanceCount);
}
