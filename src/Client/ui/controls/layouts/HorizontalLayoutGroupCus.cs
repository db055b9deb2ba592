using FleetEngine;

namespace FleetClient;

/// <summary>Horizontal layout used by all panels.</summary>
[Scripted]
public class HorizontalLayoutGroupCus : RowLayout;
