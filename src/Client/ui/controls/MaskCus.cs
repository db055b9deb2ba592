using FleetEngine;

namespace FleetClient;

/// <summary>Mask used by all panels.</summary>
[Scripted]
public class MaskCus : ShapeMask;
