using FleetEngine;

namespace FleetClient;

/// <summary>Same as <see cref="ColumnLayout"/>. Panel templates refer to it by this class name.</summary>
[Scripted]
public class VerticalLayoutGroupCus : ColumnLayout;
