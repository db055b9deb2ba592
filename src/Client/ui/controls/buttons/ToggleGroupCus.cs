using FleetEngine;

namespace FleetClient;

/// <summary>Same as <see cref="ToggleGroup"/>. Panel templates refer to it by this class name.</summary>
[Scripted]
public class ToggleGroupCus : ToggleGroup;
