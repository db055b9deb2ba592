namespace Orv;

/// <summary>
/// Brings the fields of a message together by their numbers. A list whose elements lie apart would be copied at every
/// one of them, which takes minutes where a damaged file has many.
/// </summary>
internal static class FieldOrder
{
    /// <summary>A message that says the same; fields of one number stay in their order.</summary>
    public static byte[] Sort(ReadOnlySpan<byte> message)
    {
        var fields = new List<(int Tag, int Start, int End)>();
        var reader = new WireReader(message);
        for (var start = 0; reader.TryReadKey(out var key); start = reader.Position)
        {
            reader.Skip(key);
            fields.Add((key.Tag, start, reader.Position));
        }

        var sorted = new byte[message.Length];
        var length = 0;
        foreach (var (_, start, end) in fields.OrderBy(static field => field.Tag))
        {
            message[start..end].CopyTo(sorted.AsSpan(length));
            length += end - start;
        }

        return sorted;
    }
}
