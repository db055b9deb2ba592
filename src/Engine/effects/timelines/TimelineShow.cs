namespace FleetEngine;

/// <summary>
/// An object that is switched on for a while. Effects, sounds and animators on it begin by themselves with that. An
/// object may show several times; outside of these times it is off.
/// </summary>
public sealed class TimelineShow
{
    public string Path { get; set; } = "";

    public float Start { get; set; }

    public float End { get; set; }
}
