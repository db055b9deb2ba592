using FleetEngine;

namespace FleetClient;

/// <summary>Scroll bar under the class name that panel templates use.</summary>
[Scripted]
public class ScrollbarCus : Scrollbar;
