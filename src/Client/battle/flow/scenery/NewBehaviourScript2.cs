using FleetEngine;

namespace FleetClient;

/// <summary>Empty component that background scenes can contain.</summary>
public sealed class NewBehaviourScript2 : Component;
