using FleetEngine;

namespace FleetClient;

/// <summary>Empty component that prefabs can contain.</summary>
public sealed class LogReporter : Component;
