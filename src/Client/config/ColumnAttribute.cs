namespace Orv;

/// <summary>
/// Marks a property of a row class as a table column. The tag is its Protocol Buffers field number in the table file.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public class ColumnAttribute(int tag) : Attribute
{
    public int Tag => tag;
}

/// <summary>
/// Marks a column that is part of the table's key. Several key columns are merged into one key, ordered by tag.
/// </summary>
public sealed class KeyColumnAttribute(int tag) : ColumnAttribute(tag);
