using FleetEngine;

namespace FleetClient;

/// <summary>A piece of the HUD that is shown, hidden and used again.</summary>
public interface IPooledView
{
    /// <summary>Its own copy of the template.</summary>
    SceneObject? RootGO { get; set; }

    void Destroy();
}
