namespace FleetEngine;

/// <summary>
/// A clip that is a small scene with a camera and a <see cref="TimelineDirector"/>, and is filmed while it plays. So it
/// takes no more room than its description, and is sharp at any size.
/// </summary>
public sealed class StagedClip(string name = "") : VideoClip(name)
{
    [Authored]
    public SceneObject? Stage { get; set; }

    public override float Duration => Exists(Stage) ? Stage.GetComponent<TimelineDirector>()?.Duration ?? 0f : 0f;

    internal override VideoShow Open() => new StagedShow(Stage);
}
