namespace Orv;

/// <summary>
/// Reads and writes the rows of one class. Used instead of the serialiser for network messages, because that one
/// generates code for each class first, which would delay every start.
/// </summary>
internal sealed class RowFormat<TRow> : IRowFormat
    where TRow : IConfig, new()
{
    public static readonly RowFormat<TRow> Instance = new();

    private readonly ConfigColumn<TRow>?[] columnsByTag;

    private RowFormat()
    {
        Columns = [.. ColumnFinder<TRow>.FindColumns().OrderBy(column => column.Tag)];
        columnsByTag = new ConfigColumn<TRow>?[Columns[^1].Tag + 1];
        foreach (var column in Columns)
        {
            columnsByTag[column.Tag] = column;
        }

        var keys = Columns.Where(column => column.IsKey).Cast<ConfigColumn<TRow, int, Int32Format>>();
        Keys = [.. keys.Select(key => key.Get)];
    }

    /// <summary>All columns of the row class, ordered by tag.</summary>
    public IReadOnlyList<ConfigColumn<TRow>> Columns { get; }

    /// <summary>Functions that return the values of the key columns.</summary>
    public Func<TRow, int>[] Keys { get; }

    public TRow Read(ReadOnlySpan<byte> bytes) => Read(bytes, isSorted: false);

    IConfig IRowFormat.Read(ReadOnlySpan<byte> bytes) => Read(bytes);

    void IRowFormat.Write(WireWriter writer, IConfig row) => Write(writer, (TRow)row);

    public void Write(WireWriter writer, TRow row)
    {
        foreach (var column in Columns)
        {
            column.Write(writer, row);
        }
    }

    private TRow Read(ReadOnlySpan<byte> bytes, bool isSorted)
    {
        var row = new TRow();
        var reader = new WireReader(bytes);
        while (reader.TryReadKey(out var key))
        {
            if (key.Tag < columnsByTag.Length && columnsByTag[key.Tag] is { } column)
            {
                if (!isSorted && column.HasListElements(row))
                {
                    return Read(FieldSorter.Sort(bytes), isSorted: true);
                }

                column.Read(ref reader, key, row);
            }
            else
            {
                reader.SkipValue(key);
            }
        }

        return row;
    }
}
