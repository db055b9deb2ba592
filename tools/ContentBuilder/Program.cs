using FleetClient.ContentBuilder;

// Builds the game content from the sources in content/. "dotnet run --project tools/ContentBuilder [STEP ...]" runs the
// named steps, or all of them.
var steps = ContentSteps.All;
var sources = "content";
var assets = Path.Combine("out", "content");
var wanted = new List<string>();
for (var i = 0; i < args.Length; i++)
{
    switch (args[i])
    {
        case "--sources" when i + 1 < args.Length:
            sources = args[++i];
            break;
        case "--assets" when i + 1 < args.Length:
            assets = args[++i];
            break;
        case var word when steps.Any(step => step.Name == word):
            wanted.Add(word);
            break;
        default:
            Console.Error.WriteLine(
                $"usage: ContentBuilder [STEP ...] [--sources {sources}] [--assets {assets}]\n"
                + $"Steps: {string.Join(", ", steps.Select(step => step.Name))}");
            return 2;
    }
}

if (!Directory.Exists(sources))
{
    Console.Error.WriteLine($"Folder {Path.GetFullPath(sources)} doesn't exist. Set the source folder with --sources.");
    return 2;
}

var builder = new Builder(new ContentFolders(sources, assets), Console.Out);
return builder.Run(steps.Where(step => wanted.Count == 0 || wanted.Contains(step.Name))) ? 0 : 1;
