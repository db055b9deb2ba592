using FleetEngine;

namespace FleetClient;

/// <summary>Object pool of battle notes.</summary>
public sealed class BattleNotesPool<T>(SceneObject template) : ViewPool<T>(template) where T : class, IPooledView, new();
