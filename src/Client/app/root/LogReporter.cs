using FleetEngine;

namespace FleetClient;

/// <summary>Templates name it; it does nothing.</summary>
public sealed class LogReporter : Component;
