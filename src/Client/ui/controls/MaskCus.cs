using FleetEngine;

namespace FleetClient;

/// <summary>Mask under the class name that panel templates use.</summary>
[Scripted]
public class MaskCus : ShapeMask;
