using FleetEngine;

namespace FleetClient;

/// <summary>Same as <see cref="GridLayout"/>. Panel templates refer to it by this class name.</summary>
[Scripted]
public class GridLayoutGroupCus : GridLayout;
