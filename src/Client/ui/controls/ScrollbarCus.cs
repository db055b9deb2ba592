using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own scroll bar.</summary>
[Scripted]
public class ScrollbarCus : Scrollbar;
