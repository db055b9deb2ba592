namespace FleetEngine;

/// <summary>Named event at a position on a path. See <see cref="CameraPath.EventReached"/>.</summary>
[Authored]
public sealed class CameraPathEvent
{
    public string Name { get; set; } = "";

    /// <summary>
    /// Position on the path at which the event is raised, as a fraction of the path's length from 0 to 1.
    /// </summary>
    public float Place { get; set; }
}
