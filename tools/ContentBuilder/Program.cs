/*
 * Reads the step names and folder options from the command line, checks the source folder, and
 * hands the selected steps to a BuildRunner. The exit code is 2 for bad arguments or a missing
 * source folder, 1 if the run returns false, and 0 otherwise.
 */
using FleetClient.ContentBuilder;

// Builds the game content from the sources in content/. "dotnet run --project tools/ContentBuilder [STEP ...]" runs the
// named steps, or all of them.
var steps = BuildSteps.All;
var sourceFolder = "content";
var assetFolder = Path.Combine("out", "content");
var stepNames = new List<string>();
for (var i = 0; i < args.Length; i++)
{
    switch (args[i])
    {
        // An option without a following value fails this guard, matches no step name and ends in
        // the usage message.
        case "--sources" when i + 1 < args.Length:
            sourceFolder = args[++i];
            break;
        case "--assets" when i + 1 < args.Length:
            assetFolder = args[++i];
            break;
        case var stepName when steps.Any(step => step.Name == stepName):
            stepNames.Add(stepName);
            break;
        default:
            Console.Error.WriteLine(
                $"usage: ContentBuilder [STEP ...] [--sources {sourceFolder}] [--assets {assetFolder}]\n"
                + $"Steps: {string.Join(", ", steps.Select(step => step.Name))}");
            return 2;
    }
}

if (!Directory.Exists(sourceFolder))
{
    Console.Error.WriteLine($"Folder {Path.GetFullPath(sourceFolder)} doesn't exist. Set the source folder with --sources.");
    return 2;
}

var builder = new BuildRunner(new ContentFolders(sourceFolder, assetFolder), Console.Out);
// Filtering keeps the order of BuildSteps.All, so the order or repetition of names on the command
// line has no effect.
return builder.Run(steps.Where(step => stepNames.Count == 0 || stepNames.Contains(step.Name))) ? 0 : 1;
