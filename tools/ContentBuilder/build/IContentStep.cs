namespace FleetClient.ContentBuilder;

/// <summary>
/// One kind of content, such as the tables. A step finds its units of work; the builder runs those whose sources have
/// changed.
/// </summary>
public interface IContentStep
{
    /// <summary>The word that picks this step on the command line.</summary>
    string Name { get; }

    /// <summary>Called when the steps before are done, so their assets may be sources of this one.</summary>
    IEnumerable<ContentUnit> FindUnits(ContentFolders folders);
}
