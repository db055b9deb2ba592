using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own group of toggles.</summary>
public class ToggleGroupCus : ToggleGroup;
