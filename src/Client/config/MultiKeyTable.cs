namespace Orv;

/// <summary>A config table whose key is merged from two or three columns.</summary>
public abstract class MultiKeyTable<TTable, TRow> : ConfigTable<TTable, TRow>
    where TTable : MultiKeyTable<TTable, TRow>
    where TRow : ProtoObject, IConfig, new()
{
    /// <summary>
    /// Merges key columns into the number that <see cref="ConfigTable{TTable,TRow}.Get"/> takes. They overlap in it: a
    /// second one of 65536 and more, or a negative one, falls onto the keys of other rows.
    /// </summary>
    public long GetMultiKeyMerge(int a, int b, int c, int d) => (long)a << 32 | (long)b << 16 | (long)c << 8 | (long)d;

    /// <summary>The row with these key columns, or none. Columns that the key does not have are 0.</summary>
    public TRow? GetByKeys(int key1, int key2, int key3, int key4) => Get(GetMultiKeyMerge(key1, key2, key3, key4));

    protected override long KeyOf(TRow row)
    {
        var keys = RowFormat<TRow>.Instance.Keys;
        return GetMultiKeyMerge(keys[0](row), keys[1](row), keys.Length > 2 ? keys[2](row) : 0, 0);
    }

    protected override string DescribeKey(TRow row) =>
        string.Concat(RowFormat<TRow>.Instance.Keys.Select(key => $"{key(row)}, "));
}
