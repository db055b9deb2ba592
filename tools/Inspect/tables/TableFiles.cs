using Orv;

namespace FleetClient.Inspect.Tables;

/// <summary>The tables that the client knows, and their files as ContentBuilder leaves them.</summary>
internal static class TableFiles
{
    private const string Suffix = "Category";

    private static readonly FolderConfigFiles Files = new(Path.Combine("out", "content"));

    /// <summary>The table classes by name, without the ending that they all have.</summary>
    public static SortedDictionary<string, Type> All { get; } = new(
        typeof(IConfigTable).Assembly.GetTypes()
            .Where(type => type.IsDefined(typeof(ConfigAttribute), inherit: false))
            .ToDictionary(type => type.Name[..^Suffix.Length]),
        StringComparer.OrdinalIgnoreCase);

    /// <summary>Reads a table's rows, or answers none when it has no file.</summary>
    public static IConfigTable? Read(Type type)
    {
        if (Files.Load(ConfigPath.Of(type.Name)) is not { } file)
        {
            return null;
        }

        var table = (IConfigTable)Activator.CreateInstance(type)!;
        table.ReadFrom(file);
        return table;
    }

    public static IConfigTable Read(string name)
    {
        if (!All.TryGetValue(name, out var type))
        {
            throw new UsageException($"There is no table {name}. \"config list\" shows them all.");
        }

        return Read(type) ?? throw new UsageException(
            $"{name} has no file. \"dotnet run --project tools/ContentBuilder\" makes those that content/ has.");
    }

    /// <summary>A row's key columns, such as "deviceId 1001".</summary>
    public static string DescribeKey(this IConfigTable table, IConfig row) => string.Join(
        ", ", table.Columns.Where(column => column.IsKey).Select(column => $"{column.Name} {column.GetValue(row)}"));
}
