namespace FleetEngine;

/// <summary>Clips of a group, one after the other.</summary>
public abstract class CutSceneTrack : SequenceItem
{
    private readonly List<CutSceneClip> clips = [];

    public IReadOnlyList<CutSceneClip> Clips => clips;

    /// <param name="startTime">Seconds on the time ruler.</param>
    public T AddClip<T>(float startTime)
        where T : CutSceneClip, new() => (T)AddClip(typeof(T), startTime);

    /// <summary>The same for a class that a designer has chosen.</summary>
    public CutSceneClip AddClip(Type kind, float startTime) => Create<CutSceneClip>(kind, this, clip =>
    {
        clip.StartTime = startTime;
        clips.Add(clip);
    });

    public bool Remove(CutSceneClip clip) => clips.Remove(clip);
}
