using FleetClient.Bench;

// Runs benchmarks: "dotnet run -c Release --project bench [WORD ...]" runs all whose class name contains one of the words,
// or all of them. Arguments such as "megabytes=50" are settings, see Settings.
if (args is [EmptyWindow.Word])
{
    EmptyWindow.Show();
    return 0;
}

var words = args.Where(static word => !word.Contains('=')).ToList();
var all = typeof(IBenchmark).Assembly.GetTypes()
    .Where(type => type is { IsClass: true, IsAbstract: false } && typeof(IBenchmark).IsAssignableFrom(type))
    .OrderBy(type => type.Name, StringComparer.Ordinal)
    .Where(type => words.Count == 0
        || words.Exists(word => type.Name.Contains(word, StringComparison.OrdinalIgnoreCase)));

var table = new ResultTable();
foreach (var type in all)
{
    ((IBenchmark)Activator.CreateInstance(type)!).Run(table);
}

table.Print();
return 0;
