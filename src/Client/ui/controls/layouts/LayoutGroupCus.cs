using FleetEngine;

namespace FleetClient;

/// <summary>Grid layout under the name used by <see cref="ComponentType"/>.</summary>
[Scripted]
public class LayoutGroupCus : GridLayout;
