using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own mask.</summary>
[Scripted]
public class MaskCus : ShapeMask;
