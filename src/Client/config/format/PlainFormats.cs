/*
 * Converts int, bool, float and string columns to and from Protocol Buffers fields. Read runs
 * after the field key has been read: it checks the key's wire type, then takes the value and
 * ignores existingValue. Write leaves out 0, false and null, so on reading no field is found and
 * the new row keeps its default.
 */
namespace Orv;

internal readonly struct Int32Format : IValueFormat<int>
{
    public static int Read(ref WireReader reader, WireKey key, int existingValue)
    {
        key.RequireType(WireType.Varint);
        // The cast keeps the low 32 bits, so -1, written as a ten-byte 64-bit number, comes back
        // as -1.
        return (int)reader.ReadVarint();
    }

    public static void Write(WireWriter writer, int tag, int value)
    {
        if (value != 0)
        {
            writer.WriteKey(tag, WireType.Varint);
            writer.WriteInt32(value);
        }
    }
}

internal readonly struct BoolFormat : IValueFormat<bool>
{
    public static bool Read(ref WireReader reader, WireKey key, bool existingValue)
    {
        key.RequireType(WireType.Varint);
        return reader.ReadVarint() != 0;
    }

    public static void Write(WireWriter writer, int tag, bool value) => Int32Format.Write(writer, tag, value ? 1 : 0);
}

internal readonly struct SingleFormat : IValueFormat<float>
{
    public static float Read(ref WireReader reader, WireKey key, float existingValue)
    {
        key.RequireType(WireType.Fixed32);
        return reader.ReadSingle();
    }

    public static void Write(WireWriter writer, int tag, float value)
    {
        // -0.0 equals 0 and is left out too, while NaN is written.
        if (value != 0)
        {
            writer.WriteKey(tag, WireType.Fixed32);
            writer.WriteSingle(value);
        }
    }
}

internal readonly struct StringFormat : IValueFormat<string?>
{
    public static string? Read(ref WireReader reader, WireKey key, string? existingValue)
    {
        key.RequireType(WireType.Bytes);
        return reader.ReadString();
    }

    public static void Write(WireWriter writer, int tag, string? value)
    {
        // An empty string is still written, with length 0, and so stays distinct from null.
        if (value is not null)
        {
            writer.WriteKey(tag, WireType.Bytes);
            writer.WriteString(value);
        }
    }
}
