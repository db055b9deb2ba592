namespace FleetEngine;

/// <summary>
/// Lets a template say where in it the children go that others add to its copies, such as a window's inner area.
/// </summary>
[Authored]
public sealed class Slot : Component
{
    public Transform? Inside { get; set; }
}
