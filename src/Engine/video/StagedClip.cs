namespace FleetEngine;

/// <summary>
/// Video clip rendered in real time: a small scene with a camera and a <see cref="TimelineDirector"/>. Needs far less space
/// than a video file, and is sharp at any resolution.
/// </summary>
public sealed class StagedClip(string name = "") : VideoClip(name)
{
    [Authored]
    public SceneObject? Stage { get; set; }

    public override float Duration => Exists(Stage) ? Stage.GetComponent<TimelineDirector>()?.Duration ?? 0f : 0f;

    internal override VideoPlayback Open() => new SceneVideoPlayback(Stage);
}
