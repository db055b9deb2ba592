namespace FleetEngine;

/// <summary>Plays an animation clip once on an object. Its last frame remains until a later clip changes it.</summary>
public sealed class TimelineClip
{
    public string Path { get; set; } = "";

    public AnimationClip? Clip { get; set; }

    public float Start { get; set; }

    public float Speed { get; set; } = 1f;

    internal float End => Start + (EngineObject.Exists(Clip) ? Clip.Length / MathF.Max(Speed, 1e-3f) : 0f);
}
