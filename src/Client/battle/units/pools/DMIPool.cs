using FleetEngine;

namespace FleetClient;

/// <summary>Damage numbers on the screen.</summary>
public sealed class DMIPool<T>(SceneObject template) : ViewPool<T>(template) where T : class, IPooledView, new();
