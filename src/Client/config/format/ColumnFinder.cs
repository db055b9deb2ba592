/*
 * Builds the column objects of a row class by reflection. FindColumns visits the public
 * properties, the type switch picks a value format by property type, and the generic overload
 * makes one column, or one per cell if the property is an indexer. The columns hold typed
 * delegates, so reading and writing rows calls the accessors without further reflection.
 */
using System.Reflection;

namespace Orv;

/// <summary>
/// Finds the columns of a row class: properties with a <see cref="ColumnAttribute"/> and the cells of grid rows.
/// </summary>
internal static class ColumnFinder<TRow>
    where TRow : IConfig, new()
{
    /// <summary>
    /// Evaluated lazily: an unsupported property type throws while the result is enumerated, not at
    /// the call. Columns come in reflection order, not sorted by tag.
    /// </summary>
    public static IEnumerable<ConfigColumn<TRow>> FindColumns() =>
        from property in typeof(TRow).GetProperties()
        let attribute = property.GetCustomAttribute<ColumnAttribute>()
        where attribute is not null
        from column in CreateColumns(property, attribute)
        select column;

    private static IEnumerable<ConfigColumn<TRow>> CreateColumns(PropertyInfo property, ColumnAttribute attribute)
    {
        var type = property.PropertyType;
        // Types must match exactly, so an enum, long or nullable int property ends in the
        // exception.
        return type == typeof(int) ? CreateColumns<int, Int32Format>(property, attribute)
            : type == typeof(string) ? CreateColumns<string?, StringFormat>(property, attribute)
            : type == typeof(int[]) ? CreateColumns<int[]?, Int32ListFormat>(property, attribute)
            : type == typeof(string[]) ? CreateColumns<string[]?, StringListFormat>(property, attribute)
            : type == typeof(bool) ? CreateColumns<bool, BoolFormat>(property, attribute)
            : type == typeof(float) ? CreateColumns<float, SingleFormat>(property, attribute)
            : throw new NotSupportedException($"{typeof(TRow)}.{property.Name} has a type that columns don't support: {type}.");
    }

    private static IEnumerable<ConfigColumn<TRow>> CreateColumns<TValue, TFormat>(
        PropertyInfo property, ColumnAttribute attribute)
        where TFormat : IValueFormat<TValue>
    {
        if (property.GetIndexParameters().Length > 0)
        {
            return CreateCellColumns<TValue, TFormat>(property, attribute.Tag);
        }

        // A column property needs both accessors, because the delegates are created here even if
        // nobody sets the value later.
        var getter = property.GetMethod!.CreateDelegate<Func<TRow, TValue>>();
        var setter = property.SetMethod!.CreateDelegate<Action<TRow, TValue>>();
        return
        [
            new ConfigColumn<TRow, TValue, TFormat>(getter, setter)
            {
                Name = property.Name,
                Tag = attribute.Tag,
                IsKey = attribute is KeyColumnAttribute,
            },
        ];
    }

    private static IEnumerable<ConfigColumn<TRow>> CreateCellColumns<TValue, TFormat>(PropertyInfo indexer, int firstTag)
        where TFormat : IValueFormat<TValue>
    {
        var getter = indexer.GetMethod!.CreateDelegate<Func<TRow, int, TValue>>();
        var setter = indexer.SetMethod!.CreateDelegate<Action<TRow, int, TValue>>();
        // The width comes from a temporary row, so the parameterless constructor must give all
        // rows of the class the same width.
        return
            from columnNumber in Enumerable.Range(1, ((IGridRow)new TRow()).Width)
            select new ConfigColumn<TRow, TValue, TFormat>(
                row => getter(row, columnNumber),
                (row, value) => setter(row, columnNumber, value))
            {
                // Tags count up from the attribute's tag: with 3, column 1 gets 3 and column 4
                // gets 3 + 4 - 1 = 6. Other properties of the row must stay clear of that range.
                Name = $"column{columnNumber}",
                Tag = firstTag + columnNumber - 1,
                IsKey = false,
            };
    }
}
