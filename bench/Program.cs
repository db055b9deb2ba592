using FleetClient.Bench;

// Every benchmark is a class that implements IBenchmark; "dotnet run -c Release --project bench [words]"
// runs those whose name holds one of the words, or all of them. A word like "megabytes=50" is a setting for those that
// know it, see Settings.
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
