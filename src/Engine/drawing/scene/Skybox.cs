namespace FleetEngine;

/// <summary>What the camera on the same object shows behind everything, in place of its background colour.</summary>
[Authored]
public sealed class Skybox : Component
{
    public Material? Material { get; set; }
}
