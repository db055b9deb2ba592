using FleetEngine;

namespace FleetClient;

/// <summary>The panels' grid as references name it.</summary>
[Scripted]
public class LayoutGroupCus : GridLayout;
