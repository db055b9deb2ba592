using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own row.</summary>
public class HorizontalLayoutGroupCus : RowLayout;
