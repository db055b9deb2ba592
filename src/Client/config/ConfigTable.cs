namespace Orv;

/// <summary>
/// A config table: the rows of one file, in the file's order and by key. A loaded table never changes and lives as long
/// as anyone holds it; loading it again makes a new one.
/// </summary>
public abstract class ConfigTable<TTable, TRow> : ProtoObject, IConfigTable
    where TTable : ConfigTable<TTable, TRow>
    where TRow : ProtoObject, IConfig, new()
{
    private const int RowTag = 1;

    /// <summary>The table loaded last, or none. It is always whole: a damaged file leaves it as it was.</summary>
    public static TTable? Instance { get; internal set; }

    /// <summary>The rows by key. When rows share a key, the first one in the file has it.</summary>
    public Dictionary<long, TRow> dict { get; } = [];

    /// <summary>All rows in the order of the file.</summary>
    public List<TRow> list { get; } = [];

    Type IConfigTable.RowType => typeof(TRow);

    IReadOnlyList<ConfigColumn> IConfigTable.Columns => RowFormat<TRow>.Instance.Columns;

    IReadOnlyList<IConfig> IConfigTable.Rows => list;

    /// <summary>The row with this key, or none.</summary>
    public TRow? Get(long id) => dict.GetValueOrDefault(id);

    /// <summary>Whether a row has this key. Most keys merged from several columns are beyond an int.</summary>
    public bool Contain(int id) => dict.ContainsKey(id);

    /// <summary>The rows by key: the table's own map, not a copy.</summary>
    public Dictionary<long, TRow> GetAll() => dict;

    /// <summary>The first row of the file, or none.</summary>
    public TRow? GetOne() => list.Count > 0 ? list[0] : null;

    /// <summary>Files the rows under their keys and makes this table the current one.</summary>
    public override void EndInit()
    {
        dict.EnsureCapacity(list.Count);
        foreach (var row in list)
        {
            row.EndInit();
            if (!dict.TryAdd(KeyOf(row), row))
            {
                ReportTakenKey(DescribeKey(row));
            }
        }

        AfterEndInit();
        Instance = (TTable)this;
    }

    void IConfigTable.Add(IConfig row) => list.Add((TRow)row);

    long IConfigTable.KeyOf(IConfig row) => KeyOf((TRow)row);

    void IConfigTable.ReadFrom(ReadOnlySpan<byte> file)
    {
        var format = RowFormat<TRow>.Instance;
        var reader = new WireReader(file);
        while (reader.TryReadKey(out var key))
        {
            if (key.Tag == RowTag)
            {
                key.Require(WireType.Bytes);
                list.Add(format.Read(reader.ReadBytes()));
            }
            else
            {
                reader.Skip(key);
            }
        }
    }

    void IConfigTable.WriteTo(WireWriter file)
    {
        foreach (var row in list)
        {
            var content = new WireWriter();
            RowFormat<TRow>.Instance.Write(content, row);
            file.WriteKey(RowTag, WireType.Bytes);
            file.WriteBytes(content.Written);
        }
    }

    protected virtual long KeyOf(TRow row) => RowFormat<TRow>.Instance.Keys[0](row);

    protected virtual string DescribeKey(TRow row) => $"{KeyOf(row)}";

    /// <summary>Tells the designers, on the console, that an earlier row has the key of this one.</summary>
    protected static void ReportTakenKey(string key) =>
        Console.WriteLine($"数据异常，策划检查多个key是否相同。{key}\n{typeof(TRow).Name}: an earlier row has this key.");
}
