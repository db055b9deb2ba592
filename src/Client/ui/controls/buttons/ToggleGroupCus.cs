using FleetEngine;

namespace FleetClient;

/// <summary>Toggle group used by all panels.</summary>
[Scripted]
public class ToggleGroupCus : ToggleGroup;
