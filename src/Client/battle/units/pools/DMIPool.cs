using FleetEngine;

namespace FleetClient;

/// <summary>Object pool of damage numbers.</summary>
public sealed class DMIPool<T>(SceneObject template) : ViewPool<T>(template) where T : class, IPooledView, new();
