namespace FleetEngine;

/// <summary>
/// Time span in which an object is active. Effects, sounds and animators on it start when it is activated. An object can
/// have several time spans and is inactive outside them.
/// </summary>
public sealed class TimelineActivation
{
    public string Path { get; set; } = "";

    public float Start { get; set; }

    public float End { get; set; }
}
