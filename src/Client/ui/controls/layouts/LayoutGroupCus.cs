using FleetEngine;

namespace FleetClient;

/// <summary>Grid layout under the name used by <c>ComponentType</c>.</summary>
[Scripted]
public class LayoutGroupCus : GridLayout;
