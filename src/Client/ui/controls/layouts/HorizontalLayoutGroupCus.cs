using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own row.</summary>
[Scripted]
public class HorizontalLayoutGroupCus : RowLayout;
