using System.Reflection;
using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>A key of the rows of a script table: its name, the column that it comes from and what it is to be.</summary>
internal sealed class ScriptRowKey
{
    /// <summary>Times that the config tables count in milliseconds and the scripts in seconds.</summary>
    private static readonly string[] InSeconds = ["partCD", "muzzleCD"];

    /// <summary>Keys whose columns have another name.</summary>
    private static readonly Dictionary<string, string> OtherNames = new() { ["captainName"] = "name" };

    private readonly ConfigColumn? column;

    private ScriptRowKey(string name, Type type, ConfigColumn? column)
    {
        Name = name;
        Type = type;
        this.column = column;
    }

    public string Name { get; }

    /// <summary>What the client reads it as.</summary>
    public Type Type { get; }

    /// <summary>Whether the config table knows it; otherwise its rows hold nothing there.</summary>
    public bool HasColumn => column != null;

    /// <summary>
    /// All keys that a record reads, in its order. After them come the other columns, such as descriptions and the
    /// names of pictures, for the panels that scripts draw.
    /// </summary>
    public static IReadOnlyList<ScriptRowKey> AllOf(Type record, IReadOnlyList<ConfigColumn> columns)
    {
        List<ScriptRowKey> read =
        [
            .. from member in record.GetMembers(BindingFlags.Public | BindingFlags.Instance)
               let memberType = (member as FieldInfo)?.FieldType ?? (member as PropertyInfo)?.PropertyType
               where memberType != null
               let mark = member.GetCustomAttribute<ScriptKeyAttribute>()
               where mark is not { Key: null }
               let name = mark?.Key ?? NameOf(member.Name)
               select new ScriptRowKey(name, mark?.ReadAs ?? memberType, FindColumn(name, columns)),
        ];
        return
        [
            .. read,
            .. from column in columns
               where !read.Exists(key => key.column == column)
               select new ScriptRowKey(column.Name, column.ValueType, column),
        ];
    }

    /// <summary>The value of a row in the words of a script; null when the key is left out.</summary>
    public string? Write(IConfig row)
    {
        var value = column?.GetValue(row);
        return ScriptText.Write(InSeconds.Contains(Name) && value is int time ? time / 1000f : value, Type);
    }

    private static string NameOf(string member)
    {
        var name = member.StartsWith("m_") ? member[2..] : member;
        return char.ToLowerInvariant(name[0]) + name[1..];
    }

    private static ConfigColumn? FindColumn(string name, IReadOnlyList<ConfigColumn> columns) =>
        columns.FirstOrDefault(column =>
            column.Name.Equals(OtherNames.GetValueOrDefault(name, name), StringComparison.OrdinalIgnoreCase));
}
