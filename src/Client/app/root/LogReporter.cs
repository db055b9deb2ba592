using FleetEngine;

namespace FleetClient;

/// <summary>Does nothing; kept because prefabs contain this component.</summary>
public sealed class LogReporter : Component;
