using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own scroll view.</summary>
public class ScrollRectCus : ScrollView;
