using FleetEngine;

namespace FleetClient;

/// <summary>The panels' grid as references name it.</summary>
public class LayoutGroupCus : GridLayout;
