using System.Diagnostics;

namespace FleetClient.ContentBuilder;

/// <summary>Runs steps: finds their units, makes those that are out of date and tells how it goes.</summary>
public sealed class Builder(ContentFolders folders, TextWriter output)
{
    private static readonly TimeSpan ProgressInterval = TimeSpan.FromSeconds(1);

    private readonly BuildRecord record = new(folders.Assets);

    /// <summary>Runs the steps in order and answers whether all went well. A failed step ends the build.</summary>
    public bool Run(IEnumerable<IContentStep> steps)
    {
        try
        {
            return steps.All(Run);
        }
        finally
        {
            record.Save();
        }
    }

    private bool Run(IContentStep step)
    {
        var clock = Stopwatch.StartNew();
        var nextProgress = ProgressInterval;
        var units = step.FindUnits(folders).ToList();
        var made = 0;
        var mistakes = 0;
        for (var i = 0; i < units.Count; i++)
        {
            if (clock.Elapsed >= nextProgress)
            {
                output.WriteLine($"{step.Name}: {i} of {units.Count} ...");
                nextProgress = clock.Elapsed + ProgressInterval;
            }

            var name = $"{step.Name}/{units[i].Name}";
            var fingerprint = BuildRecord.Fingerprint(units[i].Sources);
            if (record.IsCurrent(name, fingerprint))
            {
                continue;
            }

            var result = new UnitResult();
            units[i].Make(result);
            if (result.Mistakes.Count == 0)
            {
                record.Store(name, fingerprint, result.Assets);
                made += result.Assets.Count;
            }

            foreach (var mistake in result.Mistakes)
            {
                output.WriteLine(mistake);
                mistakes++;
            }
        }

        record.Keep(step.Name, units.Select(unit => $"{step.Name}/{unit.Name}").ToHashSet());
        var outcome = mistakes > 0 ? $"{mistakes} mistakes" : made > 0 ? $"{made} built" : "nothing has changed";
        output.WriteLine($"{step.Name}: {outcome} ({clock.Elapsed.TotalSeconds:0.0} s)");
        return mistakes == 0;
    }
}
