using FleetEngine;

namespace FleetClient;

/// <summary>Toggle group under the class name that panel templates use.</summary>
[Scripted]
public class ToggleGroupCus : ToggleGroup;
