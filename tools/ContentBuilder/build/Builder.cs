/*
 * Drives a build from the list of steps to the saved record. Each step passes through the same
 * phases: find units, compare them with the record, run the outdated ones in parallel, clean up,
 * and report. BuildRecord carries the state between steps and between runs, and writes the assets
 * to disk. The phases must not overlap, because only some of the record's methods lock its
 * entries.
 */
using System.Diagnostics;

namespace FleetClient.ContentBuilder;

/// <summary>Runs build steps: finds their units, builds outdated ones in parallel, and prints progress and errors.</summary>
/// <param name="output">Receives progress and error messages.</param>
/// <param name="samplesOnly">True to build small, quick versions of slow assets, for tests.</param>
public sealed class Builder(ContentFolders folders, TextWriter output, bool samplesOnly = false)
{
    private static readonly TimeSpan progressInterval = TimeSpan.FromSeconds(1);

    private readonly BuildRecord record = new(folders.Assets);

    /// <summary>Runs the steps in order and stops at the first that fails. Returns true if all succeeded.</summary>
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
        var units = step.FindUnits(folders).ToList();
        // ToList completes all checks before the first Store. IsCurrent reads the entries without
        // a lock, so it must not run while Store changes them.
        var outdated = units.AsParallel().AsOrdered()
            .Select(unit => (Unit: unit, Name: $"{step.Name}/{unit.Name}"))
            .Where(each => !record.IsCurrent(each.Name, each.Unit))
            .ToList();

        var results = new UnitResult[outdated.Count];
        var done = 0;
        var nextProgress = progressInterval;
        Parallel.For(0, outdated.Count, i =>
        {
            var (unit, name) = outdated[i];
            results[i] = unit.Run(samplesOnly);
            // A unit with errors keeps its previous assets and entry.
            if (results[i].Mistakes.Count == 0)
            {
                record.Store(name, unit, results[i]);
            }

            // Guards the counter, the next progress time and the writer. A line printed at 1.2 s
            // sets the next one to 2.2 s at the earliest.
            lock (results)
            {
                done++;
                if (clock.Elapsed >= nextProgress && done < outdated.Count)
                {
                    output.WriteLine($"{step.Name}: {done} of {outdated.Count} ...");
                    nextProgress = clock.Elapsed + progressInterval;
                }
            }
        });

        record.Keep(step.Name, units.Select(unit => $"{step.Name}/{unit.Name}").ToHashSet());
        var mistakes = results.SelectMany(static result => result.Mistakes).Select(record.AtSource).Distinct().ToList();
        mistakes.ForEach(output.WriteLine);
        results.SelectMany(static result => result.Notes).ToList().ForEach(output.WriteLine);
        var made = results.Where(static result => result.Mistakes.Count == 0).Sum(static result => result.Assets.Count);
        // Steps that only check produce no assets, so "no errors" is printed instead of "0 built".
        var outcome = mistakes.Count > 0 ? mistakes.Count == 1 ? "1 error" : $"{mistakes.Count} errors"
            : outdated.Count == 0 ? "nothing has changed"
            : made == 0 ? "no errors"
            : $"{made} built";
        output.WriteLine($"{step.Name}: {outcome} ({clock.Elapsed.TotalSeconds:0.0} s)");
        return mistakes.Count == 0;
    }
}
