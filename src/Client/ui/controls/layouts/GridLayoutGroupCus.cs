using FleetEngine;

namespace FleetClient;

/// <summary>Grid layout used by all panels, with the class name that <see cref="UIReference"/> entries use.</summary>
[Scripted]
public class GridLayoutGroupCus : GridLayout;
