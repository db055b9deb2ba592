using Orv;

namespace FleetClient.Inspect.Tables;

/// <summary>The client's tables, and their files as built by ContentBuilder.</summary>
internal static class TableFiles
{
    private const string Suffix = "Category";

    private static readonly FolderConfigFiles configFiles = new(Path.Combine("out", "content"));

    /// <summary>Table classes by name, without the suffix "Category".</summary>
    public static SortedDictionary<string, Type> All { get; } = new(
        typeof(IConfigTable).Assembly.GetTypes()
            .Where(type => type.IsDefined(typeof(ConfigAttribute), inherit: false))
            .ToDictionary(type => type.Name[..^Suffix.Length]),
        StringComparer.OrdinalIgnoreCase);

    /// <summary>Reads a table. Returns null if it has no file.</summary>
    public static IConfigTable? Read(Type type)
    {
        if (configFiles.Load(ConfigPath.GetFilePath(type.Name)) is not { } file)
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
            throw new UsageException($"Unknown table {name}. \"config list\" lists all tables.");
        }

        return Read(type) ?? throw new UsageException(
            $"{name} has no data file. Build the content: dotnet run --project tools/ContentBuilder");
    }

    /// <summary>Key columns of a row with their values, such as "deviceId 1001".</summary>
    public static string DescribeKey(this IConfigTable table, IConfig row) => string.Join(
        ", ", table.Columns.Where(column => column.IsKey).Select(column => $"{column.Name} {column.GetValue(row)}"));
}
