using System.Buffers.Binary;
using System.Text;

namespace Orv;

/// <summary>
/// Reads the fields of a Protocol Buffers message. Throws an <see cref="InvalidDataException"/> if the data is invalid.
/// Never reads past the end.
/// </summary>
internal ref struct WireReader(ReadOnlySpan<byte> bytes)
{
    private readonly ReadOnlySpan<byte> bytes = bytes;
    private int position;

    public readonly int Position => position;

    public readonly bool IsAtEnd => position == bytes.Length;

    /// <summary>Reads the next field key. Returns false at the end of the message.</summary>
    public bool TryReadKey(out WireKey key)
    {
        key = default;
        if (IsAtEnd)
        {
            return false;
        }

        key = new WireKey((uint)ReadVarint());
        return key.Tag > 0 ? true : throw CreateInvalidDataException("a field has the invalid number 0");
    }

    /// <summary>Reads the next field key if it has the same field number, which means that the list continues.</summary>
    public bool TryReadSameKey(ref WireKey key)
    {
        var start = position;
        if (TryReadKey(out var nextKey) && nextKey.Tag == key.Tag)
        {
            key = nextKey;
            return true;
        }

        position = start;
        return false;
    }

    /// <summary>
    /// Reads a variable-length integer. This fast path handles values of one byte, which includes nearly all keys.
    /// </summary>
    public ulong ReadVarint() =>
        position < bytes.Length && bytes[position] < 0x80 ? bytes[position++] : ReadLongVarint();

    private ulong ReadLongVarint()
    {
        ulong value = 0;
        for (var shift = 0; shift < 70; shift += 7)
        {
            if (IsAtEnd)
            {
                throw CreateInvalidDataException("the data ends inside a number");
            }

            var nextByte = bytes[position++];
            value |= (ulong)(nextByte & 0x7F) << shift;
            if (nextByte < 0x80)
            {
                return value;
            }
        }

        throw CreateInvalidDataException("a number is longer than ten bytes");
    }

    public float ReadSingle() => BinaryPrimitives.ReadSingleLittleEndian(ReadSpan(4));

    public string ReadString() => Encoding.UTF8.GetString(ReadBytes());

    /// <summary>Reads a length-delimited value: a string, a packed list or a nested message.</summary>
    public ReadOnlySpan<byte> ReadBytes() => ReadSpan(ReadVarint());

    /// <summary>Skips the value of an unknown field.</summary>
    public void SkipValue(WireKey key)
    {
        switch (key.Type)
        {
            case WireType.Varint:
                ReadVarint();
                break;
            case WireType.Fixed64:
                ReadSpan(8);
                break;
            case WireType.Bytes:
                ReadBytes();
                break;
            case WireType.Fixed32:
                ReadSpan(4);
                break;
            default:
                throw CreateInvalidDataException($"field {key.Tag} has the unknown type {(int)key.Type}");
        }
    }

    private ReadOnlySpan<byte> ReadSpan(ulong length)
    {
        if (length > (ulong)(bytes.Length - position))
        {
            throw CreateInvalidDataException($"the data ends inside a value of {length} bytes");
        }

        var value = bytes.Slice(position, (int)length);
        position += (int)length;
        return value;
    }

    private readonly InvalidDataException CreateInvalidDataException(string reason) => new($"At byte {position}: {reason}.");
}
