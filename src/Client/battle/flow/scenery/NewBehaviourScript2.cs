using FleetEngine;

namespace FleetClient;

/// <summary>Background scenes name it; it does nothing.</summary>
public sealed class NewBehaviourScript2 : Component;
