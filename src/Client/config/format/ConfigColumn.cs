namespace Orv;

/// <summary>One column of a row class, for code that handles the rows of any table alike.</summary>
public abstract class ConfigColumn
{
    /// <summary>The name in the row class; the cells of a grid are "column1", "column2" and so on.</summary>
    public required string Name { get; init; }

    /// <summary>The field's number in the table's file.</summary>
    public required int Tag { get; init; }

    /// <summary>Whether the table is keyed by this column, alone or with others.</summary>
    public required bool IsKey { get; init; }

    /// <summary>int, bool, float, string, int[] or string[].</summary>
    public abstract Type ValueType { get; }

    public abstract object? GetValue(IConfig row);

    public abstract void SetValue(IConfig row, object? value);
}

/// <summary>What the format of a row class knows of its columns.</summary>
internal abstract class ConfigColumn<TRow> : ConfigColumn
{
    /// <summary>Whether the row has a part of a list here already.</summary>
    public abstract bool IsListUnderWay(TRow row);

    public abstract void Read(ref WireReader reader, WireKey key, TRow row);

    public abstract void Write(WireWriter writer, TRow row);
}

internal sealed class ConfigColumn<TRow, TValue, TFormat>(Func<TRow, TValue> get, Action<TRow, TValue> set)
    : ConfigColumn<TRow>
    where TFormat : IValueFormat<TValue>
{
    public Func<TRow, TValue> Get { get; } = get;

    public override Type ValueType => typeof(TValue);

    public override object? GetValue(IConfig row) => Get((TRow)row);

    public override void SetValue(IConfig row, object? value) => set((TRow)row, (TValue)value!);

    public override bool IsListUnderWay(TRow row) => typeof(TValue).IsArray && Get(row) is not null;

    public override void Read(ref WireReader reader, WireKey key, TRow row) =>
        set(row, TFormat.Read(ref reader, key, Get(row)));

    public override void Write(WireWriter writer, TRow row) => TFormat.Write(writer, Tag, Get(row));
}
