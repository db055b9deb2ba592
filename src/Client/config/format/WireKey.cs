namespace Orv;

/// <summary>Protocol Buffers field key: field number and wire type.</summary>
internal readonly record struct WireKey(uint Value)
{
    public WireKey(int tag, WireType type)
        : this((uint)tag << 3 | (uint)type)
    {
    }

    public int Tag => (int)(Value >> 3);

    public WireType Type => (WireType)(Value & 7);

    /// <summary>Throws if the field is encoded with another wire type than its column requires.</summary>
    public void RequireType(WireType type)
    {
        if (Type != type)
        {
            throw new InvalidDataException($"Field {Tag} is stored as {Type}, not as {type}.");
        }
    }
}

internal enum WireType
{
    Varint = 0,
    Fixed64 = 1,
    Bytes = 2,
    GroupStart = 3,
    GroupEnd = 4,
    Fixed32 = 5,
}
