using FleetEngine;

namespace FleetClient;

/// <summary>Marks a part of a model that is hidden when the model is destroyed.</summary>
public sealed class DemolitionFlag : Component;
