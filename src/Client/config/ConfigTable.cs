namespace Orv;

/// <summary>
/// Config table: the rows of one file, in file order and by key. Immutable after loading; reloading creates a new table.
/// </summary>
public abstract class ConfigTable<TTable, TRow> : ProtoObject, IConfigTable
    where TTable : ConfigTable<TTable, TRow>
    where TRow : ProtoObject, IConfig, new()
{
    private const int RowTag = 1;

    /// <summary>The table that was loaded last, or null. Always complete: a damaged file doesn't replace it.</summary>
    public static TTable? Instance { get; internal set; }

    /// <summary>Rows by key. If several rows have the same key, the first one in the file is used.</summary>
    public Dictionary<long, TRow> dict { get; } = [];

    /// <summary>All rows in file order.</summary>
    public List<TRow> list { get; } = [];

    Type IConfigTable.RowType => typeof(TRow);

    IReadOnlyList<ConfigColumn> IConfigTable.Columns => RowFormat<TRow>.Instance.Columns;

    IReadOnlyList<IConfig> IConfigTable.Rows => list;

    /// <summary>Returns the row with this key, or null.</summary>
    public TRow? Get(long id) => dict.GetValueOrDefault(id);

    /// <summary>True if a row has this key. Not usable for most merged keys, because they exceed the range of int.</summary>
    public bool Contain(int id) => dict.ContainsKey(id);

    /// <summary>Returns the rows by key. Not a copy, so don't modify it.</summary>
    public Dictionary<long, TRow> GetAll() => dict;

    /// <summary>Returns the first row of the file, or null if the table is empty.</summary>
    public TRow? GetOne() => list.Count > 0 ? list[0] : null;

    /// <summary>Builds the dictionary of rows and makes this table the current instance.</summary>
    public override void EndInit()
    {
        dict.EnsureCapacity(list.Count);
        foreach (var row in list)
        {
            row.EndInit();
            if (!dict.TryAdd(GetKey(row), row))
            {
                WarnDuplicateKey(DescribeKey(row));
            }
        }

        AfterEndInit();
        Instance = (TTable)this;
    }

    void IConfigTable.Add(IConfig row) => list.Add((TRow)row);

    long IConfigTable.GetKey(IConfig row) => GetKey((TRow)row);

    void IConfigTable.ReadFrom(ReadOnlySpan<byte> fileBytes)
    {
        var rowFormat = RowFormat<TRow>.Instance;
        var reader = new WireReader(fileBytes);
        while (reader.TryReadKey(out var key))
        {
            if (key.Tag == RowTag)
            {
                key.RequireType(WireType.Bytes);
                list.Add(rowFormat.Read(reader.ReadBytes()));
            }
            else
            {
                reader.SkipValue(key);
            }
        }
    }

    void IConfigTable.WriteTo(WireWriter writer)
    {
        foreach (var row in list)
        {
            var rowWriter = new WireWriter();
            RowFormat<TRow>.Instance.Write(rowWriter, row);
            writer.WriteKey(RowTag, WireType.Bytes);
            writer.WriteBytes(rowWriter.WrittenBytes);
        }
    }

    protected virtual long GetKey(TRow row) => RowFormat<TRow>.Instance.Keys[0](row);

    protected virtual string DescribeKey(TRow row) => $"{GetKey(row)}";

    /// <summary>Prints a warning for the game designers about a duplicate key.</summary>
    protected static void WarnDuplicateKey(string key) =>
        Console.WriteLine($"数据异常，策划检查多个key是否相同。{key}\n{typeof(TRow).Name}: an earlier row has this key.");
}
