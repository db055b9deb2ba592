using FleetClient.Bench;

// Runs benchmarks: "dotnet run -c Release --project bench [WORD ...]" runs all whose class name contains one of the words,
// or all of them. Arguments such as "megabytes=50" are settings, see Settings.
if (args is [EmptyWindow.Argument])
{
    EmptyWindow.Show();
    return 0;
}

var filters = args.Where(static argument => !argument.Contains('=')).ToList();
var benchmarks = typeof(IBenchmark).Assembly.GetTypes()
    .Where(type => type is { IsClass: true, IsAbstract: false } && typeof(IBenchmark).IsAssignableFrom(type))
    .OrderBy(type => type.Name, StringComparer.Ordinal)
    .Where(type => filters.Count == 0
        || filters.Exists(filter => type.Name.Contains(filter, StringComparison.OrdinalIgnoreCase)));

var table = new ResultTable();
foreach (var type in benchmarks)
{
    ((IBenchmark)Activator.CreateInstance(type)!).Run(table);
}

table.Print();
return 0;
