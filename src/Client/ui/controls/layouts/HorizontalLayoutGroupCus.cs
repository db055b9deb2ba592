using FleetEngine;

namespace FleetClient;

/// <summary>Horizontal layout under the class name that panel templates use.</summary>
[Scripted]
public class HorizontalLayoutGroupCus : RowLayout;
