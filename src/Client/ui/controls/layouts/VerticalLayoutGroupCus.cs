using FleetEngine;

namespace FleetClient;

/// <summary>Vertical layout used by all panels.</summary>
[Scripted]
public class VerticalLayoutGroupCus : ColumnLayout;
