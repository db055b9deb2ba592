using FleetEngine;

namespace FleetClient;

/// <summary>Scroll bar used by all panels.</summary>
[Scripted]
public class ScrollbarCus : Scrollbar;
