using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own mask.</summary>
public class MaskCus : ShapeMask;
