namespace Orv;

/// <summary>Column of a row class, for code that works with any table.</summary>
public abstract class ConfigColumn
{
    /// <summary>Property name. Grid cells are named "column1", "column2" and so on.</summary>
    public required string Name { get; init; }

    /// <summary>Field number of the column in the table file.</summary>
    public required int Tag { get; init; }

    /// <summary>True if the column is the table's key or part of it.</summary>
    public required bool IsKey { get; init; }

    /// <summary>Type of the values: int, bool, float, string, int[] or string[].</summary>
    public abstract Type ValueType { get; }

    public abstract object? GetValue(IConfig row);

    public abstract void SetValue(IConfig row, object? value);
}

/// <summary>Column of a known row class, with the functions that read and write its values.</summary>
internal abstract class ConfigColumn<TRow> : ConfigColumn
{
    /// <summary>True if the row already contains some elements of this list column.</summary>
    public abstract bool HasListElements(TRow row);

    public abstract void Read(ref WireReader reader, WireKey key, TRow row);

    public abstract void Write(WireWriter writer, TRow row);
}

internal sealed class ConfigColumn<TRow, TValue, TFormat>(Func<TRow, TValue> getValue, Action<TRow, TValue> setValue)
    : ConfigColumn<TRow>
    where TFormat : IValueFormat<TValue>
{
    public Func<TRow, TValue> Get { get; } = getValue;

    public override Type ValueType => typeof(TValue);

    public override object? GetValue(IConfig row) => Get((TRow)row);

    public override void SetValue(IConfig row, object? value) => setValue((TRow)row, (TValue)value!);

    public override bool HasListElements(TRow row) => typeof(TValue).IsArray && Get(row) is not null;

    public override void Read(ref WireReader reader, WireKey key, TRow row) =>
        setValue(row, TFormat.Read(ref reader, key, Get(row)));

    public override void Write(WireWriter writer, TRow row) => TFormat.Write(writer, Tag, Get(row));
}
