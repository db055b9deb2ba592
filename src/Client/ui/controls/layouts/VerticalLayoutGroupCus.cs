using FleetEngine;

namespace FleetClient;

/// <summary>Vertical layout under the class name that panel templates use.</summary>
[Scripted]
public class VerticalLayoutGroupCus : ColumnLayout;
