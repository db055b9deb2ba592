using FleetEngine;

namespace FleetClient;

/// <summary>Runs coroutines for code without a component of its own, such as Lua scripts.</summary>
public sealed class CoroutineRunner : Component;
