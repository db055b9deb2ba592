namespace Orv;

/// <summary>What every config table can do for code that knows neither its class nor its rows' class.</summary>
public interface IConfigTable
{
    Type RowType { get; }

    /// <summary>The columns of a row by ascending tag.</summary>
    IReadOnlyList<ConfigColumn> Columns { get; }

    /// <summary>All rows in the order of the file.</summary>
    IReadOnlyList<IConfig> Rows { get; }

    void Add(IConfig row);

    /// <summary>The key that the table files this row under.</summary>
    long KeyOf(IConfig row);

    /// <summary>Adds the rows of a table file. A damaged one gives an <see cref="InvalidDataException"/>.</summary>
    void ReadFrom(ReadOnlySpan<byte> file);

    /// <summary>Writes the rows as a table file.</summary>
    internal void WriteTo(WireWriter file);
}
