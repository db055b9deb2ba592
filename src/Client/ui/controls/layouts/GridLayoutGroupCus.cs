using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own grid, so that references can name it.</summary>
[Scripted]
public class GridLayoutGroupCus : GridLayout;
