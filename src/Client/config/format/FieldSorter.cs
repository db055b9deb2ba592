namespace Orv;

/// <summary>
/// Sorts the fields of a message by number. Otherwise each separate part of a list would copy the whole list, which could
/// take minutes for a damaged file.
/// </summary>
internal static class FieldSorter
{
    /// <summary>Returns an equivalent message with sorted fields. Fields with the same number keep their order.</summary>
    public static byte[] Sort(ReadOnlySpan<byte> message)
    {
        var fields = new List<(int Tag, int Start, int End)>();
        var reader = new WireReader(message);
        for (var start = 0; reader.TryReadKey(out var key); start = reader.Position)
        {
            reader.SkipValue(key);
            fields.Add((key.Tag, start, reader.Position));
        }

        var sortedBytes = new byte[message.Length];
        var writtenLength = 0;
        foreach (var (_, start, end) in fields.OrderBy(static field => field.Tag))
        {
            message[start..end].CopyTo(sortedBytes.AsSpan(writtenLength));
            writtenLength += end - start;
        }

        return sortedBytes;
    }
}
