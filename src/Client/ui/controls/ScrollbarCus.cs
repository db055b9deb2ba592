using FleetEngine;

namespace FleetClient;

/// <summary>Same as <see cref="Scrollbar"/>. Panel templates refer to it by this class name.</summary>
[Scripted]
public class ScrollbarCus : Scrollbar;
