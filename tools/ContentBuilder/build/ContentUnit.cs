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
    /// For what takes long: makes a small sample that shows whether changed programs would make something else. While it
    /// stays the same, so does the unit.
    /// </summary>
    public Func<byte[]>? Sample { get; init; }
}
