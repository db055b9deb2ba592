using FleetEngine;

namespace FleetClient;

/// <summary>The panels' own scroll view.</summary>
[Scripted]
public class ScrollRectCus : ScrollView;
