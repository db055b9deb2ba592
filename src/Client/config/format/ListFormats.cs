/*
 * Reads and writes list columns, whose elements are stored as fields with the same tag. Both
 * readers gather a run of adjacent fields in a per-thread list, seeded with the elements the row
 * already has, and copy it to a new array once at the end of the run.
 */
namespace Orv;

/// <summary>Encoding of integer lists: one field per element. Can also read packed lists, which have a single field.</summary>
internal readonly struct Int32ListFormat : IValueFormat<int[]?>
{
    public static int[]? Read(ref WireReader reader, WireKey key, int[]? existingValues)
    {
        var values = ReusableList<int>.ToSharedList(existingValues);
        do
        {
            // Checked for each field, because a run may mix both forms: a packed field with 1 and
            // 2 followed by a single 3 gives [1, 2, 3].
            if (key.Type == WireType.Bytes)
            {
                for (var packedReader = new WireReader(reader.ReadBytes()); !packedReader.IsAtEnd;)
                {
                    values.Add((int)packedReader.ReadVarint());
                }
            }
            else
            {
                key.RequireType(WireType.Varint);
                values.Add((int)reader.ReadVarint());
            }
        }
        while (reader.TryReadSameKey(ref key));

        // An empty packed field adds no element, so the column can stay null here.
        return values.Count == 0 ? null : values.ToArray();
    }

    public static void Write(WireWriter writer, int tag, int[]? value)
    {
        // Null and empty lists both write nothing, so an empty list is null when read back.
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
    public static string[]? Read(ref WireReader reader, WireKey key, string[]? existingValues)
    {
        var values = ReusableList<string>.ToSharedList(existingValues);
        do
        {
            key.RequireType(WireType.Bytes);
            values.Add(reader.ReadString());
        }
        while (reader.TryReadSameKey(ref key));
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
internal static class ReusableList<T>
{
    [ThreadStatic]
    private static List<T>? sharedList;

    /// <summary>
    /// The next call on the same thread clears the returned list, so callers must copy the elements
    /// out before then.
    /// </summary>
    public static List<T> ToSharedList(T[]? elements)
    {
        sharedList ??= [];
        sharedList.Clear();
        sharedList.AddRange(elements ?? []);
        return sharedList;
    }
}
