/*
 * Runs build steps one after another, while the units within a step are checked and built in
 * parallel. For each step it collects the units, asks the cache which are outdated, runs those and
 * stores the results that have no errors. It then drops obsolete units and prints errors, notes
 * and a summary line. One cache serves the whole run and is saved at its end. A step with an error
 * ends the run, because later steps may use its assets.
 */
using System.Diagnostics;

namespace FleetClient.ContentBuilder;

/// <summary>Runs build steps: finds their units, builds outdated ones in parallel, and prints progress and errors.</summary>
/// <param name="output">Receives progress and error messages.</param>
/// <param name="samplesOnly">True to build small, quick versions of slow assets, for tests.</param>
public sealed class BuildRunner(ContentFolders folders, TextWriter output, bool samplesOnly = false)
{
    private static readonly TimeSpan progressInterval = TimeSpan.FromSeconds(1);

    private readonly BuildCache cache = new(folders.Assets);

    /// <summary>Runs the steps in order and stops at the first that fails. Returns true if all succeeded.</summary>
    public bool Run(IEnumerable<IBuildStep> steps)
    {
        try
        {
            return steps.All(Run);
        }
        finally
        {
            // Also reached when a step fails or throws, so the units stored until then are saved
            // too.
            cache.Save();
        }
    }

    private bool Run(IBuildStep step)
    {
        var clock = Stopwatch.StartNew();
        var units = step.FindUnits(folders).ToList();
        // AsOrdered keeps the order of FindUnits, so errors and notes print in that order however
        // the threads run.
        var outdatedUnits = units.AsParallel().AsOrdered()
            .Select(unit => (Unit: unit, Name: $"{step.Name}/{unit.Name}"))
            .Where(item => !cache.IsUpToDate(item.Name, item.Unit))
            .ToList();

        var results = new BuildUnitResult[outdatedUnits.Count];
        var doneCount = 0;
        var nextProgress = progressInterval;
        Parallel.For(0, outdatedUnits.Count, i =>
        {
            var (unit, name) = outdatedUnits[i];
            // Each iteration fills only its own slot, which needs no lock. Run turns exceptions
            // into errors, so one failing unit doesn't stop the others.
            results[i] = unit.Run(samplesOnly);
            if (results[i].Errors.Count == 0)
            {
                cache.Store(name, unit, results[i]);
            }

            lock (results)
            {
                doneCount++;
                if (clock.Elapsed >= nextProgress && doneCount < outdatedUnits.Count)
                {
                    output.WriteLine($"{step.Name}: {doneCount} of {outdatedUnits.Count} ...");
                    nextProgress = clock.Elapsed + progressInterval;
                }
            }
        });

        // Takes the names of all units found, not just the outdated ones, so unchanged units still
        // count as present.
        cache.RemoveObsolete(step.Name, units.Select(unit => $"{step.Name}/{unit.Name}").ToHashSet());
        var errors = results.SelectMany(static result => result.Errors).Select(cache.MapToSource).Distinct().ToList();
        errors.ForEach(output.WriteLine);
        results.SelectMany(static result => result.Notes).ToList().ForEach(output.WriteLine);
        var builtCount = results.Where(static result => result.Errors.Count == 0).Sum(static result => result.Assets.Count);
        var outcome = errors.Count > 0 ? errors.Count == 1 ? "1 error" : $"{errors.Count} errors"
            : outdatedUnits.Count == 0 ? "nothing has changed"
            : builtCount == 0 ? "no errors"
            : $"{builtCount} built";
        output.WriteLine($"{step.Name}: {outcome} ({clock.Elapsed.TotalSeconds:0.0} s)");
        return errors.Count == 0;
    }
}
