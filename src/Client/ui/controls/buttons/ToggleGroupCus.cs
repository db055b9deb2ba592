using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own group of toggles.</summary>
[Scripted]
public class ToggleGroupCus : ToggleGroup;
