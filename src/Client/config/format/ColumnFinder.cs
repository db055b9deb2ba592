using System.Reflection;

namespace Orv;

/// <summary>
/// Finds the columns of a row class: properties with a <see cref="ColumnAttribute"/> and the cells of grid rows.
/// </summary>
internal static class ColumnFinder<TRow>
    where TRow : IConfig, new()
{
    public static IEnumerable<ConfigColumn<TRow>> Find() =>
        from property in typeof(TRow).GetProperties()
        let mark = property.GetCustomAttribute<ColumnAttribute>()
        where mark is not null
        from column in Describe(property, mark)
        select column;

    private static IEnumerable<ConfigColumn<TRow>> Describe(PropertyInfo property, ColumnAttribute mark)
    {
        var type = property.PropertyType;
        return type == typeof(int) ? Describe<int, Int32Format>(property, mark)
            : type == typeof(string) ? Describe<string?, StringFormat>(property, mark)
            : type == typeof(int[]) ? Describe<int[]?, Int32ListFormat>(property, mark)
            : type == typeof(string[]) ? Describe<string[]?, StringListFormat>(property, mark)
            : type == typeof(bool) ? Describe<bool, BoolFormat>(property, mark)
            : type == typeof(float) ? Describe<float, SingleFormat>(property, mark)
            : throw new NotSupportedException($"{typeof(TRow)}.{property.Name} has a type that columns don't support: {type}.");
    }

    private static IEnumerable<ConfigColumn<TRow>> Describe<TValue, TFormat>(
        PropertyInfo property, ColumnAttribute mark)
        where TFormat : IValueFormat<TValue>
    {
        if (property.GetIndexParameters().Length > 0)
        {
            return DescribeCells<TValue, TFormat>(property, mark.Tag);
        }

        var get = property.GetMethod!.CreateDelegate<Func<TRow, TValue>>();
        var set = property.SetMethod!.CreateDelegate<Action<TRow, TValue>>();
        return
        [
            new ConfigColumn<TRow, TValue, TFormat>(get, set)
            {
                Name = property.Name,
                Tag = mark.Tag,
                IsKey = mark is KeyColumnAttribute,
            },
        ];
    }

    private static IEnumerable<ConfigColumn<TRow>> DescribeCells<TValue, TFormat>(PropertyInfo cells, int firstTag)
        where TFormat : IValueFormat<TValue>
    {
        var get = cells.GetMethod!.CreateDelegate<Func<TRow, int, TValue>>();
        var set = cells.SetMethod!.CreateDelegate<Action<TRow, int, TValue>>();
        return
            from number in Enumerable.Range(1, ((IGridRow)new TRow()).Width)
            select new ConfigColumn<TRow, TValue, TFormat>(
                row => get(row, number),
                (row, value) => set(row, number, value))
            {
                Name = $"column{number}",
                Tag = firstTag + number - 1,
                IsKey = false,
            };
    }
}
