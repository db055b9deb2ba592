using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Values for shader properties. A renderer takes a copy when a block is set on it; to change one value there, read the
/// block back, change it and set it again. Values are written and read by <see cref="PropertyAccess"/>.
/// </summary>
public sealed class PropertyBlock : IPropertyHolder
{
    private int[] ids = [];
    private Value[] values = [];

    public int Count { get; private set; }

    PropertyBlock IPropertyHolder.Properties => this;

    /// <summary>Moves on with every change, so that nothing is sent to the graphics device twice.</summary>
    internal int Version { get; private set; }

    /// <summary>Answers for what this block does not hold.</summary>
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

    internal void Set(PropertyId id, Vector4 number, Texture? texture = null)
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
        else if (values[index].Number == number && values[index].Texture == texture)
        {
            return;
        }

        values[index] = new Value(number, texture);
        Version++;
    }

    internal bool TryGet(PropertyId id, out Value value) =>
        TryGetOwn(id, out value) || Fallback is not null && Fallback.TryGet(id, out value);

    /// <summary>Without the fallback.</summary>
    internal bool TryGetOwn(PropertyId id, out Value value)
    {
        var index = IndexOf(id);
        value = index < 0 ? default : values[index];
        return index >= 0;
    }

    private int IndexOf(PropertyId id) => ids.AsSpan(0, Count).IndexOf(id.Number);

    /// <summary>Numbers of all kinds are kept as four floats.</summary>
    internal readonly record struct Value(Vector4 Number, Texture? Texture);
}
