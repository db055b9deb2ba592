namespace FleetEngine;

/// <summary>
/// Placed in a template to choose the parent for children that other templates add to it, such as a window's content
/// area.
/// </summary>
[Authored]
public sealed class Slot : Component
{
    public Transform? Inside { get; set; }
}
