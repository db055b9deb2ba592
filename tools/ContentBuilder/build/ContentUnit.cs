using System.Text.Json;

namespace FleetClient.ContentBuilder;

/// <summary>
/// A piece of work that makes any number of assets from its sources. Everything that its result depends on is a source:
/// files and, where classes of the client take part, the client's assembly.
/// </summary>
/// <param name="Name">Tells units of one step apart, from run to run.</param>
/// <param name="Sources">Paths of files.</param>
/// <param name="Make">Writes the assets, or reports what is wrong with the sources.</param>
public sealed record ContentUnit(string Name, IReadOnlyList<string> Sources, Action<UnitResult> Make)
{
    /// <summary>
    /// For what takes long: makes small and quick versions of the same assets. While a changed program still makes the
    /// same samples, the unit counts as unchanged.
    /// </summary>
    public Action<UnitResult>? MakeSamples { get; init; }

    /// <summary>The file that people write.</summary>
    public string FirstSource => Sources.FirstOrDefault(static source => !IsProgram(source)) ?? Sources[0];

    /// <summary>Makes the assets, or samples of them. Whatever is thrown becomes a mistake in the first file.</summary>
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
                FirstSource, 1, $"nothing can be made of it: {error.GetBaseException().Message}"));
        }

        return result;
    }

    public static bool IsProgram(string source) => source.EndsWith(".dll");
}
