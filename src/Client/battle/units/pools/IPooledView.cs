using FleetEngine;

namespace FleetClient;

/// <summary>Pooled HUD element.</summary>
public interface IPooledView
{
    /// <summary>Instance of the template.</summary>
    SceneObject? RootGO { get; set; }

    void Destroy();
}
