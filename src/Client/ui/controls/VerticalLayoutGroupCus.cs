using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own column.</summary>
public class VerticalLayoutGroupCus : ColumnLayout;
