namespace Orv;

/// <summary>Encoding of integer lists: one field per element. Can also read packed lists, which have a single field.</summary>
internal readonly struct Int32ListFormat : IValueFormat<int[]?>
{
    public static int[]? Read(ref WireReader reader, WireKey key, int[]? before)
    {
        var values = ListUnderWay<int>.From(before);
        do
        {
            if (key.Type == WireType.Bytes)
            {
                for (var packed = new WireReader(reader.ReadBytes()); !packed.AtEnd;)
                {
                    values.Add((int)packed.ReadVarint());
                }
            }
            else
            {
                key.Require(WireType.Varint);
                values.Add((int)reader.ReadVarint());
            }
        }
        while (reader.TryContinue(ref key));

        return values.Count == 0 ? null : values.ToArray();
    }

    public static void Write(WireWriter writer, int tag, int[]? value)
    {
        foreach (var element in value ?? [])
        {
            writer.WriteKey(tag, WireType.Varint);
            writer.WriteInt32(element);
        }
    }
}

/// <summary>Encoding of string lists: one field per element.</summary>
internal readonly struct StringListFormat : IValueFormat<string[]?>
{
    public static string[]? Read(ref WireReader reader, WireKey key, string[]? before)
    {
        var values = ListUnderWay<string>.From(before);
        do
        {
            key.Require(WireType.Bytes);
            values.Add(reader.ReadString());
        }
        while (reader.TryContinue(ref key));
        return values.ToArray();
    }

    public static void Write(WireWriter writer, int tag, string[]? value)
    {
        foreach (var element in value ?? [])
        {
            writer.WriteKey(tag, WireType.Bytes);
            writer.WriteString(element);
        }
    }
}

/// <summary>Provides a reusable list per thread for collecting elements.</summary>
internal static class ListUnderWay<T>
{
    [ThreadStatic]
    private static List<T>? lent;

    public static List<T> From(T[]? elements)
    {
        lent ??= [];
        lent.Clear();
        lent.AddRange(elements ?? []);
        return lent;
    }
}
