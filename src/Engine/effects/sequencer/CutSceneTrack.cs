namespace FleetEngine;

/// <summary>Sequence of clips in a group.</summary>
public abstract class CutSceneTrack : SequenceItem
{
    private readonly List<CutSceneClip> clips = [];

    public IReadOnlyList<CutSceneClip> Clips => clips;

    /// <param name="startTime">Start time in seconds.</param>
    public T AddClip<T>(float startTime)
        where T : CutSceneClip, new() => (T)AddClip(typeof(T), startTime);

    /// <summary>Like <see cref="AddClip{T}"/>, for a class chosen at run time.</summary>
    public CutSceneClip AddClip(Type clipType, float startTime) => CreateItem<CutSceneClip>(clipType, this, clip =>
    {
        clip.StartTime = startTime;
        clips.Add(clip);
    });

    public bool Remove(CutSceneClip clip) => clips.Remove(clip);
}
