using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Smallest unit of incremental builds: produces any number of assets from its sources. List everything that affects the
/// result as a source, including the client's assembly if its classes are used.
/// </summary>
/// <param name="Name">Unique within the step, and the same in each build.</param>
/// <param name="Sources">File paths.</param>
/// <param name="Make">Produces the assets or reports errors in the sources.</param>
public sealed record ContentUnit(string Name, IReadOnlyList<string> Sources, Action<UnitResult> Make)
{
    /// <summary>
    /// For slow units: produces small, quick versions of the same assets. If an assembly has changed but the samples come
    /// out the same, the unit counts as unchanged.
    /// </summary>
    public Action<UnitResult>? MakeSamples { get; init; }

    /// <summary>The first source that isn't an assembly. Errors are reported for this file.</summary>
    public string FirstSource => Sources.FirstOrDefault(static source => !IsProgram(source)) ?? Sources[0];

    /// <summary>Produces the assets, or samples of them. Exceptions become errors in the first source.</summary>
    public UnitResult Run(bool asSamples)
    {
        var result = new UnitResult();
        try
        {
            (asSamples ? MakeSamples ?? Make : Make)(result);
        }
        catch (JsonException error) when (Sources.Count(static source => !IsProgram(source)) == 1)
        {
            result.Report(Mistake.Of(FirstSource, error));
        }
        catch (Exception error)
        {
            result.Report(new Mistake(
                FirstSource, 1, $"it can't be built: {error.GetBaseException().Message}"));
        }

        return result;
    }

    public static bool IsProgram(string source) => source.EndsWith(".dll");
}
