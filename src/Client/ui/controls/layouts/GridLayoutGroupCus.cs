using FleetEngine;

namespace FleetClient;

/// <summary>Grid layout under the class name that panel templates use.</summary>
[Scripted]
public class GridLayoutGroupCus : GridLayout;
