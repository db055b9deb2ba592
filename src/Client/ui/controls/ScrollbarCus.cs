using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own scroll bar.</summary>
public class ScrollbarCus : Scrollbar;
