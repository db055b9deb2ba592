using System.Reflection;
using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>A key in the rows of a Lua table: its name, type and source column.</summary>
internal sealed class ScriptRowKey
{
    /// <summary>Times that config tables store in milliseconds but scripts expect in seconds.</summary>
    private static readonly string[] keysInSeconds = ["partCD", "muzzleCD"];

    /// <summary>Columns whose name differs from the key.</summary>
    private static readonly Dictionary<string, string> columnNames = new() { ["captainName"] = "name" };

    private readonly ConfigColumn? column;

    private ScriptRowKey(string name, Type type, ConfigColumn? column)
    {
        Name = name;
        Type = type;
        this.column = column;
    }

    public string Name { get; }

    /// <summary>Type as which the client reads the value.</summary>
    public Type Type { get; }

    /// <summary>False if the config table has no such column. The key then gets a default value.</summary>
    public bool HasColumn => column != null;

    /// <summary>
    /// Keys for all members of the client's record, in declaration order, then all other columns, such as descriptions and
    /// image names, for panels drawn by scripts.
    /// </summary>
    public static IReadOnlyList<ScriptRowKey> CreateAll(Type recordType, IReadOnlyList<ConfigColumn> columns)
    {
        List<ScriptRowKey> recordKeys =
        [
            .. from member in recordType.GetMembers(BindingFlags.Public | BindingFlags.Instance)
               let memberType = (member as FieldInfo)?.FieldType ?? (member as PropertyInfo)?.PropertyType
               where memberType != null
               let attribute = member.GetCustomAttribute<ScriptKeyAttribute>()
               where attribute is not { Key: null }
               let name = attribute?.Key ?? GetColumnName(member.Name)
               select new ScriptRowKey(name, attribute?.ReadAs ?? memberType, FindColumn(name, columns)),
        ];
        return
        [
            .. recordKeys,
            .. from column in columns
               where !recordKeys.Exists(key => key.column == column)
               select new ScriptRowKey(column.Name, column.ValueType, column),
        ];
    }

    /// <summary>The value of a row as Lua source. Null leaves the key out.</summary>
    public string? Write(IConfig row)
    {
        var value = column?.GetValue(row);
        return LuaWriter.Write(keysInSeconds.Contains(Name) && value is int time ? time / 1000f : value, Type);
    }

    private static string GetColumnName(string member)
    {
        var name = member.StartsWith("m_") ? member[2..] : member;
        return char.ToLowerInvariant(name[0]) + name[1..];
    }

    private static ConfigColumn? FindColumn(string name, IReadOnlyList<ConfigColumn> columns) =>
        columns.FirstOrDefault(column =>
            column.Name.Equals(columnNames.GetValueOrDefault(name, name), StringComparison.OrdinalIgnoreCase));
}
