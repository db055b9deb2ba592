/*
 * Turns the unsorted items of a list into device draw calls, in four steps that depend on each
 * other's order. Sort fills the entries by key, Join walks them and builds runs, matrices and flat
 * indices, Upload sends the flat triangles, and Draw issues the calls of one run. The steps pass
 * their results through the buffers of the class, which are reused for the next list and are valid
 * only up to the current counts. Join merges only neighbours in sorted order, so merging doesn't
 * change what is drawn on top.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Sorts and draws the items of a list with few draw calls. Equal meshes are drawn as instances; triangles generated for
/// this image are merged.
/// </summary>
internal sealed class DrawListPainter(DrawingSystem system)
{
    private Entry[] order = new Entry[64];
    private Matrix4x4[] places = new Matrix4x4[64];
    private int[] flatIndices = new int[512];
    private Run[] runs = new Run[64];
    private int runCount;
    private DeviceResource? flatGeometry;
    private int usedIndices;

    public void Paint(DrawList list)
    {
        if (list.Count == 0)
        {
            return;
        }

        Sort(list);
        Join(list);
        Upload(list);
        for (var i = 0; i < runCount; i++)
        {
            Draw(list, runs[i]);
        }
    }

    /// <summary>Returns the indices of the items in drawing order.</summary>
    internal ReadOnlySpan<Entry> Sort(DrawList list)
    {
        if (order.Length < list.Count)
        {
            Array.Resize(ref order, Math.Max(list.Count, order.Length * 2));
        }

        var items = list.Items;
        for (var i = 0; i < items.Length; i++)
        {
            order[i] = new Entry(KeyOf(list, items[i]), i);
        }

        // Entries beyond the item count are left from longer lists and must stay out of the sort.
        Array.Sort(order, 0, items.Length);
        return order.AsSpan(0, items.Length);
    }

    /// <summary>
    /// Sort key, from the highest bits: sort order, render queue, then material and mesh for solid items, to reduce state
    /// changes, or the distance for transparent ones, farthest first.
    /// </summary>
    private static ulong KeyOf(DrawList list, in DrawItem item)
    {
        // Shifts -32768..32767 to 0..65535, so that negative orders come first in an unsigned key.
        // Order 0 becomes 32768.
        var sortOrder = (ulong)(Math.Clamp(item.SortOrder, short.MinValue, short.MaxValue) - short.MinValue);
        var queue = (ulong)Math.Clamp(item.Material!.Queue, 0, 8191);
        uint detail;
        if (queue < RenderQueue.FirstTransparent)
        {
            // Only the low 16 bits of each id fit. LookAlike compares the objects themselves, so
            // equal bits of different ids can cost draw calls but don't merge wrong items.
            detail = (uint)item.Material.InstanceId << 16 | (uint)(item.Mesh?.InstanceId ?? 0) & 0xFFFF;
        }
        else
        {
            var distance = item.Distance ?? Vector3.Dot(item.Place.Translation - list.Eye, list.Forward);
            // The bits of non-negative floats increase with their value, so the complement puts
            // the farthest first: distance 2 gives 0xBFFFFFFF, distance 1 gives 0xC07FFFFF. Items
            // behind the viewer count as distance 0.
            detail = ~BitConverter.SingleToUInt32Bits(MathF.Max(distance, 0f));
        }

        return sortOrder << 45 | queue << 32 | detail;
    }

    private void Join(DrawList list)
    {
        var items = list.Items;
        // Needs one matrix more than items because of the identity at index 0. Sort has already
        // grown the entries, so their length is enough for both arrays. Old contents can be
        // dropped, as they are rebuilt below.
        if (places.Length < items.Length + 1)
        {
            places = new Matrix4x4[order.Length + 1];
            runs = new Run[order.Length];
        }

        if (flatIndices.Length < list.FlatIndices.Length)
        {
            flatIndices = new int[list.FlatIndices.Length * 2];
        }

        // The first matrix is for vertices that are in world space already.
        places[0] = Matrix4x4.Identity;
        var (placeCount, indexCount) = (1, 0);
        runCount = 0;
        for (var i = 0; i < items.Length; i++)
        {
            ref readonly var item = ref items[order[i].Index];
            // Comparing with the first item of the last run is enough, because all others in it
            // matched that item.
            var joins = runCount > 0 && LookAlike(items[runs[runCount - 1].Item], item);
            if (item.Mesh is null)
            {
                foreach (var index in list.FlatIndices.Slice(item.Range.First, item.Range.Count))
                {
                    // Copies the indices in sorted order, so that runs of several items are
                    // contiguous. Index 2 of an item whose vertices start at 40 becomes 42.
                    flatIndices[indexCount++] = index + item.FirstVertex;
                }

                if (joins)
                {
                    runs[runCount - 1].IndexCount += item.Range.Count;
                }
                else
                {
                    // The indices were appended above, so the run starts that many before the end.
                    // It uses matrix 0, the identity, once.
                    runs[runCount++] = new Run(order[i].Index, indexCount - item.Range.Count, item.Range.Count, 0, 1);
                }
            }
            else
            {
                places[placeCount++] = item.Tint == Color32.White ? item.Place : Tinted(item.Place, item.Tint);
                if (joins)
                {
                    runs[runCount - 1].PlaceCount++;
                }
                else
                {
                    runs[runCount++] =
                        new Run(order[i].Index, item.Range.First, item.Range.Count, placeCount - 1, 1);
                }
            }
        }

        system.Device.WritePlaces(places.AsSpan(0, placeCount));
        usedIndices = indexCount;
    }

    /// <summary>
    /// Stores the tint in the last column of the matrix, which is otherwise always 0, 0, 0, 1. That value means white.
    /// </summary>
    private static Matrix4x4 Tinted(Matrix4x4 place, Color tint)
    {
        (place.M14, place.M24, place.M34, place.M44) = (1f - tint.R, 1f - tint.G, 1f - tint.B, tint.A);
        // The parameter is a copy, so the item keeps its matrix. Opaque red, for example, is
        // stored as 0, 1, 1, 1.
        return place;
    }

    /// <summary>
    /// Place and tint may differ, because they are stored per instance. Different layers may join
    /// if the same lights affect them. Ranges matter only for meshes, as generated triangles get
    /// their indices rewritten.
    /// </summary>
    private bool LookAlike(in DrawItem a, in DrawItem b) =>
        a.Material == b.Material && a.Mesh == b.Mesh && a.Properties == b.Properties && a.Texture == b.Texture
        && a.Pass == b.Pass && (a.Layer == b.Layer || system.Lights.SetOf(a.Layer) == system.Lights.SetOf(b.Layer))
        && a.Scissor == b.Scissor && a.Mask == b.Mask && a.IsSharp == b.IsSharp
        && (a.Mesh is null || a.Range == b.Range);

    private void Upload(DrawList list)
    {
        if (usedIndices == 0)
        {
            return;
        }

        flatGeometry ??= system.Content.Keep(DeviceResourceKind.Geometry,
            system.Device.CreateGeometry(VertexLayout.Flat));
        // The vertices stay in the order in which they were added; only the indices follow the
        // sorted order.
        system.Device.WriteGeometry(flatGeometry.Number,
            System.Runtime.InteropServices.MemoryMarshal.AsBytes(list.FlatVertices), flatIndices.AsSpan(0, usedIndices),
            MeshKind.Triangles);
    }

    private void Draw(DrawList list, in Run run)
    {
        ref readonly var item = ref list.Items[run.Item];
        var material = item.Material!;
        var geometry = item.Mesh is null ? flatGeometry!.Number : system.Content.NumberOf(item.Mesh);
        system.Device.SetScissor(item.Scissor);
        system.Lights.Use(system.Lights.SetOf(item.Layer));
        var passes = material.Shader.Passes;
        for (var i = 0; i < passes.Length; i++)
        {
            // A negative value selects all passes.
            if (item.Pass < 0 || item.Pass == i)
            {
                var program = passes[i].GetProgram(system, material.KeywordArray);
                program.Use(material.Properties, item.Properties, item.Texture, list.WorldToClip);
                var state = passes[i].StateFor(material) with { Mask = item.Mask, IsSharp = item.IsSharp };
                list.HasDepth |= state.WritesDepth;
                // HasDepth is updated first, so that the first draw that writes depth keeps its
                // own depth state. Before that there is nothing to test against, and the screen's
                // list never uses depth.
                system.Device.SetState(list.Camera is null || !list.HasDepth ? state.WithoutDepth : state);
                system.Draw(geometry, run.FirstIndex, run.IndexCount, run.FirstPlace, run.PlaceCount);
            }
        }
    }

    internal readonly record struct Entry(ulong Key, int Index) : IComparable<Entry>
    {
        /// <summary>
        /// Array.Sort isn't stable, so the index keeps items with equal keys in the order in which
        /// they were added.
        /// </summary>
        public int CompareTo(Entry other) =>
            Key != other.Key ? Key.CompareTo(other.Key) : Index.CompareTo(other.Index);
    }

    /// <summary>
    /// Item is an index into the list's items, not a position in the sorted order. The counts are
    /// mutable, so that Join can extend a run in place.
    /// </summary>
    private record struct Run(int Item, int FirstIndex, int IndexCount, int FirstPlace, int PlaceCount);
}
