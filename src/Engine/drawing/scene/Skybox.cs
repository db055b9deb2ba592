namespace FleetEngine;

/// <summary>Background material for the camera on the same object. Replaces the background colour.</summary>
[Authored]
public sealed class Skybox : Component
{
    public Material? Material { get; set; }
}
