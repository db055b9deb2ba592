namespace FleetEngine;

/// <summary>Makes near layers of the sky move as the camera on the same object travels (parallax).</summary>
[Authored]
public sealed class SceneryCamera : Component
{
    /// <summary>Distance that the camera must travel to move the nearest sky layer by the width of the image.</summary>
    public float Depth { get; set; } = 6000f;
}
