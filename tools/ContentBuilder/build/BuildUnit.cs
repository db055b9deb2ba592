using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Smallest unit of incremental builds: produces any number of assets from its sources. List everything that affects the
/// result as a source, including the client's assembly if its classes are used.
/// </summary>
/// <param name="Name">Unique within the step, and the same in each build.</param>
/// <param name="Sources">File paths.</param>
/// <param name="Build">Produces the assets or reports errors in the sources.</param>
public sealed record BuildUnit(string Name, IReadOnlyList<string> Sources, Action<BuildUnitResult> Build)
{
    /// <summary>
    /// For slow units: produces small, quick versions of the same assets. If an assembly has changed but the samples come
    /// out the same, the unit counts as unchanged.
    /// </summary>
    public Action<BuildUnitResult>? BuildSamples { get; init; }

    /// <summary>The first source that isn't an assembly. Errors are reported for this file.</summary>
    public string FirstSource => Sources.FirstOrDefault(static source => !IsAssembly(source)) ?? Sources[0];

    /// <summary>Produces the assets, or samples of them. Exceptions become errors in the first source.</summary>
    public BuildUnitResult Run(bool asSamples)
    {
        var result = new BuildUnitResult();
        try
        {
            (asSamples ? BuildSamples ?? Build : Build)(result);
        }
        catch (JsonException error) when (Sources.Count(static source => !IsAssembly(source)) == 1)
        {
            result.Report(BuildError.FromJsonError(FirstSource, error));
        }
        catch (Exception error)
        {
            result.Report(new BuildError(
                FirstSource, 1, $"it can't be built: {error.GetBaseException().Message}"));
        }

        return result;
    }

    public static bool IsAssembly(string source) => source.EndsWith(".dll");
}
