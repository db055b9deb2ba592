using FleetEngine;

namespace FleetClient;

/// <summary>Same as <see cref="ShapeMask"/>. Panel templates refer to it by this class name.</summary>
[Scripted]
public class MaskCus : ShapeMask;
