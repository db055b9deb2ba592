namespace Orv;

/// <summary>Config table with a key of two or three columns.</summary>
public abstract class MultiKeyTable<TTable, TRow> : ConfigTable<TTable, TRow>
    where TTable : MultiKeyTable<TTable, TRow>
    where TRow : ProtoObject, IConfig, new()
{
    /// <summary>
    /// Merges key columns into one number for <see cref="ConfigTable{TTable,TRow}.Get"/>. The parts can overlap: a second
    /// column that is negative or above 65535 collides with the keys of other rows.
    /// </summary>
    public long GetMultiKeyMerge(int a, int b, int c, int d) => (long)a << 32 | (long)b << 16 | (long)c << 8 | (long)d;

    /// <summary>Returns the row with these key columns, or null. Pass 0 for unused columns.</summary>
    public TRow? GetByKeys(int key1, int key2, int key3, int key4) => Get(GetMultiKeyMerge(key1, key2, key3, key4));

    protected override long GetKey(TRow row)
    {
        var keyGetters = RowFormat<TRow>.Instance.Keys;
        return GetMultiKeyMerge(keyGetters[0](row), keyGetters[1](row), keyGetters.Length > 2 ? keyGetters[2](row) : 0, 0);
    }

    protected override string DescribeKey(TRow row) =>
        string.Concat(RowFormat<TRow>.Instance.Keys.Select(getKey => $"{getKey(row)}, "));
}
