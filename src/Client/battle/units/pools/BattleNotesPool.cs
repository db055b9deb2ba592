using FleetEngine;

namespace FleetClient;

/// <summary>Notes at the edge of the screen.</summary>
public sealed class BattleNotesPool<T>(SceneObject template) : ViewPool<T>(template) where T : class, IPooledView, new();
