using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own column.</summary>
[Scripted]
public class VerticalLayoutGroupCus : ColumnLayout;
