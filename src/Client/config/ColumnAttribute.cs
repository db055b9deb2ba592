namespace Orv;

/// <summary>Marks a property of a row class as a column, with the number that the table's file has for it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class ColumnAttribute(int tag) : Attribute
{
    public int Tag => tag;
}

/// <summary>
/// Marks a column that the table is keyed by. Several of them are merged into one key in the order of their numbers.
/// </summary>
public sealed class KeyColumnAttribute(int tag) : ColumnAttribute(tag);
