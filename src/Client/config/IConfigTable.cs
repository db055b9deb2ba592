namespace Orv;

/// <summary>Access to a config table whose table and row classes are unknown at compile time.</summary>
public interface IConfigTable
{
    Type RowType { get; }

    /// <summary>Columns of a row, ordered by tag.</summary>
    IReadOnlyList<ConfigColumn> Columns { get; }

    /// <summary>All rows in file order.</summary>
    IReadOnlyList<IConfig> Rows { get; }

    void Add(IConfig row);

    /// <summary>Returns the key of a row in this table.</summary>
    long GetKey(IConfig row);

    /// <summary>Adds the rows of a table file. Throws an <see cref="InvalidDataException"/> if it is damaged.</summary>
    void ReadFrom(ReadOnlySpan<byte> fileBytes);

    /// <summary>Writes all rows in the format of a table file.</summary>
    internal void WriteTo(WireWriter writer);
}
