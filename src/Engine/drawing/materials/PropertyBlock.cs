using System.Numerics;

namespace FleetEngine;

/// <summary>
/// A set of shader property values. Renderers store a copy, so to change a value, get the block from the renderer, change
/// it and set it again. Use <see cref="PropertyAccess"/> to read and write values.
/// </summary>
public sealed class PropertyBlock : IPropertyHolder
{
    private int[] ids = [];
    private Value[] values = [];

    public int Count { get; private set; }

    PropertyBlock IPropertyHolder.Properties => this;

    /// <summary>
    /// Incremented with every change, so that unchanged values aren't sent to the graphics device again.
    /// </summary>
    internal int Version { get; private set; }

    /// <summary>Provides the values that this block doesn't contain.</summary>
    internal PropertyBlock? Fallback { get; set; }

    public void Clear()
    {
        Array.Clear(values, 0, Count);
        Count = 0;
        Version++;
    }

    public void CopyFrom(PropertyBlock other)
    {
        if (ids.Length < other.Count)
        {
            Array.Resize(ref ids, other.ids.Length);
            Array.Resize(ref values, other.ids.Length);
        }

        Array.Clear(values, 0, Count);
        Array.Copy(other.ids, ids, other.Count);
        Array.Copy(other.values, values, other.Count);
        Count = other.Count;
        Version++;
    }

    internal void Set(PropertyId id, Vector4 vector, Texture? texture = null)
    {
        var index = IndexOf(id);
        if (index < 0)
        {
            if (Count == ids.Length)
            {
                Array.Resize(ref ids, Math.Max(4, Count * 2));
                Array.Resize(ref values, ids.Length);
            }

            index = Count++;
            ids[index] = id;
        }
        else if (values[index].Vector == vector && values[index].Texture == texture)
        {
            return;
        }

        values[index] = new Value(vector, texture);
        Version++;
    }

    internal bool TryGet(PropertyId id, out Value value) =>
        TryGetDirect(id, out value) || Fallback is not null && Fallback.TryGet(id, out value);

    /// <summary>Like <see cref="TryGet"/>, but ignores the fallback.</summary>
    internal bool TryGetDirect(PropertyId id, out Value value)
    {
        var index = IndexOf(id);
        value = index < 0 ? default : values[index];
        return index >= 0;
    }

    private int IndexOf(PropertyId id) => ids.AsSpan(0, Count).IndexOf(id.Number);

    /// <summary>A property value. Numbers of all types are stored as four floats.</summary>
    internal readonly record struct Value(Vector4 Vector, Texture? Texture);
}
