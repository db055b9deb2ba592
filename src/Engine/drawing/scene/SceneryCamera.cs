namespace FleetEngine;

/// <summary>
/// While switched on, near layers of the sky behind the camera on the same object shift as it travels.
/// </summary>
[Authored]
public sealed class SceneryCamera : Component
{
    /// <summary>Units that the camera travels while the nearest layer moves by the width of the picture.</summary>
    public float Depth { get; set; } = 6000f;
}
