namespace FleetEngine;

/// <summary>Model of the cut scene editor: groups, one per actor, contain tracks, and tracks contain clips.</summary>
public sealed class CutScene
{
    private readonly List<CutSceneGroup> groups = [];

    public IReadOnlyList<CutSceneGroup> Groups => groups;

    /// <summary>End time of the last clip in seconds.</summary>
    public float Length => groups
        .SelectMany(static group => group.Tracks)
        .SelectMany(static track => track.Clips)
        .Select(static clip => clip.EndTime).DefaultIfEmpty().Max();

    public T AddGroup<T>()
        where T : CutSceneGroup, new() => SequenceItem.CreateItem<T>(this, groups.Add);

    public bool Remove(CutSceneGroup group) => groups.Remove(group);

    /// <summary>Prepares the actors for playback. <see cref="RestoreActors"/> restores them.</summary>
    public void PrepareActors() => groups.ForEach(static group => group.PrepareActor());

    public void RestoreActors() => groups.ForEach(static group => group.RestoreActor());
}
