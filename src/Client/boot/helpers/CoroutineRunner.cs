using FleetEngine;

namespace FleetClient;

/// <summary>Lends its object to routines of those who have none, such as scripts.</summary>
public sealed class CoroutineRunner : Component;
