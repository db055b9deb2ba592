namespace FleetEngine;

/// <summary>A named place on a path that is told of when something moves over it.</summary>
[Authored]
public sealed class CameraPathEvent
{
    public string Name { get; set; } = "";

    /// <summary>The share of the path's length, 0 to 1.</summary>
    public float Place { get; set; }
}
