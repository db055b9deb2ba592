using FleetEngine;

namespace FleetClient;

/// <summary>Marks a part of a model that disappears when the model breaks.</summary>
public sealed class DemolitionFlag : Component;
