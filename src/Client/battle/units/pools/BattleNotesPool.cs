/*
 * Adds nothing to ViewPool, which receives the template and does the pooling.
 */
using FleetEngine;

namespace FleetClient;

public sealed class BattleNotesPool<T>(SceneObject template) : ViewPool<T>(template) where T : class, IPooledView, new();
