namespace FleetClient.ContentBuilder;

/// <summary>
/// A build step for one kind of content, such as tables. It finds its units; the builder runs the outdated ones.
/// </summary>
public interface IBuildStep
{
    /// <summary>Name of the step on the command line.</summary>
    string Name { get; }

    /// <summary>Called when all earlier steps are done, so their assets can be used as sources.</summary>
    IEnumerable<BuildUnit> FindUnits(ContentFolders folders);
}
