using FleetEngine;

namespace FleetClient;

/// <summary>Empty. Needed because background scenes refer to it.</summary>
public sealed class NewBehaviourScript1 : Component;
