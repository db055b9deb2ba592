namespace FleetEngine;

/// <summary>
/// A cut scene as designers build it: groups with an actor each, tracks in them, and clips on the time ruler.
/// </summary>
public sealed class CutScene
{
    private readonly List<CutSceneGroup> groups = [];

    public IReadOnlyList<CutSceneGroup> Groups => groups;

    /// <summary>Seconds until the last clip ends.</summary>
    public float Length => groups
        .SelectMany(static group => group.Tracks)
        .SelectMany(static track => track.Clips)
        .Select(static clip => clip.EndTime).DefaultIfEmpty().Max();

    public T AddGroup<T>()
        where T : CutSceneGroup, new() => SequenceItem.Create<T>(this, groups.Add);

    public bool Remove(CutSceneGroup group) => groups.Remove(group);

    /// <summary>Gets the actors ready to be seen; <see cref="Leave"/> puts everything back.</summary>
    public void Enter() => groups.ForEach(static group => group.Enter());

    public void Leave() => groups.ForEach(static group => group.Leave());
}
